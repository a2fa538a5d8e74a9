/*
 * Builds the mesh of a hat from simple shapes and lays somebody's hair under it. Make creates a
 * Making, which gathers parts in one Mesh while the methods chosen for the Kind add to it, then
 * enlarges the result, hangs it on the neck and binds it to bone 0. The building methods take
 * their colours from the Hat and need nothing that another has added, so a kind may combine
 * several, such as Band with Horns. Cover works on finished meshes: it needs hair and hat in the
 * same place and drops the hair that the hat hides.
 */
namespace Velmora.Builder.Figures;

/// <summary>
/// A new kind needs its own case in Make: the switch has no default, so a kind without one adds no
/// parts and raises no error there.
/// </summary>
public enum HatKind { Cap, Helm, Wings, Wizard, Horns, Feather, Beret, Band, Hood, Veil, Antlers, Crown, Nightcap }

/// <summary>Headgear and its colours.</summary>
public sealed record Hat(HatKind Kind, Vector3 Main)
{
    public Vector3 Trim { get; init; } = Gold;
    public Vector3 Metal { get; init; } = Steel;
    public Vector3 Feather { get; init; } = Red;
    public Vector3 Gem { get; init; } = Sky;
    public Vector3 Hem { get; init; } = Teal;

    /// <summary>
    /// Hat measures are written for a head this much smaller, and Make enlarges them at the end.
    /// Head.Size already holds the same 1.07, so Around divides by Scale to keep it from counting
    /// twice.
    /// </summary>
    const float Scale = 1.07f;

    /// <summary>As hair, on the neck; in heads from the middle of the skull while it is made.</summary>
    public Mesh Make()
    {
        var hat = new Making(this);
        switch (Kind)
        {
            case HatKind.Cap: hat.Cap(); break;
            case HatKind.Helm: hat.Helmet(); hat.Plume(); break;
            case HatKind.Wings: hat.Helmet(); hat.Wings(); break;
            case HatKind.Wizard: hat.Wizard(); break;
            case HatKind.Horns: hat.Band(); hat.Horns(); break;
            case HatKind.Feather: hat.Ranger(); break;
            case HatKind.Beret: hat.Beret(); break;
            case HatKind.Band: hat.Band(); hat.Ends(); break;
            case HatKind.Hood: hat.Hood(); break;
            case HatKind.Veil: hat.Veil(); hat.Circlet(.25f); break;
            case HatKind.Antlers: hat.Band(); hat.Antlers(); break;
            case HatKind.Crown: hat.Crown(); break;
            case HatKind.Nightcap: hat.Nightcap(); break;
        }
        // Scaling comes before hanging: the origin is still the middle of the skull, so the hat
        // grows evenly round the head instead of also moving away from the neck. Full weight on
        // bone 0 makes the whole hat follow that bone rigidly.
        return Hair.Hang(hat.Mesh.Scale(Scale)).Each(v => v with { BoneA = 0, BoneB = 0, Weight = 1 });
    }

    /// <summary>The hair of somebody who wears a hat, as the game lays it for knights. Both are on the neck.</summary>
    public static Mesh Cover(Mesh hair, Mesh hat)
    {
        // The room is measured in Rig.Unit, so positions are multiplied by it here and divided by
        // it again in Place. Results come back in the order of the hair's vertices.
        var room = new Game.RoomUnderHat([.. hat.Triangles.Select(corner => hat.Vertices[corner].Position * Rig.Unit)]);
        var lain = room.Lay([.. hair.Vertices.Select(static v => v.Position * Rig.Unit)]);
        var (seen, places) = (new Mesh(), new Dictionary<int, int>());
        // A triangle goes only when all three corners are hidden. With one corner still in sight
        // it stays, or the hair would show a gap at the hat's edge.
        foreach (var corners in hair.Triangles.Chunk(3))
            if (!corners.All(corner => lain[corner].IsHidden))
                seen.Triangles.AddRange(corners.Select(Place));
        return seen;

        // Copies a hair vertex the first time a kept triangle asks for it and returns its new
        // index; later triangles share that copy.
        int Place(int corner)
        {
            if (places.TryGetValue(corner, out var known))
                return known;
            var v = hair.Vertices[corner] with { Position = lain[corner].Position / Rig.Unit, Look = Look.Face };     // in its shadow, blond would be brown
            // Pressed hair loses its Hull and is bound to bone 0 alone, as Make binds the hat, so
            // the two move together.
            seen.Vertices.Add(lain[corner].IsPressed ? v with { Hull = default, BoneA = 0, BoneB = 0, Weight = 1 } : v);
            return places[corner] = seen.Vertices.Count - 1;
        }
    }

    sealed class Making(Hat hat)
    {
        public Mesh Mesh { get; } = new();

        void Add(Mesh part, Vector3 color, Look look = Look.Plain) => Mesh.Add(part.Paint(color, look));

        static Vector3 Around(float aside, float up, float distance) => Head.Around(aside, up, distance) / Scale;

        /// <summary>
        /// u is the share of a full turn, counted from the front: 0 gives +Z, .25 gives +X and .5
        /// the back. A depth under 1 flattens the circle from front to back.
        /// </summary>
        static Vector3 Turned(float u, float radius, float height, float depth = 1)
        {
            var (x, z) = MathF.SinCos(u * MathF.Tau);
            return new(x * radius, height, z * radius * depth);
        }

        static Mesh Gem(float size) => Cylinder(size * .8f, 0, size * 1.2f, 4).Move(0, size * .6f, 0)
            .Add(Cylinder(0, size * .8f, size * 1.2f, 4).Move(0, -size * .6f, 0)).Scale(1, 1, .6f);

        public void Band() => Add(Ring(.535f, .05f, 26, 5).Scale(1, 1.25f, .94f).Turn(4).Move(0, .31f, 0), hat.Main);

        public void Circlet(float height)
        {
            Add(Ring(.61f, .035f, 22, 4).Scale(1, 1, .94f).Turn(5).Move(0, height, 0), hat.Trim, Look.Metal);
            Add(Gem(.075f).Move(0, height - .045f, .60f), hat.Gem, Look.Glow);
        }

        public void Ends()
        {
            for (var s = 0; s < 2; s++)
                Add(Lock([new(.02f, .24f, -.58f), new(.10f + s * .14f, .16f, -.80f), new(.26f + s * .2f, -.05f - s * .1f, -.98f),
                    new(.34f + s * .26f, -.32f, -1.02f)],
                    .08f, .025f, up: new(0, 1, -.4f), along: 5), hat.Main);
        }

        public void Cap()
        {
            Add(Ball(.60f, .36f, .57f, 18, 8).Move(0, .24f, -.05f), hat.Main);
            Add(Ring(.585f, .06f, 20, 5).Scale(1, 1, .94f).Turn(3).Move(0, .22f, -.02f), hat.Trim);
        }

        /// <summary>An open helmet with a band round the face.</summary>
        public void Helmet()
        {
            Add(Grid((u, v) =>
            {
                var aside = u * 360;
                var away = MathF.Min(aside, 360 - aside);
                // Lower edge in degrees, by the angle from the front: 30 over the face up to 48,
                // then a slope down to -48 at 60. At 54 it is 30 - 6 / 12 * 78 = -9. Rows that
                // would lie lower gather on this edge, which leaves the face open.
                var low = away < 48 ? 30 : away < 60 ? 30 - (away - 48) / 12 * 78 : -48;
                return Around(aside, MathF.Max(low, -48 + 138 * v), 1.20f);         // level rows, or the brow would crumple
            }, 28, 7).Smooth(70), hat.Metal, Look.Metal);
            Add(Tube([Around(-58, -42, 1.24f), Around(-52, 0, 1.24f), Around(-42, 27, 1.24f), Around(0, 32, 1.26f), Around(42, 27, 1.24f),
                Around(52, 0, 1.24f), Around(58, -42, 1.24f)],
                .05f, along: 16, around: 5), hat.Trim, Look.Metal);
            Add(Tube([Around(0, 32, 1.2f), Around(0, 64, 1.23f), Around(180, 70, 1.23f), Around(180, 20, 1.23f), Around(180, -40, 1.21f)], .055f, along: 10,
                around: 5), hat.Trim, Look.Metal);
        }

        /// <summary>A brush from the brow to the neck, cut in tufts.</summary>
        public void Plume()
        {
            const int tufts = 7;
            (float, float) At(float share, float radius)
            {
                var (y, z) = MathF.SinCos((62 + 138 * share) * MathF.PI / 180);
                return (z * radius, y * radius * .92f);
            }
            // The points go round the outline in order: tips and notches from brow to neck, then
            // back along the inner edge at .60. Out of order, the shape would cross itself.
            var line = new List<(float, float)>();
            for (var i = 0; i <= tufts; i++)
            {
                var share = i / (float)tufts;
                // About 1.07 at share .4, where the sine is 1, and .82 at the neck, where the sine
                // is 0 and .16 is taken off.
                var radius = .98f + .12f * MathF.Sin(MathF.PI * MathF.Min(1, share * 1.25f)) - .16f * share * share;
                line.Add(At(share, radius));
                if (i < tufts)
                    line.Add(At(share + .62f / tufts, radius - .07f));
            }
            for (var i = 5; i >= 0; i--)
                line.Add(At(i / 5f, .60f));
            Add(Extrude([.. line], .19f, .055f).Turn(0, -90), hat.Feather);
            Add(Cylinder(.10f, .08f, .12f, 8).Turn(28).Move(0, .58f, .30f), hat.Trim, Look.Metal);
        }

        public void Wings()
        {
            foreach (var s in (ReadOnlySpan<int>)[1, -1])
            {
                for (var i = 0; i < 3; i++)
                    Add(Lock([new(s * .62f, .10f - .08f * i, -.02f), new(s * (.86f + .02f * i), .34f - .14f * i, -.16f),
                        new(s * (.96f + .04f * i), .74f - .24f * i, -.36f - .04f * i)],
                        .12f, .035f, up: new(s, 0, .4f), along: 6), hat.Feather);
                Add(Ball(.06f, .10f, .10f, 6, 5).Move(s * .66f, .06f, .02f).WithoutOutline(), hat.Trim, Look.Metal);
            }
        }

        public void Wizard()
        {
            // Two waves round the brim, between .23 and .37. The brim and its trim both use it, so
            // the trim keeps to the wavy edge.
            float Brim(float u) => .30f + .07f * MathF.Sin(u * MathF.Tau * 2 + .6f);
            Add(Grid((u, v) => Turned(u, .92f - .42f * v, .30f + (Brim(u) - .30f) * (1 - v) - .10f * (1 - v) * (1 - v), .95f), 24, 3).Smooth(70)
                .TwoSided(), hat.Main);
            Add(Grid((u, v) => Turned(u, .935f - .06f * v, Brim(u) - .095f + .012f * v, .95f), 24, 1).Smooth(70).TwoSided(), hat.Trim);
            Add(Grid((u, v) =>
            {
                var p = Turned(u, .565f * MathF.Pow(1 - v, .92f) + .012f, .30f + 1.02f * v - .18f * v * v * v, .95f);
                return p + new Vector3(.34f * MathF.Pow(v, 2.2f), 0, -.30f * MathF.Pow(v, 1.6f));
            }, 16, 8).Smooth(70), hat.Main);
            Add(Grid((u, v) => Turned(u, .583f - .075f * v, .325f + .14f * v, .95f), 18, 1).Smooth(70), hat.Trim);
            Add(Gem(.09f).Move(.10f, .42f, .56f), hat.Gem, Look.Glow);
        }

        public void Horns()
        {
            foreach (var s in (ReadOnlySpan<int>)[1, -1])
                Add(Tube([new(s * .40f, .38f, .06f), new(s * .66f, .60f, 0), new(s * .84f, .88f, .08f), new(s * .72f, 1.14f, .20f)], .105f, t => 1 - .9f * t,
                    7, 7), Palette.Bone);
        }

        public void Ranger()
        {
            Add(Grid((u, v) =>
            {
                var (high, wide) = MathF.SinCos(v * MathF.PI / 2);
                var p = Turned(u, wide * .60f, .22f + high * .40f, 1.02f);
                return p + new Vector3(0, .04f * MathF.Cos(u * MathF.Tau) * v, -.05f * v);
            }, 18, 4).Smooth(70), hat.Main);
            Add(Grid((u, v) =>
            {
                var front = MathF.Cos(u * MathF.Tau);
                var (ahead, out1) = (MathF.Max(0, front), 1 - v);
                // v 1 is the ring at the head, v 0 the edge. In front the edge reaches .635 + .10
                // + .26 = .995 and dips to .185; behind it reaches only .735 and rises to .445.
                var radius = .635f + out1 * (.10f + .26f * MathF.Pow(ahead, 1.5f));
                var p = Turned(u, radius, .225f + out1 * (.16f - .20f * ahead + .06f * MathF.Max(0, -front)));
                return p with { X = p.X * (1 - .14f * ahead * out1) };
            }, 24, 2).Smooth(70).TwoSided(), hat.Main.Shade(1.08f));
            Add(Ring(.598f, .03f, 20, 4).Move(0, .255f, 0), hat.Trim);
            Add(Lock([new(.54f, .28f, 0), new(.72f, .52f, -.20f), new(.78f, .72f, -.52f), new(.70f, .78f, -.86f)], .12f, .03f, up: new(1, .1f, .3f)),
                hat.Feather);
        }

        public void Beret()
        {
            Add(Ball(.66f, .20f, .62f, 18, 8).Turn(3.4f, 0, -10).Move(.10f, .40f, -.04f), hat.Main);
            Add(Ring(.55f, .045f, 20, 5).Scale(1, 1, .95f).Move(0, .30f, 0), hat.Trim);
            Add(Lock([new(.46f, .40f, .22f), new(.70f, .62f, .05f), new(.74f, .86f, -.28f), new(.60f, .92f, -.60f)], .13f, .03f, up: new(1, .1f, .3f)),
                hat.Feather);
        }

        public void Hood()
        {
            Add(Grid((u, v) =>
            {
                // Spans 288 degrees round the back, from 36 to 324, which leaves 72 open for the
                // face.
                var aside = 180 + (u - .5f) * 288;
                var up = (v * 1.42f - .42f) * 90;
                var p = Around(aside, up, 1.20f + .08f * MathF.Max(0, MathF.Sin(up * MathF.PI / 180)));
                var back = MathF.Max(0, -p.Z);
                return p + new Vector3(0, back * .10f, -back * .16f * MathF.Max(0, MathF.Sin(up * MathF.PI / 180) + .2f));
            }, 22, 8).Smooth(70).TwoSided(), hat.Main);
            Add(Ring(.34f, .14f, 16, 6).Scale(1.05f, 1, .9f).Turn(5).Move(0, -.50f, -.03f), hat.Main);
            Mesh.Add(Tube([new(.02f, .60f, .16f), new(.34f, .50f, .24f), new(.58f, .18f, .20f), new(.60f, -.16f, .18f), new(.44f, -.44f, .22f)], .055f,
                along: 9, around: 5)
                .AndMirrored().Paint(hat.Trim));
        }

        /// <summary>Lies on the head, then falls in folds over neck and shoulders, longest behind.</summary>
        public void Veil()
        {
            const int folds = 7;
            const float round = 266, lies = .62f, hem = .93f;
            Vector3 At(float u, float down)
            {
                // 0 while the cloth lies on the head, as far as .62 of the way down, then rising
                // to 1 at the end. Width, folds and fall all grow from it, so they set in without
                // a step.
                var free = MathF.Max(0, down - lies) / (1 - lies);
                // Goes from 0 to 1 between .10 and .34 of the way down: the full circle at the
                // crown narrows to 266 degrees, leaving 94 free before the face.
                var parted = Math.Clamp((down - .10f) / .24f, 0, 1);                // over the forehead
                var p = Around(180 + (u - .5f) * float.Lerp(360, round, parted * (2 - parted)), 90 - 122 * MathF.Min(down / lies, 1), 1.19f);
                var wide = 1 + .16f * free - .10f * MathF.Sin(MathF.Min(1, free * 2) * MathF.PI)
                    + .08f * MathF.Min(1, free * 2) * MathF.Cos(u * MathF.Tau * folds);
                return new(p.X * wide, p.Y - free * (.44f + .46f * MathF.Sin(u * MathF.PI)), p.Z * wide);
            }
            // Four columns for each fold, so crests and troughs both meet a vertex. Painted before
            // the shading, which multiplies the colour already there; it starts below a height of
            // -.15 and darkens the troughs by up to 14 percent.
            Mesh Cloth(float from, float to, int rows, Vector3 color) => Grid((u, v) => At(u, to + (from - to) * v), folds * 4, rows).Smooth(70).Paint(color)
                .Each(v => v with { Color = v.Color * (1 - .07f * Math.Clamp(-v.Position.Y * 4 - .6f, 0, 1) * (1 - Fold(v.Position))) }).TwoSided();
            // Finds u again, nearly, from the angle behind the head, the reverse of what At does,
            // and gives 1 on a crest and -1 in a trough.
            static float Fold(Vector3 at) => MathF.Cos((MathF.Atan2(-at.X, -at.Z) * 180 / MathF.PI / round + .5f) * MathF.Tau * folds);

            Mesh.Add(Cloth(0, hem, 9, hat.Main)).Add(Cloth(hem, 1, 1, hat.Hem));
        }

        public void Antlers()
        {
            float Thinner(float t) => 1 - .65f * t;
            foreach (var s in (ReadOnlySpan<int>)[1, -1])
            {
                Add(Tube([new(s * .42f, .38f, .10f), new(s * .62f, .72f, 0), new(s * .74f, 1.10f, -.06f), new(s * .66f, 1.42f, -.02f)], .06f, Thinner, 7, 6),
                    Palette.Bone);
                Add(Tube([new(s * .60f, .70f, 0), new(s * .82f, .84f, .10f), new(s * .92f, 1.06f, .14f)], .045f, Thinner, 4, 5), Palette.Bone);
                Add(Tube([new(s * .73f, 1.04f, -.05f), new(s * .92f, 1.20f, -.08f), new(s * 1.0f, 1.42f, -.06f)], .04f, Thinner, 4, 5), Palette.Bone);
            }
        }

        /// <summary>Falls to one side, a bobble at its end.</summary>
        public void Nightcap()
        {
            // The height climbs to about .78 near v .6 and drops to .34 at the tip, which is
            // carried .86 aside. The bobble's place is written out separately to match that end,
            // so change both together.
            Add(Grid((u, v) => Turned(u, .62f * MathF.Pow(1 - v, .75f) + .03f, .26f + 1.30f * v - 1.22f * v * v * v, .95f) + new Vector3(.86f * v * v, 0,
                -.20f * v), 18, 9).Smooth(70).TwoSided(), hat.Main);
            Add(Ring(.60f, .075f, 20, 5).Scale(1, 1, .95f).Move(0, .26f, 0), hat.Trim);
            Add(Ball(.13f, 8, 6).Move(.90f, .30f, -.20f), hat.Trim);
        }

        public void Crown()
        {
            // u * 8 % 1 runs through eight spikes of four columns each: the rim is .54 high where
            // it is 0 and .38 halfway between.
            Add(Grid((u, v) => Turned(u, .585f + .05f * v, .26f + v * (.12f + .16f * MathF.Abs(u * 8 % 1 - .5f) * 2), .94f), 32, 1).Smooth(70)
                .TwoSided(), hat.Trim, Look.Metal);
            Add(Ring(.585f, .035f, 24, 4).Scale(1, 1, .94f).Move(0, .27f, 0), hat.Trim, Look.Metal);
            for (var i = 0; i < 8; i++)
                Add(Ball(.04f, 6, 5).Move(Turned(i / 8f, .635f, .57f, .95f)), i % 2 == 0 ? hat.Gem : Red, Look.Metal);
        }
    }
}
