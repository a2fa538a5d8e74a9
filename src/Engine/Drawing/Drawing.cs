using System.Text;
using System.Text.Json;

namespace Velmora.Engine;

/// <summary>Ties drawing into the rest of the engine: which files become models, materials and animations, what a finger meets in the scene.</summary>
static class Drawing
{
    sealed record MaterialFile(string? Color, string? Picture);
    sealed record DecodedMaterial(Material Material, Bundle Bundle, string? Picture);

    static readonly JsonSerializerOptions Strict = new(JsonSerializerOptions.Strict) { PropertyNameCaseInsensitive = true,
        RespectRequiredConstructorParameters = false };

    public static void Start()
    {
        PointerEvents.PickScene = SceneRaycaster.Pick;
        AssetKinds.Add(".glb", static file => ModelReader.Read(file), static model => model);
        AssetKinds.Add(".states", static file => AnimatorController.Parse(Encoding.UTF8.GetString(file.Bytes)), static controller => controller);
        AssetKinds.Add(".material", ReadMaterial, FinishMaterial, static file => file.Picture is null ? [] : [$"{file.Bundle.Name}#{file.Picture}"]);
    }

    /// <summary>{ "color": "FFD9B8", "picture": "g001" }, either or both; the picture lies in the same bundle.</summary>
    static DecodedMaterial ReadMaterial(AssetFile file)
    {
        var written = JsonSerializer.Deserialize<MaterialFile>(file.Bytes, Strict) ?? throw new InvalidDataException("it is empty");
        var material = new Material { Name = file.Name, Color = written.Color is null ? Color.White : Color.Parse(written.Color), HasOutline = true };
        return new(material, file.Bundle, written.Picture);
    }

    static Material FinishMaterial(DecodedMaterial file)
    {
        if (file.Picture is not null)
            file.Material.Picture = file.Bundle.Load<Texture>(file.Picture);
        return file.Material;
    }
}
