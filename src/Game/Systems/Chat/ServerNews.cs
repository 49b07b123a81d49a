/*
 * Turns the server's broadcasts into chat lines, with the text and channel chosen by the event's
 * Flag. Events come in through the handler set in Bind, while lines queued in game.Misc are
 * fetched on every Tick. A lucky draw changes the game's state without adding a line, and a recall
 * takes a spoken line away before noting it. Flags without a case are only counted.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What the server tells everybody: rare finds, bosses, recalled lines, the weather.</summary>
public sealed class ServerNews(GameSystems hub) : Feature(hub)
{
    // What an announcement is about.
    private const int LotteryWon = 2, BossAppeared = 3, FieldBossAppeared = 4, Recalled = 6, LuckyDraw = 7;
    private const int ItemMade = 8, ItemFound = 9, BossComing = 10;

    private const int LotteryMsg = 2322, BossMsg = 2277, RecalledMsg = 2687, ItemMadeMsg = 2721, BossComingMsg = 2723, ItemFoundMsg = 2724;

    /// <summary>
    /// Counts bosses that are announced as well as bosses that have appeared.
    /// </summary>
    public int BossLines { get; private set; }

    public int ServerEventsIgnored { get; private set; }

    public void OnServerEvent(MSG_CHAT_WORD2 m)
    {
        // The two item messages take these names in opposite order: ItemMadeMsg wants ItemName
        // first, ItemFoundMsg wants ItemName1 first.
        var item = GameText.Keyword(m.ItemName);
        var otherItem = GameText.Keyword(m.ItemName1);
        switch (m.Flag)
        {
            case LotteryWon: OnLottery(m.Name1, (int)m.dwData); break;
            case BossAppeared or FieldBossAppeared: OnBoss(m); break;
            case Recalled: OnRecall(m.Name1, m.Msg); break;
            case LuckyDraw:
                Game?.LiveMisc.LuckyDraw = m.dwData != 0;
                Game?.LiveMisc.Touch();
                break;
            case ItemMade: Hub.AddLine(ChatClass.Operator, ItemDb.Msg(ItemMadeMsg, m.Name1, item, otherItem)); break;
            case ItemFound: Hub.AddLine(ChatClass.Jackpot, ItemDb.Msg(ItemFoundMsg, m.Name1, otherItem, item)); break;
            case BossComing:
                Hub.AddLine(ChatClass.Jackpot, ItemDb.Msg(BossComingMsg, GameText.Keyword(m.Name1), GameTables.MapName(m.MapNum),
                    m.ChannelNum));
                BossLines++;
                break;
            default: ServerEventsIgnored++; break;
        }
    }

    protected internal override void Bind(GameClient game) => game.Chat.ServerEvent += OnServerEvent;

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        // Empties the whole queue in one tick. A line with a null text is built from its message
        // number and arguments.
        while (game.Misc.Lines.TryDequeue(out var line))
            Hub.AddLine(line.Class, line.Text ?? GameText.Format(line.Msg, line.Args));
    }

    private void OnLottery(string winner, int item)
    {
        // An item missing from the table has no name to show, so the announcement is dropped.
        if (ItemDb.Get(item) == null) return;
        Hub.AddLine(ChatClass.Operator, ItemDb.Msg(LotteryMsg, winner, ItemDb.Name(item)), compact: true, lottery: true);
    }

    private void OnBoss(MSG_CHAT_WORD2 m)
    {
        var boss = GameText.Keyword(m.MonsterName);
        var map = GameTables.MapName(m.MapNum);
        var text = ItemDb.Msg(BossMsg, boss, map, m.ChannelNum, m.x, m.y);
        // The fallback for an empty message names only the boss and the map, without channel or
        // position.
        Hub.AddLine(ChatClass.PrintBoss, text.Length > 0 ? text : GameLanguage.Fill(Txt.BossAppeared, boss, map));
        BossLines++;
    }

    private void OnRecall(string name, string wire)
    {
        // The text arrives in wire form and must be decoded before the list is searched for it.
        Hub.ChatUi.RemoveSpoken(name, PlayerChatText.Read(wire));
        // The hero's own recall says "you" in the current language instead of the name.
        var who = name == Game?.World?.HeroName ? GameLanguage.Translate(Txt.RecallYou) : name;
        Hub.Lines.AddTyped(ChatClass.Recall, $"-  {who} {GameLanguage.Translate(GameText.Msg(RecalledMsg, Txt.RecallNote))}  -");
    }
}
