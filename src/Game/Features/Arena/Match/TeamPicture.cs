using System.Numerics;
using Velmora.Engine;

namespace Velmora.Game;

/// <summary>Photographs a team as it stands there, armed and in two rows. It is back on its places before anybody sees the next frame.</summary>
static class TeamPicture
{
    const int Width = 1060, Height = 860;

    /// <summary>Where each of five stands; nobody else is near.</summary>
    static readonly Vector3 Studio = new(0, -200, 0);
    static readonly Vector3[] Places = [new(.05f, 0, .3f), new(1.12f, 0, 0), new(-1.12f, 0, .1f), new(.6f, .45f, -1.15f), new(-.6f, .45f, -1.1f)];

    /// <param name="team">The leader first.</param>
    /// <param name="looksRight">Where the other team will be seen.</param>
    public static Texture Take(IReadOnlyList<SceneObject> team, bool looksRight)
    {
        var side = looksRight ? 1 : -1;
        var before = team.Select(static knight => (knight.Position, knight.Rotation)).ToArray();
        foreach (var (place, knight) in team.Take(Places.Length).Index())
            (knight.Position, knight.Rotation) = (Studio + Places[place] * new Vector3(side, 1, 1), Angles.ToRotation(new(0, 24 * side, 0)));
        using var target = new RenderTexture(Width, Height);
        var camera = new SceneObject("TeamCamera").Add<Camera>();
        (camera.IsEnabled, camera.Mask, camera.Light, camera.FieldOfView, camera.Target) = (false, Layers.Mask(Layers.Character), "studio", 25.5f, target);
        camera.Object.Position = Studio + new Vector3(0, 1.48f, 7.4f);
        camera.Object.LookAt(Studio + new Vector3(0, 1.45f, 0));
        camera.Draw();
        camera.Object.Destroy();
        foreach (var (place, knight) in team.Index())
            (knight.Position, knight.Rotation) = before[place];
        return target.Read();
    }
}
