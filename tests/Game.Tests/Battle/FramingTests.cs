/*
 * Plays whole fights on a stage and checks, at each shot that the film reports, where the figure
 * it is about, the other knights' heads and the flying numbers lie in the picture. The theory
 * picks a quest or a sample match; the callback given to the film collects messages from FaultsOf
 * for the figure and from FaultsOfTexts for the numbers. Both are lazy iterators over the live
 * world, so they must be read out while the shot stands, as AddRange does inside the callback. The
 * counts are judged only after the filming.
 */
using System.Numerics;
using Velmora.Engine;
using Xunit;

namespace Velmora.Game.Tests;

/// <summary>What can be computed of a good picture, in every telling moment of whole fights.</summary>
public sealed class FramingTests : WholeGameTest
{
    /// <summary>Shares of the picture's height: the party's cards end, the boss's bar begins.</summary>
    const float Cards = .22f, Bar = .9f;

    /// <summary>Canvas units from a head to the middle of a number that one still takes for its own.</summary>
    const float Far = 450;

    /// <summary>Dice decide who is hit how hard: now and then there is no good place for every number.</summary>
    const float Few = .03f;

    /// <summary>With a wide boss, a tall one and one that flies, all ten classes, and knights against knights.</summary>
    [Theory]
    [InlineData(2018, "v112", false)]
    [InlineData(2228, "v201", true)]
    [InlineData(2138, "v231", false)]
    [InlineData(ArenaMatch.PVP_QUEST_ID, "", false)]
    public void Whoever_a_moment_is_about_is_seen_whole_and_alone_and_every_number_can_be_read(int quest, string second, bool others)
    {
        // A shot with five messages weighs as much as a shot with one: faulty counts shots, faults
        // holds their messages.
        var (faults, shots, faulty) = (new List<string>(), 0, 0);
        var stage = StartOnStage();
        var film = new Film(stage, shot =>
        {
            var before = faults.Count;
            faults.AddRange(FaultsOf(shot).Concat(FaultsOfTexts()).Select(fault => $"{shot.What}: {fault}"));
            shots++;
            faulty += faults.Count > before ? 1 : 0;
        });
        if (quest == ArenaMatch.PVP_QUEST_ID)
            film.Watch(SampleMatch.Begin(stage));
        else
            film.Shoot(quest, second, others);

        // Without this a film that reports nothing would pass, as 0 faulty of 0 shots meets the
        // next check. From 100 shots, 3 may be faulty.
        Assert.True(shots > 60, $"{shots} shots");
        Assert.True(faulty <= shots * Few, string.Join('\n', faults));
    }

    static IEnumerable<string> FaultsOf(Shot shot)
    {
        // A shot about nobody, or about somebody destroyed since, has no figure to judge; its
        // numbers are still checked by the caller.
        if (shot.Who is not { IsDestroyed: false } who)
            yield break;
        var camera = World.First<BattleCameras>()!.Get<Camera>()!;
        // A HUD that is half faded or more counts as gone, and then the figure may use the full
        // height, 0 to 1, instead of .22 to .9.
        var hasHud = UICanvasBase.GetUI<BattleUI>() is { uiCanvasGroup.Alpha: > .5f };
        var (feet, top) = (camera.WorldToViewport(who.Object.Position), camera.WorldToViewport(who.Top));
        if (who.Object.Layer != Layers.Character)
            yield return "isn't there";
        if (feet.X is < .02f or > .98f || feet.Y < (hasHud ? Cards : 0) || top.Y > (hasHud ? Bar : 1))
            yield return $"stands from {feet.X:0.00}, {feet.Y:0.00} to {top.X:0.00}, {top.Y:0.00}";
        if (!who.IsKnight)
            yield break;
        // Nearness is measured against the figure's own height in the picture: a knight seen from
        // .3 to .8 is .5 tall, so another head closer than .15 is a fault.
        foreach (var other in World.All<CharacterMain>())
            if (other != who && other is { IsKnight: true, IsActive: true, Object.Layer: Layers.Character }
                && Vector2.Distance(Face(other), Face(who)) < (top.Y - feet.Y) * .3f)
                yield return $"{other.Name} has its head there, too";

        Vector2 Face(CharacterMain unit)
        {
            // Viewport X and Y both run from 0 to 1 though the picture is wider than high;
            // stretching X makes distances equal in both directions, in units of picture height.
            const float wide = 16 / 9f;
            var at = camera.WorldToViewport(Vector3.Lerp(unit.Object.Position, unit.Top, .75f));
            return new(at.X * wide, at.Y);
        }
    }

    static IEnumerable<string> FaultsOfTexts()
    {
        var picture = new Area(new(-960, -540), new(960, 540));
        // A fixed list, because each text is compared with those before it further down.
        var texts = World.All<FlyingText>().Where(static text => text.IsActive && text.Get<CanvasGroup>()!.Alpha > 0).ToList();
        foreach (var (i, text) in texts.Index())
        {
            if (text.Place.Cut(picture) != text.Place)
                yield return $"'{text.Text.Text}' is cut off";
            // A line without a canvas group counts as visible, since null is not an alpha of 0.
            if (World.All<KeptClear>().Find(line => line.Get<CanvasGroup>() is not { Alpha: 0 }
                && OverlayTests.Letters(text.Place).Overlaps(OverlayTests.Letters(line.Place))) is { } read)
                yield return $"'{text.Text.Text}' covers {read.Object.Name}";
            if (World.All<DialogBubble>().Find(line => line.IsActive && text.Place.Contains(line.Text.Object.Position.AsVector2())) is { } said)
                yield return $"'{text.Text.Text}' covers '{said.Text.PlainText}'";
            // The pattern with var matches whatever comes; it only gives the head's place a name
            // for the comparison.
            if (VelmoraUIRoot.instance.Position3DTo2D(text.Unit.Top) is var head && Vector2.Distance(text.Place.Center, new(head.X, head.Y)) > Far)
                yield return $"'{text.Text.Text}' is {Vector2.Distance(text.Place.Center, new(head.X, head.Y)):0} from {text.Unit.Name}";
            // Figures without an object called "face" are judged by a point seven tenths of the
            // way up.
            if (World.All<CharacterMain>().Find(unit => unit is { IsActive: true, Object.Layer: Layers.Character }
                && VelmoraUIRoot.instance.Position3DTo2D(unit.Object.Find("face")?.Position ?? Vector3.Lerp(unit.Object.Position, unit.Top, .7f)) is var face
                && text.Place.Contains(new(face.X, face.Y))) is { } hidden)
                yield return $"'{text.Text.Text}' covers the face of {hidden.Name}";
            // Looking only at earlier texts reports each pair once: the third text is held against
            // the first two.
            foreach (var other in texts.Take(i))
                if (OverlayTests.Letters(text.Place).Overlaps(OverlayTests.Letters(other.Place)))
                    yield return $"'{text.Text.Text}' covers '{other.Text.Text}'";
        }
    }
}
