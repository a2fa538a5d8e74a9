using System.Numerics;
using Velmora.Builder.Places.Parts;
using Velmora.Builder.Modelling;

namespace Velmora.Builder.Places;

/// <summary>What every battle ground has: a paved floor open to the camera, five places on the left, six and a boss's on the right, and their cameras.</summary>
static class BattleField
{
    static readonly Vector3[] Knights = [new(-6.5f, 0, -.7f), new(-4.9f, 0, -2.5f), new(-4.6f, 0, 1.3f), new(-2.7f, 0, -.9f), new(-2.3f, 0, 2)];
    static readonly Vector3[] Enemies = [new(3.5f, 0, 2.4f), new(5.6f, 0, .7f), new(1.4f, 0, 1.3f), new(4.4f, 0, .4f), new(4.2f, 0, -2), new(6.5f, 0, -1.8f)];
    static readonly Vector3 Boss = new(4.1f, 0, -1.6f);
    static readonly Vector3[] Objects = [new(-1.5f, 0, -3.7f), new(1.1f, 0, -3.9f), new(-3.6f, 0, -4.4f), new(3.3f, 0, -4.4f)];

    public static Mesh Floor(Vector3 stone, Vector3 gap, Vector3 accent, Vector3 verge) =>
        new Paving(stone, gap, accent) { Radius = 8.6f, Inner = .8f, Size = .52f }.Build().Move(0, .02f, 0)
            .Add(Shapes.Disc(9.1f, 48).Paint(verge, Look.NoRim)).Scale(1.05f, 1, .72f).Move(0, 0, -.2f);

    public static Scenery Ground(string name) => new(name) { FieldOfView = 31 };

    /// <summary>The land as far as one can see.</summary>
    public static Mesh Plain(Vector3 color) => Shapes.Disc(90, 40).Move(0, -.04f, -25).Paint(color, Look.NoRim);

    public static void AddLamps(Scenery field, params ReadOnlySpan<Vector3> lamps)
    {
        for (var i = 0; i < lamps.Length; i++)
            field.Spot($"lamp{i + 1}", lamps[i].X, lamps[i].Y, lamps[i].Z);
    }

    /// <summary>Sets up what stands round the floor, a little darker towards the ground.</summary>
    public static Scenery Finished(Scenery field, Piece things, float high = 1.8f, float dark = .2f)
    {
        Scenery.Grounded(things.Body, high, dark);
        field.Add(things);
        AddAnchors(field);
        return field;
    }

    /// <param name="places">False in the arena, whose file says where the teams stand: the second like the first, turned round.</param>
    public static void AddAnchors(Scenery field, bool places = true)
    {
        void Stand(string name, Vector3 at, float turn)
        {
            if (places)
                field.Spot(name, at.X, at.Y, at.Z, turn);
        }

        var enemies = places ? Enemies : [.. Knights.Select(at => -at)];
        // The names are those of the battle's own fields.
        field.View("DefaultAnchor", new(.15f, 3.7f, 14.3f), new(-.05f, 1.36f, 0));
        field.View("AerialViewCameraAnchor", new(.15f, 3.7f, 14.3f), new(-.05f, 1.36f, 0));
        for (var i = 0; i < Knights.Length; i++)
        {
            var at = Knights[i];
            Stand($"KnightPos_{i}", at, 90);
            field.View($"StandbyCam_K{i}_0", at + new Vector3(-3.5f, 2.4f, 2.8f), at + new Vector3(2.8f, .6f, -1.5f));
            field.View($"StandbyCam_K{i}_1", at + new Vector3(2.5f, 1.2f, 2.4f), at + new Vector3(.2f, .95f, 0));
            AddAttackViews(field, $"AttackCam_K{i}", at, 1);
            field.View($"HurtCam_K{i}", at + new Vector3(2.5f, 1.3f, 2.5f), at + new Vector3(0, .85f, 0));
        }
        for (var i = 0; i < enemies.Length; i++)
        {
            var at = enemies[i];
            Stand($"EnemyPos_{i}", at, -90);
            if (i < 3)
                field.View($"AttackCam_E{i}", at + new Vector3(2.4f, 2.1f, 4.2f), new(at.X - 3.5f, .8f, at.Z - .5f));
            if (i == 5)
                break;
            AddAttackViews(field, $"AttackCams_E{i}", at, -1);
            field.View($"HurtCam_E{i}", at + new Vector3(-2.7f, 1.2f, 2.5f), at + new Vector3(0, .75f, 0));
        }
        Stand("EnemyBossPos", Boss, -60);
        field.View("HurtCam_BOSS", Boss + new Vector3(-4.6f, 3.3f, 5.6f), Boss + new Vector3(0, 1.6f, 0));
        for (var i = 0; i < Objects.Length; i++)
        {
            Stand($"SceneObjPos_{i}", Objects[i], 0);
            field.View($"HurtCam_S{i}", Objects[i] + new Vector3(.6f, 1.5f, 3.6f), Objects[i] + new Vector3(0, .6f, 0));
        }
    }

    /// <summary>Over the shoulder, from the side, and low from the front; the attacker runs towards <paramref name="ahead"/> x.</summary>
    static void AddAttackViews(Scenery field, string name, Vector3 at, int ahead)
    {
        field.View($"{name}_0", at + new Vector3(-3.4f * ahead, 2.5f, 4.2f), new(at.X + 3.6f * ahead, .7f, at.Z * .5f));
        field.View($"{name}_1", new(at.X * .35f, 1.8f, 7.2f), new(at.X * .25f + ahead, 1, 0));
        field.View($"{name}_2", at + new Vector3(3.4f * ahead, .8f, 4.2f), at + new Vector3(.9f * ahead, 1.1f, 0));
    }
}
