using System.Collections;

namespace VQ.Actors;

public sealed partial class ActorSystem
{
    /// <summary>Runs a routine until the client ends, for code that has no component to run it on.</summary>
    public static void Run(IEnumerator? routine)
    {
        if (routine != null) Ensure().Start(routine);
    }
}
