/*
 * Feeds made-up server messages to a game client of its own and looks at the events and chat rows
 * that come out. CheckRewardChat first checks the amounts of experience, then has CheckRows run
 * twice on the same hub, with the rows shown and then hidden. The options that it changes are real
 * settings, so they are put back afterwards.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Experience and money become rows of the chat, once each, unless the options hide them. It needs no server.</summary>
internal static class RewardChatCheck
{
    private const int ExpGained = 132; // a numbered message

    private static readonly string[] hidingOptions = ["vq.opt.noexpmsg", "vq.opt.noitemmsg"];

    /// <returns>What has failed; null when nothing has.</returns>
    public static string? CheckRewardChat(IHud hud)
    {
        var game = new GameClient(GameLookups.All);
        // From 80, a total of 90 gives 10, and the repeated 90 gives nothing. The new level gives
        // the 10 that were missing to 100 plus the 2 into level 6, so 12. Hence exactly two
        // events.
        game.TestWorld(new() { Level = 5, Money = 100, Exp = 80, MaxExp = 100 });
        FeedExp(game, 90);
        FeedExp(game, 90);
        Feed(game, MP.CHAR, P.MP_CHAR_LEVEL_NOTIFY, new MSG_LEVEL { Level = 6, CurExpPoint = 2, MaxExpPoint = 200 });
        if (game.LiveMisc.Events.ToArray() is not [var first, var second]) return "EXP notification count";
        if (first is not { Msg: ExpGained, Args: [10L, ..] } || second is not { Msg: ExpGained, Args: [12L, ..] }) return "EXP amounts";

        var hub = GameSystems.CreateForTest("QA reward chat", hud, game);
        // -1 stands for an option that isn't set; such an option is deleted again below instead of
        // being stored.
        int[] before = [.. hidingOptions.Select(option => Settings.Int(option, -1))];
        try
        {
            // The order matters: the hidden pass expects the two rows that the first pass left. It
            // runs only if the first found no failure.
            return CheckRows(hub, game, first, hidden: 0) ?? CheckRows(hub, game, first, hidden: 1);
        }
        finally
        {
            foreach (var (option, value) in hidingOptions.Zip(before))
            {
                if (value < 0) Settings.Delete(option);
                else Settings.Set(option, value);
            }
            hub.Node.Destroy();
        }
    }

    /// <summary>As if the server had told the hero's new total.</summary>
    public static void FeedExp(GameClient game, long total) =>
        Feed(game, MP.CHAR, P.MP_CHAR_EXPPOINT_ACK, new MSG_EXPPOINT { ExpPoint = total });

    /// <summary>
    /// Goes through the packet builder and OnPacket, so the decoding of the message is tested too.
    /// </summary>
    private static void Feed(GameClient game, int category, int protocol, IWireStruct body) =>
        game.OnPacket(new Packet(PacketBuilder.Build(category, protocol, body)));

    private static string? CheckRows(GameSystems hub, GameClient game, LiveMiscSession.Event gain, int hidden)
    {
        foreach (var option in hidingOptions) Settings.Set(option, hidden);
        hub.AddLine(gain.Class, ItemDb.Msg(gain.Msg, gain.Args));
        // The first pass raises the money from 100 to 120, so the row must contain "20". The
        // second total is 130, a real change, so a row that isn't hidden would become the third.
        // Each message is fed twice, and the repeat must add nothing.
        var money = new MSG_MONEY { bFlag = 64, dwTotalMoney = (uint)(120 + 10 * hidden) };
        Feed(game, MP.ITEM, P.MP_ITEM_MONEY, money);
        Feed(game, MP.ITEM, P.MP_ITEM_MONEY, money);
        var lines = hub.ChatUi.LineCount;
        return lines == 2 && hub.Lines.ChatLog is [_, { Class: ChatClass.GetMoney } row]
            && row.Text.Contains("20", StringComparison.Ordinal)
            ? null
            : $"EXP/money rows, repeat or filter: {lines}";
    }
}
