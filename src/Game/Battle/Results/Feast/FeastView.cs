using System.Collections;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>The party after its battle, as the camera of the <see cref="FeastTable"/> sees it: on a blanket at first, then behind its bowls.</summary>
public sealed class FeastView : Component
{
    const string TableAsset = "TreasureCaseCam";

    /// <summary>It isn't known yet whether the table will come.</summary>
    bool _isLoading = true;
    bool _isAtTable, _besidePanel;

    BattleResultUI Result => field ??= Object.GetAbove<BattleResultUI>()!;
    RawImage Picture => Get<RawImage>()!;

    /// <summary>None while it isn't here, or when it could not be loaded.</summary>
    public FeastTable? Table { get; private set; }

    public IEnumerator Load()
    {
        yield return GetOrAdd<AssetKeeper>().Load<SceneObject>(UICanvasBase.ASSETBUNDLE_NAME, TableAsset,
            template => Table = template.Copy(active: false).Get<FeastTable>());
        _isLoading = false;
    }

    /// <summary>Until it is known whether the table comes.</summary>
    public IEnumerator Loaded()
    {
        yield return Wait.Until(() => !_isLoading);
    }

    /// <summary>They dress while the battle's last words are told.</summary>
    public void InviteParty() => Table?.Invite(Result.Party.Select(knight => (knight.Uid, Result.battleMainRef.Shown.UnitOf(knight)?.Member?.Look)));

    public void ShowBlanket()
    {
        Run(Show());

        IEnumerator Show()
        {
            yield return null;                                  // not in the frame in which the battlefield is photographed:
            yield return null;                                  // both would be drawn in one light
            yield return Loaded();
            if (Table is null)
                yield break;
            InviteParty();
            Table.SetActive(true);
            Seat();
            (Picture.Texture, Picture.Alpha) = (Table.Picture, 0);
            SetActive(true);
            Picture.FadeTo(1, .25f);
        }
    }

    /// <summary>In the blink between two pictures everybody sits down.</summary>
    /// <param name="besidePanel">The right third of the picture is taken.</param>
    public void ShowTable(bool besidePanel)
    {
        (_isAtTable, _besidePanel) = (true, besidePanel);
        Run(Blink());

        IEnumerator Blink()
        {
            yield return Picture.FadeTo(0, .12f);
            Seat();
            Picture.FadeTo(1, .25f);
        }
    }

    void Seat()
    {
        if (_isAtTable)
            Table?.ShowTable(_besidePanel);
        else
            Table?.ShowBlanket(Stands);
    }

    /// <summary>Fallen knights sit; after a loss everybody does.</summary>
    bool Stands(int guest) => Result.IsWon && !Result.Party[guest].IsDead;

    protected override void Destroyed() => Table.Alive()?.Object.Destroy();
}
