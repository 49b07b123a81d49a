using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Turns clay into a mesh with few triangles, smooth normals and ambient occlusion.</summary>
/// <param name="Cell">Cell size of the first, fine mesh, in metres.</param>
/// <param name="Triangles">Number of triangles after simplifying, for both sides together.</param>
/// <param name="Longest">Maximum length of an edge, in metres.</param>
internal sealed record ClayMesher(float Cell, int Triangles, float Longest = 0.12f)
{
    // Directions from which a part is laid flat.
    public const int Front = 5;
    private static readonly Vector3[] views = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];

    /// <summary>If false, both sides show the same picture and share its place on the texture.</summary>
    public bool PaintsBothSides { get; init; }

    /// <summary>Distance to other surfaces that cast shade on this one.</summary>
    public Func<Vector3, float>? Around { get; init; }

    public Form Of(Clay clay)
    {
        var mesh = SurfaceNets.Cast(clay, Cell);
        mesh.Simplify(clay.Symmetric ? Triangles / 2 : Triangles, Longest, clay.Symmetric);
        var around = Around == null ? clay.Distance : new Func<Vector3, float>(p => Math.Min(clay.Distance(p), Around(p)));

        var corners = new Corner[mesh.Vertices.Count];
        var parts = new int[corners.Length];
        foreach (var at in mesh.Triangles.SelectMany(t => t).Distinct())
        {
            var place = SurfaceNets.Draw(clay, mesh.Vertices[at], Cell);
            if (clay.Symmetric && mesh.Vertices[at].X == 0) place.X = 0;
            var normal = clay.Slope(place);
            (var weights, parts[at]) = clay.SkinAt(place);
            var (atRest, facing) = clay.ToRest(place, normal, weights);
            corners[at] = new(atRest, facing, weights, default, Light(around, place, normal));
        }

        var form = new Form { PartAt = clay.PartAt };
        var known = new Dictionary<(int, int, int, bool), int>();
        foreach (var t in mesh.Triangles)
        {
            var facing = corners[t[0]].Normal + corners[t[1]].Normal + corners[t[2]].Normal;
            Add(t, parts[t[0]], facing, mirrored: false);
            if (clay.Symmetric) Add([t[0], t[2], t[1]], parts[t[0]], facing, mirrored: true);
        }
        return form;

        void Add(int[] t, int part, Vector3 facing, bool mirrored)
        {
            var twin = mirrored && !PaintsBothSides;
            if (mirrored && !twin) facing.X = -facing.X;
            var direction = Enumerable.Range(0, views.Length).MaxBy(i => Vector3.Dot(views[i], facing));
            // Seen from aside, one arm would cover the other.
            var view = mirrored && !twin && direction < 2 ? direction + views.Length : direction;
            form.Faces.Add(new(At(t[0]), At(t[1]), At(t[2]), part, view, twin));

            int At(int corner)
            {
                if (known.TryGetValue((corner, part, view, mirrored), out var found)) return found;
                var made = corners[corner];
                if (mirrored)
                {
                    made = made with
                    {
                        Place = Mirror(made.Place),
                        Normal = Mirror(made.Normal),
                        Weights = made.Weights.Mirrored(clay.Rig),
                    };
                }
                var (x, y, z) = (twin ? -made.Place.X : made.Place.X, made.Place.Y, made.Place.Z);
                form.Corners.Add(made with { Flat = (direction / 2) switch { 0 => new(z, y), 1 => new(x, z), _ => new(x, y) } });
                return known[(corner, part, view, mirrored)] = form.Corners.Count - 1;
            }
        }
    }

    /// <summary>Ambient occlusion: how much of the surroundings is open at a point of the surface.</summary>
    private static float Light(Func<Vector3, float> distance, Vector3 place, Vector3 normal)
    {
        const float Nearest = 0.012f;
        float hidden = 0, weight = 0.5f;
        for (var far = Nearest; far < 0.3f; far *= 2, weight *= 0.8f)
            hidden += weight * Math.Clamp(1 - distance(place + normal * far) / far, 0, 1);
        return Math.Clamp(1 - hidden / 1.4f, 0, 1);
    }

    private static Vector3 Mirror(Vector3 v) => v with { X = -v.X };
}
