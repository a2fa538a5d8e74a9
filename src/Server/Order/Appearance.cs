/*
 * Changes what the player's own knight or a member of the order wears, shows and fights with. The
 * user id is resolved to a Person, whose Member is null when it stands for the player's own
 * knight; the new value then goes to the Member or to the player's Knight. Checks come before the
 * first write, and a returned code refuses the request, so Desk saves nothing.
 */
using Velmora.Protocol;

namespace Velmora.Server;

// What the player's knight and the members of the order wear, show and fight with.

sealed class ChangeEquipment : Handler<UChangeEquipment>
{
    protected override Reply Handle(UChangeEquipment request, Call call)
    {
        // Parse runs before Dress does, so a list that is no JSON refuses the request with nothing
        // changed.
        Wardrobe.Dress(call, Person.Get(call, request.User_ID), Parse<EquipmentData>(request.EquipmentList));
        return Reply.Done;
    }
}

/// <summary>Places that the request does not name stay as they are.</summary>
sealed class ChangeBattleSkills : Handler<UChangeBattle>
{
    protected override Reply Handle(UChangeBattle request, Call call)
    {
        var (person, wanted) = (Person.Get(call, request.User_ID), Parse<Dictionary<string, int>>(request.SkillList));
        // A member without a stored choice starts from what Training.Battle derives from its
        // skills. With 1, 2, 3 kept and only skill_02 = 7 requested, the result is 1, 7, 3.
        var kept = person.Member == null ? call.Own<Knight>().Battle : person.Member.Battle ?? Training.Battle(person.Skills);
        var battle = new BattleData
        {
            skill_01 = wanted.GetValueOrDefault("skill_01", kept.skill_01), skill_02 = wanted.GetValueOrDefault("skill_02", kept.skill_02),
            skill_03 = wanted.GetValueOrDefault("skill_03", kept.skill_03),
        };
        // Judges the merged set, since a newly named skill may not go with one that was kept.
        if (!person.CanFightWith(battle))
            return EReturnCode.PARMETER_ERROR;

        if (person.Member != null)
            person.Member.Battle = battle;
        else
            call.Own<Knight>().Battle = battle;
        return Reply.Done;
    }
}

/// <summary>Puts a suit on; the one that is worn comes off.</summary>
sealed class ChangeSuit : Handler<UChangeFashion>
{
    protected override Reply Handle(UChangeFashion request, Call call)
    {
        var person = Person.Get(call, request.User_ID);
        // Suits belong to the player's closet, also when a member is to wear one.
        if (!call.Own<Knight>().Closet.Contains(request.Fashion_ID) || call.Tables.Fashion.Get(request.Fashion_ID) is not { } suit)
            return EReturnCode.DATA_NOTFIND;
        // Gender 2 is refused for a male and 1 for a female; any other value fits both.
        if ((person.Gender, suit.gender) is (EGender.Male, 2) or (EGender.Female, 1))
            return EReturnCode.EQUIPMENT_FLAG_ERROR;

        // Asking for the suit already worn takes it off: with 5 worn, 5 gives an empty list and 7
        // gives a list of just 7.
        List<int> wanted = Worn().Contains(suit.id) ? [] : [suit.id];
        if (person.Member != null)
            person.Member.Suit = wanted;
        else
            call.Own<Knight>().Suit = wanted;
        return Reply.Done;

        List<int> Worn() => person.Member?.Suit ?? call.Own<Knight>().Suit;
    }
}

/// <summary>Which of the worn things are shown, for several knights at once.</summary>
sealed class ChangeDisplay : Handler<UChangeDisplay>
{
    protected override Reply Handle(UChangeDisplay request, Call call)
    {
        var wanted = Parse<Dictionary<string, DisplayData>>(request.displayList);
        // One flag other than 0 or 1 refuses the whole request, before any knight is touched.
        if (wanted.Values.Any(display =>
            new[] { display.equipment_head, display.fashion_head, display.fashion_all, display.fashion_status }.Any(flag => flag is not (0 or 1))))
            return EReturnCode.PARMETER_ERROR;

        // Ids that belong to nobody are skipped, and the rest still take effect.
        foreach (var (userId, display) in wanted)
            if (Person.Find(call, userId) is { } person)
            {
                if (person.Member != null)
                    person.Member.Display = display;
                else
                    call.Own<Knight>().Display = display;
            }
        return Reply.Done;
    }
}
