/*
 * Runs the island screen. Created sorts the island quests by id, and Open pairs them by position
 * with _stageIcons, draws the way and works out the next isle from the player's IslandAnchor. That
 * isle is then clicked in code, so it takes the same path as a touch: the handler from Prepare
 * fills the letter, turns the map and marks the icon.
 */
using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>The isles where letters wash ashore that were never sent. Each holds a quest; the next one is chosen when the map opens.</summary>
public sealed class UIIsland : UICanvasBase
{
    public const string ASSET_NAME = "UIIsland";
    public const int Island = 3;                                // type of a quest

    const int Chosen = 81181;                                   // effect
    const int Lesson = 8;                                       // Guide id

    List<Entity_Quest.Param> _questList = [];
    ParticleSystem? _efx;

    [Authored] UIIslandInfo _info = null!;
    [Authored] UIIslandMap _map = null!;

    /// <summary>In the order of their quests.</summary>
    [Authored] List<UIIslandStageIcon> _stageIcons = [];
    [Authored] UIHintButton _hintBtn = null!;
    [Authored] ParticleLoader _particleLoader = null!;

    protected override void Created()
    {
        base.Created();
        _info.SetActive(false);
        _questList = [.. VelmoraTable.Quest.param.Where(static quest => quest.type == Island).OrderBy(static quest => quest.id)];
    }

    public override void Open()
    {
        base.Open();
        var record = PlayerData.instance.RecordData;
        if (PlayerData.instance.GuideRecord.Contains(Lesson))
            _hintBtn.CheckFirstTime();
        // An anchor of 0 means that no isle is recorded yet. Any other must be a known quest, or
        // Open stops before the icons are prepared.
        if (record.IslandAnchor != 0 && !_questList.Exists(quest => quest.id == record.IslandAnchor))
        {
            Log.Error($"<b>[UIIsland]</b>  server紀錄({record.IslandAnchor})與任務表不匹配。");
            return;
        }
        for (var i = 0; i < _questList.Count; i++)
            Prepare(_stageIcons[i], _questList[i]);
        _map.ShowWay(_stageIcons);

        // With ids 501 to 530, anchor 0 gives 501, 503 gives 504, and 530 stays 530. The ids must
        // run without gaps, or FindIndex gives -1 and the lookup below throws.
        var target = record.IslandAnchor == 0 ? _questList[0].id : Math.Min(record.IslandAnchor + 1, _questList[^1].id);
        var next = _stageIcons[_questList.FindIndex(quest => quest.id == target)];
        _map.Set(target);
        if (next.Interactable)
            next.OnPointerClick(new PointerEvent());
    }

    void Prepare(UIIslandStageIcon icon, Entity_Quest.Param quest)
    {
        var played = PlayerData.instance.IslandQuestCount.GetValueOrDefault(quest.id);
        // Must be set before isClear, whose setter reads Interactable to decide whether the number
        // looks disabled.
        icon.Interactable = PlayerData.instance.RecordData.QuestList.Contains(quest.quest_id);
        icon.isClear = played >= quest.count;
        icon.Clicked += () =>
        {
            _info.Set(quest.id, played, EndWithTheScene, null);
            _map.Set(quest.id);
            Mark(icon);
        };
    }

    /// <summary>A ring of light runs round the number.</summary>
    void Mark(UIIslandStageIcon icon)
    {
        // One ring serves all isles: once it exists, it only moves to the icon chosen last.
        if (_efx is not null)
            _efx.Object.SetParent(icon.Object, keepWorld: false);
        else
            _particleLoader.Get(Chosen, template =>
            {
                _efx ??= template.Copy(icon.Object, active: true);
                (_efx.Object.LocalPosition, _efx.Object.LocalScale) = (new(0, -74, 0), new(.8f));
            });
    }

    public override void Close()
    {
        base.Close();
        Unload();
    }

    public void OnClose() => Close();

    public override void GoBack() => Close();
}
