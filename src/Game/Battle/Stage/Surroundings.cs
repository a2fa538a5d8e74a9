using Velmora.Engine;

namespace Velmora.Game;

/// <summary>All that stands and lies on the floor of a stage. An effect's backdrop would cut it, so it is away while there is one.</summary>
public sealed class Surroundings(SceneObject stage)
{
    /// <summary>What a place is made of, and the material in it that stays.</summary>
    static readonly string[] Parts = ["set", "life", "sky", "platform"];
    const string Floor = "floor";

    static readonly Material Away = new() { Color = Color.Clear };

    readonly List<(ModelRenderer Part, Material[] Looks)> _hidden = [];
    readonly List<SceneLamp> _dark = [];

    public void Hide()
    {
        foreach (var name in Parts)
            if (stage.FindSpot(name)?.Get<ModelRenderer>() is { } part)
            {
                _hidden.Add((part, part.Materials));
                part.Materials = Array.ConvertAll(part.Materials, static look => look.IsSky || look.Name == Floor ? look : Away);
            }
        foreach (var lamp in World.All<SceneLamp>())
        {
            _dark.Add(lamp);
            lamp.IsEnabled = false;
        }
    }

    public void Show()
    {
        foreach (var (part, looks) in _hidden)
            part.Materials = looks;
        foreach (var lamp in _dark)
            lamp.IsEnabled = true;
        _hidden.Clear();
        _dark.Clear();
    }
}
