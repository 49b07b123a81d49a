using System.Collections;

namespace VQ.Data;

/// <summary>The tables that a typed database is built from. They are loaded once, a table a frame.</summary>
internal sealed class TableSet(Action build, params string[] names)
{
    public bool Loading { get; private set; }

    /// <summary>Every table was tried. What is missing then stays missing until the next start.</summary>
    public bool Ready { get; set; }

    /// <summary>The first one loads, the others wait.</summary>
    public IEnumerator Ensure()
    {
        while (Loading) yield return null;
        if (Ready) yield break;
        Loading = true;
        try
        {
            yield return Db.LoadSpread(names);
            build();
            Ready = true;
        }
        finally
        {
            Loading = false; // also when the routine was stopped: the next caller then starts over
        }
    }
}
