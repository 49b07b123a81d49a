/*
 * Holds four amounts as an immutable value that adds member by member, so a running total is
 * replaced, not changed.
 */
namespace VQ.LocalServer;

/// <summary>Points in strength, agility, body and pulse.</summary>
public readonly record struct Attributes(int GenGol, int MinChub, int CheRyuk, int SimMek)
{
    public static Attributes operator +(Attributes a, Attributes b) =>
        new(a.GenGol + b.GenGol, a.MinChub + b.MinChub, a.CheRyuk + b.CheRyuk, a.SimMek + b.SimMek);

    /// <summary>
    /// The first cast makes the whole addition run in long, so large ints can't overflow.
    /// </summary>
    public long Sum() => (long)GenGol + MinChub + CheRyuk + SimMek;
}
