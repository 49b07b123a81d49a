namespace VQ.Net;

/// <summary>What the server has told about other people: their gear, money and amulets, a linked item, where they are.</summary>
internal sealed class Inquiries(ItemSession items) : ItemFeature(items)
{
    private const int MaxAmulets = 100, MaxLinks = 100;
    private const int LinkUnknown = 2655; // message

    private readonly List<LinkQuestion> links = []; // the oldest first
    private int unknownLinks; // number of refusals received; the server doesn't say which item was refused

    public byte[]? GameCheckList { get; private set; }

    public uint Money { get; private set; }
    public uint MallMoney { get; private set; }
    public uint GoldMoney { get; private set; }
    public List<ITEMBASE> Equip { get; } = [];
    public int EquipVersion { get; private set; }
    public List<SHOPITEMBASE> Amulets { get; } = [];
    public int AmuletVersion { get; private set; }

    public ITEMBASE? LinkItem { get; private set; }
    public int LinkVersion { get; private set; }

    public ChaseInfo? Chase { get; private set; }

    /// <param name="told">
    /// Receives the item, or null when the server doesn't know it. Without a callback, the link window shows the item.
    /// </param>
    public bool RequestItemLink(uint dbIdx, Action<ITEMBASE?>? told = null)
    {
        if (dbIdx == 0 || !Send(MP.ITEMEXT, P.MP_ITEMEXT_SELECT_SYN, new MSG_DWORD { dwData = dbIdx })) return false;
        ForgetExpiredLinks();
        if (links.Count == MaxLinks) links.RemoveAt(0);
        links.Add(new(dbIdx, told, NetClock.Now() + PendingRequests.AnswerMs));
        return true;
    }

    public bool QueryEquipSyn(uint player) => Send(P.MP_ITEM_QUERY_EQUI_SYN, new MSG_DWORD { dwData = player });

    public bool QueryAmuletSyn(uint player) => Send(P.MP_ITEM_QUERY_CHARACTERAMULET_SYN, new MSG_DWORD { dwData = player });

    /// <summary>Has the link window show an item.</summary>
    public void ShowLink(ITEMBASE item)
    {
        LinkItem = item;
        LinkVersion++;
    }

    public bool ChaseSyn(string name, int item) => Send(P.MP_ITEM_SHOPITEM_CHASE_SYN, new ChaseBase { Name = name, Item = (uint)item });

    public bool OnItem(Packet p, ByteReader r)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_GAMECHECK_ACK: GameCheckList = r.Bytes(r.Remaining); break;
            case P.MP_ITEM_QUERY_EQUI_ACK: OnEquipment(r); break;
            case P.MP_ITEM_QUERY_CHARACTERMONEY_ACK:
                Money = r.U32();
                MallMoney = r.U32();
                GoldMoney = r.U32();
                break;
            case P.MP_ITEM_QUERY_CHARACTERAMULET_ACK:
                Amulets.Clear();
                Amulets.AddRange(ReadUpTo<SHOPITEMBASE>(r, Math.Min((int)r.U16(), MaxAmulets), ShopItemStatus.RecordSize));
                AmuletVersion++;
                break;
            case P.MP_ITEM_SHOPITEM_CHASE_ACK:
                if (r.Remaining < ChaseInfo.Size) break;
                Chase = ChaseInfo.Read(r);
                Items.Notices.Win(Legacy2.Chase, true);
                break;
            case P.MP_ITEM_SHOPITEM_CHASE_NACK: Items.Notices.Win(Legacy2.Chase, false); break;
            default: return false;
        }
        return true;
    }

    public bool OnItemExt(Packet p, ByteReader r, WorldSession world)
    {
        if (p.Protocol == P.MP_ITEMEXT_SELECT_NACK)
        {
            // Other codes say nothing about the item, and the message may be meant for another player.
            if (r.U32() == 1) OnUnknownLink(p.ObjectId, world);
            return true;
        }
        if (p.Protocol != P.MP_ITEMEXT_SELECT_ACK) return false;
        r.Skip(sizeof(uint));
        if (r.Remaining < ITEMBASE.Size) return true;

        // A link never replaces the records of the hero's own items.
        var item = r.Record<ITEMBASE>();
        var records = Items.Records;
        if (ReadUpTo<ITEM_RARE_OPTION_INFO>(r, 1, OptionRecords.RareSize) is [var rare] && !records.Rare.ContainsKey(rare.dwRareOptionIdx))
            records.Add(rare);
        if (ReadUpTo<ITEM_OPTION_INFO>(r, 1, OptionRecords.OptionSize) is [var option] && !records.Options.ContainsKey(option.dwOptionIdx))
            records.Add(option);
        OnKnownLink(item);
        return true;
    }

    // Answers come in any order. One answer completes all questions about its item, because the server may have refused the others.
    // The link window opens only when the player clicked the link.
    private void OnKnownLink(ITEMBASE item)
    {
        var asked = links.FindAll(link => link.Item == item.dwDBIdx);
        links.RemoveAll(asked.Contains);
        foreach (var link in asked) link.Told?.Invoke(item);
        if (asked.Exists(static link => link.Told == null)) ShowLink(Slots.Find(item.dwDBIdx) ?? item);
        TellUnknownLinks();
    }

    private void OnUnknownLink(uint asker, WorldSession world)
    {
        ForgetExpiredLinks();
        if (asker == HeroId && links.Count > 0)
        {
            unknownLinks++;
            TellUnknownLinks();
        }
        else if (asker == HeroId || world.Find(asker) != null) Items.Notices.Say(LinkUnknown);
    }

    // The server doesn't say which item it refused. When there are as many refusals as open questions, all of them were refused.
    private void TellUnknownLinks()
    {
        if (links.Count > unknownLinks) return;
        unknownLinks = 0;
        LinkQuestion[] refused = [.. links];
        links.Clear();
        foreach (var link in refused)
            if (link.Told != null) link.Told(null);
            else Items.Notices.Say(LinkUnknown);
    }

    // After a question has expired, the refusals can no longer be matched to the remaining questions.
    private void ForgetExpiredLinks()
    {
        if (links.RemoveAll(static link => NetClock.Now() >= link.Until) > 0) unknownLinks = 0;
    }

    private void OnEquipment(ByteReader r)
    {
        Equip.Clear();
        Equip.AddRange(ReadUpTo<ITEMBASE>(r, eWearedItem.Max, ITEMBASE.Size));
        foreach (var rare in ReadUpTo<ITEM_RARE_OPTION_INFO>(r, eWearedItem.Max, OptionRecords.RareSize)) Items.Records.Add(rare);
        foreach (var option in ReadUpTo<ITEM_OPTION_INFO>(r, eWearedItem.Max, OptionRecords.OptionSize)) Items.Records.Add(option);
        EquipVersion++;
    }

    /// <param name="Told">Receives the answer; null for a click on a link, which opens the link window.</param>
    /// <param name="Until">End of the wait, in ms on the network clock.</param>
    private readonly record struct LinkQuestion(uint Item, Action<ITEMBASE?>? Told, long Until);

    private static T[] ReadUpTo<T>(ByteReader r, int count, int size) where T : IWireStruct, new() =>
        Wire.ReadArray(r, Wire.Fit(r, count, size), () => new T());
}
