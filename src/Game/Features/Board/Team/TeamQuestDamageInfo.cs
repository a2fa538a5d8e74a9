using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the team has done so far, and what is left of the monster.</summary>
public sealed class TeamQuestDamageInfo : UIBlurCanvasBase
{
    const string Monsters = "monster";
    const float Tired = .6f;                                    // share of its HP below which it shows

    public UIMultiLayerBar HpBar = null!;
    public Label Hp = null!, BossName = null!;
    public LoadModel Boss = null!;

    /// <summary>The row that is copied, and what the rows lie in.</summary>
    public TeamQusetDamageRank RankModel = null!;
    public SceneObject Ranks = null!;

    public void Set(TeamQuestData data)
    {
        Ranks.DestroyChildren();
        foreach (var (place, member) in data.memberList.Index())
            RankModel.Copy(Ranks, active: true).Set(member, place + 1);
        Hp.Text = $"{data.HpLeft}/{data.totalHp}";
        HpBar.SetBarLimit(1);
        HpBar.SetValue(data.HpLeft / (float)Math.Max(data.totalHp, 1), false);
        if (VelmoraTable.Quest.Get(data.quest_id) is { } quest
            && VelmoraTable.Monster.Get(VelmoraTable.Scene.Get(quest.scene_id_01)?.monster_id_boss ?? 0) is { } boss)
            ShowBoss(boss, HpBar.Amount);
    }

    /// <summary>It looks as worn down as it is.</summary>
    void ShowBoss(Entity_Monster.Param boss, float left)
    {
        BossName.Text = boss.name;
        Boss.LoadResource(Monsters, boss.tex_id, figure =>
        {
            if (figure.GetBelow<Animator>() is not { } animator)
                return;
            animator.Play(left > 0 ? "battle" : "dead");
            animator.SetBool("isInCondition", left < Tired);
        });
    }

    public void OnClose() => Run(StartClose());
}

/// <summary>A member of the team, with whom it came and what they did.</summary>
public sealed class TeamQusetDamageRank : Component
{
    const int New = 30243;                                      // Message id

    public Label Rank = null!, NameText = null!, Words = null!, Value = null!, SinceYesterday = null!;
    public Image RankBg = null!;
    public JobIcon Job = null!;

    /// <summary>Copied for each companion.</summary>
    public JobIcon FellowJobModel = null!;

    /// <summary>For the first three.</summary>
    public List<Sprite> Medals = [];

    public void Set(TeamMember member, int rank)
    {
        RankMedal.Show(rank, Rank, RankBg, Medals);
        (NameText.Text, Value.Text) = (member.member_name, $"{member.damage}");
        (Words.Text, SinceYesterday.Text) = ($"「{member.words}」", Messages.Text(New, member.since_yesterday));
        Words.SetActive(member.words.Length > 0);
        SinceYesterday.SetActive(member.since_yesterday > 0);
        Job.Set(member.member_job);
        foreach (var fellow in member.member_team.Where(fellow => fellow.user_id != member.member_id))
            FellowJobModel.Copy(FellowJobModel.Object.Parent, active: true).Set(fellow.job);
    }
}
