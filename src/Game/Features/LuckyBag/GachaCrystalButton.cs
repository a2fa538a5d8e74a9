using System.Collections;
using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>
/// A lucky bag with one drawn item. Three taps open it: the first stirs it, the second shows how good it is, the third lets the prize out.
/// Every later one is told, too, and a finger turns the prize.
/// </summary>
public sealed class GachaCrystalButton : Component, IPointerDown, IDrag
{
    const string SOUND024 = "sound024", SOUND025 = "sound025", SOUND026 = "sound026", ID_EMISSIONCOLOR = "_EmissionColor", ID_DISSOLVE = "_DissolveValue";
    /// <summary>Open it.</summary>
    public const int Taps = 3;

    const int Fine = 4, Finest = 5;                                 // stars
    const int Cloths = 6;                                           // side by side in the model's picture, one for each star of a bag
    const float DragTurn = -0.1f, Settling = 1, Squash = 0.92f;     // degrees for each unit of the finger's way; seconds

    /// <summary>What flies out of it, in the order of <see cref="listEffect"/>.</summary>
    enum EffectType { Sparkle, Stone, Stir, Plain, Golden, Open, OpenFine, OpenFinest }

    static readonly Color Grey = new(0.18f, 0.15f, 0.1f), Black = new(0, 0, 0), White = new(0.6f, 0.55f, 0.45f);

    /// <summary>Turns and jumps when it is tapped.</summary>
    public SceneObject offsetCrystal_0 = null!;
    public ModelRenderer Shut = null!, Wide = null!;
    public ItemFigure offsetCrystal_1 = null!;

    /// <summary>Shines behind an open bag, in the colour of the prize.</summary>
    public Image Glow = null!;
    public ParticleSystem[] listEffect = [];

    Tween? tweenEmission, tweenMove, tweenRotation_0;
    Material[] matEmission = [];
    float crystalRotateVelocity;
    Action<int, int, Entity_Item.Param>? onFinish;
    Entity_Item.Param itemParam = null!;
    int crystalIndex;

    public int currentClickCount { get; private set; }

    /// <param name="star">Of the bag, which gives it its colour.</param>
    /// <param name="index">Told with each tap from the third on.</param>
    /// <param name="itemData">Item ids with their amounts; the first one is inside.</param>
    /// <param name="onFinish">Gets the number of taps, the index, and what was inside.</param>
    public void Setup(int star, int index, Dictionary<int, int> itemData, Action<int, int, Entity_Item.Param> onFinish)
    {
        (crystalIndex, itemParam, this.onFinish) = (index, VelmoraTable.Item.Get(itemData.Keys.First())!, onFinish);
        (currentClickCount, crystalRotateVelocity) = (0, 0);
        Reset();
        SetActive(true);
        Pulse();
        foreach (var material in matEmission)
        {
            material.Set(ID_DISSOLVE, 1);
            if (material.Name == "cloth")
                material.PictureOffset = new((star - 1f) / Cloths, 0);
        }
        Tween.Run(1, share => Set(ID_DISSOLVE, 1 - share)).WithEase(Ease.OutSine).WithTarget(this);
        Breathe();
    }

    void Reset()
    {
        KillAllTween();
        offsetCrystal_1.Clear();
        (offsetCrystal_0.LocalRotation, offsetCrystal_0.LocalScale, offsetCrystal_0.LocalPosition) = (Quaternion.Identity, Vector3.One, Vector3.Zero);
        Shut.SetActive(true);
        Wide.SetActive(false);
        Glow.Alpha = 0;
        if (matEmission.Length == 0)
            matEmission = [.. Shut.OwnMaterials(), .. Wide.OwnMaterials()];
    }

    void Set(string property, float value)
    {
        foreach (var material in matEmission)
            material.Set(property, value);
    }

    void Shine(Color color)
    {
        foreach (var material in matEmission)
            material.Set(ID_EMISSIONCOLOR, color);
    }

    /// <summary>Flares up and dies down, then goes on pulsing.</summary>
    void Flash(float seconds)
    {
        tweenEmission?.Kill();
        tweenEmission = Tween.Run(seconds, share => Shine(Color.Mix(White, Black, share))).WithTarget(this).OnComplete(Pulse);
    }

    void Pulse() => tweenEmission = Tween.Run(2, share => Shine(Color.Mix(Black, Grey, share))).WithLoops(-1, Loop.Yoyo).WithTarget(this);

    void Breathe() => tweenMove = offsetCrystal_0.ScaleTo(new Vector3(1.02f, 0.97f, 1.02f), 2).WithEase(Ease.InOutSine).WithLoops(-1, Loop.Yoyo);

    public void OnPointerDown(PointerEvent e) => Tap(Math.Clamp(Object.ToLocal(new Vector3(e.Position, 0)).X / (Get<UIRect>()!.Width / 2), -1, 1));

    /// <param name="side">Where it was touched, from -1 at its left edge to 1: it turns away from there. None when nobody touched it.</param>
    void Tap(float? side)
    {
        currentClickCount++;
        if (side is { } touched)
            Push(touched);
        Flash(currentClickCount < Taps ? 1.5f : 0.4f);
        switch (currentClickCount)
        {
            case 1:
                Play(EffectType.Stir, SOUND024);
                offsetCrystal_0.LocalRotation = Angles.ToRotation(new(0, 0, Chance.Of([-6f, 0, 6f])));
                break;
            case 2:
                Play(itemParam.star < Fine ? EffectType.Plain : EffectType.Golden, SOUND025);
                Glow.Color = ColorOf(itemParam).WithAlpha(0);
                Glow.FadeTo(0.5f, 0.3f);
                break;
            case Taps:
                AudioManager.PlaySound(SoundABName.SoundFxUI, SOUND026);
                Run(StartLoadItem());
                onFinish?.Invoke(Taps, crystalIndex, itemParam);
                break;
            default:
                Play(VelmoraTableUtility.GetItemType(itemParam) == ItemType.ATTRIBUTE_STONE ? EffectType.Stone : EffectType.Sparkle);
                onFinish?.Invoke(currentClickCount, crystalIndex, itemParam);
                break;
        }
    }

    static Color ColorOf(Entity_Item.Param item) => CommonFunc.GetColorValue(DefaultTextColor.White + Math.Clamp(item.color, 0, 5));

    void Push(float side)
    {
        tweenMove?.Kill();
        offsetCrystal_0.LocalScale = new(1 / Squash, Squash, 1 / Squash);
        tweenMove = offsetCrystal_0.ScaleTo(1, 0.5f).WithEase(Ease.OutBack).OnComplete(Breathe);
        if (currentClickCount >= Taps)
            return;
        crystalRotateVelocity -= side;
        tweenRotation_0?.Kill();
        tweenRotation_0 = offsetCrystal_0.TurnBy(new(0, MathF.Round(crystalRotateVelocity) * 360, 0), 3).WithEase(Ease.OutExpo);
    }

    void Play(EffectType effect, string sound = "")
    {
        listEffect[(int)effect].SetActive(true);
        listEffect[(int)effect].Play();
        if (sound.Length > 0)
            AudioManager.PlaySound(SoundABName.SoundFxUI, sound);
    }

    /// <summary>The bag opens at once, and the prize rises when its model is here.</summary>
    IEnumerator StartLoadItem()
    {
        tweenRotation_0?.Kill();
        offsetCrystal_0.LocalRotation = Quaternion.Identity;
        Shut.SetActive(false);
        Wide.SetActive(true);
        Glow.Color = ColorOf(itemParam).WithAlpha(Glow.Alpha);
        Glow.FadeTo(1, 0.3f);
        Play(itemParam.star >= Finest ? EffectType.OpenFinest : itemParam.star == Fine ? EffectType.OpenFine : EffectType.Open);
        var prize = offsetCrystal_1.Object;
        var above = prize.LocalPosition;
        prize.LocalScale = new(0.01f);                              // it is measured, so not nothing
        yield return offsetCrystal_1.StartShow(itemParam);
        prize.LocalPosition = above - new Vector3(0, Get<UIRect>()!.Height / 2, 0);
        prize.LocalMoveTo(above, Settling / 2).WithEase(Ease.OutBack);
        prize.ScaleTo(1, Settling / 2).WithEase(Ease.OutBack);
    }

    public void OnDrag(PointerEvent e)
    {
        if (currentClickCount >= Taps)
            offsetCrystal_1.Turn(DragTurn * e.Delta.X);
    }

    /// <summary>Opens it at once.</summary>
    public void GotoLastState()
    {
        if (currentClickCount >= Taps)
        {
            Log.Detail($"已經開啟{Name}");
            return;
        }
        currentClickCount = Taps - 1;
        Tap(side: null);
    }

    protected override void Disabled()
    {
        KillAllTween();
        offsetCrystal_1.Clear();
    }

    void KillAllTween()
    {
        Tween.Kill(this);
        tweenEmission?.Kill();
        tweenMove?.Kill();
        tweenRotation_0?.Kill();
    }
}
