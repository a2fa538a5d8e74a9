/*
 * Builds three figures as finished models. Two are persons, set out as costume, face, hair, stance
 * and props; they go through Large, which makes the model, adds a bone in the person's name and
 * scales the whole. Their entrances are functions passed as Enters: they take the ready pose and
 * close on it, so that the stance can follow without a jump. The third is put together by hand as
 * a Creature, moved by functions of time, and does not pass through Large.
 */
using static Velmora.Builder.Figures.Instincts;

namespace Velmora.Builder.Figures;

/// <summary>Those who see to it that no promise counts. Taller than knights, and in metres as all monsters.</summary>
static class Villains
{
    /// <summary>蓋天伯爵, before he sits down at the table.</summary>
    public static Model Count(string name) => Large(RoundTable.Count with { Name = name, Height = 1.5f, Enters = SomeOtherDay });

    /// <summary>On his way out already, he waves it away over his shoulder; then he turns round after all.</summary>
    static Clip SomeOtherDay(Pose ready)
    {
        // The two right arm angles trade against each other: -14 gives 82 and 80, 22 gives 118 and
        // 44, which makes the wave. Hips at 168 keep his back almost fully turned.
        Pose Leaving(float wave) =>
            new Pose().Stride(10, 3).Turn("hips", 0, 168).Turn("chest", -4).Arm("L", -14, 12, 36, 30).Arm("R", 30, 96 + wave, 66 - wave);
        var whirl = new Pose().Stride(-16, 10).Turn("hips", 0, 70).Turn("chest", 10, -20).Arms(10, 84, 20).Crouch(.1f);
        var pointing = new Pose().Stride(28, 8).Face(-30, 10).Arm("L", 92, 0, 4).Arm("R", -30, 40, 60).Crouch(.06f);
        // Head and chest look round at .95 while the hips are still at 168; the hips follow
        // through 70 in whirl. The copy keeps the last chest turn out of the key at 1.6.
        return Poses.Through("", (0, Leaving(-14)), (.2f, Leaving(22)), (.4f, Leaving(-14)), (.6f, Leaving(22)),
            (.95f, Leaving(0).Turn("L11", 0, -58).Turn("chest", 0, -20)),
            (1.3f, whirl), (1.6f, pointing), (2, pointing.Copy().Turn("chest", -6)), (2.6f, ready));
    }

    /// <summary>傅註夫人: a collar of tiny writing, a reading glass, one sweet sentence.</summary>
    public static Model Notary(string name) => Large(new(name,
        new(Cut.Robe, Hex("5A2F4E")) { Second = Ivory, Mantle = Hex("3A2338"), Trim = Hex("D5DCEB"), Gem = Hex("E0405A"), Cloak = Hex("3A2338") },
        new(Eyes.Female[11], Hex("D24F6A"), 1, Hex("3A2430"), 3) { More = canvas =>
        {
            using var spot = Paints.Fill(Ink);
            canvas.DrawCircle(300, 398, 5, spot);
        } })
    {
        HairColor = Hex("4A2438"), Height = 1.45f, Enters = SmallPrint, Build = new(.96f, 1.14f, .96f), Skin = Hex("F4DCD0"), Fights = Held.Wand,
        Hair = h => h.Cap(42, 70, -38).CombedBack(1.3f).Bun(0, .66f, -.26f, .30f).Tie(0, .50f, -.20f, .22f, 30),
        Stands = new Pose().Stride(0, 2).Face(0, -4, -4).Arm("R", 34, 16, 108, 10).Arm("L", 20, 24, 70).Aim("R", 0, 6).Aim("L", 0, 8),
        With = b =>
        {
            // Each layer has 18 strips, 20 degrees apart; the second is shifted by 10 to cover the
            // gaps and hangs lower. The width follows a sine: about .59 at the neck, 1 at t = .4,
            // .16 at the tip.
            for (var layer = 0; layer < 2; layer++)
                for (var i = 0; i < 18; i++)
                    b.Add(Joint.Chest, Lock([new(0, 0, .16f), new(0, .05f, .38f), new(0, .02f - .10f * layer, .56f)], .095f, .02f,
                        t => MathF.Sin(MathF.PI * (.2f + .75f * t)), Vector3.UnitY, along: 3).Turn(0, i * 20 + layer * 10)
                            .Move(0, .90f - .04f * layer, 0), layer == 0 ? Ivory : Hex("D8D0DC"));
            // Rim and pane share one turn and move, so change both together.
            b.Hold(Joint.HandR, Ring(.20f, .03f, 18, 5).Turn(90).Move(0, .44f, 0).Paint(Gold, Look.Metal)
                .Add(Cylinder(.18f, .18f, .015f, 16).Turn(90).Move(0, .44f, 0).Paint(Hex("CFEFF2"), Look.Glow))
                .Add(Cylinder(.03f, .03f, .34f, 6).Move(0, .08f, 0).Paint(DarkLeather)));
            b.Hold(Joint.HandL, Lock([new(0, -.24f, 0), new(.04f, .62f, 0), new(.30f, 1.40f, -.12f)], .20f, .03f, up: Vector3.UnitZ).Paint(Hex("3A2338"))
                .Add(Cylinder(0, .04f, .24f, 5).Move(0, -.30f, 0).Paint(Gold, Look.Metal)));
        },
    });

    /// <summary>She reads everybody from one end to the other, lifts the quill, and puts a full stop.</summary>
    static Clip SmallPrint(Pose ready)
    {
        Pose Reading(float left) => new Pose().Stride(14, 4).Face(left, 20, 6).Arm("R", 84, -4, 84, 30).Arm("L", 10, 30, 60).Aim("R", 0, 4).Aim("L", 10, 14);
        var lifted = new Pose().Stride(-8, 6).Face(16, -10, -8).Arm("L", 40, 122, 16).Arm("R", 0, 30, 50).Aim("L", -20, 14).Aim("R", 20, 20);
        var stop = new Pose().Stride(26, 8).Face(-26, 24).Arm("L", 74, 4, 6).Arm("R", -20, 40, 50).Aim("L", 40, 0).Aim("R", 40, 20).Crouch(.1f);
        // Giving lifted and stop twice holds them still; the stroke itself has only the .15
        // between 1.45 and 1.6.
        return Poses.Through("", (0, Reading(0)), (.3f, Reading(34)), (.85f, Reading(-34)), (1.3f, lifted), (1.45f, lifted), (1.6f, stop),
            (1.95f, stop), (2.6f, ready));
    }

    /// <summary>去去就回: the king's own words in his cloak, with nobody inside.</summary>
    public static Model King(string name)
    {
        var (cloak, lining, gold) = (Hex("B5283F"), Hex("3A2450"), Gold);
        // Goes round the axis as u runs from 0 to 1, starting at the front (+z), and leaves out
        // the share open, centred there. With .10, u runs from 18 to 342 degrees, a gap of 36.
        Vector3 Around(float u, float radius, float height, float open)
        {
            var (x, z) = MathF.SinCos((open / 2 + (1 - open) * u) * MathF.Tau);
            return new(x * radius, height, z * radius * .86f);
        }
        // Narrows from 1.35 at the hem to about .43 at the top, with a bulge for shoulders: at v =
        // .8 it lifts .56 to .86.
        float Radius(float v) => 1.35f - .95f * MathF.Pow(v, .8f) + .30f * MathF.Exp(-MathF.Pow((v - .80f) / .13f, 2));
        // The trim follows the lowest .07 of the cloak, since 2.55 * .07 is about its height of
        // .18, and 1.03 keeps it outside. The lining is a closed ring, so it shows through the
        // front gap. The crown's edge runs between .82 and 1.12 in seven points; 28 steps give
        // four to a point, so that tips and dips fall on grid lines.
        var king = new Creature(name).Joint("body", "root", 0, .35f, 0).Joint("head", "body", 0, 3.10f, .05f).Joint("face", "head", 0, 3.28f, .30f)
            .Pair("arm", "body", .72f, 2.35f, .05f).Point("atkPoint", "root", 0, 0, 2.4f).Point(name, "head", 0, 4.2f, 0)
            .Add("body", Grid((u, v) => Around(u, Radius(v) * (1 + .05f * MathF.Cos(u * 60) * (1 - v)), 2.55f * v, .10f), 36, 8).Smooth(70).TwoSided(), cloak)
            .Add("body", Grid((u, v) => Around(u, Radius(v * .07f) * 1.03f * (1 + .05f * MathF.Cos(u * 60)), .18f * v, .10f), 36, 1).Smooth(70)
                .TwoSided(), Ivory)
            .Add("body", Grid((u, v) => Around(1 - u, (Radius(v) - .06f) * .98f, 2.50f * v, 0), 24, 6).Inverted().Smooth(70), lining)
            .Add("body", Ring(.52f, .19f, 20, 7).Scale(1, 1, .9f).Move(0, 2.44f, 0), Ivory)
            .Add("head", Ring(.50f, .07f, 22, 5).Move(0, .62f, 0), gold, Look.Metal)
            .Add("head", Grid((u, v) => Around(u, .50f + .09f * v, .62f + v * (.20f + .30f * MathF.Abs(u * 7 % 1 - .5f) * 2), 0), 28, 1).Smooth(70)
                .TwoSided(), gold, Look.Metal)
            .Add("face", new Mood(0, .2f, 26) { Brow = lining, Weeps = true }.Eyes(.17f, eye => eye.Move(.24f, .10f, 0)))
            .Add("face", Mood.Mouth(.2f, -.4f).Move(0, -.24f, 0))
            .Both("arm", () => Limb(.30f, .36f, .70f, 12, 2).Turn(-34, 0, 34), cloak)
            .Both("arm", () => Ring(.36f, .09f, 14, 5).Turn(-34, 0, 34).Move(.44f, -.62f, .46f), Ivory)
            .Both("arm", () => Ball(.22f, .24f, .20f, 10, 7).Move(.58f, -.82f, .64f), Hex("FBF0DA"), Look.Glow);
        // Tips stand at u = i/7, so the balls at 1.14 sit just above them. Seven is odd: the last
        // and first are both red.
        for (var i = 0; i < 7; i++)
            king.Add("head", Ball(.06f, 7, 5).Move(Around(i / 7f, .60f, 1.14f, 0)), i % 2 == 0 ? Red : Sky, Look.Glow);
        // Dividing by 2.55 turns a height back into the cloak's v, to find its radius there. The
        // turn comes after the move, which swings each crown round the axis; the angles stay clear
        // of the front gap.
        foreach (var (aside, height) in (ReadOnlySpan<(float, float)>)[(40, .5f), (90, .9f), (140, .45f), (190, 1.1f), (240, .6f), (290, .95f), (325, .5f)])
            king.Add("body", Charges.Shape(Charge.Crown, .04f).Scale(.34f).Turn(-20).Move(0, height, Radius(height / 2.55f) * .95f).Turn(0, aside), gold);
        return king.Make(Instincts.Of(1.9f, (pose, t, excited) => pose.Move("body", 0, .08f * Sway(t), 0).Turn("head", 3 * Sway(t), 8 * Sway(t, .5f))
            .Move("head", 0, .05f * Sway(t, 1, -1), 0)
            .Turn("armL", 6 * Sway(t) - 70 * excited, 0, 20 * excited).Turn("armR", -6 * Sway(t) - 70 * excited, 0, -20 * excited),
            Attack.Bump, static (pose, t) => pose.Turn("armL", -40 * During(t, 1.4f, 4.8f, .6f), 0, 44 * During(t, 1.4f, 4.8f, .6f))
                .Turn("armR", -40 * During(t, 1.4f, 4.8f, .6f), 0, -44 * During(t, 1.4f, 4.8f, .6f)),
            Entrance.Swell));
    }

    /// <summary>From heads to metres, which monsters are made in.</summary>
    static Model Large(Person person)
    {
        var model = person.Make();
        // Added before scaling, so its 1.5 is in the same units as the model just made. The caller
        // needs what Scaled returns.
        model.Bones.Add(new(person.Name, "L11", new(0, 1.5f, 0)) { IsJoint = false });
        return model.Scaled(Rig.Unit * person.Height);
    }
}
