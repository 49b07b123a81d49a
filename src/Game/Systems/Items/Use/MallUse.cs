using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What a double click does to an item in the mall bag.</summary>
internal sealed class MallUse(GameSystems hub) : ItemService(hub)
{
    private const string WrongLevel = "ระดับไม่ตรงตามเงื่อนไข";
    private const int ShoutBytes = 60;

    private readonly TicketDialogs tickets = new(hub);
    private readonly ScrollDialogs scrolls = new(hub);
    private readonly TravelBook travel = new(hub);

    private int HighestLevel => Hero?.HeroTotalInfo.MaxLevel ?? 0;

    /// <summary>Goods that are not simply used up, but belong to a window or a dialog of their own.</summary>
    public static bool NeedsOwnWindow(ItemInfo info) =>
        info.Idx is >= 51503 and <= 51505 or >= 51512 and <= 51539 or >= 51547 and <= 51552 or 52004 or 55351 or 55352 or 55360
            or >= 55382 and <= 55385 or 55387 or 55389 or >= 55391 and <= 55394 or >= 55640 and <= 55642 or 57799 or 59707 or 63084
        || info.Kind is ItemKind.ShopTitanEquip or ItemKind.ShopPetEquip
        || (info.Kind == ItemKind.ShopSundries && (info.GenGol != 0 || info.CheRyuk != 0));

    /// <summary>False for what is used as it would be elsewhere: pets, town scrolls, passes, gear and boxes.</summary>
    public bool Use(ITEMBASE item, ItemInfo info)
    {
        var id = info.Idx;
        var incantation = info.Kind == ItemKind.ShopIncantation;
        var neededLevel = info.Kind == ItemKind.ShopGold ? 0 : info.NaeRyukRecoverRate; // that column holds it for mall goods

        if (item.IsSealed) AskToUnseal(item);
        else if (CraftSession.IsNftStone(id)) Hub.Crafts.Nft.ChooseNftEquipment(item);
        else if (neededLevel > Facts.Level) Notice(GameText.Fmt(ItemTexts.NeedsLevel, "ระดับตัวละครยังไม่ถึง", (int)neededLevel));
        else if (info.Kind is ItemKind.QuestPet or ItemKind.ShopPet) return false;
        else if (ItemIds.IsSpecialTicket(id)) tickets.Open(item, info);
        else if (info.Kind is ItemKind.ShopSkin or ItemKind.ShopCostume) Bag.Skins.OpenCatalog(item, info.Kind);
        else if (info.Kind == ItemKind.ShopPetEquip) Hub.Pets.Items.PutOn(item);
        else if (info.Kind == ItemKind.ShopGold) CountUse(Items.RedeemGoldItem(item, info.SellPrice));
        else if (ItemIds.ShoutKind(id) >= 0) AskShout(item);
        else if (id == ItemIds.MemoryStone || ItemIds.IsMemoryScroll(id)) travel.Open(item);
        else if (info.IsRevivalScroll) Bag.Revivals.Offer(item);
        else if (ItemIds.IsWarehouseScroll(id)) WhenIdle(() => Hub.Store.Open(remote: true));
        else if (incantation && info.Life > 0) WhenIdle(() => scrolls.AskPointItem(item, info));
        else if (id == ItemIds.OptionResetScroll) WhenIdle(() => scrolls.ChooseOptionGear(item));
        else if (ItemIds.IsPetScroll(id)) Hub.Pets.Items.OpenImprove(item);
        else if (id == ItemIds.PointScroll) new PointAllocationDialog(Hub, item).Draw();
        else if (ItemIds.IsStatReset(id)) scrolls.AskStatReset(item, info);
        else if (id == ItemIds.StageScroll) scrolls.AskStageChange(item);
        else if (ItemActivation.ShowNote(item)) return true;
        else if (ItemIds.IsTownScroll(id) || ItemIds.IsBossPass(id) || info.Kind == ItemKind.ShopEquip || info.IsBox) return false;
        else if (info.IsShopAvatar) ToggleAvatar(item);
        else if (info.Kind is ItemKind.ShopCharm or ItemKind.ShopFlgName && info.EquipKind > HighestLevel)
            Notice(ItemTexts.TopLevelTooLow, "ระดับสูงสุดของตัวละครยังไม่ถึง");
        else if (info.Kind is ItemKind.ShopCharm or ItemKind.ShopHerb or ItemKind.ShopFlgName) UseBuff(item);
        else if (id == ItemIds.SealScroll) LegacyItem.OpenSeal(item);
        else if (ItemIds.IsCraftStone(id) && Hub.Hud is HudUxel hud) hud.OpenCraftWithStone(item.dwDBIdx);
        else if (NeedsOwnWindow(info))
            Notice("ไอเทมนี้ต้องใช้ผ่านหน้าต่างของระบบนั้น (ยังไม่รองรับในไคลเอนต์นี้)");
        else if (incantation && info.LimitJob != 0 && !InLevelBand(info.LimitGender)) Notice(ItemTexts.WrongLevel, WrongLevel);
        else CountUse(UseBuff(item));
        return true;
    }

    private void WhenIdle(Action use)
    {
        if (!HeroOccupied) use();
    }

    private bool InLevelBand(int band) => band switch
    {
        0 => Facts.Level <= 50,
        1 => Facts.Level is > 50 and <= 70,
        2 => Facts.Level is > 70 and <= 90,
        _ => true,
    };

    private bool UseBuff(ITEMBASE item)
    {
        if (Items.UseShopBuff(item)) return true;
        Notice(Items.BuffActive(item.wIconIdx) ? "บัฟนี้กำลังทำงานอยู่" : NotNow);
        return false;
    }

    private void AskToUnseal(ITEMBASE item) => Ask(
        GameText.Sentence($"แกะผนึก {NameOf(item.wIconIdx)}? ไอเทมจำกัดเวลาจะเริ่มนับเวลา"), () =>
    {
        if (!Items.UnsealShopItem(item)) Notice("ยังแกะผนึกไอเทมนี้ไม่ได้");
    });

    private void ToggleAvatar(ITEMBASE item)
    {
        if (!ItemDb.CanWearAvatar(item.wIconIdx, Facts.Gender))
        {
            Bag.Skins.SayUnfit();
            return;
        }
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
        var limit = ShoutBytes - Tis620.ByteCount($"[{Session?.HeroName}]: ");
        Ui.AskShout(limit, Send, "ประกาศทั่วเซิร์ฟเวอร์", "ข้อความประกาศ", "ส่งประกาศ");

        bool Send(string text)
        {
            if (text.Length == 0) Notice(ItemTexts.TypeSomething, "กรุณาพิมพ์ข้อความ");
            else if (ItemDb.ChatFiltered(text)) Notice(ItemTexts.ForbiddenWord, Txt.ChatFiltered);
            else if (!Blocked() && Items.SendItemShout(item, text)) return true;
            else Notice("ส่งประกาศไม่ได้");
            return false;
        }
    }
}
