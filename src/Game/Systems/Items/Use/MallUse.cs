/*
 * Decides the use of a mall item with an ordered table of tests and actions. The constructor
 * builds the table once, and Use wraps item and info in a Good and runs the action of the first
 * row whose test passes. A row without an action makes Use return false, and ItemActivation.Use
 * then goes on with its own rules. The lambdas read level and hero when they run, so the table
 * needs no rebuilding when these change.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What a double click does to an item in the mall bag: the first row that fits decides.</summary>
internal sealed class MallUse : ItemServicePart
{
    private const string WrongLevel = "ระดับไม่ตรงตามเงื่อนไข";
    /// <summary>
    /// Covers the sender's name as well as the text; AskShout subtracts the name.
    /// </summary>
    private const int ShoutBytes = 60;

    /// <summary>
    /// The order is part of the rules, as a row may count on those above it having failed. A new
    /// row must stand above any broader one that would also take its items.
    /// </summary>
    private readonly Row[] rows;

    public MallUse(GameSystems hub) : base(hub)
    {
        // One set of dialogs is made for the table, and the row actions share it.
        TicketDialogs tickets = new(hub);
        ScrollDialogs scrolls = new(hub);
        TravelBook travel = new(hub);
        // The seal comes before the level, so a hero of level 30 can unseal an item that needs 50,
        // but using it then stops at the level row. ShopCharm and ShopFlgName meet the row for the
        // highest level first and reach the buff row only if they pass, while ShopHerb goes
        // straight there. Craft stones stand above NeedsOwnWindow, which could otherwise answer
        // them with a notice. The last row fits everything, so a search always finds one.
        rows =
        [
            // Whatever the item is
            new(good => good.Item.IsSealed, good => AskToUnseal(good.Item, good.Info)),
            new(good => CraftSession.IsNftStone(good.Id), good => Hub.Crafts.Nft.ChooseNftEquipment(good.Item)),
            new(good => good.NeededLevel > Facts.Level, good => Notice(
                GameText.Fmt(ItemTexts.NeedsLevel, "ระดับตัวละครยังไม่ถึง", (int)good.NeededLevel))),

            // Pets, tickets, costumes and gold
            new(good => good.Kind is ItemKind.QuestPet or ItemKind.ShopPet, null),
            new(good => ItemIds.IsSpecialTicket(good.Id), good => tickets.Open(good.Item, good.Info)),
            new(good => good.Kind is ItemKind.ShopSkin or ItemKind.ShopCostume, good => Bag.Skins.OpenCatalog(good.Item, good.Kind)),
            new(good => good.Kind == ItemKind.ShopPetEquip, good => Hub.Pets.Items.PutOn(good.Item)),
            new(good => good.Kind == ItemKind.ShopGold, good => CountUse(Items.RedeemGoldItem(good.Item, good.Info.SellPrice))),
            new(good => ItemIds.ShoutKind(good.Id) >= 0, good => AskShout(good.Item)),

            // Scrolls
            new(good => good.Id == ItemIds.MemoryStone || ItemIds.IsMemoryScroll(good.Id), good => travel.Open(good.Item)),
            new(good => good.Info.IsRevivalScroll, good => Bag.Revivals.Offer(good.Item)),
            new(good => ItemIds.IsWarehouseScroll(good.Id), _ => WhenIdle(() => Hub.Store.Open(remote: true))),
            new(good => good.Incantation && good.Info.Life > 0, good => WhenIdle(() => scrolls.AskPointItem(good.Item, good.Info))),
            new(good => good.Id == ItemIds.OptionResetScroll, good => WhenIdle(() => scrolls.ChooseOptionGear(good.Item))),
            new(good => ItemIds.IsPetScroll(good.Id), good => Hub.Pets.Items.OpenImprove(good.Item)),
            new(good => good.Id == ItemIds.PointScroll, good => new PointAllocationDialog(Hub, good.Item).Draw()),
            new(good => ItemIds.IsStatReset(good.Id), good => scrolls.AskStatReset(good.Item, good.Info)),
            new(good => good.Id == ItemIds.StageScroll, good => scrolls.AskStageChange(good.Item)),
            new(good => ItemActivation.IsNote(good.Item) || ItemIds.IsTownScroll(good.Id) || ItemIds.IsBossPass(good.Id), null),

            // Gear, boxes and what works for a while
            new(good => good.Kind == ItemKind.ShopEquip || good.Info.IsBox, null),
            new(good => good.Info.IsShopAvatar, good => ToggleAvatar(good.Item)),
            new(good => good.Kind is ItemKind.ShopCharm or ItemKind.ShopFlgName && good.Info.EquipKind > HighestLevel,
                _ => Notice(ItemTexts.TopLevelTooLow, "ระดับสูงสุดของตัวละครยังไม่ถึง")),
            new(good => good.Kind is ItemKind.ShopCharm or ItemKind.ShopHerb or ItemKind.ShopFlgName, good => UseBuff(good.Item)),

            // What other windows use
            new(good => good.Id == ItemIds.SealScroll, good => LegacyItem.OpenSeal(good.Item)),
            new(good => ItemIds.IsCraftStone(good.Id), good => Hub.GameHud?.OpenCraftWithStone(good.Item.Id)),
            new(good => NeedsOwnWindow(good.Info), _ => Notice("ไอเทมนี้ต้องใช้ผ่านหน้าต่างของระบบนั้น (ยังไม่รองรับในไคลเอนต์นี้)")),
            new(good => good.Incantation && good.Info.LimitJob != 0 && !InLevelBand(good.Info.LimitGender),
                _ => Notice(ItemTexts.WrongLevel, WrongLevel)),
            new(_ => true, good => CountUse(UseBuff(good.Item))),
        ];
    }

    /// <summary>
    /// Is 0 without a hero, which refuses each charm whose EquipKind is above 0.
    /// </summary>
    private int HighestLevel => Hero?.HeroTotalInfo.MaxLevel ?? 0;

    /// <summary>True for goods that are not simply used up, but have their own window or dialog.</summary>
    public static bool NeedsOwnWindow(ItemInfo info) =>
        ItemIds.HasOwnWindow(info.Idx) || info.Kind is ItemKind.ShopTitanEquip or ItemKind.ShopPetEquip
        || (info.Kind == ItemKind.ShopSundries && (info.GenGol != 0 || info.CheRyuk != 0));

    /// <summary>False for items that are used as in the normal bag: pets, notes, town scrolls, passes, gear and boxes.</summary>
    public bool Use(ITEMBASE item, ItemInfo info)
    {
        var good = new Good(item, info);
        // First throws if nothing fits, so the row that accepts everything must stay at the end.
        var use = rows.First(row => row.Fits(good)).Use;
        use?.Invoke(good);
        // Tells whether a row took charge, not whether the request succeeded: a refusal with a
        // notice also gives true.
        return use != null;
    }

    /// <summary>
    /// Drops the click without a notice while the hero is occupied.
    /// </summary>
    private void WhenIdle(Action use)
    {
        if (!HeroOccupied) use();
    }

    /// <summary>
    /// The band comes from LimitGender, which for these items is no gender. Level 50 fits band 0,
    /// 51 and 70 fit band 1, 71 and 90 fit band 2. Above 90 none of the three fits, and any other
    /// band number accepts every level.
    /// </summary>
    private bool InLevelBand(int band) => band switch
    {
        0 => Facts.Level <= 50,
        1 => Facts.Level is > 50 and <= 70,
        2 => Facts.Level is > 70 and <= 90,
        _ => true,
    };

    private bool UseBuff(ITEMBASE item)
    {
        // The request is tried first; BuffActive is asked only after a failure, to choose the
        // notice.
        if (Items.UseShopBuff(item)) return true;
        Notice(Items.BuffActive(item.InfoIdx) ? "บัฟนี้กำลังทำงานอยู่" : NotNow);
        return false;
    }

    private void AskToUnseal(ITEMBASE item, ItemInfo info)
    {
        var name = NameOf(item.InfoIdx);
        // A timed item gets the longer question, because unsealing starts its time.
        var question = info.IsTimedMallGood
            ? GameText.Sentence($"แกะผนึก {name}? ไอเทมจำกัดเวลาจะเริ่มนับเวลา")
            : GameText.Sentence($"แกะผนึก {name}?");
        Ask(question, () =>
        {
            if (!Items.UnsealShopItem(item)) Notice("ยังแกะผนึกไอเทมนี้ไม่ได้");
        });
    }

    /// <summary>
    /// An avatar that does not fit is refused before the hero is disturbed. The request goes out
    /// only after the checks on movement and state.
    /// </summary>
    private void ToggleAvatar(ITEMBASE item)
    {
        if (!ItemDb.CanWearAvatar(item.InfoIdx, Facts.Gender))
        {
            Bag.Skins.SayUnfit();
            return;
        }
        // A moving hero is stopped and goes on to the change; HeroOccupied is asked only when the
        // hero is not moving.
        if (World is { HeroMoving: true })
        {
            World.HeroMoveStop();
        }
        else if (World != null && HeroOccupied)
        {
            Notice(ItemTexts.AvatarNotNow, "เปลี่ยนชุดในสถานะนี้ไม่ได้");
            return;
        }
        if (!Items.ToggleAvatar(item)) Notice("ยังเปลี่ยนชุดไม่ได้");
    }

    private void AskShout(ITEMBASE item)
    {
        // The name's prefix uses up part of the limit. A name of 8 bytes makes a prefix of 12 with
        // its brackets, colon and space, which leaves 48 for the text.
        var limit = ShoutBytes - Tis620.ByteCount($"[{Session?.HeroName}]: ");
        Ui.AskShout(limit, Send, "ประกาศทั่วเซิร์ฟเวอร์", "ข้อความประกาศ", "ส่งประกาศ");

        // Returns true only if the shout was sent. The mute and the word filter are checked at
        // sending, so a mute that began while the dialog was open still counts.
        bool Send(string text)
        {
            if (text.Length == 0) Notice(ItemTexts.TypeSomething, Txt.TypeTextFirst);
            else if (Game.Chat.MutedUntil > Game.UnixTime) Notice(ChatSubmission.MuteText(Game.Chat.MutedUntil));
            else if (ItemDb.ChatFiltered(text)) Notice(ItemTexts.ForbiddenWord, Txt.ChatFiltered);
            else if (!Blocked() && Items.SendItemShout(item, text)) return true;
            else Notice("ส่งประกาศไม่ได้");
            return false;
        }
    }

    /// <summary>
    /// Bundles item and info so that each test and action in the table needs one argument.
    /// </summary>
    private readonly record struct Good(ITEMBASE Item, ItemInfo Info)
    {
        public int Id => Info.Idx;

        public int Kind => Info.Kind;

        public bool Incantation => Kind == ItemKind.ShopIncantation;

        /// <summary>The level that the item needs. Mall items keep it in this column.</summary>
        public float NeededLevel => Kind == ItemKind.ShopGold ? 0 : Info.NaeRyukRecoverRate;
    }

    /// <param name="Use">Null leaves the item to be used as it would be elsewhere.</param>
    private readonly record struct Row(Func<Good, bool> Fits, Action<Good>? Use);
}
