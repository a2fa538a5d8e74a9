using Velmora.Engine;

namespace Velmora.Game;

public enum ToggleSpriteType { Select, MultiSelect, Disable }

/// <summary>Holds several pictures for one state of a toggle; the next redrawing shows the chosen one.</summary>
public sealed class VelmoraToggleSpriteSwitch : Component
{
    public VelmoraToggle? Toggle;
    public ToggleSpriteType Type;
    public List<Sprite> Sprites = [];

    int _index;

    public int Index
    {
        get => _index;
        set
        {
            _index = Math.Clamp(value, 0, Math.Max(Sprites.Count - 1, 0));
            if (Sprites.Count == 0 || (Toggle ??= Get<VelmoraToggle>()) is not { } toggle)
                return;
            switch (Type)
            {
                case ToggleSpriteType.Select: toggle.Select = Sprites[_index]; break;
                case ToggleSpriteType.MultiSelect: toggle.MultiSelect = Sprites[_index]; break;
                case ToggleSpriteType.Disable: toggle.Disable = Sprites[_index]; break;
            }
        }
    }
}
