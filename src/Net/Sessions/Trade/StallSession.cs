namespace VQ.Net;

/// <summary>Street stalls: the hero's own, those nearby, and the search over all.</summary>
public sealed class StallSession(GameClient game) : GameSession(game)
{
    private const int LongestTitle = 67;

    /// <summary>Who keeps a stall, and what stands over it.</summary>
    public readonly Dictionary<uint, string> Nearby = [];

    public void Reset() => Nearby.Clear();

    public void NoteCharacter(uint id, CAddableInfoList add)
    {
        var stall = add.Find(AddableInfoKind.StreetStall) ?? add.Find(AddableInfoKind.StreetBuyStall);
        if (stall != null) Nearby[id] = stall.Reader().Str(Math.Min(stall.InfoData.Length, LongestTitle));
    }

    public void Forget(uint id) => Nearby.Remove(id);
    public bool Receive(Packet p) => false;
}
