using System.Numerics;
using Velmora.Engine;
using Velmora.Protocol;
using Velmora.Rules;

namespace Velmora.Game;

/// <summary>
/// Somebody on the stage, or a thing that breaks: its figure, and what players have seen happen to it.
/// The fighter behind it may already be an action ahead, so bars and numbers read only this.
/// </summary>
public sealed class CharacterMain : Component
{
    internal const float KnightsHeight = 1.75f;                  // metres
    const float KnightsWidth = .9f;

    Animator? _anim;

    /// <summary>Who it is, for the rules. Only what never changes in a battle may be read here: name, side, place, skills.</summary>
    public Fighter Fighter { get; private set; } = new();

    /// <summary>
    /// What its owner has made of it; nothing of anybody but the party. It stays as it was when the battle began, for members may leave the order meanwhile.
    /// </summary>
    public PartyMember? Member { get; private set; }

    /// <summary>What it says, as its owner wants it; nothing of monsters.</summary>
    public Dialog? Lines { get; set; }

    /// <summary>What an opponent looks like that is a knight; nothing of anybody else.</summary>
    public KnightData? Look { get; set; }

    public string Uid => Fighter.Uid;
    public ObjectType ObjType => Fighter.ObjType;
    public bool IsBoss => Fighter.IsBoss;

    /// <summary>A knight of either side, or an adviser.</summary>
    public bool IsKnight => ObjType == ObjectType.Knight || ObjType == ObjectType.Enemy && Fighter.monsterId == 0;
    public int PosIndex => Fighter.PosIndex;

    public float HP { get; private set; }

    /// <summary>All that it can have, with its buffs.</summary>
    public float MaxHp { get; private set; } = 1;

    /// <summary>0 to 1; the other one as it was before the last blow or cure.</summary>
    public float HpPercent => Math.Clamp(HP / MaxHp, 0, 1);
    public float oldHpPercent { get; private set; }

    public bool IsDead { get; private set; }

    /// <summary>It has had its turn in this round.</summary>
    public bool IsActed { get; private set; }

    /// <summary>Its stats with all buffs, as they were when the turn began.</summary>
    public Stats buffedStat { get; private set; } = new();

    /// <summary>What is on it, in the order in which it came.</summary>
    public List<ShownBuff> BuffList { get; } = [];

    /// <summary>The buff that is seen on its figure, on later stages, too, and the effect that hangs there for it. See <see cref="BuffLooks"/>.</summary>
    internal (int Buff, SceneObject? Effect) Worn { get; set; }

    /// <summary>Its figure's; nothing while there is no figure.</summary>
    public Animator? MAnimator => _anim.Alive() ?? (_anim = Object.GetBelow<Animator>());

    /// <summary>Where its head ends, in the scene.</summary>
    public Vector3 Top => Object.ToWorld(new Vector3(0, Body.High.Y, 0));

    /// <summary>From its feet to there.</summary>
    public float Height => Top.Y - Object.Position.Y;

    /// <summary>The room that it takes, seen from itself.</summary>
    Box Body => Get<BoxCollider>() is { } body ? new(body.Center - body.Size / 2, body.Center + body.Size / 2)
        : new(new(-KnightsWidth / 2, 0, -KnightsWidth / 2), new(KnightsWidth / 2, KnightsHeight, KnightsWidth / 2));

    /// <summary>One of the eight corners of that room, in the scene.</summary>
    /// <param name="above">The share of its height by which the room is higher.</param>
    public Vector3 Corner(int index, float above = 0)
    {
        var (low, high) = Body;
        high.Y += (high.Y - low.Y) * above;
        return Object.ToWorld(new Vector3((index & 1) == 0 ? low.X : high.X, (index & 2) == 0 ? low.Y : high.Y, (index & 4) == 0 ? low.Z : high.Z));
    }

    public void Set(Fighter fighter)
    {
        Fighter = fighter;
        Member = fighter is { ObjType: ObjectType.Knight, Uid.Length: > 0 } ? new(PlayerData.instance.GetFriendData(fighter.Uid)) : null;
        Lines = Member?.Lines;
        CatchUp();
        oldHpPercent = HpPercent;
    }

    /// <summary>Everything has been shown: from here on it stands as the rules say.</summary>
    internal void CatchUp()
    {
        (HP, MaxHp) = (Fighter.HP, MathF.Max(Fighter.buffedStat.MaxHp, 1));
        (IsDead, IsActed, buffedStat) = (Fighter.IsDead, Fighter.IsActed, Fighter.buffedStat.Copy());
        BuffList.Clear();
        foreach (var buff in Fighter.BuffList)
            BuffList.Add(new(buff.id, buff.type, buff.remain, buff.isPermanent, IsPassedOn(buff.id) || buff.trans_ref_id == 0));
    }

    /// <summary>Takes over what a record says of it.</summary>
    internal void Follow(in BattleRecord record)
    {
        switch (record.What)
        {
            case BattleEvent.Hit or BattleEvent.Healed or BattleEvent.Drained:
            case BattleEvent.BuffActed when record.Full > 0:
                oldHpPercent = HpPercent;
                (HP, MaxHp) = (record.After, MathF.Max(record.Full, 1));
                break;
            case BattleEvent.BuffGained or BattleEvent.BuffLengthened when VelmoraTable.Buff.Get(record.Id) is { } row:
                var id = record.Id;
                BuffList.RemoveAll(buff => buff.id == id && !buff.isPermanent);
                BuffList.Add(new(id, (BuffType)row.type, record.Value, isPermanent: false, IsPassedOn(id)));
                break;
            case BattleEvent.BuffEnded:
                var ended = record.Id;
                BuffList.RemoveAll(buff => buff.id == ended && !buff.isPermanent);
                break;
            case BattleEvent.Down:
                (HP, IsDead) = (0, true);
                BuffList.Clear();
                break;
        }
    }

    static bool IsPassedOn(int buff) => VelmoraTable.Buff.Get(buff)?.trans is 1 or 3;
}

/// <summary>A buff as players see it.</summary>
/// <param name="id">Row of the Buff table.</param>
/// <param name="remain">The holder's own turns that are left.</param>
/// <param name="isPermanent">It came into the battle with it.</param>
/// <param name="isTrans">It looks as its row says for one that was passed on.</param>
public readonly record struct ShownBuff(int id, BuffType type, int remain, bool isPermanent, bool isTrans);
