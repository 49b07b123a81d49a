using System.Diagnostics.CodeAnalysis;

namespace VQ.Data;

/// <summary>
/// The last few thousand results by text. Texts go through here in every frame that changes, players' names
/// among them, so a hit allocates nothing and the size has a limit: when the young half is full, the old half goes.
/// </summary>
internal sealed class TextCache<T> where T : class
{
    private const int Half = 4096;

    private Dictionary<string, T> young = new(StringComparer.Ordinal), old = new(StringComparer.Ordinal);

    public bool TryGet(string source, [NotNullWhen(true)] out T? result)
    {
        if (young.TryGetValue(source, out result)) return true;
        if (!old.Remove(source, out result)) return false;
        Put(source, result);
        return true;
    }

    public void Put(string source, T result)
    {
        if (young.Count >= Half)
        {
            (young, old) = (old, young);
            young.Clear();
        }
        young[source] = result;
    }

    public void Clear()
    {
        young.Clear();
        old.Clear();
    }
}
