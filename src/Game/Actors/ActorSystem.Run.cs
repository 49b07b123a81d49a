using System.Collections;

namespace VQ.Game;

/// <summary>Steps the actors, and runs routines for code that has no object of its own.</summary>
public sealed partial class ActorSystem : Component
{
    private static ActorSystem? i;

    /// <summary>Runs a routine for as long as the client runs.</summary>
    public static void Run(IEnumerator? routine)
    {
        if (routine == null) return;
        if (i is not { Alive: true }) i = new Node("VQ Actors", Boot.Root).Add<ActorSystem>();
        i.Start(routine);
    }
}
