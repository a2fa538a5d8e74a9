using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The card of a knight of the party. It steps forward when it is the knight's turn.</summary>
public sealed class BattlePlayerStatus : Component
{
    const float FewHp = 0.35f, LastHp = 0.3f;                     // shares from which the bar is red, and blinks
    const float Forward = 50, StepTime = 0.3f;

    /// <summary>Seconds in which a line can be read.</summary>
    public const float LinesStay = 2.3f;

    public Image Lost = null!;
    public UIBar hpBar = null!;
    public Label nameText = null!;
    public JobIcon jobImage = null!;
    public FighterFace face = null!;
    public SceneObject turnSign = null!, EffectAnchor = null!;
    public DialogBubble msgBubble = null!;
    public BuffIcon[] buffIcons = [];
    public Button tipBtn = null!;

    /// <summary>Whom it shows.</summary>
    public CharacterMain? CharacterCache { get; private set; }
    public string Uid => CharacterCache?.Uid ?? "";

    public void Setup(CharacterMain characData, bool isInAction, KnightPortraits portraits)
    {
        var isNew = CharacterCache != characData;
        CharacterCache = characData;
        if (isNew)
        {
            nameText.Text = characData.Fighter.Name;
            jobImage.Set((int)characData.Fighter.JOB);
            face.Show(characData, portraits);
        }
        face.SetGrey(characData.IsDead);
        ShowHp(characData.HpPercent, isTween: !isNew);
        UpdateBuffList(characData);
        if (turnSign.ActiveSelf != isInAction || isNew)
            StepForward(isInAction);
    }

    void ShowHp(float share, bool isTween)
    {
        if (!isTween || hpBar.Amount != share)
        {
            hpBar.SetValue(share, isTween);
            Tween.Kill(Lost);
            Lost.FillTo(share).WithDelay(isTween ? 0.5f : 0);     // what is lost lingers for a moment
        }
        hpBar.Bar.Style = share < FewHp ? "barRed" : "barGreen";
        hpBar.Bar.Get<Blink>()!.IsEnabled = share is > 0 and <= LastHp;
    }

    void StepForward(bool isInAction)
    {
        turnSign.SetActive(isInAction);
        tipBtn.Get<Image>()!.Show(FrameLook.On, isInAction);
        var home = Object.LocalPosition with { Y = 0 };
        Tween.Kill(Object);
        if (isInAction)
            Object.LocalMoveTo(home with { Y = Forward }, StepTime);
        else
            Object.LocalPosition = home;
    }

    /// <summary>The latest of its buffs, but none that it always has. The last turn of one blinks.</summary>
    void UpdateBuffList(CharacterMain characData)
    {
        var shown = 0;
        for (var i = characData.BuffList.Count - 1; i >= 0 && shown < buffIcons.Length; i--)
            if (characData.BuffList[i] is { isPermanent: false, remain: > 0 } buff)
            {
                buffIcons[shown].SetActive(true);
                buffIcons[shown].Get<Blink>()!.IsEnabled = buff.remain <= 1;
                buffIcons[shown++].Set(buff.id, buff.isTrans);
            }
        for (; shown < buffIcons.Length; shown++)
            buffIcons[shown].SetActive(false);
    }

    public void SetBubbleText(string msgContent)
    {
        Object.MoveToFront();
        msgBubble.Say(msgContent, LinesStay, this);
    }
}
