using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Keeps the item window's model, and the hero's figures, in step with the session.</summary>
public sealed class ItemWindowFeed(GameSystems hub) : ItemServicePart(hub)
{
    private const double CooldownStep = 0.1; // s between two pictures of a running cooldown
    private const int BestQuality = 4;

    private int itemVersion = -1, guildVersion = -1;
    private bool statsDirty, inTitan, busy;
    private double nextCooldownRefresh;
    private uint shownLife;

    /// <summary>As of the last refresh.</summary>
    public HeroStats Stats { get; private set; } = new();

    /// <inheritdoc cref="Stats"/>
    public new HeroFacts Facts { get; private set; } = new();

    /// <summary>Something that the window shows has changed: it is refreshed at the end of the frame's ticks.</summary>
    public void Invalidate() => statsDirty = true;

    public void Tick(ItemSession items, WorldSync world)
    {
        var cooling = Bag.Cooldowns.Any && Clock.Unscaled >= nextCooldownRefresh;
        // No separate event reports that damage or healing has changed the hero's life.
        if (Hub.ItemUi.EquipmentOpen && Session?.Life != shownLife) statsDirty = true;
        var changed = items.Version != itemVersion || Game.Guild.Version != guildVersion; // the guild's name, one's post and nickname
        if (statsDirty || cooling || changed || items.Busy != busy || world.HeroInTitan != inTitan) Refresh();
    }

    public void Refresh()
    {
        if (Session is not { } session) return;
        itemVersion = Items.Version;
        guildVersion = Game.Guild.Version;
        busy = Items.Busy;
        inTitan = World?.HeroInTitan == true;
        statsDirty = false;
        shownLife = session.Life;
        nextCooldownRefresh = Clock.Unscaled + CooldownStep;

        Stats = HeroStats.Calc(session, Items);
        Facts = Stats.Facts(session, World?.HeroDead == true);
        Facts.InTitan = inTitan;
        Bag.Cooldowns.DropEnded();

        var model = new ItemWindowModel { Busy = busy };
        foreach (var item in Items.All) model.Slots[item.Position] = ViewOf(item);
        HeroSheet.Fill(model, session, Stats, World);
        Bag.Deal.Fill(model);
        Ui.Refresh(model);
    }

    /// <summary>Whether the item is gear that this hero can't wear.</summary>
    public bool Unwearable(ItemInfo? info) =>
        ItemRules.CanEquip(info, Facts) is not (ItemRules.Refusal.None or ItemRules.Refusal.NotWearable);

    private ItemSlotView ViewOf(ITEMBASE item)
    {
        var info = ItemDb.Get(item.InfoIdx);
        var forTitan = info is { IsEquip: false } && (info.Kind & ItemKind.TitanEquip) != 0;
        var view = new ItemSlotView
        {
            Pos = item.Position,
            ItemIdx = item.InfoIdx,
            Id = item.Id,
            Active = info?.Kind is ItemKind.QuestPet or ItemKind.ShopPet ? Game.Pets.IsSummoned(item.Id) : Items.ActiveCopy(item),
            Count = info != null && ItemRules.IsStackable(info) && item.Durability != 0 ? $"{item.Durability}" : "",
            Unusable = Unwearable(info) || (forTitan && !inTitan),
            Offered = Bag.Guards.LinkLocked(item),
            Sealed = item.IsSealed,
            Cooldown = Bag.Cooldowns.Fraction(item.InfoIdx),
        };
        if (info is not { IsEquip: true }) return view;
        view.Quality = Math.Clamp(item.ItemQuality, 0, BestQuality);
        view.Nft = item.IsNft;
        view.Grade = (int)item.Grade30;
        view.Plus = item.Grade30 == 0 ? "" : $"+{item.Grade30}";
        view.Rare = item.RareIdx != 0;
        view.Reinforced = item.OptionIdx != 0;
        return view;
    }
}
