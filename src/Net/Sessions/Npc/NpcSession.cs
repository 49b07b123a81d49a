namespace VQ.Net;

/// <summary>Talk and deals with NPCs, and the warehouse.</summary>
public sealed class NpcSession(GameClient game) : GameSession(game)
{
    public void Load() { }
    public void Poll() { }
    public bool OnItem(Packet p) => false;
    public bool OnNpc(Packet p) => false;
    public bool OnPyoguk(Packet p) => false;
}
