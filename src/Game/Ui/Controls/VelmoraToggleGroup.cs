using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Says which of the toggles below it can be on together: one, or as many as <see cref="MultiSelectMaxCount"/>.</summary>
public sealed class VelmoraToggleGroup : Component
{
    readonly List<VelmoraToggle> _toggles = [];

    /// <summary>Whether the only one that is on can be switched off.</summary>
    public bool AllowSwitchOff;
    public bool AllowMultiSelect;

    /// <summary>Below 1 there is no limit.</summary>
    public int MultiSelectMaxCount;

    public IReadOnlyList<VelmoraToggle> Toggles => _toggles;

    /// <summary>How many that can be seen are on.</summary>
    public int SelectCount
    {
        get
        {
            var count = 0;
            foreach (var toggle in _toggles)
                if (toggle.isOn && toggle.Object.IsActive)
                    count++;
            return count;
        }
    }

    public void Add(VelmoraToggle toggle)
    {
        if (!_toggles.Contains(toggle))
            _toggles.Add(toggle);
    }

    public void Remove(VelmoraToggle toggle) => _toggles.Remove(toggle);

    /// <summary>Does what a click on this member does.</summary>
    public void NotifyToggleOn(VelmoraToggle toggle)
    {
        if (AllowMultiSelect)
        {
            toggle.Flip();
            KeepLimit();
            return;
        }
        foreach (var other in _toggles)
            if (other != toggle && other.isOn)
                other.isOn = false;                               // first, for tabs may show the same things
        if (AllowSwitchOff || !toggle.isOn)
            toggle.Flip();
    }

    /// <summary>At the limit nothing further can be chosen until one is switched off.</summary>
    void KeepLimit()
    {
        if (MultiSelectMaxCount < 1)
            return;
        var isFull = SelectCount >= MultiSelectMaxCount;
        foreach (var toggle in _toggles)
            if (!toggle.isOn || !isFull)
                toggle.Interactable = !isFull;
    }
}
