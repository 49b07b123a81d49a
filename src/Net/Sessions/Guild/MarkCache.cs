namespace VQ.Net;

/// <summary>The pixels of the marks that the server has sent, and which ones it was asked for.</summary>
internal sealed class MarkCache(int size)
{
    private readonly Dictionary<uint, byte[]> marks = [];
    private readonly HashSet<uint> asked = [];

    public byte[]? Find(uint mark) => marks.GetValueOrDefault(mark);

    /// <summary>True once on each map for each mark that is unknown: then the caller asks for it.</summary>
    public bool ShouldAsk(uint mark) => mark != 0 && !marks.ContainsKey(mark) && !asked.Contains(mark) && asked.TryAddBounded(mark);

    /// <summary>Takes the rest of a message as a mark's pixels.</summary>
    public void Keep(uint mark, ByteReader body) => marks.TryAddBounded(mark, body.Bytes(Math.Min(size, body.Remaining)));

    /// <summary>On a new map: requests that were sent during the map change get no answers.</summary>
    public void AskAgain() => asked.Clear();

    public void Forget(uint mark)
    {
        marks.Remove(mark);
        asked.Remove(mark);
    }
}
