/*
 * Simulates particles on the processor and hands them to a ParticleRenderer added to the same
 * node. On must create the emitter, because Begin sets the style, the buffers and the renderer
 * that OnLate relies on. In each late step Advance ages, removes, moves and emits particles, then
 * OnLate turns the first count entries of living into shown and passes that part on. Positions are
 * in the scene's or the node's space, as the style chooses.
 */
using System.Numerics;

namespace VQ.Engine;

/// <summary>Gives birth to particles and moves them, on the game's clock, for as long as it runs.</summary>
public sealed class ParticleEmitter : Component
{
    private const float PrewarmStep = 0.1f;     // seconds

    private readonly Random chance = new();
    private ParticleStyle style = null!;
    private LiveParticle[] living = [];
    private Particle[] shown = [];
    private int count;
    /// <summary>
    /// Part of a particle carried over between steps: at a rate of 30 and steps of 0.02 s it goes
    /// to 0.6, then 1.2, which emits one and leaves 0.2.
    /// </summary>
    private float owed;

    private struct LiveParticle
    {
        public Vector3 Position, Velocity;
        public float Age, Lifetime, Size, Turn;
    }

    public ParticleRenderer Renderer { get; private set; } = null!;

    // After whatever moves its node in the late step.
    public override int LateOrder => 100;

    public static ParticleEmitter On(Node node, ParticleStyle style, Material? material)
    {
        var emitter = node.Add<ParticleEmitter>();
        emitter.Begin(style, material);
        return emitter;
    }

    /// <summary>One more particle at once, if there is room for it.</summary>
    public void Emit()
    {
        if (count == living.Length) return;
        var place = (Chances() - new Vector3(0.5f)) * style.Box;
        var way = Vector3.UnitZ;
        if (style.Sphere > 0)
        {
            way = AnyDirection();
            // The cube root fills the volume evenly: a draw of 0.125 gives half the radius, which
            // encloses an eighth of the sphere.
            place = way * (style.Sphere * MathF.Cbrt(chance.NextSingle()));
        }
        living[count++] = new LiveParticle
        {
            Position = style.WorldSpace ? Node.ToWorld(place) : place,
            Velocity = (style.WorldSpace ? Vector3.Transform(way, Node.WorldRotation) : way) * style.Speed,
            Lifetime = style.Lifetime.At(chance.NextSingle()),
            Size = style.Size.At(chance.NextSingle()),
            Turn = style.Turn.At(chance.NextSingle()),
        };
    }

    protected override void OnLate()
    {
        Advance(Clock.Delta);
        for (var i = 0; i < count; i++)
        {
            ref readonly var p = ref living[i];
            var share = p.Age / p.Lifetime;
            shown[i] = new Particle(p.Position, style.ColorAt(share).Packed, p.Size * style.Growth.At(share), p.Turn);
        }
        Renderer.Show(shown.AsSpan(0, count));
    }

    private void Begin(ParticleStyle newStyle, Material? material)
    {
        style = newStyle;
        living = new LiveParticle[style.Capacity];
        shown = new Particle[style.Capacity];
        Renderer = Node.Add<ParticleRenderer>();
        Renderer.Capacity = style.Capacity;
        Renderer.WorldSpace = style.WorldSpace;
        Renderer.Material = material;
        // Comes last, since Advance needs the style and the buffers. A longest lifetime of 0.25 s
        // takes three steps.
        for (var time = 0f; style.Prewarm && time < style.Lifetime.To; time += PrewarmStep) Advance(PrewarmStep);
    }

    private void Advance(float seconds)
    {
        // Backwards, because the last living particle fills the gap of a dead one: it has already
        // been advanced in this step, and a forward loop would skip it.
        for (var i = count - 1; i >= 0; i--)
        {
            ref var p = ref living[i];
            p.Age += seconds;
            if (p.Age >= p.Lifetime) p = living[--count];
            else p.Position += (p.Velocity + style.Drift + Wind(p.Position, p.Age)) * seconds;
        }
        for (owed += style.Rate * seconds; owed >= 1 && count < living.Length; owed--) Emit();
        // When the emitter is full, at most one new particle is kept pending.
        owed = Math.Min(owed, 1);
    }

    private Vector3 Wind(Vector3 place, float age)
    {
        if (style.NoiseStrength == 0) return default;
        // Age shifts the sampling point, so the wind changes even for a particle that stays in
        // place.
        var at = (place + new Vector3(age)) * style.NoiseFrequency;
        var gust = new Vector3(Perlin.Noise(at.Y, at.Z), Perlin.Noise(at.Z + 31, at.X), Perlin.Noise(at.X, at.Y + 57));
        // Noise from 0 to 1 becomes -2 to 2 times the strength on each axis.
        return (gust - new Vector3(0.5f)) * (4 * style.NoiseStrength);
    }

    private Vector3 Chances() => new(chance.NextSingle(), chance.NextSingle(), chance.NextSingle());

    private Vector3 AnyDirection()
    {
        // Even height and even angle spread directions evenly over the sphere. The ring keeps the
        // length at 1: a height of 0.6 gives 0.8.
        var y = chance.NextSingle() * 2 - 1;
        var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
        var ring = MathF.Sqrt(1 - y * y);
        return new Vector3(cos * ring, y, sin * ring);
    }
}
