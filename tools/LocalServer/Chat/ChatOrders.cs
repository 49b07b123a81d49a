using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Scripted players for chats in test runs, and the orders that make them and the server speak.</summary>
public sealed class ChatOrders(World world)
{
    private const uint TalkerId = 30_101, GameMasterId = 30_102, AbsentId = 30_103, DeafId = 30_104;
    private const byte BossFlag = 3;

    public void Open()
    {
        var orders = world.Orders;
        orders.On("chatters", (hero, _) => BringAll(hero));
        orders.On("say2", (hero, text) => Speak(Talker(hero), P.MP_CHAT_ALL, new TESTMSG { Msg = text.Rest() }));
        orders.On("shout", (hero, text) => Speak(Talker(hero), P.MP_CHAT_SMALLSHOUT, new MSG_CHAT_WITH_SENDERID { Msg = text.Rest() }));
        orders.On("whisper", (hero, text) => Whisper(Talker(hero), hero.Character.Name, text.Rest()));
        // Calls the announcement directly, so the talker needs no megaphone item and
        // MegaphoneDesk's checks don't apply.
        orders.On("mega", (hero, text) => Talker(hero).Hero!.Megaphone(text.Rest(), kind: 0));
        orders.On("gm", (hero, text) => Speak(GameMaster(hero), P.MP_CHAT_ALL, new TESTMSG { Msg = text.Rest() }));
        orders.On("monster", (hero, text) => LetMonsterSpeak(hero, text.Rest()));
        orders.On("notice", (hero, text) => hero.Signal(text.Rest()));
        orders.On("operator", (_, text) => world.Announce(text.Rest()));
        orders.On("marker", (hero, _) => hero.Signal("@MOCKMARKER@1"));
        orders.On("boss", (hero, name) => AnnounceBoss(hero, name.Rest()));
        orders.On("mute", (hero, seconds) => world.Roster.Find(hero.Id)!.Mute(TimeSpan.FromSeconds(seconds.Int(0))));
        orders.On("unmute", (hero, _) => world.Roster.Find(hero.Id)!.Mute(TimeSpan.Zero));
    }

    private void BringAll(Hero hero)
    {
        Talker(hero);
        // Closed at once, so that a whisper can be tried on a character who is known but not in
        // the world.
        world.StandIns.Bring(AbsentId, "Offline01", hero).Close();
        var deaf = Beside(hero, DeafId, "NoWhisper", new(-300, 400));
        // Refuses whispers by the ordinary option request, so ChatDesk then answers a whisper to
        // this one with Unwanted, unless a game master sends it.
        deaf.SendRequest(MP.OPTION, P.MP_OPTION_SET_SYN, new MSG_WORD { wData = (ushort)PrivacyFlags.Whispers });
    }

    private StandIn Talker(Hero hero)
    {
        var talker = Beside(hero, TalkerId, "ทดสอบ", new(220, 60));
        talker.On<TESTMSG>(MP.CHAT, P.MP_CHAT_ALL, line =>
        {
            // ChatDesk sends a speaker's line back to the speaker too. The id check keeps the
            // talker from answering itself after "say2 hello".
            if (line.Msg == "hello" && line.dwObjectID != TalkerId) Speak(talker, P.MP_CHAT_ALL, new TESTMSG { Msg = "สวัสดีครับ" });
        });
        // In a received whisper, Name is the sender's, so the answer goes back there. Whispers
        // from game masters come under another protocol and get no answer.
        talker.On<MSG_CHAT>(MP.CHAT, P.MP_CHAT_WHISPER, line => Whisper(talker, line.Name, "re: " + line.Msg));
        return talker;
    }

    private StandIn GameMaster(Hero hero)
    {
        var master = Beside(hero, GameMasterId, "Swordsman01", new(-260, 40));
        // Set before the line is sent, because ChatDesk looks at the account when the line
        // arrives.
        master.Hero!.Player.Account.UserLevel = 1;
        return master;
    }

    private StandIn Beside(Hero hero, uint id, string name, Vector2 offset) =>
        world.StandIns.Bring(id, name, hero.Place!, hero.Walk.At(world.Now) + offset);

    private static void Whisper(StandIn speaker, string name, string text) =>
        Speak(speaker, P.MP_CHAT_WHISPER_SYN, new MSG_CHAT { Name = name, Msg = text });

    private static void Speak(StandIn speaker, int protocol, TextMessage line)
    {
        // Resets the pace, so that orders given in quick succession aren't refused as too fast. A
        // mute still holds, since TrySpeak checks it first.
        if (speaker.Hero is { } hero) ChatPermission.AllowNextLine(hero);
        speaker.SendRequest(MP.CHAT, protocol, line);
    }

    private void LetMonsterSpeak(Hero hero, string text)
    {
        var here = hero.Walk.At(world.Now);
        // With no monster in sight, MinBy gives null and nothing is said.
        var nearest = hero.InSight.OfType<Monster>().MinBy(monster => Vector2.Distance(here, monster.Walk.At(world.Now)));
        nearest?.TellAll(MP.CHAT, P.MP_CHAT_FROMMONSTER_ALL, new TESTMSG { dwObjectID = nearest.Id, Msg = text });
    }

    private void AnnounceBoss(Hero hero, string name)
    {
        // Whole-map coordinates are sent divided by 100, so 12300 becomes 123. Channels count from
        // 0 here but from 1 in the message: channel 0 is sent as 1.
        var spot = hero.Walk.At(world.Now) / 100;
        hero.Send(MP.CLIENT, P.MP_CLIENT_SECOND_SYN, new MSG_CHAT_WORD2
        {
            Flag = BossFlag,
            MonsterName = name,
            MapNum = hero.Map.Number,
            ChannelNum = (ushort)(hero.Place!.Channel + 1),
            x = spot.X,
            y = spot.Y,
        });
    }
}
