using System.Collections;

namespace VQ.Data;

/// <summary>The tables that a typed database is built from. They are loaded once, a table a frame.</summary>
internal sealed class TableSet(Action build, params string[] names)
{
    /// <summary>Every table was tried. What is missing then stays missing until the next start.</summary>
    public bool Ready { get; set; }

    public IEnumerator Ensure()
    {
        if (Ready) yield break;
        yield return Db.LoadSpread(names);
        build();
        Ready = true;
    }
}
