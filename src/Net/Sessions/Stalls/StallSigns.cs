namespace VQ.Net;

/// <summary>Who keeps a stall, of which kind, and what stands over it.</summary>
internal sealed class StallSigns
{
    public Dictionary<uint, string> Titles { get; } = [];
    public Dictionary<uint, int> Kinds { get; } = [];

    public void Put(uint owner, string title, int kind)
    {
        Titles.TryAddBounded(owner, title.ReplaceLineEndings(" ")); // more lines would hide what lies behind
        Kinds.TryAddBounded(owner, kind);
    }

    /// <returns>False when the player's record tells of no stall.</returns>
    public bool Read(uint owner, CAddableInfoList add)
    {
        if (add.Count == 0) return false;
        var stall = add.Entries().FindLast(entry => entry.InfoKind is AddableInfoKind.StreetStall or AddableInfoKind.StreetBuyStall);
        if (stall == null) return false;
        var title = stall.Reader().Str(Math.Min(stall.InfoData.Length, StallTitle.TitleSize));
        Put(owner, title, stall.InfoKind == AddableInfoKind.StreetStall ? StallSession.KindSell : StallSession.KindBuy);
        return true;
    }

    public bool Remove(uint owner) => Titles.Remove(owner) | Kinds.Remove(owner);

    public void Clear()
    {
        Titles.Clear();
        Kinds.Clear();
    }
}
