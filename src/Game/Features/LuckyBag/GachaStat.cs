using Velmora.Engine;
using Velmora.Protocol;

namespace Velmora.Game;

/// <summary>One value of an item, with its name.</summary>
public sealed class GachaStat : Component
{
    public Label Title = null!, Value = null!;

    /// <param name="row">The name is a row of the Message table.</param>
    public void Set((int Name, string Value) row)
    {
        SetActive(row.Name > 0);
        (Title.Text, Value.Text) = (row.Name > 0 ? Messages.Text(row.Name) : "", row.Value);
    }

    /// <summary>The first of what makes it strong, of what makes it quick, and of what it protects from.</summary>
    public static IEnumerable<(int Name, string Value)> Of(Entity_Item.Param item)
    {
        yield return Whole((137, item.atk), (138, item.matk), (136, item.hp));
        yield return item.hit_rate != 0 ? (143, $"{item.hit_rate}")
            : Whole((139, item.willpower), (140, item.action), (141, item.dodge), (142, item.block)) is { Name: > 0 } found ? found : Share((144, item.cri));
        yield return Share((145, item.res_hit), (146, item.res_cut), (147, item.res_pierce), (148, item.res_natural), (149, item.res_fire), (150, item.res_ice),
            (151, item.res_light), (152, item.res_dark), (153, item.res_thunder));
    }

    static (int Name, string Value) Whole(params ReadOnlySpan<(int Name, float Value)> values) =>
        First(values) is { Value: not 0 } found ? (found.Name, $"{(int)found.Value}") : (0, "");

    static (int Name, string Value) Share(params ReadOnlySpan<(int Name, float Value)> values) =>
        First(values) is { Value: not 0 } found ? (found.Name, $"{found.Value:P2}") : (0, "");

    static (int Name, float Value) First(ReadOnlySpan<(int Name, float Value)> values)
    {
        foreach (var value in values)
            if (value.Value != 0)
                return value;
        return default;
    }
}
