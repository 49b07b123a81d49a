/*
 * Stores the records that items name by number, and looks them up for a given item. Options, rare
 * options and stones come from the hero's data through Load, from single Add calls and from the
 * lists that ReadLinkOptions reads; they all pass through Keep, which limits each collection and
 * makes room by dropping older records. Pets and titans are held apart, by the database index of
 * their summoning item, until ClaimSeen hands them over to the game's own collections.
 */
namespace VQ.Net;

/// <summary>The records that items point to: options, rare options and stones, and the pets and titans of other people's items.</summary>
internal sealed class OptionRecords(ItemSession items) : ItemFeature(items)
{
    public const int OptionSize = 80, RareSize = 78;

    /// <summary>
    /// Load does not clear these two; an entry leaves when ClaimSeen takes it.
    /// </summary>
    private readonly Dictionary<uint, PET_TOTALINFO> seenPets = [];
    private readonly Dictionary<uint, TITAN_TOTALINFO> seenTitans = [];

    // In the order in which they came.
    public OrderedDictionary<uint, ITEM_OPTION_INFO> Options { get; } = [];
    public OrderedDictionary<uint, ITEM_RARE_OPTION_INFO> Rare { get; } = [];
    public OrderedDictionary<uint, ITEM_STONE_OPTION_INFO> Stones { get; } = [];

    // For a stack, the field holds the number of items, not the key of an option.
    public ITEM_OPTION_INFO? OptionOf(ITEMBASE? item) =>
        item is { Durability: > 0 } && !Items.IsStack(item) ? Options.GetValueOrDefault(item.Durability) : null;

    /// <summary>
    /// Index 0 means that the item has no such record. An index whose record is not stored gives
    /// null too.
    /// </summary>
    public ITEM_RARE_OPTION_INFO? RareOf(ITEMBASE? item) => item is { RareIdx: > 0 } ? Rare.GetValueOrDefault(item.RareIdx) : null;

    public ITEM_STONE_OPTION_INFO? StoneOf(ITEMBASE? item) => item is { StoneIdx: > 0 } ? Stones.GetValueOrDefault(item.StoneIdx) : null;

    /// <summary>
    /// Builds a new array on each call, so the caller may overwrite values without changing the
    /// stored record. An item without a stone record gives zeros.
    /// </summary>
    public uint[] SocketValues(ITEMBASE? item) => StoneOf(item) is { } s
        ? [s.dwItemStone0, s.dwItemStone1, s.dwItemStone2, s.dwItemStone3, s.dwItemStone4]
        : new uint[Inlay.Sockets];

    /// <summary>
    /// The last argument names the item field that holds this kind of key. ForgetOthers needs it to
    /// tell which records the hero's items refer to.
    /// </summary>
    public void Add(ITEM_OPTION_INFO option) => Keep(Options, option.dwOptionIdx, option, static item => item.Durability);

    public void Add(ITEM_RARE_OPTION_INFO option) => Keep(Rare, option.dwRareOptionIdx, option, static item => item.RareIdx);

    public void Add(ITEM_STONE_OPTION_INFO option) => Keep(Stones, option.dwStoneOptionIdx, option, static item => item.StoneIdx);

    public void Add(List<ITEM_OPTION_INFO> options, List<ITEM_RARE_OPTION_INFO> rare, List<ITEM_STONE_OPTION_INFO> stones)
    {
        options.ForEach(Add);
        rare.ForEach(Add);
        stones.ForEach(Add);
    }

    public void Load(SEND_HERO_TOTALINFO h)
    {
        Options.Clear();
        Rare.Clear();
        Stones.Clear();
        Add(h.ItemOptions(), h.ItemRareOptions(), h.ItemStoneOptions());
    }

    public PET_TOTALINFO? SeenPet(uint db) => seenPets.GetValueOrDefault(db);

    public void ClaimSeen(uint db)
    {
        // Removing while reading hands each record over once; a second call with the same index
        // finds nothing.
        if (seenPets.Remove(db, out var pet)) Game.Pets.AddOwned(pet);
        if (seenTitans.Remove(db, out var titan)) Game.Titan.AddOwned(titan);
    }

    /// <summary>An entry of an unknown kind ends the reading, and no change is reported.</summary>
    public void ReadLinkOptions(CAddableInfoList list)
    {
        foreach (var entry in list.Entries())
        {
            switch (entry.InfoKind)
            {
                case AddableInfoKind.ItemOption: ReadAll<ITEM_OPTION_INFO>(entry, Add); break;
                case AddableInfoKind.ItemRareOption: ReadAll<ITEM_RARE_OPTION_INFO>(entry, Add); break;
                case AddableInfoKind.ItemStoneOption: ReadAll<ITEM_STONE_OPTION_INFO>(entry, Add); break;
                case AddableInfoKind.PetTotalInfo: ReadAll<PET_TOTALINFO>(entry, RememberSeen); break;
                case AddableInfoKind.TitanTotalInfo: ReadAll<TITAN_TOTALINFO>(entry, RememberSeen); break;
                case AddableInfoKind.TitanEndrncInfo: ReadAll<TITAN_ENDURANCE_ITEMINFO>(entry, Game.Titan.AddEndurance); break;
                // Records from the entries before this one stay stored.
                default: return;
            }
        }
        Items.Touch();
    }

    private void RememberSeen(PET_TOTALINFO pet) => Keep(seenPets, pet.PetSummonItemDBIdx, pet);

    private void RememberSeen(TITAN_TOTALINFO titan) => Keep(seenTitans, titan.TitanCallItemDBIdx, titan);

    private static void Keep<T>(Dictionary<uint, T> records, uint key, T record)
    {
        if (key != 0) records.TryAddBounded(key, record);
    }

    private void Keep<T>(OrderedDictionary<uint, T> records, uint key, T record, Func<ITEMBASE, uint> keyOf)
    {
        if (key == 0) return;
        // Replacing a known key needs no room, so nothing is dropped for it.
        if (records.Count >= BoundedCollections.MaxEntries && !records.ContainsKey(key)) ForgetOthers(records, keyOf);
        // Checked again because the clearing may free nothing when the hero's items refer to the
        // whole older half. The new record is then left out.
        if (records.Count < BoundedCollections.MaxEntries || records.ContainsKey(key)) records[key] = record;
    }

    // Stalls and other players' equipment keep adding records. Removes the older half, except records that the hero's own items
    // refer to.
    private void ForgetOthers<T>(OrderedDictionary<uint, T> records, Func<ITEMBASE, uint> keyOf)
    {
        HashSet<uint> own = [.. Items.All.Select(keyOf)];
        // Age is the place in the order of arrival. Of 5 records, old is 2: those at 0 and 1 go
        // unless an own item refers to them, and those at 2, 3 and 4 stay.
        var old = records.Count / 2;
        // ToList must run before Clear, since the query reads the same collection. Adding in this
        // order keeps the oldest in front for the next clearing.
        var kept = records.Where((entry, age) => age >= old || own.Contains(entry.Key)).ToList();
        records.Clear();
        foreach (var (key, record) in kept) records.Add(key, record);
    }

    private static void ReadAll<T>(AddableInfoEntity entry, Action<T> keep) where T : IWireStruct, new()
    {
        var r = entry.Reader();
        while (r.Remaining > 0)
        {
            var record = r.Record<T>();
            // A record cut off by the end of the entry is dropped; the complete ones before it
            // have been kept.
            if (r.Overrun) return;
            keep(record);
        }
    }
}
