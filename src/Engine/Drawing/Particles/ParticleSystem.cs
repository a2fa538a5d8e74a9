using System.Numerics;

namespace Velmora.Engine;

/// <summary>Where particles begin, and into which direction they fly from there.</summary>
public enum EmitterShape
{
    /// <summary>All from one point, into all directions.</summary>
    Point,
    /// <summary>From within a ball, outwards.</summary>
    Ball,
    /// <summary>From a disc on the ground, upwards, opening by <see cref="ParticleSystem.Angle"/>.</summary>
    Cone,
    /// <summary>From a circle on the ground, outwards.</summary>
    Ring,
    /// <summary>From within a box, upwards.</summary>
    Box,
}

/// <summary>
/// Throws out flat figures. Everything public is authored; pairs are the least and the most, drawn anew for each particle.
/// It goes on whether anybody sees it or not. Its size follows its object's scale.
/// </summary>
public sealed partial class ParticleSystem : Component, IDrawnInPlace
{
    internal static readonly List<ParticleSystem> Active = [];

    public ParticleFigure Figure = ParticleFigure.Star;

    /// <summary>Seconds during which it throws, and before it begins.</summary>
    public float Duration = 1;
    public float Delay;
    public bool Loops = true;

    /// <summary>Begins whenever it becomes active.</summary>
    public bool PlaysByItself = true;

    /// <summary>Particles a second.</summary>
    public float Rate = 10;

    /// <summary>Seconds and how many at once: "0 12; 0.3 5".</summary>
    public Vector2[] Bursts = [];

    public Vector2 Life = new(1);
    public Vector2 Size = new(.1f);
    public Vector2 Speed = new(1);

    /// <summary>Degrees, and degrees a second.</summary>
    public Vector2 Turn, Spin;

    /// <summary>Metres a second each second, upwards.</summary>
    public float Gravity;

    /// <summary>Share of its speed that a particle loses in a second.</summary>
    public float Drag;

    /// <summary>The size over the share of its life.</summary>
    public Curve? SizeOverLife;

    /// <summary>The colours that it passes through, evenly.</summary>
    public Color[] Colors = [Color.White, Color.Clear];

    public EmitterShape Shape;
    public float Radius = .2f;
    public float Angle = 25;
    public Vector3 Box = Vector3.One;

    /// <summary>Adds its light to what lies behind.</summary>
    public bool Additive;

    /// <summary>Lies on the ground instead of facing the camera.</summary>
    public bool LiesOnGround;

    /// <summary>Metres, up to 2.5, that it may lie inside of somebody and still be seen.</summary>
    public float Before;

    /// <summary>Seconds of its way by which a particle is drawn out.</summary>
    public float Stretch;

    /// <summary>Particles move with the object; else they stay where they were thrown.</summary>
    public bool MovesAlong;

    public int MaxParticles = 200;

    struct Particle
    {
        public Vector3 Position, Speed;
        public float Age, Life, Size, Turn, Spin;
    }

    Particle[] _particles = [];
    float _time, _owed;

    public int ParticleCount { get; private set; }
    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }

    protected override void Enabled()
    {
        Active.Add(this);
        if (PlaysByItself)
            Start();
    }

    protected override void Disabled()
    {
        Active.Remove(this);
        IsPlaying = IsPaused = false;
        ParticleCount = 0;
    }

    /// <summary>Plays on after a pause, else from the beginning.</summary>
    public void Play(bool withChildren = true) => Each(withChildren, static system => system.Start());

    /// <summary>What flies stands still in the air.</summary>
    public void Pause(bool withChildren = true) => Each(withChildren, static system => system.IsPaused = system.IsPlaying || system.ParticleCount > 0);

    /// <summary>Throws no more; what flies goes on, unless it is cleared.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        Each(withChildren, static system => system.IsPlaying = system.IsPaused = false);
        if (clear)
            Clear(withChildren);
    }

    public void Clear(bool withChildren = true) => Each(withChildren, static system => system.ParticleCount = 0);

    /// <summary>It still throws, or something of it still flies.</summary>
    public bool IsAlive(bool withChildren = true)
    {
        if (IsPlaying || ParticleCount > 0)
            return true;
        if (withChildren)
            foreach (var child in Object.AllBelow<ParticleSystem>())
                if (child.IsPlaying || child.ParticleCount > 0)
                    return true;
        return false;
    }

    void Each(bool withChildren, Action<ParticleSystem> call)
    {
        if (!withChildren)
            call(this);
        else
            foreach (var system in Object.AllBelow<ParticleSystem>())
                call(system);
    }

    void Start()
    {
        if (IsPaused)
        {
            IsPaused = false;
            return;
        }
        IsPlaying = true;
        (_time, _owed) = (-Delay, 0);
    }

    protected override void Step()
    {
        if (IsPaused)
            return;
        Fly(GameTime.Delta);
        if (IsPlaying)
            Throw(GameTime.Delta);
    }

    void Fly(float seconds)
    {
        var kept = MathF.Max(0, 1 - Drag * seconds);
        var fall = Gravity * seconds * (MovesAlong || ParticleCount == 0 ? 1 : Object.Matrix.GetRow(0).AsVector3().Length());
        for (var i = ParticleCount - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                particle = _particles[--ParticleCount];
                continue;
            }
            particle.Speed.Y += fall;
            particle.Speed *= kept;
            particle.Position += particle.Speed * seconds;
            particle.Turn += particle.Spin * seconds;
        }
    }

    void Throw(float seconds)
    {
        var before = _time;
        _time += seconds;
        if (_time < 0)
            return;
        foreach (var burst in Bursts)
            if (burst.X >= before && burst.X < _time || burst.X == 0 && before < 0)
                for (var i = 0; i < burst.Y; i++)
                    ThrowOne();
        for (_owed += Rate * MathF.Min(seconds, _time); _owed >= 1; _owed--)
            ThrowOne();
        if (_time < Duration)
            return;
        if (Loops)
            _time -= Duration;
        else
            IsPlaying = false;
    }

    void ThrowOne()
    {
        if (ParticleCount >= MaxParticles)
            return;
        if (ParticleCount == _particles.Length)
            Array.Resize(ref _particles, Math.Min(MaxParticles, Math.Max(16, ParticleCount * 2)));
        var (position, direction) = Begin();
        direction *= Between(Speed);
        if (!MovesAlong)
        {
            position = Object.ToWorld(position);
            direction = Vector3.TransformNormal(direction, Object.Matrix);
        }
        _particles[ParticleCount++] = new Particle
        {
            Position = position, Speed = direction, Life = MathF.Max(.01f, Between(Life)), Size = Between(Size),
            Turn = Between(Turn) * MathF.PI / 180, Spin = Between(Spin) * MathF.PI / 180,
        };
    }

    static float Between(Vector2 ends) => ends.X == ends.Y ? ends.X : Chance.Range(ends.X, ends.Y);

    (Vector3 Position, Vector3 Direction) Begin()
    {
        var (sin, cos) = MathF.SinCos(Chance.Range(0, MathF.Tau));
        var round = new Vector3(cos, 0, sin);
        switch (Shape)
        {
            case EmitterShape.Cone:
                var aside = MathF.Sqrt(Chance.Range(0f, 1f));
                var (open, up) = MathF.SinCos(Angle * aside * MathF.PI / 180);
                return (round * (Radius * aside), round * open + Vector3.UnitY * up);
            case EmitterShape.Ring:
                return (round * Radius, round);
            case EmitterShape.Box:
                return (new Vector3(Chance.Range(-.5f, .5f), Chance.Range(-.5f, .5f), Chance.Range(-.5f, .5f)) * Box, Vector3.UnitY);
            default:
                var height = Chance.Range(-1f, 1f);
                var direction = round * MathF.Sqrt(1 - height * height) + Vector3.UnitY * height;
                return (Shape == EmitterShape.Ball ? direction * (Radius * MathF.Cbrt(Chance.Range(0f, 1f))) : Vector3.Zero, direction);
        }
    }
}
