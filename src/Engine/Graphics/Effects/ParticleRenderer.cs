using System.Numerics;

namespace VQ.Engine;

/// <param name="Color">Four bytes, red in the lowest.</param>
/// <param name="Size">Metres from edge to edge.</param>
/// <param name="Turn">Radians around the line of sight.</param>
public readonly record struct Particle(Vector3 Position, uint Color, float Size, float Turn = 0);

/// <summary>
/// Draws particles as squares that face the camera, in one call. The caller or a <see cref="ParticleEmitter"/> places them.
/// </summary>
public sealed class ParticleRenderer : GeneratedRenderer
{
    private static readonly Vector2[] square = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    private Vector3[] middles = [];
    private Vector2[] offsets = [];
    private uint[] colors = [];

    /// <summary>The most that it shows at once. Setting it takes away those that are shown.</summary>
    public int Capacity
    {
        get => middles.Length / 4;
        set
        {
            middles = new Vector3[value * 4];
            offsets = new Vector2[value * 4];
            colors = new uint[value * 4];
            var uv = new Vector2[value * 4];
            var indices = new int[value * 6];
            for (var i = 0; i < value; i++)
            {
                square.CopyTo(uv, i * 4);
                ReadOnlySpan<int> quad = [i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3];
                quad.CopyTo(indices.AsSpan(i * 6));
            }
            Mesh!.SetPositions(middles);
            Mesh.SetUv(uv);
            Mesh.SetUv1(offsets);
            Mesh.SetColors(colors);
            Mesh.SetIndices(indices);
            Show([]);
        }
    }

    public int Count { get; private set; }

    internal override VertexMode VertexMode => VertexMode.Dots;

    /// <summary>Replaces all that it shows, without allocating. What goes beyond the capacity is left out.</summary>
    public void Show(ReadOnlySpan<Particle> particles)
    {
        Count = Math.Min(particles.Length, Capacity);
        Mesh!.DrawFirst(Count * 6);
        if (Count == 0) return;
        var largest = 0f;
        for (var i = 0; i < Count; i++)
        {
            ref readonly var particle = ref particles[i];
            var (sin, cos) = particle.Turn == 0 ? (0, 1) : MathF.SinCos(particle.Turn);
            var corner = new Vector2(cos - sin, cos + sin) * (particle.Size / 2);
            var first = i * 4;
            middles.AsSpan(first, 4).Fill(particle.Position);
            colors.AsSpan(first, 4).Fill(particle.Color);
            offsets[first] = -corner;
            offsets[first + 1] = new Vector2(-corner.Y, corner.X);
            offsets[first + 2] = corner;
            offsets[first + 3] = new Vector2(corner.Y, -corner.X);
            largest = Math.Max(largest, particle.Size);
        }
        FitBounds(middles.AsSpan(0, Count * 4), largest);
        Mesh.SetPositions(middles);
        Mesh.SetUv1(offsets);
        Mesh.SetColors(colors);
    }
}
