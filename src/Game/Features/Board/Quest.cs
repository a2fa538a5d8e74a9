/*
 * Shows one quest on a sheet, with its medal, name and pin, when the board hangs it.
 */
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
        _qualityIcon.Style = UIQuestInfo.MedalOf(quest);
        _titleText.Text = quest.name;
        // Pins repeat in order: with three pins, place 4 gets the second.
        _pin.Sprite = _pins[place % _pins.Length];
    }
}
