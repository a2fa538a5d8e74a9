using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A book on the shelf; an arrow says that it can be read further.</summary>
public sealed class UIKnowledgeBook : VelmoraToggle
{
    public ItemIcon Icon = null!;
    public Label Title = null!;
    public Stars Level = null!;
    public SceneObject CanRise = null!;

    public KnowledgeData KnowledgeData { get; private set; } = new();

    public void Set(KnowledgeData data)
    {
        KnowledgeData = data;
        Icon.Set(KnowledgeLevels.Material(data)?.id ?? 0);
        Icon.Image.Material = data.Level < 1 ? UIMaterial.GreyedOut : null;
        Title.Text = VelmoraTable.Knowledge.Get(data.Id)?.name ?? "";
        Level.Count = data.Level;
        CanRise.SetActive(KnowledgeLevels.CanRise(data));
    }
}
