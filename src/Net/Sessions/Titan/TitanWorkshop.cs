namespace VQ.Net;

/// <summary>The hero's titans, their parts and their crafting.</summary>
public sealed class TitanWorkshop(GameClient game) : GameSession(game)
{
    public void Load(SEND_HERO_TOTALINFO h) { }
    public void Tick() { }
    public bool Receive(Packet p) => false;
    public bool ReceiveItem(Packet p) => false;
}
