using System.Collections;

namespace VQ.Actors;

public sealed partial class ActorSystem
{
    /// <summary>Runs a routine for as long as the client runs, for code that has no object of its own.</summary>
    public static void Run(IEnumerator? routine)
    {
        if (routine != null) Ensure().Start(routine);
    }
}
