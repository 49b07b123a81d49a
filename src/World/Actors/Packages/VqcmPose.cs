namespace VQ.Actors;

/// <summary>
/// Poses whole skeletons without a scene, in double precision: what the drawn figure is measured against. A pose is one
/// matrix for each node, 16 numbers column by column, from the node's space to the package's.
/// </summary>
public static class VqcmPose
{
    /// <summary>Writes the matrix of a place, a turn and a scale at element o.</summary>
    public static void Trs(Vector3 p, Quaternion q, Vector3 s, double[] m, int o)
    {
        double x = q.X, y = q.Y, z = q.Z, w = q.W;
        Column(m, o, (1 - 2 * (y * y + z * z)) * s.X, 2 * (x * y + w * z) * s.X, 2 * (x * z - w * y) * s.X, 0);
        Column(m, o + 4, 2 * (x * y - w * z) * s.Y, (1 - 2 * (x * x + z * z)) * s.Y, 2 * (y * z + w * x) * s.Y, 0);
        Column(m, o + 8, 2 * (x * z + w * y) * s.Z, 2 * (y * z - w * x) * s.Z, (1 - 2 * (x * x + y * y)) * s.Z, 0);
        Column(m, o + 12, p.X, p.Y, p.Z, 1);
    }

    /// <summary>Writes a · b at element ro: b happens first.</summary>
    public static void Mul(double[] a, int ao, double[] b, int bo, double[] r, int ro)
    {
        for (var column = 0; column < 16; column += 4)
            for (var row = 0; row < 4; row++)
            {
                double sum = 0;
                for (var k = 0; k < 4; k++) sum += a[ao + 4 * k + row] * b[bo + column + k];
                r[ro + column + row] = sum;
            }
    }

    public static void Copy(in Matrix4x4 f, double[] m, int o)
    {
        for (var i = 0; i < 16; i++) m[o + i] = f[i / 4, i % 4];
    }

    /// <summary>The pose in which the meshes were bound.</summary>
    public static double[] BindWorld(VqcmPackage pkg)
    {
        var world = new double[pkg.Nodes.Length * 16];
        for (var i = 0; i < pkg.Nodes.Length; i++) Copy(pkg.Nodes[i].Bind, world, i * 16);
        return world;
    }

    /// <summary>The track that drives each node. Of several, the last one does.</summary>
    public static VqcmTrack?[] BindTracks(VqcmPackage pkg, VqcmAnim? anim)
    {
        var bound = new VqcmTrack?[pkg.Nodes.Length];
        foreach (var track in anim?.Tracks ?? [])
            for (var i = 0; i < bound.Length; i++)
                if (pkg.Nodes[i].Name == track.Name && (track.Model == Vqcm.AllModels || track.Model == pkg.Nodes[i].Model))
                    bound[i] = track;
        return bound;
    }

    public static double[] World(VqcmPackage pkg, VqcmAnim? anim, double frame)
    {
        var tracks = BindTracks(pkg, anim);
        var world = new double[pkg.Nodes.Length * 16];
        for (var i = 0; i < pkg.Nodes.Length; i++) Place(pkg.Nodes, i, tracks[i], frame, world);
        return world;
    }

    /// <summary>
    /// The pose of a part on a posed base: hung on one of its nodes, and then at rest itself; or else sharing the nodes
    /// that both name alike.
    /// </summary>
    public static double[] PartWorld(
        VqcmPackage part, VqcmPackage basePkg, double[] baseWorld, VqcmAnim? anim, double frame, string? attachTo)
    {
        var hook = attachTo == null ? -1 : basePkg.FindNode(attachTo);
        if (attachTo != null && hook < 0) throw new VqcmException($"attach node '{attachTo}' is not in the base package");
        var world = new double[part.Nodes.Length * 16];
        for (var i = 0; i < part.Nodes.Length; i++)
        {
            var node = part.Nodes[i];
            var shared = attachTo == null ? basePkg.FindNode(node.Name) : node.Parent < 0 ? hook : -1;
            if (shared >= 0) Array.Copy(baseWorld, shared * 16, world, i * 16, 16);
            else if (attachTo != null) Place(part.Nodes, i, null, frame, world);
            else Place(part.Nodes, i, Array.Find(anim?.Tracks ?? [], track => track.Name == node.Name), frame, world);
        }
        return world;
    }

    /// <summary>Where a mesh's vertices are in a pose: three numbers each.</summary>
    public static void Skin(VqcmMesh mesh, double[] nodeWorld, double[] outPos)
    {
        var bind = new double[16];
        var bones = new double[mesh.BoneCount * 16];
        for (var i = 0; i < mesh.BoneCount; i++)
        {
            Copy(mesh.BindPoses[i], bind, 0);
            Mul(nodeWorld, mesh.BoneNode[i] * 16, bind, 0, bones, i * 16);
        }
        Array.Clear(outPos, 0, mesh.VertexCount * 3);
        for (var vertex = 0; vertex < mesh.VertexCount; vertex++)
            for (var k = 0; k < 4; k++)
            {
                var weight = mesh.BoneWeight[vertex][k];
                var bone = mesh.BoneIndex[vertex * 4 + k] * 16;
                var p = mesh.Positions[vertex];
                if (!(weight > 0)) continue;
                for (var row = 0; row < 3; row++)
                    outPos[vertex * 3 + row] += weight
                        * (bones[bone + row] * p.X + bones[bone + 4 + row] * p.Y + bones[bone + 8 + row] * p.Z + bones[bone + 12 + row]);
            }
    }

    /// <summary>A rigid mesh's vertices in the space of its node: three numbers each.</summary>
    public static void NodeLocalPositions(VqcmMesh mesh, float[] outPos)
    {
        for (var i = 0; i < mesh.VertexCount; i++) Vector3.Transform(mesh.Positions[i], mesh.BindPoses[0]).CopyTo(outPos, i * 3);
    }

    /// <summary>How far the farthest vertex is from the origin.</summary>
    public static double MaxDistance(double[] pos, int vertexCount)
    {
        double most = 0;
        for (var i = 0; i < vertexCount * 3; i += 3)
            most = Math.Max(most, pos[i] * pos[i] + pos[i + 1] * pos[i + 1] + pos[i + 2] * pos[i + 2]);
        return Math.Sqrt(most);
    }

    private static void Place(VqcmNode[] nodes, int i, VqcmTrack? track, double frame, double[] world)
    {
        VqcmSampler.Node(nodes[i], track, (float)frame, out var pos, out var rot, out var scale);
        var parent = nodes[i].Parent;
        if (parent < 0)
        {
            Trs(pos, rot, scale, world, i * 16);
            return;
        }
        var local = new double[16];
        Trs(pos, rot, scale, local, 0);
        Mul(world, parent * 16, local, 0, world, i * 16);
    }

    private static void Column(double[] m, int o, double x, double y, double z, double w) =>
        (m[o], m[o + 1], m[o + 2], m[o + 3]) = (x, y, z, w);
}
