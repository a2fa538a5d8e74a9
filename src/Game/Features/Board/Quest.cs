using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>A sheet on the board.</summary>
public sealed class Quest : VelmoraToggle
{
    [Authored] Image _qualityIcon = null!;
    [Authored] Label _titleText = null!;

    /// <summary>Pins of different colours.</summary>
    [Authored] Image _pin = null!;
    [Authored] Sprite[] _pins = [];

    public void Set(Entity_Quest.Param quest, int place)
    {
        _qualityIcon.Style = QualityOf(quest);
        _titleText.Text = quest.name;
        _pin.Sprite = _pins[place % _pins.Length];
    }

    /// <summary>The medal for how much a quest asks.</summary>
    public static string QualityOf(Entity_Quest.Param quest) => quest.quality switch { 0 => "medalGrey", 1 => "medalGreen", 2 => "medalBlue", 3 => "medalOrange", _ => "medalViolet" };
}
