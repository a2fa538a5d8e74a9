using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>Signs of who can wear an item and what can be done with it; each explains itself. Grey is where the answer is no.</summary>
public sealed class ItemBadges : Component
{
    // Message ids
    const int WomenOnly = 10236, MenOnly = 10237, CannotImprove = 10238, CannotGive = 10242, CannotSell = 10244, FirstJob = 10247, FirstGroup = 10257;
    const int JobGroups = 10001;                                  // the first group in Item.job

    /// <summary>Only there for things that not everybody can wear.</summary>
    public TipButtonAdvanced btnGender = null!, btnJob = null!;
    public TipButtonAdvanced btnCanEnhance = null!, btnCanGive = null!, btnCanSell = null!;

    public Sign GenderSign = null!;

    public void Set(Entity_Item.Param row)
    {
        btnGender.SetActive(row.gender is 1 or 2);
        GenderSign.Symbol = row.gender == 1 ? "male" : "female";
        btnGender.SetupTextBoard(row.gender == 1 ? MenOnly : WomenOnly);
        btnJob.SetActive(row.job != 0);
        if (row.job is >= 1 and <= 10)
            btnJob.SetupTextBoard(FirstJob + row.job - 1);
        else if (row.job is >= JobGroups and < JobGroups + 3)
            btnJob.SetupTextBoard(FirstGroup + row.job - JobGroups);
        else if (row.job != 0)
            Log.Error($"職業限制錯誤: id={row.id}, job={row.job}");
        Show(btnCanEnhance, row.flag_1 is >= 1 and <= 3, CannotImprove, row.flag_1);
        Show(btnCanGive, row.return_id != 0, CannotGive, 1);
        Show(btnCanSell, row.des_count != 0, CannotSell, 1);
    }

    /// <param name="no">Message id when it can't.</param>
    /// <param name="yes">Added to that when it can.</param>
    static void Show(TipButtonAdvanced badge, bool can, int no, int yes)
    {
        badge.Get<Image>()!.Style = can ? "badgeGreen" : "badgeGrey";
        badge.SetupTextBoard(can ? no + yes : no);
    }
}
