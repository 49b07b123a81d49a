/*
 * Offers skins in two ways. OpenCatalog lists whole sets from a table and sends the chosen number,
 * while OpenSlots leads to OpenSlot, which lists carried items that fit one slot. In both lists a
 * null entry comes first and removes the skin. Blocked is checked on opening and again on
 * choosing, because the state can change while a list is open.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Skins change how the hero's gear looks: a whole set from a catalogue, or one slot that looks like an owned item.</summary>
public sealed class SkinDialogs(GameSystems hub) : ItemServicePart(hub)
{
    private const string Refused = "ยังเปลี่ยนสกินไม่ได้";

    /// <summary>
    /// The index is the slot number in wSkinItem, AppearanceSlot and ChangeAppearanceSlot, so the
    /// order must not change.
    /// </summary>
    private static readonly string[] slots = ["หน้ากาก", "หมวก", "ป้ายชื่อ", "อาวุธ", "ชุด", "ไหล่", "รองเท้า"];

    private sealed record Skin(int Number, int Level, int ItemIdx);

    public void OpenSlots()
    {
        if (Blocked() || Hero?.ShopItemOption.wSkinItem is not { } shown) return;
        Choose("ปรับลุค", [.. Enumerable.Range(0, slots.Length)], Describe, OpenSlot);

        string Describe(int slot) => shown[slot] == 0 ? slots[slot] : $"{slots[slot]} · {NameOf(shown[slot])}";
    }

    public void OpenCatalog(ITEMBASE item, int kind)
    {
        var general = kind == ItemKind.ShopSkin;
        if (Db.Get(general ? "SkinSelectItemList" : "CostumeSkinItemList") is not { } table)
        {
            Notice("ยังโหลดรายการสกินไม่ได้");
            return;
        }
        List<Skin?> skins = [null];
        // Columns 0, 2 and 3 give number, level and item. Rows without a positive number are
        // skipped, which leaves 0 free to mean "restore".
        foreach (var row in table.Rows)
            if (row.Int(0) > 0 && row.Int(3) > 0) skins.Add(new(row.Int(0), row.Int(2), row.Int(3)));
        Choose(general ? "สกินชุดทั่วไป" : "สกินแฟชั่น", skins, Describe, Select);

        string Describe(Skin? skin) => skin == null ? "คืนรูปลักษณ์เดิม" : NameOf(skin.ItemIdx) + (general ? $" · Lv {skin.Level}" : "");

        void Select(Skin? skin)
        {
            if (Blocked()) return;
            // Costumes are checked for gender, general skins for level. A null skin passes both
            // tests, as comparing a null level yields false.
            if (!general && skin != null && !ItemDb.CanWearAvatar(skin.ItemIdx, Facts.Gender)) SayUnfit();
            else if (general && skin?.Level > Facts.Level) Notice(GameText.Fmt(ItemTexts.NeedsLevel, "ต้องการเลเวล {0}", skin.Level));
            else if (!Items.SelectSkin(item, kind, skin?.Number ?? 0)) Notice(Refused);
        }
    }

    public void SayUnfit() => Notice(ItemTexts.AvatarUnfit, "ตัวละครสวมชุดนี้ไม่ได้");

    private void OpenSlot(int slot)
    {
        if (Blocked()) return;
        List<ITEMBASE?> sources = [null, .. Items.All.Where(item => IsCarried(item)
            && ItemDb.AppearanceSlot(ItemDb.Get(item.InfoIdx)) == slot)];
        Choose(slots[slot], sources, item => item == null ? "ถอดสกิน" : NameOf(item.InfoIdx), item =>
        {
            // Blocked gives its own reasons, so the refusal is shown only when the request itself
            // fails.
            if (!Blocked() && !Items.ChangeAppearanceSlot(slot, item)) Notice(Refused);
        });
    }

    private static bool IsCarried(ITEMBASE item) =>
        ItemTable.Of(item.Position) is ItemTable.Inventory or ItemTable.ShopInven || ItemTable.IsWear(item.Position);
}
