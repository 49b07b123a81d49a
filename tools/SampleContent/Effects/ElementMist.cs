/*
 * Builds a looping mesh animation and writes it as bytes. Each instance is one frame: its
 * constructor adds the ring, then two tails and an orb per element, appending to shared lists of
 * vertices and indices. Shapes and their order don't depend on the phase, so Write stores the
 * indices once, from the first frame, followed by the positions and colours of each frame. A
 * change that made the number or order of vertices vary with the phase would break that.
 */
using System.Numerics;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>The clip of the Deva set's aura: five lights with tails of mist that circle a wearer, over a ring in their colours.</summary>
internal sealed class ElementMist
{
    private const int Frames = 120, TailPieces = 14, OrbSides = 8, RingPieces = 30;
    private const float TailLength = 0.24f;     // of one round

    // Fire, water, wood, metal, earth.
    private static readonly Color[] elements =
    [
        Color.Bytes(255, 84, 48), Color.Bytes(64, 150, 255), Color.Bytes(70, 226, 130),
        Color.Bytes(214, 190, 255), Color.Bytes(255, 196, 70),
    ];

    private readonly List<(Vector3 At, Color Color)> vertices = [];
    private readonly List<ushort> indices = [];

    /// <param name="phase">From 0 to 1 through the loop.</param>
    private ElementMist(float phase)
    {
        Ring(phase);
        for (var element = 0; element < elements.Length; element++)
        {
            Tail(element, phase, upright: true);
            Tail(element, phase, upright: false);
            Orb(Orbit(element, phase), elements[element]);
        }
    }

    public static byte[] Write()
    {
        var first = new ElementMist(0);
        using var w = new RecordWriter();
        w.All(Frames, first.vertices.Count, first.indices.Count);
        w.All(first.indices.ToArray());
        // The phase stops at 119/120, because phase 1 would repeat the pose of phase 0 and make
        // the loop stall.
        for (var frame = 0; frame < Frames; frame++)
            foreach (var (at, color) in new ElementMist((float)frame / Frames).vertices)
            {
                w.All(at);
                w.Write(color.Packed);
            }
        return w.ToArray();
    }

    private static Vector3 Round(float turns) => new(float.CosPi(2 * turns), 0, float.SinPi(2 * turns));

    /// <summary>
    /// Elements start a fifth of a round apart. Height swings between 0.45 and 1.55, twice per
    /// round because phase counts both directly and through own, so the path closes after a whole
    /// phase.
    /// </summary>
    private static Vector3 Orbit(int element, float phase)
    {
        var own = phase + (float)element / elements.Length;
        return Round(own) * 0.78f + Vector3.UnitY * (1 + 0.55f * float.SinPi(2 * (phase + 0.4f * element + own)));
    }

    // Two bands across each other look round from every side.
    private void Tail(int element, float phase, bool upright)
    {
        for (var i = 0; i <= TailPieces; i++)
        {
            var behind = (float)i / TailPieces;
            // Each piece lies where the orb was a little earlier, so the tail follows its path
            // exactly; phases below 0 are fine since the orbit is periodic.
            var at = Orbit(element, phase - behind * TailLength);
            var across = upright ? Vector3.UnitY : Vector3.Normalize(at with { Y = 0 });
            Band(at, across * (0.1f + 0.2f * behind), elements[element].WithAlpha(0.8f * MathF.Sqrt(1 - behind)), joined: i > 0);
        }
    }

    private void Ring(float phase)
    {
        // One section more than there are pieces: the last has the place and colour of the first,
        // which closes the ring.
        for (var i = 0; i <= RingPieces; i++)
        {
            var share = (float)i / RingPieces;
            var among = share * elements.Length;
            var color = Color.Lerp(elements[(int)among % elements.Length], elements[((int)among + 1) % elements.Length], among % 1);
            var outward = Round(share + phase);
            Band(outward * 0.72f + Vector3.UnitY * 0.08f, outward * 0.4f, color.WithAlpha(0.68f), joined: i > 0);
        }
    }

    /// <summary>Three vertices across a band that fades towards its edges.</summary>
    private void Band(Vector3 middle, Vector3 toEdge, Color color, bool joined)
    {
        var own = vertices.Count;
        vertices.AddRange((middle - toEdge, color.WithAlpha(0)), (middle, color), (middle + toEdge, color.WithAlpha(0)));
        // Joins this section to the three vertices just before it, so joined must be false for the
        // first section of a strip. With own 3 the faces are 0 1 3, 3 1 4, 1 2 4 and 4 2 5.
        for (var i = own; joined && i < own + 2; i++)
        {
            Face(i - 3, i - 2, i);
            Face(i, i - 2, i + 1);
        }
    }

    private void Orb(Vector3 at, Color color)
    {
        ReadOnlySpan<Vector3> axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];
        for (var plane = 0; plane < axes.Length; plane++)
        {
            var middle = vertices.Count;
            vertices.Add((at, color));
            for (var i = 0; i < OrbSides; i++)
            {
                var rim = Round((float)i / OrbSides) * 0.22f;
                vertices.Add((at + axes[plane] * rim.X + axes[(plane + 1) % 3] * rim.Z, color.WithAlpha(0)));
                // The remainder leads the last triangle back to the first rim vertex.
                Face(middle, middle + 1 + i, middle + 1 + (i + 1) % OrbSides);
            }
        }
    }

    /// <summary>
    /// Indices must fit 16 bits; a frame has 678 vertices, and beyond 65,536 the cast would wrap
    /// unnoticed.
    /// </summary>
    private void Face(int a, int b, int c) => indices.AddRange((ushort)a, (ushort)b, (ushort)c);
}
