/*
 * Makes 54 files, six kinds of pot at nine levels. Make puts pot, rim, soil and face on the root,
 * sets the plant on a joint at soil height, and adds one idle clip that sways that joint alone.
 * The face is built from small solids and drawn lines, placed by OnPot, which turns an angle and a
 * height into a point on the slanting side.
 */
namespace Velmora.Builder.Growth;

/// <summary>
/// Six pots, one for each attribute, each with a plant that takes it literally: from a seedling (00) to full growth (08). The pot keeps its size.
/// </summary>
public sealed class Flowerpots : IMaker
{
    const int Levels = 9;
    /// <summary>
    /// Height of the plant's joint; the soil disc lies .01 lower.
    /// </summary>
    const float Soil = .7f;

    static readonly (string Name, string Pot, string Rim, PotFace Face, float Size, Func<int, Mesh> Plant)[] Kinds =
    [
        ("power", "D8553F", "FBF0DA", PotFace.Strong, .62f, Plants.Cactus),
        ("magic", "7A5FC4", "FFD97E", PotFace.Clever, .42f, Plants.Idea),
        ("vit", "EE8F3F", "FBF0DA", PotFace.Happy, .54f, Plants.HeartTree),
        ("spr", "3A9C97", "FBF0DA", PotFace.Calm, .8f, Plants.Lotus),
        ("speed", "4A86D8", "FFD97E", PotFace.Quick, .55f, Plants.WingedBean),
        ("dex", "5F9450", "FBF0DA", PotFace.Open, .34f, Plants.Juggler),
    ];

    public IEnumerable<MadeFile> List(Content content) =>
        from kind in Kinds from level in Enumerable.Range(0, Levels)
        select new MadeFile($"flowerpot/quality_{kind.Name}_{level:00}.glb", "", () => GltfWriter.Write(Make(kind, level)));

    static Model Make((string Name, string Pot, string Rim, PotFace Face, float Size, Func<int, Mesh> Plant) kind, int level)
    {
        // Level 0 is the same unscaled seedling in each pot. After that the scale grows by .07 a
        // level: power goes from .69 at level 1 to 1.18 at level 8.
        var plant = level == 0 ? Plants.Seedling() : kind.Plant(level).Scale(kind.Size + .07f * level);
        // The idle angles run through one full sine in the clip's 3.2 seconds, so it repeats
        // without a jump; the + 1 keeps the two swings out of step.
        return new Creature($"quality_{kind.Name}_{level:00}").Joint("plant", "root", 0, Soil, 0)
            .Add("root", Lathe([(0, 0), (.34f, 0), (.37f, .04f), (.5f, .6f), (.5f, .64f)], 28), Hex(kind.Pot))
            .Add("root", Ring(.5f, .085f, 28, 7).Move(0, .66f, 0), Hex(kind.Rim)).Add("root", Disc(.46f, 24).Move(0, Soil - .01f, 0), Hex("7A4A3C"))
            .Add("root", Face(kind.Face)).Add("plant", plant)
            .Make([new("Idle", 3.2f, static t => new Pose().Turn("plant", 2 * MathF.Sin(t / 3.2f * MathF.Tau), 0, 3 * MathF.Sin(t / 3.2f * MathF.Tau + 1)))]);
    }

    enum PotFace { Strong, Clever, Happy, Calm, Quick, Open }

    /// <summary>It knows how its plant is doing.</summary>
    static Mesh Face(PotFace look)
    {
        const float eye = .34f, wide = .3f;                         // metres up; of the round, to each side
        var face = new Mesh();
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Closed eyes are arcs: Calm dips, Happy rises. The others get balls with a glint,
            // taller for Quick.
            if (look is PotFace.Calm or PotFace.Happy)
                face.Add(Line(side * wide - .12f, side * wide + .12f, eye, look == PotFace.Calm ? -.05f : .06f));
            else
                face.Add(Ball(.038f, look == PotFace.Quick ? .068f : .056f, .02f, 10, 7).Paint(Ink)
                    .Add(Ball(.014f, 6, 4).Move(-.012f, .022f, .016f).Paint(Ivory)).Move(OnPot(side * wide, eye)));
            if (look == PotFace.Strong)
                face.Add(Box(.13f, .025f, .02f).Turn(0, 0, side * 16).Move(OnPot(side * wide, eye + .1f)).Paint(Ink));
            if (look == PotFace.Clever)
                face.Add(Ring(.095f, .011f, 16, 4).Turn(90).Move(OnPot(side * wide, eye)).Paint(Ink));
            face.Add(Ball(.05f, .034f, .012f, 9, 5).Move(OnPot(side * (wide + .24f), eye - .1f)).Paint("F28F86"));
        }
        // The bridge between the two rings. Their radius of .095 is about .21 of angle at this
        // height, so the inner edges lie near .3 - .21 = .09, where the line ends.
        if (look == PotFace.Clever)
            face.Add(Line(-.09f, .09f, eye + .01f, .01f));
        // Quick and Happy get an open mouth, nine points along the lower half of a round. The
        // others get a line that sags by .04.
        return face.Add(look is PotFace.Quick or PotFace.Happy
            ? Cut([.. Enumerable.Range(0, 9).Select(static i => (MathF.Cos(i * MathF.PI / 8) * .07f, -MathF.Sin(i * MathF.PI / 8) * .075f))])
            .Move(OnPot(0, eye - .1f, .012f)).Paint("8E2F3C")
            : Line(-.13f, .13f, eye - .13f, -.04f)).WithoutOutline();
    }

    /// <summary>A drawn line between two angles, bent up or down in its middle.</summary>
    static Mesh Line(float from, float to, float y, float bend) =>
        Tube([OnPot(from, y), OnPot((from + to) / 2, y + bend), OnPot(to, y)], .012f, static _ => 1, 6, 5).Paint(Ink);

    /// <summary>On its front, which grows wider upwards.</summary>
    static Vector3 OnPot(float angle, float y, float before = .004f)
    {
        // Follows the pot's side as Make draws it, from radius .37 at height .04 to .5 at .6, plus
        // a little so that the face doesn't sink in. At eye height .34 that is .4396 + .004, about
        // .444. If the pot's profile changes, this must too.
        var radius = .37f + (y - .04f) / .56f * .13f + before;
        return new(MathF.Sin(angle) * radius, y, MathF.Cos(angle) * radius);
    }
}
