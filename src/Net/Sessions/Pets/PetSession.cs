namespace VQ.Net;

/// <summary>The hero's pets.</summary>
public sealed class PetSession(GameClient game) : GameSession(game)
{
    /// <summary>Whether pets of this kind can be ridden.</summary>
    public static bool CanMount(int kind) => kind is 53 or 217 or 218 or 219;

    public void Load(SEND_HERO_TOTALINFO h) { }
    public bool Receive(Packet p) => false;
    public bool BagPacket(Packet p) => false;
}
