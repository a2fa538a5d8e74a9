using Velmora.Protocol;

namespace Velmora.Rules;

public enum BuffType { Positive, Negative }

/// <summary>
/// A buff on a unit. How it looks stands in its row: as one that was passed on when <c>trans</c> is 1 or 3 or there is no <see cref="trans_ref_id"/>.
/// </summary>
public sealed class BuffData
{
    public int id;

    /// <summary>The row that it can be passed on by; 0 for a mere look that was passed on.</summary>
    public int trans_ref_id;
    public BuffType type;

    /// <summary>Grows from one buff of a battle to the next; 0 for those that a unit always has.</summary>
    public int uniIndex;

    /// <summary>The holder's own turns that are left.</summary>
    public int remain;
    public bool isPermanent;
    public CommandData? cmd1, cmd2;
    public Fighter? from_who;

    /// <summary>It has taken part in a hand-over. Until then it changes nothing.</summary>
    internal bool IsInForce;

    /// <summary>Own turns until the curse, 0 before it counts.</summary>
    internal int CountDown;

    /// <summary>What its command waits for came true at the last hand-over: a draw, or a share of HP.</summary>
    internal bool IsFulfilled;

    /// <summary>Its holder is protected from it, and players have been told.</summary>
    internal bool IsRefused;

    internal bool IsOver => !isPermanent && remain < 1;

    /// <summary>The holder was made with all that it does.</summary>
    internal bool IsBuiltIn;

    /// <summary>Makes it one that its holder always has.</summary>
    internal void Keep()
    {
        isPermanent = true;
        IsBuiltIn = cmd1 is not { IsSteady: false } && cmd2 is not { IsSteady: false };
    }

    internal bool Has(BuffCommand command) => cmd1?.id == command || cmd2?.id == command;

    internal void Set(BuffForm form, Fighter? giver, int turns, int number)
    {
        (id, trans_ref_id, type) = (form.Row.id, form.IsLookOnly ? 0 : form.Row.id, form.Type);
        (cmd1, cmd2, from_who) = (form.Cmd1, form.Cmd2, giver);
        (uniIndex, remain, isPermanent, IsBuiltIn) = (number, turns, false, false);
        (IsInForce, CountDown, IsFulfilled, IsRefused) = (false, 0, false, false);
    }
}

/// <summary>One of the ways in which a row of the Buff table lands on a unit.</summary>
public sealed record BuffForm(Entity_Buff.Param Row, BuffType Type, CommandData? Cmd1, CommandData? Cmd2, bool IsLookOnly = false);

/// <summary>A row of the Buff table and how it shares its commands out between the buff itself and the one that it passes on.</summary>
public sealed class BuffRow
{
    public readonly Entity_Buff.Param Row;
    public readonly BuffForm Applied, PassedOn, Look;

    public BuffRow(Entity_Buff.Param row)
    {
        Row = row;
        var (first, second) = (Command(1), Command(2));
        var type = (BuffType)(HasPassedLook ? row.trans_type : row.type);
        (Applied, PassedOn) = row.trans switch
        {
            0 => (new BuffForm(row, type, first, second), new BuffForm(row, type, null, null)),
            1 => (new BuffForm(row, type, second, null), new BuffForm(row, type, first, null)),
            2 => (new BuffForm(row, type, first, null), new BuffForm(row, type, second, null)),
            3 => (new BuffForm(row, type, null, null), new BuffForm(row, type, first, second)),
            _ => (new BuffForm(row, type, null, null), new BuffForm(row, type, null, null)),
        };
        Look = new BuffForm(row, (BuffType)row.trans_type, null, null, IsLookOnly: true);

        CommandData? Command(int index) => new CommandData(row, index) is { id: not BuffCommand.None } cmd ? cmd : null;
    }

    /// <summary>Its turns are then its own, not those of the skill.</summary>
    public bool HasPassedLook => Row.trans is 1 or 3;

    public bool IsPassedOn => Row.trans is >= 1 and <= 3;
}
