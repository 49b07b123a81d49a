using System.Collections;

namespace VQ.Actors;

/// <summary>
/// What an avatar wears in one place. A change is loaded and built out of sight, then replaces the old things in one
/// step. Of several requests the latest counts, whichever has loaded first.
/// </summary>
internal abstract class AvatarWear(PlayerAvatar avatar)
{
    private const float TextureWaitSeconds = 5;

    private Garment[] requested = [];
    private List<WornModel> worn = [];
    private int serial;

    protected PlayerAvatar Avatar => avatar;

    public IReadOnlyList<WornModel> Worn => worn;

    /// <summary>The avatar doesn't wear yet what was requested last.</summary>
    public bool Changing { get; private set; }

    /// <summary>Until the avatar has a body, the request is only remembered.</summary>
    public void Request(params Garment[] garments)
    {
        if (requested.AsSpan().SequenceEqual(garments)) return;
        requested = garments;
        if (avatar.Body != null) ActorSystem.Run(Change());
    }

    /// <summary>Also wears this.</summary>
    public void Add(Garment garment) => Request([.. requested, garment]);

    /// <summary>Loads what was requested last, and puts it on.</summary>
    public IEnumerator Change()
    {
        var mine = ++serial;
        var wanted = requested;
        var body = avatar.Body!;
        List<WornModel> old = [.. worn], next = [], fresh = [];
        PackageAsset? package = null;
        Changing = true;
        try
        {
            foreach (var garment in wanted)
            {
                if (old.Find(model => model.Garment == garment) is { } kept)
                {
                    old.Remove(kept);
                    next.Add(kept);
                    continue;
                }
                yield return Load(garment, loaded => package = loaded);
                while (package != null && Current() && !ActorWork.HasBudget) yield return null;
                if (!Current()) yield break;
                if (package == null) continue;
                ActorWork.Begin();
                var made = PutOn(body, package, garment with { Path = package.Rel });
                package = null;     // the body has it now
                ActorWork.End();
                if (made == null) continue;
                fresh.Add(made);
                next.Add(made);
            }
            if (next.Count == 0 && wanted.Length > 0 && !CanBeEmpty) yield break;
            var until = Clock.Real + TextureWaitSeconds;
            while (Current() && fresh.Exists(model => model.TexturesPending > 0) && Clock.Real < until) yield return null;
            if (!Current()) yield break;
            foreach (var model in old) model.TakeOff(body);
            foreach (var model in fresh) model.Show(body);
            fresh.Clear();
            worn = next;
        }
        finally
        {
            ActorAssets.Release(package);
            foreach (var model in fresh) model.TakeOff(body);
            if (mine == serial) Changing = false;
        }

        bool Current() => mine == serial && avatar.Alive;
    }

    /// <summary>Whether old things go also when nothing can take their place.</summary>
    protected virtual bool CanBeEmpty => true;

    /// <summary>For the log: this model is missing, and what that means.</summary>
    /// <param name="model">Its path, and why it can't be had.</param>
    protected abstract string Missing(Garment garment, string model);

    /// <summary>Calls back once, with a package to give back, or with null when it has told what is missing.</summary>
    protected virtual IEnumerator Load(Garment garment, Action<PackageAsset?> done)
    {
        PackageAsset? package = null;
        yield return ActorAssets.Load(garment.Path, loaded => package = loaded);
        if (package == null) PlayerGender.LogOnce(Missing(garment, $"{garment.Path} ({ActorAssets.ErrorOf(garment.Path)})"));
        done(package);
    }

    /// <summary>Takes the package over and builds it into the body, unseen. Null when it doesn't fit.</summary>
    protected virtual WornModel? PutOn(ActorModel body, PackageAsset package, Garment garment) =>
        Hang(body, package, garment, garment.Node);

    protected static WornModel? Hang(ActorModel body, PackageAsset package, Garment garment, string? node) =>
        body.AddPart(package, node, hidden: true) is { } part ? new WornModel(garment, part, null) : null;
}
