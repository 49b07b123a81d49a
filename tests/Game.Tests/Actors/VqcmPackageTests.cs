/*
 * Checks the parser of VQCM packages against files made by Puppet: what was written is read back,
 * shared records stay shared, and damage is reported by name. Damage is done by overwriting one
 * 32-bit number at a place that is either fixed in the header or found through an offset stored
 * there. Parsing with parseAnims false leaves the motions until they are asked for, so a broken
 * motion shows up in GetMotion and not in Parse.
 */
using System.Buffers.Binary;
using VQ.SampleContent;

namespace VQ.Game.Tests.Actors;

public sealed class VqcmPackageTests
{
    // Places in the header.
    private const int Version = 4, NodeCount = 12, MaterialCount = 16, MeshCount = 20, AttachCount = 28,
        MaterialsAt = 36, MeshesAt = 40, DirectoryAt = 44, AttachAt = 48, FileSize = 52, FrameRate = 56;

    [Fact]
    public void Everything_written_is_read_back()
    {
        var package = Puppet.Package();
        Assert.Equal(["Bip01", Puppet.Head, Puppet.Arm, Puppet.Hand], package.Nodes.Select(node => node.Name));
        Assert.Equal(2, package.Nodes[3].Parent);
        // Bind is in the figure's space, not relative to the arm: 0.9 + 0.45 - 0.4 = 0.95.
        Assert.Equal(0, Vector3.Distance(new(-0.25f, 0.95f, 0), package.Nodes[3].Bind.Translation), 1e-6);
        Assert.Equal(("sleeve.png", "sleeve"), (package.Materials[1].Texture, package.Materials[1].Name));
        // The body uses two materials and so has two sub-meshes; the hat has one.
        Assert.Equal([("body", Vqcm.MeshSkinned, 2), ("hat", Vqcm.MeshRigid, 1)],
            package.Meshes.Select(mesh => (mesh.Name, mesh.Kind, mesh.SubMeshes.Length)));
        Assert.All(package.Meshes[0].BoneWeight, weight => Assert.Equal(1, Vector4.Dot(weight, Vector4.One), 1e-6));
        Assert.Equal(new VqcmAttach("head", 1, Vqcm.AttachHead), Assert.Single(package.Attach));
        // The least x is the arm's and the least z the nose's; the greatest y and z are the hat's.
        Assert.Equal(0,
            Vector3.Distance(new(-0.3f, 0, -0.3f), package.BoundsMin) + Vector3.Distance(new(0.2f, 1.86f, 0.2f), package.BoundsMax), 1e-6);
        Assert.True(package.HasSkinnedMesh);

        var walk = package.GetMotion(Puppet.Walk)!;
        // Frames 0 to 19 are 20 frames, at 30 a second.
        Assert.Equal(("walk", 19, 2, 20 / 30f), (walk.File, walk.LastFrame, walk.KeyCount, walk.Duration));
        Assert.Equal([0, 10], Assert.Single(walk.Tracks).RotFrames);
    }

    [Fact]
    public void Motions_that_share_a_record_are_one()
    {
        var package = Puppet.Package();
        // Stand is entered under 1 and 51: four entries, three records.
        Assert.Equal((4, 3), (package.AnimDir.Length, package.DistinctRecords));
        Assert.Same(package.GetMotion(Puppet.Stand), package.GetMotion(51));
        package.ParseAllAnims();        // the file's bytes go with the last record, not with the third call
        Assert.Same(package.GetAnim(0), package.GetAnim(1));
        Assert.Null(package.GetMotion(99));
        // The entries are 0 to 3, so 4 is the first index past the end.
        Assert.Null(package.GetAnim(4));
        // Names are compared with their case, so the second search finds nothing.
        Assert.Equal((1, -1), (package.FindNode(Puppet.Head), package.FindNode("bip01 head")));
    }

    /// <summary>
    /// Each row has the start of the expected message and the damage that causes it. Names are
    /// stored behind a two-byte length, which gives the places: HeaderSize + 7 skips the length and
    /// the five letters of Bip01 and hits its parent; + 6 in the attach section skips "head" in the
    /// same way and hits its node. Parent 0 for node 0 is a fault because a parent must come before
    /// its child.
    /// </summary>
    public static TheoryData<string, Action<byte[]>> Faults => new()
    {
        { "not a VQCM package", file => file[3] = (byte)'X' },
        { "unsupported VQCM version 2", file => Put(file, Version, 2) },
        { "count out of range at 12", file => Put(file, NodeCount, -1) },
        { "truncated package at 96", file => Put(file, NodeCount, int.MaxValue) },
        { "header fileSize 7 != actual", file => Put(file, FileSize, 7) },
        { "bad frame rate", file => Put(file, FrameRate, BitConverter.SingleToInt32Bits(float.NaN)) },
        { "node 0 'Bip01': parent 0 does not precede it", file => Put(file, Vqcm.HeaderSize + 7, 0) },
        { "node section size mismatch", file => Put(file, NodeCount, 3) },
        { "truncated package at", file => Put(file, MaterialCount, 1 << 30) },
        { "truncated package at", file => Put(file, MeshCount, 1 << 30) },
        { "mesh 'body': more than 65535 vertices", file => Put(file, Mesh(file) + 12, 65536) },
        { "mesh 'body': index count is not a multiple of 3", file => Put(file, Mesh(file) + 16, 1) },
        { "mesh 'body': empty bone palette", file => Put(file, Mesh(file) + 24, 0) },
        { "truncated package at", file => Put(file, Mesh(file) + 24, int.MaxValue) },
        { "mesh 'body': unknown kind 3", file => Put(file, Mesh(file) + 8, 3) },
        { "mesh 'body': palette node out of range", file => Put(file, Mesh(file) + 56, 4) },
        { "animation 0: record out of bounds", file => Put(file, Get(file, DirectoryAt) + 4, Get(file, DirectoryAt) - 1) },
        { "attach 'head': node out of range", file => Put(file, Get(file, AttachAt) + 6, 4) },
        { "attach section does not end at fileSize", file => Put(file, AttachCount, 0) },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_damaged_file_names_its_fault_and_costs_no_memory(string message, Action<byte[]> damage)
    {
        // Written anew for each row, since the damage changes the bytes in place.
        var file = Puppet.File().Write();
        damage(file);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.StartsWith(message, Assert.Throws<VqcmException>(() => VqcmPackage.Parse(file, parseAnims: false)).Message);
        // At most 1 MiB for the whole attempt: a count such as int.MaxValue must be checked
        // against the file's length before an array is made for it.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public void A_damaged_motion_spoils_only_itself()
    {
        var file = Puppet.File().Write();
        var directory = Get(file, DirectoryAt);
        // Directory entries are 16 bytes, with the record's size at + 8; entries 0 and 1 are both
        // "stand", so 2 is "walk".
        Put(file, directory + 2 * 16 + 8, Get(file, directory + 2 * 16 + 8) - 4);       // the size of "walk"
        var package = VqcmPackage.Parse(file, parseAnims: false);
        Assert.StartsWith("animation record size mismatch", Assert.Throws<VqcmException>(() => package.GetMotion(Puppet.Walk)).Message);
        Assert.NotNull(package.GetMotion(Puppet.Nod));
    }

    /// <summary>
    /// The number sits in bits 24 to 30, and bit 30 is its sign: 0x3F is 63, 0x40 is -64, and seven
    /// ones are -1. The lower bits have no say.
    /// </summary>
    [Theory]
    [InlineData(0u, 0)]
    [InlineData(0x3F000000u, 63)]
    [InlineData(0x40000000u, -64)]
    [InlineData(0xFFFFFFFFu, -1)]
    public void The_order_of_drawing_is_a_signed_number_of_7_bits(uint flags, int priority) =>
        Assert.Equal(priority, Vqcm.ZPriority(flags));

    // Behind the first mesh's name.
    private static int Mesh(byte[] file) => Get(file, MeshesAt) + 2 + "body".Length;

    /// <summary>
    /// Little-endian whatever the machine, as the format has it.
    /// </summary>
    private static int Get(byte[] file, int at) => BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(at));

    private static void Put(byte[] file, int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
}
