using System.Collections;

namespace VQ.Actors;

/// <summary>Something that is loaded once for all callers. The load continues if the first caller stops waiting.</summary>
internal sealed class SharedLoad(Func<IEnumerator> load)
{
    private bool done;

    public bool Loading { get; private set; }

    /// <summary>Begins with the first who asks; all wait until it has ended.</summary>
    public IEnumerator Ensure()
    {
        if (!done && !Loading) ActorSystem.Run(Load());
        while (Loading) yield return null;
    }

    private IEnumerator Load()
    {
        Loading = true;
        try
        {
            yield return load();
            done = true;
        }
        finally
        {
            Loading = false;
        }
    }
}
