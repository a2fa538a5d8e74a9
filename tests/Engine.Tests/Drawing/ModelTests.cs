/*
 * Checks how models, materials and sprites are read, and how FigureMesh joins several models into
 * one. Most tests start from Sign, a small model with the slots "wood" and "iron", four vertices
 * on the bone "post", four on "arm", and a bone "hook" to hang things on. Damaged input is tried
 * through a Bundle, which reports it in one line, or straight through ModelReader, which throws.
 * The joining tests call Attach for each part and then Build, and look at the vertices that come
 * out.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Xunit;

namespace Velmora.Engine.Tests;

public sealed class ModelTests : GameTest
{
    static void Near(Vector3 expected, Vector3 actual) => Assert.True((expected - actual).Length() < .01f, $"{expected} is not {actual}");

    [Fact]
    public void A_file_keeps_slots_colours_and_joints()
    {
        var model = Sign.Read();

        Assert.Equal(["wood", "iron"], model.Slots.Select(slot => slot.Material.Name));
        Assert.All(model.Slots, slot => Assert.True(slot.Material.HasOutline));
        Assert.Equal("FF80FFFF", model.Slots[0].Material.Color.ToString());
        // First is a place in Triangles, and what stands there is the number of a vertex, so it
        // takes two steps to reach the corner.
        var corner = model.Mesh.Vertices[model.Mesh.Triangles[model.Slots[0].First]];
        Assert.Equal(0xFFFF407F, corner.Color);                     // as it is shown, not as the file counts light
        Assert.Equal(Look.Metal, corner.Look);
        Assert.Equal(new Box(Vector3.Zero, new Vector3(1, 3, 0)), model.Bounds);
    }

    [Theory]
    [InlineData("glTF but no more")]
    [InlineData("")]
    [InlineData(null)]                                              // cut off in the middle
    public void A_damaged_model_costs_one_line_and_nothing_else(string? words)
    {
        Expect("is damaged");
        // Null stands for the first half of the real file, whose beginning is still right. "glTF"
        // is how every binary glTF file begins, so the first text passes that check and fails
        // after it.
        var bytes = words is null ? Sign.File[..(Sign.File.Length / 2)] : System.Text.Encoding.ASCII.GetBytes(words);
        using var bundle = Open(("sign.glb", bytes));

        Assert.Null(bundle.Load<Model>("sign"));
        // The second load asks for another type from the same file and must not report the damage
        // again.
        Assert.Null(bundle.Load<SceneObject>("sign"));
        Assert.Contains("sign.glb", Assert.Single(Lines));
    }

    [Theory]
    [InlineData("7", "triangle")]
    [InlineData("5", "joint")]
    public void A_model_that_points_beyond_its_end_is_damaged(string column, string named)
    {
        // Latin1 turns each byte into one character and back, so the binary part survives the trip
        // through text. One digit takes the place of another, which keeps the lengths in the file
        // right.
        var file = System.Text.Encoding.Latin1.GetString(Sign.File).Replace($"\"bufferView\":{column},", "\"bufferView\":2,");         // colours instead

        Assert.Contains(named, Assert.Throws<InvalidDataException>(() => ModelReader.Read("sign", System.Text.Encoding.Latin1.GetBytes(file))).Message);
    }

    [Fact]
    public void A_material_without_its_picture_keeps_its_colour()
    {
        Expect("is damaged");
        using var bundle = Open(("skin.material", """{ "color": "FFD9B8", "picture": "cheeks" }"""u8.ToArray()), ("cheeks.png", "no picture"u8.ToArray()));

        var material = bundle.Load<Material>("skin")!;

        Assert.Equal(Color.Parse("FFD9B8"), material.Color);
        Assert.Null(material.Picture);
        Assert.Contains("cheeks.png", Assert.Single(Lines));
    }

    [Fact]
    public void Pixels_that_a_sprite_let_go_of_come_back_from_its_bundle()
    {
        using var bundle = Open(("eye.png", new Texture(2, 1, [255, 0, 0, 255, 0, 0, 0, 0]).ToPng()));
        var eye = bundle.Load<Sprite>("eye")!;

        eye.LetGoOfPixels();
        // Collects whatever is no longer held, so that Pixels has to read the picture from the
        // bundle again and cannot just find the old array.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true);

        Assert.Equal([255, 0, 0, 255, 0, 0, 0, 0], eye.Pixels!);
        // With the bundle gone there is nothing to read from. The using above disposes of it a
        // second time, which must do no harm.
        bundle.Dispose();
        Assert.Null(eye.Pixels);
    }

    static Bundle Open(params (string Name, byte[] Bytes)[] files) => Bundle.Open("test", BundleBytes.Of(files))!;

    [Fact]
    public void What_hangs_on_a_bone_follows_the_movement()
    {
        using var bundle = Open(("sign.glb", Sign.File));
        var sign = bundle.Load<SceneObject>("sign")!.Copy(active: true);
        sign.LocalPosition = new Vector3(10, 0, 0);
        var lantern = new SceneObject("lantern", sign.Find("hook"));

        // The hook rests at (1, 2, 0) within the sign, and a second of movement takes it to (0, 3,
        // 0). The sign's own place adds 10 to X.
        Near(new Vector3(11, 2, 0), lantern.Position);
        Host.Run(1);
        Near(new Vector3(10, 3, 0), lantern.Position);

        sign.Get<Animator>()!.IsEnabled = false;                    // freezes the pose
        Host.Run(.5f);
        Near(new Vector3(10, 3, 0), lantern.Position);
        Assert.Null(sign.Find("no such bone"));
    }

    // A second sign hung on the hook of the first: its arm is the first one's arm, its post keeps still on the hook.
    [Fact]
    public void A_joined_figure_moves_as_one()
    {
        var (body, part) = (Sign.Read(), Sign.Read());
        var join = new FigureMesh(body, [.. body.Slots.Select(slot => slot.Material)]);

        Assert.True(join.Attach(part, [new Material { Color = new Color(0, 1, 0) }, new Material()], "hook"));
        // There is no bone "tail". An Attach that fails must leave nothing behind, which the count
        // of 16 vertices below confirms: 8 of the body and 8 of the one part.
        Assert.False(join.Attach(part, [new Material(), new Material()], "tail"));
        var joined = join.Build();

        // Four materials went in and one slot comes out, because their colours are now in the
        // vertices.
        Assert.Single(joined.Slots);
        Assert.Equal(4 * 4, joined.Mesh.Vertices.Length);
        // The body fills vertices 0 to 7, so 8 is the first of the part, moved from the origin to
        // the hook.
        Near(new Vector3(1, 2, 0), joined.Mesh.Vertices[8].Position);
        // Colours are multiplied channel by channel, with red in the lowest byte: of 0xFFFF407F
        // only the green 40 is left.
        Assert.Equal(0xFF004000, joined.Mesh.Vertices[8].Color);    // its own colour dyed green
        // BoneA is a place in Joints, and the joint there gives the place of the bone in the
        // skeleton.
        string BoneOf(int vertex) => joined.Skeleton.Names[joined.Joints[joined.Mesh.Vertices[vertex].BoneA].Bone];
        Assert.Equal(["post", "arm", "post", "arm"], [BoneOf(0), BoneOf(4), BoneOf(8), BoneOf(12)]);
    }

    [Fact]
    public void A_figure_shows_the_picture_of_its_face_where_the_face_had_it()
    {
        const int Size = 64;
        const uint Blue = 0xFFFF0000, Red = 0xFF0000FF;
        var pixels = new uint[Size * Size];
        foreach (var (color, x, y) in new[] { (Blue, 16, 16), (Red, 32, 24) })
            for (var i = 0; i < 16; i++)
                pixels[(y - 2 + i / 4) * Size + x - 2 + i % 4] = color;
        var (body, sign) = (Sign.Read(), Sign.Read());
        var skin = new Material { Picture = new Texture(Size, Size, MemoryMarshal.AsBytes(pixels.AsSpan()).ToArray()) };
        // The three corners lie on the blue spot, on an empty place and on the red spot.
        var face = new Model("face", new Mesh([At(16, 16), At(60, 16), At(32, 24)], [0, 1, 2]), [new Slot(skin, 0, 3)], sign.Skeleton, sign.Joints, []);
        var join = new FigureMesh(body, [.. body.Slots.Select(slot => slot.Material)]);

        Assert.True(join.Attach(face, [skin], "hook"));
        var joined = join.Build();

        var picture = joined.Slots[0].Material.Picture!;
        // The limit is 65,536 pixels, a quarter of 512 x 512, so the joined picture may not grow
        // large for so little.
        Assert.True(picture.Width * picture.Height < 512 * 512 / 4, $"{picture.Width} x {picture.Height} for two spots");
        // The face was attached last, so its corners are the last three vertices. Their Uv must
        // point into the new picture and find the old colours there.
        Assert.Equal([Blue, 0, Red], joined.Mesh.Vertices[^3..].Select(corner => ColorAt(corner.Uv)));

        static MeshVertex At(float x, float y) =>
            new() { Position = new(x, y, 0), Normal = MeshVertex.Direction(Vector3.UnitZ), Look = Look.Face, Uv = new Vector2(x, y) / Size };

        uint ColorAt(Vector2 place)
        {
            // A Uv of exactly 1 would give a place one beyond the last pixel, hence the clamp.
            var (x, y) = (Math.Clamp((int)(place.X * picture.Width), 0, picture.Width - 1), Math.Clamp((int)(place.Y * picture.Height), 0, picture.Height - 1));
            return MemoryMarshal.Cast<byte, uint>(picture.Pixels)[y * picture.Width + x];
        }
    }

    [Fact]
    public void What_a_part_can_do_without_far_away_its_figure_can_too()
    {
        var (body, sign) = (Sign.Read(), Sign.Read());
        // From far away, corners 0 to 3 all fall back to 0, and 4 to 7 to 4, while each corner is
        // its own shadow. Corner 6, for example, gets Far 4 and Shadow 6.
        var part = new Model("part",
            new Mesh(sign.Mesh.Vertices, sign.Mesh.Triangles, [.. Enumerable.Range(0, 8).Select(static corner => new StandIn(corner / 4 * 4, corner))]),
            sign.Slots, sign.Skeleton, sign.Joints, []);
        var join = new FigureMesh(body, [.. body.Slots.Select(slot => slot.Material)]);

        Assert.True(join.Attach(part, [new Material(), new Material()], "hook"));
        var mesh = join.Build().Mesh;

        // How far joining has moved the part, taken from its first corner before and after.
        var hook = mesh.Vertices[8].Position - part.Mesh.Vertices[part.Mesh.Triangles[0]].Position;
        for (var i = 0; i < mesh.Vertices.Length; i++)
        {
            Near(mesh.Vertices[i].Position, mesh.Vertices[mesh.Fewer![i].Shadow].Position);
            // The body's vertices stand for themselves. Those of the part must point to its own
            // corners at their new places in the joined mesh: 8 to 11 to its corner 0, and 12 to
            // 15 to its corner 4.
            Near(i < 8 ? mesh.Vertices[i].Position : part.Mesh.Vertices[i < 12 ? 0 : 4].Position + hook, mesh.Vertices[mesh.Fewer[i].Far].Position);
        }
    }
}
