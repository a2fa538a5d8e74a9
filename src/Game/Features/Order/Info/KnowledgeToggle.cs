using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What a knight knows about a kind of weapon or foe, and what that grants.</summary>
public sealed class KnowledgeToggle : VelmoraToggle
{
    const int NotLearnt = 260;                                      // Message id

    public BuffIcon Icon = null!;
    public Label NameText = null!, Level = null!, Content = null!;

    public void Set(KnowledgeData knowledge)
    {
        if (VelmoraTable.Knowledge.Get(knowledge.Id) is not { } row)
            return;
        Icon.Set(row.buff_id_01, isTrans: false);
        (NameText.Text, Level.Text) = (row.name, $"Lv.{knowledge.Level}");
        var buff = knowledge.Level > 0 ? VelmoraTable.Buff.Get(VelmoraTableUtility.GetBuffIdByLevel(row, knowledge.Level)) : null;
        Content.Style = buff is null ? "bad" : "small";
        Content.Text = buff?.tip_content ?? Messages.Text(NotLearnt);
    }
}
