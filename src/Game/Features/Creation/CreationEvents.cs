using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>What the creation screen, its buttons and its scene tell each other.</summary>
static class CreationEvents
{
    /// <summary>The button that was pressed.</summary>
    public static readonly GameEvent<CreateCharacterBtn> CreateCharacterBtn = new();

    /// <summary>Whether the chosen eyes can be coloured.</summary>
    public static readonly GameEvent<bool> CreateCharacterColorBtn = new();
    public static readonly GameEvent<EGender> CreateCharacterBtnChangeIcon = new();
    public static readonly GameEvent<CreateCharacterScene.Anchor> CreateCharacterCamera = new();

    /// <summary>A whole look was loaded: what one kind of button shows now.</summary>
    public static readonly GameEvent<(CreateCharacterBtn.Type Type, int Index)> UpdateCreateCharacterBtn = new();
}
