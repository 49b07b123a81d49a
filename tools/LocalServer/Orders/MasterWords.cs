using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Requests of the console that only a game master may make.</summary>
public static class MasterWords
{
    /// <param name="obey">Takes what follows the sender's id.</param>
    public static void OnMasterWord(this Routes<Hero> routes, int protocol, Action<Hero, ByteReader> obey) =>
        routes.OnPacket(MP.CHEAT, protocol, (hero, packet) =>
        {
            if (hero.Player.Account.IsGameMaster) obey(hero, packet.AfterObject());
        });
}
