/*
 * Looks up what the target yields in the dissolving table, lists it, and adds the button that asks
 * first and then sends the request. A table that isn't there, or an item that can't be dissolved,
 * ends in one line of text and no button.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The materials into which an item can be dissolved, and the button that dissolves it.</summary>
internal static class DissolveRows
{
    private const int NoRoom = 691; // numbered message

    public static void Draw(CraftRows list, ITEMBASE target)
    {
        if (Db.Get(Dissolving.Table) is not { } table)
        {
            list.Line("โหลดตารางแยกไอเทมไม่สำเร็จ");
            return;
        }
        if (ItemDb.Get(target.InfoIdx) is not { } info || !Dissolving.Allows(target, info)
            || new Dissolving(table.Rows, ItemDb.Get).BreakMaterials(info.Idx) is not { } materials)
        {
            list.Line("ไอเทมนี้แยกไม่ได้");
            return;
        }
        list.Line("ได้รับ " + string.Join(" + ", materials.Select(part => $"{GameText.ItemName(part.Item)} × {part.Amount}")));
        var action = GameText.Sentence($"แยก {list.NameOf(target)}");
        list.Button(action, Ask, enabled: TrainingEntry.LearnedAbility(SkillWindowModel.Of(list.Game.World!), CraftPage.Dissolve) != null);

        // Runs at the click but counts the bag as it was when the rows were drawn. With 3 free
        // cells and materials that need 4, it refuses without asking.
        void Ask()
        {
            if (ItemTable.InventoryEnd - list.Bag.Count < Dissolving.BreakCells(materials)) list.Refuse(ItemDb.Msg(NoRoom));
            else list.Confirm(GameText.Sentence($"{action} เป็นวัตถุดิบ? ไอเทมเดิมจะถูกใช้ไป"), () => list.Game.Craft.Dissolve(target));
        }
    }
}
