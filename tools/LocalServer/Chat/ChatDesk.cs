/*
 * Routes each kind of chat request to a handler that checks whether the hero may speak, picks the
 * listeners and sends them the line. Say, Shout, ToGuild, ToUnion and ordinary party lines go
 * through Speak, which notes in RecentMessages who was sent the line; Recall later uses that note
 * to reach the same players. Whispers and party map markers are not noted, so they can't be
 * recalled. Open has to run once before requests arrive; it also hooks the mute state into login
 * and into the looks that others see.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Forwards chat lines unchanged. The server decides who receives a line, never the message.</summary>
public sealed class ChatDesk(World world)
{
    private const byte Unknown = 1, Offline = 2, Unwanted = 3; // why a whisper was not delivered
    private const byte RecalledFlag = 6;
    private const byte ViceMaster = 40;
    private const string TestOrder = ".mock ";

    public void Open(Routes<Hero> routes)
    {
        routes.On<TESTMSG>(MP.CHAT, P.MP_CHAT_ALL, Say);
        routes.On<MSG_CHAT_WITH_SENDERID>(MP.CHAT, P.MP_CHAT_SMALLSHOUT, Shout);
        routes.On<MSG_CHAT>(MP.CHAT, P.MP_CHAT_WHISPER_SYN, Whisper);
        routes.On<SEND_PARTY_CHAT>(MP.CHAT, P.MP_CHAT_PARTY, ToParty);
        routes.On<TESTMSGID>(MP.CHAT, P.MP_CHAT_GUILD, ToGuild);
        routes.On<MSG_CHAT_WITH_SENDERID>(MP.CHAT, P.MP_CHAT_GUILDUNION, ToUnion);
        routes.On<MSG_CHAT_WITH_SENDERID>(MP.CHAT, P.MP_CHAT_RECALL, Recall);
        routes.On<MSG_WORD>(MP.OPTION, P.MP_OPTION_SET_SYN, (hero, options) => PrivacyOptions.Take(hero, (PrivacyFlags)options.wData));
        world.Events.LoggedIn += ChatPermission.RemindOfBan;
        world.Events.FillingAppearance += (character, looks) => looks.bForbidChat = ChatPermission.IsMuted(character);
    }

    // Clients show their own player's line only when the server sends it back.
    private void Say(Hero hero, TESTMSG line)
    {
        // In quirks mode a line such as ".abc" counts towards the speaking pace even when it is a
        // command, while ".mock " orders do not. Such a line is counted here by TrySpeak and must
        // skip TrySay below, because a second count at the same moment would refuse it as too
        // fast. Outside quirks mode commands run uncounted.
        var countsCommands = world.Options.QuirksMode
            && line.Msg.StartsWith('.') && !line.Msg.StartsWith(TestOrder, StringComparison.Ordinal);
        if (countsCommands && !hero.TrySpeak()) return;
        if (world.TryRunCommand(hero, line.Msg)) return;
        if (!countsCommands && !hero.TrySay(line.Msg)) return;
        // Sight is judged from the listener's side: a hero hears the line when the speaker is in
        // that hero's own InSight.
        Speak(hero, hero.Place!.Heroes.Where(other => other == hero || other.InSight.Contains(hero)),
            IsGm(hero) ? P.MP_CHAT_GM : P.MP_CHAT_ALL, new TESTMSG { dwObjectID = hero.Id, Msg = line.Msg });
    }

    private static void Shout(Hero hero, MSG_CHAT_WITH_SENDERID line)
    {
        if (!hero.TrySay(line.Msg)) return;
        Speak(hero, hero.Place!.Heroes, IsGm(hero) ? P.MP_CHAT_GM_SMALLSHOUT : P.MP_CHAT_SMALLSHOUT, Signed(hero, line.Msg));
    }

    private void Whisper(Hero hero, MSG_CHAT line)
    {
        if (!hero.TrySay(line.Msg)) return;
        var entry = world.Roster.Find(line.Name);
        // A name missing from the roster gives Unknown; a known character without a hero in the
        // world gives Offline. Game masters get through even to players who refuse whispers.
        if (entry?.Hero is not { } listener) Refuse(entry == null ? Unknown : Offline);
        else if (PrivacyOptions.Of(listener).Refused.HasFlag(PrivacyFlags.Whispers) && !IsGm(hero)) Refuse(Unwanted);
        else
        {
            // Each side gets the other's name: the listener sees who whispered, the speaker sees
            // who was reached. The object id is the speaker's in both.
            listener.Send(MP.CHAT, IsGm(hero) ? P.MP_CHAT_WHISPER_GM : P.MP_CHAT_WHISPER, Naming(hero));
            hero.Send(MP.CHAT, P.MP_CHAT_WHISPER_ACK, Naming(listener));
        }

        void Refuse(byte why) => hero.Send(MP.CHAT, P.MP_CHAT_WHISPER_NACK, new MSG_BYTE { bData = why });

        MSG_CHAT Naming(Hero other) => new() { dwObjectID = hero.Id, Name = other.Character.Name, Msg = line.Msg };
    }

    private void ToParty(Hero hero, SEND_PARTY_CHAT line)
    {
        // Clients send their map to the party by themselves, whenever it changes.
        var marker = line.Msg.StartsWith(ChatMarks.PartyMap, StringComparison.Ordinal);
        // A map marker passes uncounted unless quirks mode is on; then it must pass TrySay like
        // other lines. The party is checked first, so a hero without one uses up no turn to speak.
        if (hero.Party() is not { } party || !(marker && !world.Options.QuirksMode || hero.TrySay(line.Msg))) return;
        // Tell instead of Speak keeps markers out of RecentMessages, where they would push out
        // lines that can still be recalled.
        if (marker) Tell(party.Heroes(world), P.MP_CHAT_PARTY, Signed(hero, line.Msg));
        else Speak(hero, party.Heroes(world), P.MP_CHAT_PARTY, Signed(hero, line.Msg));
    }

    private void ToGuild(Hero hero, TESTMSGID line)
    {
        var guild = CharacterRecords.Looks(hero).MunpaID;
        // Guild 0 means none. Without this check, all heroes outside guilds would hear each other
        // as one guild.
        if (guild == 0 || !hero.TrySay(line.Msg)) return;
        var heard = new TESTMSGID { dwObjectID = hero.Id, dwSenderID = hero.Id, Msg = line.Msg };
        Speak(hero, world.Heroes.Where(other => CharacterRecords.Looks(other).MunpaID == guild), P.MP_CHAT_GUILD, heard);
    }

    private void ToUnion(Hero hero, MSG_CHAT_WITH_SENDERID line)
    {
        var speaker = CharacterRecords.Looks(hero);
        // Speaking to the union takes a guild position of at least ViceMaster, but every member of
        // the allied guilds hears it. TrySay comes last, since it counts the line.
        if (speaker.dwGuildUnionIdx == 0 || speaker.PositionInMunpa < ViceMaster || !hero.TrySay(line.Msg)) return;
        var allies = world.Heroes.Where(other => CharacterRecords.Looks(other).dwGuildUnionIdx == speaker.dwGuildUnionIdx);
        Speak(hero, allies, P.MP_CHAT_GUILDUNION, Signed(hero, line.Msg));
    }

    private void Recall(Hero hero, MSG_CHAT_WITH_SENDERID line)
    {
        if (!hero.TrySpeak()) return;
        var news = new MSG_CHAT_WORD2 { dwObjectID = hero.Id, Flag = RecalledFlag, Name1 = hero.Character.Name, Msg = line.Msg };
        // TakeBack also removes the line, so recalling the same text again reaches the next older
        // copy, if there is one. An unknown text gives no ids, and nobody is told.
        var heard = RecentMessages.Of(hero).TakeBack(line.Msg);
        foreach (var listener in world.Heroes.Where(other => heard.Contains(other.Id)))
            listener.Send(MP.CLIENT, P.MP_CLIENT_SECOND_SYN, news);
    }

    private static bool IsGm(Hero hero) => hero.Player.Account.IsGameMaster;

    private static MSG_CHAT_WITH_SENDERID Signed(Hero hero, string text) =>
        new() { dwObjectID = hero.Id, dwSenderID = hero.Id, Name = hero.Character.Name, Msg = text };

    private static void Speak(Hero hero, IEnumerable<Hero> listeners, int protocol, TextMessage line)
    {
        // Listeners often arrive as a lazy query. Running it once into an array makes the
        // remembered listeners exactly those who are sent the line.
        Hero[] all = [.. listeners];
        RecentMessages.Of(hero).Add(line.Msg, all);
        Tell(all, protocol, line);
    }

    private static void Tell(IEnumerable<Hero> listeners, int protocol, IWireStruct line)
    {
        foreach (var listener in listeners) listener.Send(MP.CHAT, protocol, line);
    }
}
