/*
 * Turns a package's bytes into nodes, materials, meshes, attachments and a list of motions, and
 * throws at the first mismatch. Parse moves one reader through the sections in file order, because
 * a record's length is known only once it is read. Motions are merely listed on the way; ReadAnim
 * parses a single record by its offset, with a reader of its own.
 */
namespace VQ.Actors;

// The file: a header, nodes, materials, meshes and the list of motions, each right after the other; the motions
// themselves anywhere behind that; attachments at the very end.
public sealed partial class VqcmPackage
{
    /// <summary>Parses a whole file. The array is kept as long as it holds motions that have not been parsed yet.</summary>
    /// <exception cref="VqcmException">At the first fault.</exception>
    public static VqcmPackage Parse(byte[] data, bool parseAnims)
    {
        if (data is not { Length: >= Vqcm.HeaderSize }) throw new VqcmException("not a VQCM package (too short)");
        if (!data.AsSpan(0, 4).SequenceEqual("VQCM"u8)) throw new VqcmException("not a VQCM package");
        var r = new Rd(data, 4);
        var version = r.I32();
        if (version != Vqcm.Version) throw new VqcmException($"unsupported VQCM version {version}");

        var package = new VqcmPackage { Flags = r.U32() };
        int nodes = r.Count(), materials = r.Count(), meshes = r.Count(), anims = r.Count(), attachments = r.Count();
        int nodesAt = r.Count(), materialsAt = r.Count(), meshesAt = r.Count(), animsAt = r.Count(), attachmentsAt = r.Count();
        package.FileSize = r.Count();
        package.FrameRate = r.F32();
        package.SourceScale = r.F32();
        package.BoundsMin = r.V3();
        package.BoundsMax = r.V3();
        package.ModelCount = r.Count();
        // Read to move on from 92 to 96, where ReadNodes begins without setting the position.
        r.I32();    // reserved
        if (package.FileSize != data.Length) throw new VqcmException($"header fileSize {package.FileSize} != actual {data.Length}");
        // Written as a negation so that NaN fails as well; a motion's Duration divides by this
        // rate.
        if (!(package.FrameRate > 0)) throw new VqcmException("bad frame rate");
        if (nodesAt != Vqcm.HeaderSize) throw new VqcmException("node section does not start at 96");

        package.ReadNodes(r, nodes);
        r.Expect(materialsAt, "node");
        package.Materials = new VqcmMaterial[r.Count(materials, VqcmMaterial.SmallestBytes)];
        for (var i = 0; i < materials; i++) package.Materials[i] = VqcmMaterial.Read(r);
        r.Expect(meshesAt, "material");
        package.Meshes = new VqcmMesh[r.Count(meshes, VqcmMesh.SmallestBytes)];
        for (var i = 0; i < meshes; i++) package.Meshes[i] = VqcmMesh.Read(r, nodes, materials);
        r.Expect(animsAt, "mesh");
        package.ReadDirectory(r, anims, animsAt);

        // Jumps over the motion records, which are reached through the offsets in AnimDir instead.
        r.Pos = attachmentsAt;
        package.ReadAttachments(r, attachments);
        if (r.Pos != data.Length) throw new VqcmException("attach section does not end at fileSize");

        // A package without motions has nothing left to parse, so it doesn't hold on to the array.
        if (anims > 0) package.bytes = data;
        if (parseAnims) package.ParseAllAnims();
        return package;
    }

    private static VqcmAnim ReadAnim(byte[] data, int offset, int size, VqcmPackage package)
    {
        var r = new Rd(data, offset);
        var anim = VqcmAnim.Read(r);
        if (r.Pos != offset + size) throw new VqcmException($"animation record size mismatch ({r.Pos - offset} != {size})");
        // The record carries no rate of its own, so the package's replaces the default of 30; with
        // LastFrame 59 at 30, Duration is 2 seconds.
        anim.FrameRate = package.FrameRate;
        return anim;
    }

    private void ReadNodes(Rd r, int count)
    {
        Nodes = new VqcmNode[r.Count(count, VqcmNode.SmallestBytes)];
        for (var i = 0; i < count; i++)
        {
            var node = Nodes[i] = VqcmNode.Read(r);
            // Rules out cycles and lets one forward pass find each parent already made; node 0 can
            // only have -1.
            if (node.Parent < -1 || node.Parent >= i)
                throw new VqcmException($"node {i} '{node.Name}': parent {node.Parent} does not precede it");
        }
    }

    private void ReadDirectory(Rd r, int count, int lowest)
    {
        AnimDir = new VqcmAnimEntry[r.Count(count, VqcmAnimEntry.Bytes)];
        for (var i = 0; i < count; i++)
        {
            var entry = AnimDir[i] = new VqcmAnimEntry(r.Count(), r.Count(), r.Count(), r.Count());
            // The sum is made as a long because two large counts would overflow an int, turn
            // negative and pass the check.
            if (entry.Offset < lowest || (long)entry.Offset + entry.Size > r.Data.Length)
                throw new VqcmException($"animation {i}: record out of bounds");
        }
    }

    private void ReadAttachments(Rd r, int count)
    {
        Attach = new VqcmAttach[r.Count(count, VqcmAttach.SmallestBytes)];
        for (var i = 0; i < count; i++)
        {
            Attach[i] = new VqcmAttach(r.Str(), r.Count(), r.Count());
            // Count has already refused negative numbers, so only the upper limit is left to
            // check, which needs Nodes to be read first.
            if (Attach[i].Node >= Nodes.Length) throw new VqcmException($"attach '{Attach[i].Name}': node out of range");
        }
    }
}
