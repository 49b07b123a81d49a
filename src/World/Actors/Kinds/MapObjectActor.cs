using System.Collections;

namespace VQ.Actors;

/// <summary>A thing on the map that has a model like an actor, such as a castle's gate. It doesn't move.</summary>
public sealed class MapObjectActor : KindActor
{
    /// <param name="folder">Under the actors' files: "siege".</param>
    /// <param name="chx">File name of its source model; the package is named after it.</param>
    public IEnumerator Load(string folder, string? chx, float scale)
    {
        chx ??= "";
        return LoadAppearance(new KindInfo
        {
            Chx = chx,
            Scale = scale > 0 ? scale : 1,
            Package = ActorIO.Normalize($"{ActorIO.CharsDir}{folder}/{ActorIO.PackageName(chx)}"),
        });
    }

    public override void PlayMotion(string name) { }

    protected override void OnModelReady() { }
}
