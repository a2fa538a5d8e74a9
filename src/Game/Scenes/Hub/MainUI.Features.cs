using System.Collections;
using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

// The buttons of the features, as their doors say it.
public sealed partial class MainUI
{
    const float RowEnds = 76;                                       // what the plate of a row needs beside its buttons

    static readonly Vector3 _promptPos = new(-14, -8, 0);

    /// <summary>Where buttons stand, one for each <see cref="MainRow"/>; what lies in each is copied for them.</summary>
    public Row FeatureRow = null!, PlayerRow = null!, CornerRow = null!;

    /// <summary>Lies behind the features.</summary>
    public Image FeaturePlate = null!;

    readonly List<(Door Door, VelmoraButton Button)> _doors = [];

    /// <summary>In the order of their rows: mall, order, story, islands, towers, arena; vault, VIP; settings.</summary>
    public IEnumerable<VelmoraButton> MainBtns => _doors.Select(static entry => entry.Button);

    void MakeButtons()
    {
        foreach (var door in Door.All.Where(static door => door.Button is not null).OrderBy(static door => (door.Button!.Row, door.Button.Place)))
            _doors.Add((door, MakeButton(door, door.Button!)));
        var width = 0f;
        foreach (var (_, button) in _doors.Where(static entry => entry.Door.Button!.Row == MainRow.Features))
            width += button.Get<UIRect>()!.Width + FeatureRow.Spacing.X;
        FeaturePlate.Rect.Width = width + RowEnds;
    }

    VelmoraButton MakeButton(Door door, MainButton look)
    {
        var row = look.Row switch { MainRow.Features => FeatureRow, MainRow.Player => PlayerRow, _ => CornerRow };
        var button = row.Object.Children[0].Copy(row.Object, active: false).Get<VelmoraButton>()!;
        (button.Object.Name, button.UnlockType) = (door.Screen, door.Gate);
        button.Object.Child("Thing")!.GetOrAdd<LoadSprite>().LoadResource("icon_hub/pack", look.Picture);
        if (button.Object.Child("Words")?.Get<Label>() is { } caption)
            caption.Text = Messages.Text(look.Caption);
        button.Clicked += () => Enter(door);
        button.SetActive(true);
        return button;
    }

    /// <summary>Looks again which features are open. The others are grey.</summary>
    public void UpdateBtnLockState()
    {
        foreach (var (door, button) in _doors)
        {
            button.UpdateLockState();
            button.Object.Child("Thing")!.Get<Image>()!.Material = ProgressLock.IsOpen(door.Gate) ? null : UIMaterial.GreyedOut;
        }
    }

    /// <summary>Looks again where something waits for the player.</summary>
    public void UpdateAllPrompts()
    {
        foreach (var (door, button) in _doors)
            PromptCacheMgr.Instance.Mark(button.Object, door.Waits, _promptPos);
    }

    /// <summary>Goes through a door as if its button was touched.</summary>
    /// <param name="door">Leads to the screen.</param>
    /// <param name="open">In place of how that screen opens by itself.</param>
    public void Enter(Door door, Action<UICanvasBase>? open = null)
    {
        Log.Info($"To {door.Screen}");
        if (ProgressLock.IsOpen(door.Gate))
            door.Enter(() => Scheduler.Run(StartOpenScreen(door, open ?? door.Open)));
        else
            FeatureLock.Explain(door.Gate);
    }

    /// <summary>Closes, and opens again when that screen has closed, unless the player has gone elsewhere meanwhile.</summary>
    public void StepAsideFor(UICanvasBase screen)
    {
        Close();
        Scheduler.Run(StartComingBackAfter(screen, VelmoraSceneManager.instance.CurScene));
    }

    IEnumerator StartComingBackAfter(UICanvasBase screen, VelmoraSceneBase? scene)
    {
        yield return Wait.Until(() => screen.IsDestroyed || screen.IsActive);
        yield return Wait.Until(() => screen.IsDestroyed || !screen.IsActive);
        if (!IsDestroyed && !VelmoraSceneManager.instance.IsLoading && VelmoraSceneManager.instance.CurScene == scene)
            Open();
    }

    IEnumerator StartOpenScreen(Door door, Action<UICanvasBase> open)
    {
        VelmoraUIRoot.instance.SetEventSystem(false);               // or the player could leave meanwhile
        if (door.IsLong)
        {
            var isCovered = false;
            VelmoraUIRoot.instance.SetLoadingUI(true, false, () => isCovered = true);
            yield return Wait.Until(() => isCovered);
        }
        UICanvasBase? screen = null;
        yield return Load<UICanvasBase>(door.Screen, loaded => screen = loaded);
        VelmoraUIRoot.instance.SetEventSystem(true);
        if (screen is null)
            VelmoraUIRoot.instance.ShowMsgBox(false, NotLoaded, static () => PromptCacheMgr.Instance.Set3DPrompt(true));
        else
        {
            if (door.TakesOver)
                StepAsideFor(screen);
            open(screen);
        }
        if (door.IsLong)
            VelmoraUIRoot.instance.SetLoadingUI(false, false);
    }
}
