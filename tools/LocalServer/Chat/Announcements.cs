using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lines for all players: the operator's announcements, and players' megaphones.</summary>
public static class Announcements
{
    private const ushort EveryMap = 555;

    /// <summary>Shows a line in the middle of the screen, to all players or to those on one map.</summary>
    public static void Announce(this World world, string text, ushort map = EveryMap)
    {
        foreach (var hero in world.Heroes.Where(hero => map == EveryMap || hero.Map.Number == map))
            hero.Player.Peer.Send(MP.CLIENT, P.MP_CLIENT_MSG_SYN, new TESTMSG { Msg = text }, map);
    }

    /// <param name="kind">The kind of megaphone, which decides the line's colour.</param>
    public static void Megaphone(this Hero speaker, string text, int kind)
    {
        var shout = new SHOUTBASE { CharacterIdx = speaker.Id, Msg = $"[{speaker.Character.Name}]: {text}", ItemType = (uint)kind };
        foreach (var hero in speaker.World.Heroes) hero.Send(MP.CHAT, P.MP_CHAT_SHOUT_SENDALL, new SEND_SHOUTBASE { ShoutMsg = [shout] });
    }
}
