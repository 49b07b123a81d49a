/*
 * Loads one package for the actor cache as a routine spread over frames. Fill waits for a free
 * slot, drives LoadJob through Step, and after an error lets Content.Recheck decide whether to try
 * again. LoadJob reads the bytes, parses them and builds the meshes, waiting for frame time before
 * each piece. The outcome is left in the asset: Done ends the wait, and Error tells whether Data
 * and Meshes can be used.
 */
using System.Collections;

namespace VQ.Actors;

// One package's way into the cache: read, parse, then mesh by mesh, as the frame's time allows.
public static partial class ActorAssets
{
    private static IEnumerator Fill(PackageAsset asset)
    {
        while (inFlight >= MaxConcurrent) yield return null;
        // No yield lies between the test and this line, so two waiting routines can't take the
        // same slot.
        inFlight++;
        try
        {
            for (var again = true; again;)
            {
                // Clears the error of the previous try, which would otherwise make a successful
                // second one count as failed.
                asset.Error = null;
                using var job = new CoStepper(LoadJob(asset));
                while (Step(job, asset)) yield return job.Yielded;
                // Ends the loop unless Recheck answers yes.
                again = false;
                if (asset.Error == null) continue;
                DestroyMeshes(asset);
                yield return Content.Recheck(asset.Rel, yes => again = yes);
            }
            asset.Done = true;
        }
        finally
        {
            inFlight--;
            // Done is still false when the routine is disposed halfway. Abandon sets an error, so
            // the branch below then counts a failure and frees the meshes.
            if (!asset.Done) Abandon(asset);
            if (asset.Error == null) Loads++;
            else
            {
                Failures++;
                DestroyMeshes(asset);
                asset.Data = null!;
            }
        }
    }

    /// <summary>Ends a load because the client is closing or a test has cleared its scene. The next request starts a new load.</summary>
    private static void Abandon(PackageAsset asset)
    {
        asset.Done = true;
        asset.Error = "loading was stopped";
        cache.Remove(asset.Rel);
    }

    /// <summary>
    /// C# allows no yield inside a try block with a catch, so exceptions are caught here, around a
    /// single step. False ends the job, and the message stays in asset.Error.
    /// </summary>
    private static bool Step(CoStepper job, PackageAsset asset)
    {
        try
        {
            return job.Step();
        }
        catch (Exception e)
        {
            asset.Error = $"{e.GetType().Name}: {e.Message}";
            return false;
        }
    }

    private static IEnumerator LoadJob(PackageAsset asset)
    {
        byte[]? bytes = null;
        yield return ActorIO.ReadBytes(asset.Rel, b => bytes = b);
        if (bytes == null)
        {
            asset.Error = "file not found";
            yield break;
        }
        while (!ActorWork.HasBudget) yield return null;
        ActorWork.Begin();
        asset.Data = VqcmPackage.Parse(bytes, parseAnims: false);
        ActorWork.End();

        // Filled one mesh at a time over several frames, so a load that stops early leaves null
        // entries.
        asset.Meshes = new Mesh[asset.Data.Meshes.Length];
        for (var i = 0; i < asset.Meshes.Length; i++)
        {
            while (!ActorWork.HasBudget) yield return null;
            ActorWork.Begin();
            asset.Meshes[i] = BuildMesh(asset.Data.Meshes[i]);
            ActorWork.End();
        }
    }

    /// <summary>Skinned meshes stay as they were bound, others come into their node's space.</summary>
    public static Mesh BuildMesh(VqcmMesh source)
    {
        var mesh = new Mesh(source.Name);
        if (source.Kind == Vqcm.MeshSkinned)
        {
            mesh.SetPositions(source.Positions);
            mesh.SetNormals(source.Normals);
            mesh.SetBones(source.BoneIndex, source.BoneWeight);
            mesh.BindPoses = source.BindPoses;
            mesh.Bounds = Bounds.FromCorners(source.BoundsMin, source.BoundsMax);
        }
        else
        {
            // The first bind pose carries the vertices into the node's space, so an unskinned mesh
            // needs at least one.
            var toNode = source.BindPoses[0];
            mesh.SetPositions(Array.ConvertAll(source.Positions, p => Vector3.Transform(p, toNode)));
            // TransformNormal ignores translation but keeps any scale, so the length is restored
            // afterwards.
            mesh.SetNormals(Array.ConvertAll(source.Normals, n => Unit(Vector3.TransformNormal(n, toNode))));
        }
        mesh.SetUv(source.Uv);
        // Without submeshes the whole index list is used; otherwise each submesh gets its own
        // range.
        if (source.SubMeshes.Length == 0) mesh.SetIndices(source.Indices.AsSpan());
        for (var i = 0; i < source.SubMeshes.Length; i++)
            mesh.SetIndices(source.Indices.AsSpan(source.SubMeshes[i].IndexStart, source.SubMeshes[i].IndexCount), i);
        return mesh;
    }

    private static Vector3 Unit(Vector3 v)
    {
        var length = v.Length();
        // A normal of almost no length has no direction, and dividing by it could give NaN, so it
        // points up instead.
        return length >= 1e-12f ? v / length : Vector3.UnitY;
    }
}
