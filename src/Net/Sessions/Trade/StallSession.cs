namespace VQ.Net;

/// <summary>Street stalls: the hero's own, those nearby, and the search over all.</summary>
public sealed class StallSession(GameClient game) : GameSession(game)
{
    public void Reset() { }
    public void NoteCharacter(uint id, CAddableInfoList add) { }
    public void Forget(uint id) { }
    public bool Receive(Packet p) => false;
}
