/*
 * Turns the living particles into flakes, working out size and colour from each one's age at that
 * moment. Send only queues them, so many systems can share one draw call; DrawInPlace queues and
 * then draws at once, along with anything already waiting.
 */
using System.Numerics;

namespace Velmora.Engine;

public sealed partial class ParticleSystem
{
    /// <summary>Hands its particles over to be drawn.</summary>
    internal void Send(float alpha = 1)
    {
        var matrix = Object.Matrix;
        // The length of the X row ignores rotation; under uneven scaling, only X sizes the
        // particles.
        var scale = matrix.GetRow(0).AsVector3().Length();
        for (var i = 0; i < ParticleCount; i++)
        {
            ref var particle = ref _particles[i];
            // Stays below 1, because Fly removes particles at the end of their life.
            var share = particle.Age / particle.Life;
            var color = ColorAt(share);
            ParticleDrawing.Add(new Flake
            {
                Place = MovesAlong ? Vector3.Transform(particle.Position, matrix) : particle.Position,
                Size = particle.Size * (SizeOverLife?.At(share) ?? 1) * scale,
                Way = (MovesAlong ? Vector3.TransformNormal(particle.Speed, matrix) : particle.Speed) * Stretch,
                Turn = particle.Turn,
                Color = color.WithAlpha(color.A * alpha).ToBytes(),
                Figure = Figure,
                LiesOnGround = LiesOnGround ? (byte)1 : (byte)0,
                AddsLight = Additive ? (byte)1 : (byte)0,
                Before = (byte)Math.Clamp(Before * 100, 0, 255),
            });
        }
    }

    Color ColorAt(float share)
    {
        if (Colors.Length == 0)
            return Color.White;
        var at = share * (Colors.Length - 1);
        // Three colours at share .75 give 1.5: halfway between the second and third.
        var first = Math.Min((int)at, Colors.Length - 1);
        return Color.Mix(Colors[first], Colors[Math.Min(first + 1, Colors.Length - 1)], at - first);
    }

    void IDrawnInPlace.DrawInPlace(in Matrix4x4 toClip, float alpha)
    {
        Send(alpha);
        ParticleDrawing.Draw(toClip, new Vector2(toClip.M11, toClip.M22));
    }
}
