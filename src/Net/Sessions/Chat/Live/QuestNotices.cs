namespace VQ.Net;

/// <summary>What a quest takes from the hero, and why one cannot go on.</summary>
internal sealed class QuestNotices(LiveMiscSession live, GameClient game)
{
    private const int Money = 608, ItemGiven = 657, Failed = 1306, TooManyQuests = 1689;

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_QUEST_TAKEMONEY_ACK or P.MP_QUEST_GIVEMONEY_ACK:
                live.SayChat(ChatClass.Quest, Money, LiveMiscSession.Comma(p.AfterObject().U32()));
                return true;
            case P.MP_QUEST_GIVEITEM_ACK:
                // Position 0 is a cell of the bag: a message that is cut short must not empty it.
                if (p.Length >= Framing.BaseSize + sizeof(ushort)) HandIn(p.AfterObject().U16());
                return true;
            case P.MP_QUEST_EXECUTE_ERROR or P.MP_QUEST_FULL:
                live.Push(LiveMiscSession.Kind.CloseNpc);
                live.Box(p.Protocol == P.MP_QUEST_FULL ? TooManyQuests : Failed);
                return true;
            default:
                return false;
        }
    }

    private void HandIn(int position)
    {
        if (game.Items.QuestTakeItem(position) is not { } item) return;
        live.SayChat(ChatClass.Quest, ItemGiven, game.Lookups.Items.ItemNameOf(item.wIconIdx) ?? item.wIconIdx.ToString());
    }
}
