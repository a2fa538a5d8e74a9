/*
 * Lists the files of a knight: rigs, bodies, faces, helmets and hair as models, then skins, hair
 * colours, eyes, brows and mouths as materials. List runs through both iterators straight away, so
 * the names are settled there, while the bytes are made only when a file's function is called. Glb
 * wraps a function that builds a model, and Painted pairs a Material with its picture.
 */
using System.Text.Json;

namespace Velmora.Builder.Figures;

/// <summary>Everything that a knight is put together from.</summary>
public sealed class Knights : IMaker
{
    static readonly (string Suffix, bool IsMale, string Letter)[] Genders = [("_g", false, "g"), ("_b", true, "b")];

    public IEnumerable<MadeFile> List(Content content) => [.. Models(content), .. Materials()];

    static IEnumerable<MadeFile> Models(Content content)
    {
        foreach (var (suffix, isMale, letter) in Genders)
        {
            yield return Glb($"avatar/rig{suffix}", name => Movements.Library(name, isMale));
            yield return Glb($"character_body/a40601{suffix}", name => Body.Make(name, Costumes.Plain, isMale));
            yield return Glb($"character_face/{letter}f01", name => Head.Make(name));
            foreach (var (type, star) in Costumes.Worn(content))
            {
                yield return Glb($"character_body/a{type:00}{star}{suffix}", name => Body.Make(name, Costumes.Of(type, star), isMale));
                // Made alike for both genders; only the suffix in the name differs. Type 3 with
                // star 5 gives h035_g and h035_b.
                yield return Glb($"character_hair/h{type:00}{star}{suffix}", name => Costumes.Helmet(name, type, star));
            }
            for (var number = 1; number <= Suits.Count; number++)
            {
                // A copy for the functions below, which run after the loop has ended. They would
                // otherwise share number and build with its last value, Suits.Count + 1.
                var n = number;
                yield return Glb($"character_body/s{n:00}{suffix}", name => Suits.Body(name, n, isMale));
                yield return Glb($"character_hair/t{n:00}{suffix}", name => Suits.Head(name, n));
            }
            for (var style = 0; style < 21; style++)
            {
                var number = style;
                yield return Glb($"character_hair/{letter}h1{number + 1:00}", name => HairStyles.Make(name, isMale, number));
            }
        }
    }

    /// <summary>Skins, hair colours and the painted parts of faces: small files, some with a picture beside them.</summary>
    static IEnumerable<MadeFile> Materials()
    {
        foreach (var (_, isMale, letter) in Genders)
        {
            for (var i = 0; i < Skins.Colors.Length; i++)
            {
                var color = Hex(Skins.Colors[i]);
                yield return Material($"{letter}b01b{i + 1:00}", color);
                foreach (var file in Painted($"{letter}{i + 1:000}", () => FacePicture.Cheeks(), color))
                    yield return file;
            }
            // Each style gets a material in each hair colour, named style before colour: the first
            // style in the third colour is gh10103. The 21 has to match the loop over hair styles
            // in Models.
            for (var style = 0; style < 21; style++)
                for (var i = 0; i < Skins.Hair.Length; i++)
                    yield return Material($"{letter}h1{style + 1:00}{i + 1:00}", Hex(Skins.Hair[i]));

            var eyes = isMale ? Eyes.Male : Eyes.Female;
            // Styles before FirstSpecial come in each eye colour; later ones have a single colour
            // of their own, so their names end in 01.
            for (var style = 0; style < eyes.Length; style++)
                for (var i = 0; i < (style < Eyes.FirstSpecial ? Skins.Eyes.Length : 1); i++)
                {
                    var (eye, color) = (eyes[style], style < Eyes.FirstSpecial ? Skins.Eyes[i] : Eyes.SpecialColor(style));
                    foreach (var file in Painted($"{letter}2{style + 11}{i + 1:00}", () => Paints.Png(Head.Features[1], canvas => eye.Draw(canvas, color))))
                        yield return file;
                }
        }
        // Outside the loop over genders, since both share these files; the b in the names is fixed
        // here, not a gender's letter.
        for (var style = 0; style < Brows.Count; style++)
            for (var i = 0; i < Skins.Hair.Length; i++)
            {
                var (shape, color) = (style, Skins.Hair[i].Shade(.6f));
                foreach (var file in Painted($"b1{shape + 11}{i + 1:00}", () => Paints.Png(Head.Features[0], canvas => Brows.Draw(canvas, shape, color))))
                    yield return file;
            }
        for (var style = 0; style < Mouths.Count; style++)
        {
            var shape = style;
            foreach (var file in Painted($"b3{shape + 11}01", () => Paints.Png(Head.Features[2], canvas => Mouths.Draw(canvas, shape))))
                yield return file;
        }
    }

    static MadeFile Material(string name, string color, string? picture = null)
    {
        var fields = new Dictionary<string, string> { ["color"] = color };
        if (picture is not null)
            fields["picture"] = picture;
        // The second value holds all that the contents depend on, colour and picture name.
        return new($"character_material/{name}.material", color + picture, () => JsonSerializer.SerializeToUtf8Bytes(fields));
    }

    /// <summary>
    /// The picture's file and the material's picture field must bear the same name. The colour is
    /// white unless the caller gives one, as for the skins, which all use the same cheeks.
    /// </summary>
    static IEnumerable<MadeFile> Painted(string name, Func<byte[]> png, string color = "FFFFFF") =>
        [Material(name, color, name), new($"character_material/{name}.png", "", png)];

    /// <summary>A model named after its file, made in heads and written in metres.</summary>
    internal static MadeFile Glb(string path, Func<string, Model> make) =>
        new(path + ".glb", "", () => GltfWriter.Write(make(Path.GetFileName(path)), Rig.Unit));
}
