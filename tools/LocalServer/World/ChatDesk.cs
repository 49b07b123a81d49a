/*
 * Handles three kinds of speech that differ in who hears them: Say reaches the speaker and those
 * who see him, Shout all heroes of his place, and Whisper one hero found by name anywhere in the
 * world. Sender ids and names are filled in from the hero, not from the request.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Carries what players say.</summary>
public sealed class ChatDesk(World world)
{
    private const byte Unknown = 1, Offline = 2; // why a whisper found nobody

    public void Open(Routes<Hero> routes)
    {
        routes.On<TESTMSG>(MP.CHAT, P.MP_CHAT_ALL, Say);
        routes.On<MSG_CHAT_WITH_SENDERID>(MP.CHAT, P.MP_CHAT_SMALLSHOUT, Shout);
        routes.On<MSG_CHAT>(MP.CHAT, P.MP_CHAT_WHISPER_SYN, Whisper);
    }

    // The speaker shows his own line when it comes back.
    private void Say(Hero hero, TESTMSG line)
    {
        // A line taken as a command ends here, so nobody hears it.
        if (world.TakeCommand(hero, line.Msg)) return;
        hero.TellAll(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { dwObjectID = hero.Id, Msg = line.Msg });
    }

    private static void Shout(Hero hero, MSG_CHAT_WITH_SENDERID line)
    {
        var heard = new MSG_CHAT_WITH_SENDERID { dwObjectID = hero.Id, dwSenderID = hero.Id, Name = hero.Character.Name, Msg = line.Msg };
        foreach (var listener in hero.Place!.Heroes) listener.Send(MP.CHAT, P.MP_CHAT_SMALLSHOUT, heard);
    }

    private void Whisper(Hero hero, MSG_CHAT line)
    {
        // Case doesn't matter in the name, and the acknowledgement returns the listener's own
        // spelling. If nobody in the world matches, the roster decides between Offline and
        // Unknown.
        if (world.Heroes.FirstOrDefault(h => h.Character.Name.Equals(line.Name, StringComparison.OrdinalIgnoreCase)) is { } listener)
        {
            listener.Send(MP.CHAT, P.MP_CHAT_WHISPER, new MSG_CHAT { dwObjectID = hero.Id, Name = hero.Character.Name, Msg = line.Msg });
            hero.Send(MP.CHAT, P.MP_CHAT_WHISPER_ACK, new MSG_CHAT { dwObjectID = hero.Id, Name = listener.Character.Name, Msg = line.Msg });
        }
        else hero.Send(MP.CHAT, P.MP_CHAT_WHISPER_NACK, new MSG_BYTE { bData = world.Roster.Find(line.Name) != null ? Offline : Unknown });
    }
}
