/*
 * Extension methods that put a hero's id in front of a message and send it, either through the
 * hero or, for bodies written by hand, directly through the player's peer. Both forms of Numbers
 * end up in Write.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Sends short messages about a hero to the hero's client. Each begins with the hero's id.</summary>
public static class Replies
{
    public static void Reply(this Hero hero, int category, int protocol) => hero.Send(category, protocol, new MSGBASE(hero.Id));

    public static void Reply(this Hero hero, int category, int protocol, uint value) =>
        hero.Send(category, protocol, new MSG_DWORD { dwObjectID = hero.Id, dwData = value });

    public static void Write(this Hero hero, int category, int protocol, Action<ByteWriter> body, ushort key = 0) =>
        hero.Player.Peer.Send(category, protocol, new RawBody(w =>
        {
            // The id is written here, so the callback must write only what follows it.
            w.U32(hero.Id);
            body(w);
        }), key);

    public static void Numbers(this Hero hero, int category, int protocol, params uint[] numbers) =>
        hero.Write(category, protocol, w => w.U32Array(numbers, numbers.Length));

    /// <summary>
    /// The numbers are shared, but each hero gets a separate message that begins with that hero's
    /// own id.
    /// </summary>
    public static void Numbers(this IEnumerable<Hero> heroes, int category, int protocol, params uint[] numbers)
    {
        foreach (var hero in heroes) hero.Numbers(category, protocol, numbers);
    }
}
