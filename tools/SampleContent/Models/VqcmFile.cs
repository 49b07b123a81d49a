using System.Numerics;
using VQ.Actors;

namespace VQ.SampleContent;

/// <summary>
/// A model package in the making. Add nodes, then shapes around them at rest, then motions, then take
/// <see cref="Write"/>. Metres, y up; figures stand with their feet at 0 and face -z, their right hand at -x.
/// </summary>
public sealed class VqcmFile
{
    private const int DirectoryEntry = 16;      // bytes

    private readonly List<VqcmNode> nodes = [];
    private readonly List<VqcmMaterial> materials = [];
    private readonly List<VqcmShape> shapes = [];
    private readonly List<VqcmAttach> attachments = [];
    private readonly List<(int Number, VqcmClip Clip)> motions = [];

    /// <summary>What the package is for: see the flags in <see cref="Vqcm"/>.</summary>
    public uint Flags { get; init; }

    public float FrameRate { get; init; } = 30;

    public IReadOnlyList<VqcmNode> Nodes => nodes;

    /// <param name="parent">Number of a node that was added before; -1 for none.</param>
    /// <param name="at">Relative to the parent.</param>
    /// <returns>The node's number.</returns>
    public int Node(string name, int parent = -1, Vector3 at = default, Quaternion? turn = null, Vector3? scale = null, byte model = 0)
    {
        var node = new VqcmNode
        {
            Name = name,
            Parent = parent,
            Model = model,
            Pos = at,
            Rot = turn ?? Quaternion.Identity,
            Scale = scale ?? Vector3.One,
        };
        node.Bind = Matrix4x4.CreateScale(node.Scale) * Matrix4x4.CreateFromQuaternion(node.Rot) * Matrix4x4.CreateTranslation(at);
        if (parent >= 0) node.Bind *= nodes[parent].Bind;
        if (!Matrix4x4.Invert(node.Bind, out node.InvBind))
            throw new ArgumentException($"the node \"{name}\" is flat: it has a scale of 0");
        nodes.Add(node);
        return nodes.Count - 1;
    }

    /// <summary>The number of the first node of that name.</summary>
    public int Find(string name) =>
        nodes.FindIndex(node => node.Name == name) is >= 0 and var found
            ? found
            : throw new ArgumentException($"there is no node \"{name}\"");

    /// <param name="texture">A file under "chars/tex/"; empty for plain white.</param>
    /// <param name="flags">0 is solid and lit.</param>
    /// <param name="texFlags">Both flags together cut out what is clear in the texture.</param>
    /// <param name="transparency">From 0, solid, to 1, invisible; needs the flag for blending.</param>
    /// <returns>The material's number.</returns>
    public int Material(string name, string texture = "", uint flags = 0, uint texFlags = 0, float transparency = 0)
    {
        materials.Add(new VqcmMaterial
        {
            Name = name,
            Texture = texture,
            SrcTexture = texture,
            Flags = flags,
            TexFlags = texFlags,
            Transparency = transparency,
        });
        return materials.Count - 1;
    }

    /// <summary>A shape that moves with one node, as one piece.</summary>
    /// <param name="meshFlags">Whether it writes depth, and its place in the order of drawing.</param>
    public VqcmShape Rigid(string name, int node, uint meshFlags = 0) => Add(new(name, node, Vqcm.MeshRigid, meshFlags));

    /// <summary>A shape whose vertices each follow up to four nodes.</summary>
    public VqcmShape Skinned(string name, uint meshFlags = 0) => Add(new(name, 0, Vqcm.MeshSkinned, meshFlags));

    /// <summary>A flat shape that always turns its -z side to the camera.</summary>
    public VqcmShape Billboard(string name, int node, uint meshFlags = 0) => Add(new(name, node, Vqcm.MeshBillboard, meshFlags));

    /// <summary>Adds a motion under all the numbers by which it is asked for. It is stored once.</summary>
    public void Motion(VqcmClip clip, params ReadOnlySpan<int> numbers)
    {
        foreach (var number in numbers) motions.Add((number, clip));
    }

    public void Attach(string name, int node, int kind = Vqcm.AttachOther) => attachments.Add(new(name, node, kind));

    public byte[] Write()
    {
        var meshes = shapes.ConvertAll(shape => shape.Build(nodes));
        using var nodePart = new RecordWriter();
        foreach (var node in nodes) Add(nodePart, node);
        using var materialPart = new RecordWriter();
        foreach (var material in materials) Add(materialPart, material);
        using var meshPart = new RecordWriter();
        foreach (var mesh in meshes) Add(meshPart, mesh);
        using var attachPart = new RecordWriter();
        foreach (var attach in attachments)
        {
            attachPart.Text(attach.Name);
            attachPart.All(attach.Node, attach.Kind);
        }

        var materialsAt = Vqcm.HeaderSize + nodePart.Length;
        var meshesAt = materialsAt + materialPart.Length;
        var directoryAt = meshesAt + meshPart.Length;
        var recordsAt = directoryAt + motions.Count * DirectoryEntry;
        using var directory = new RecordWriter();
        using var records = new RecordWriter();
        var places = new Dictionary<VqcmClip, (int At, int Size)>();
        foreach (var (number, clip) in motions)
        {
            if (!places.TryGetValue(clip, out var place))
            {
                var at = records.Length;
                clip.Write(records, name => nodes.FindIndex(node => node.Name == name));
                places[clip] = place = (recordsAt + at, records.Length - at);
            }
            directory.All(number, place.At, place.Size, clip.LastFrame);
        }
        var attachAt = recordsAt + records.Length;

        var points = meshes.SelectMany(mesh => mesh.Positions).ToArray();
        var bounds = Engine.Bounds.Around(points);
        using var file = new RecordWriter("VQCM");
        file.Write(Flags | (motions.Exists(motion => motion.Clip.ChangesShapes) ? Vqcm.FlagHasMorph : 0));
        file.All(nodes.Count, materials.Count, meshes.Count, motions.Count, attachments.Count);
        file.All(Vqcm.HeaderSize, materialsAt, meshesAt, directoryAt, attachAt, attachAt + attachPart.Length);
        file.All(FrameRate, 1);     // the second is the scale of the source
        file.All(bounds.Min, bounds.Max);
        file.All(nodes.Select(node => node.Model + 1).DefaultIfEmpty(1).Max(), 0);
        foreach (var part in new[] { nodePart, materialPart, meshPart, directory, records, attachPart }) file.Write(part.ToArray());
        return file.ToArray();
    }

    private VqcmShape Add(VqcmShape shape)
    {
        shapes.Add(shape);
        return shape;
    }

    private static void Add(RecordWriter w, VqcmNode node)
    {
        w.Text(node.Name);
        w.Write(node.Parent);
        w.All(node.Kind, node.Model);
        w.Write(node.Flags);
        w.All(node.Pos);
        w.All(node.Rot);
        w.All(node.Scale);
        w.All(node.Bind, node.InvBind);
    }

    private static void Add(RecordWriter w, VqcmMaterial material)
    {
        w.Text(material.Name);
        w.Text(material.Texture);
        w.Text(material.SrcTexture);
        w.All(material.Flags, material.TexFlags, material.Diffuse, material.Ambient, material.Specular);
        w.All(material.Transparency, material.Shine, material.ShineStrength);
    }

    private static void Add(RecordWriter w, VqcmMesh mesh)
    {
        w.Text(mesh.Name);
        w.Write(mesh.Node);
        w.Write(mesh.Flags);
        w.All(mesh.Kind, mesh.VertexCount, mesh.IndexCount, mesh.SubMeshes.Length, mesh.BoneCount, mesh.MaxInfluences);
        w.All(mesh.BoundsMin, mesh.BoundsMax);
        w.All(mesh.BoneNode);
        w.All(mesh.BindPoses);
        w.All(mesh.Positions);
        w.All(mesh.Normals);
        w.All(mesh.Uv);
        w.All(mesh.BoneIndex);
        w.All(mesh.BoneWeight);
        w.All(mesh.Indices);
        w.All(mesh.SubMeshes);
    }
}
