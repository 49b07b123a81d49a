/*
 * Draws a choice in two steps: without an eligible target it lists the equipment to pick from,
 * otherwise the target's row and the stones that match it. Clicks only change the shared choice
 * and redraw. Either way the last line says that upgrading is closed.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Shows which stones would upgrade which equipment. The servers have closed upgrading, so nothing is ever sent.</summary>
/// <param name="withPoints">Shows the upgrade that costs points and uses other stones.</param>
internal sealed class UpgradePreview(CraftRows list, bool withPoints)
{
    public const string Table = "UpGradeList";

    private const int HighestGrade = 30;
    private const int FirstPointStone = 52035, PointStones = 8;
    private const int WeaponStone = 8193, ArmourStone = 8194; // item kinds

    public void Draw()
    {
        if (list.Target is { } target && Eligible(target))
        {
            DrawTarget(target);
        }
        else
        {
            list.Line("เลือกอุปกรณ์");
            foreach (var item in list.Bag.Where(Eligible)) list.TargetRow(item);
        }
        list.Line("เซิร์ฟเวอร์ปิดระบบอัปเกรดไอเทมนี้");
    }

    private static int KindOf(ITEMBASE item) => ItemDb.Get(item.InfoIdx)?.Kind ?? 0;

    private void DrawTarget(ITEMBASE target)
    {
        list.TargetRow(target);
        // The table's row number is the grade to be reached, so a target of grade 4 reads row 5.
        // Past the last row no points are shown.
        var next = (int)target.Grade30 + 1;
        if (withPoints && Db.Get(Table) is { } points && next < points.Rows.Count)
            list.Line($"แต้มอัปเกรดที่ต้องการ {points.Int(next, 1)}");
        foreach (var stone in list.Bag.Where(item => IsStoneFor(target, item)))
            list.ItemRow(stone, list.NameOf(stone), stone.Id == list.Stone,
                () => list.PickStone(stone.Id));
    }

    /// <summary>
    /// The grade limit applies only to the upgrade with points, and there to weapons as well as to
    /// the range from Dress to Ring.
    /// </summary>
    private bool Eligible(ITEMBASE item) => withPoints
        ? item.Grade30 < HighestGrade && KindOf(item) is ItemKind.Weapon or (>= ItemKind.Dress and <= ItemKind.Ring)
        : KindOf(item) is >= ItemKind.Weapon and <= ItemKind.Shoes;

    /// <summary>
    /// With points, the items 52035 to 52042 fit any target; without, the stone's kind follows from
    /// whether the target's kind lies below Dress.
    /// </summary>
    private bool IsStoneFor(ITEMBASE target, ITEMBASE stone) => withPoints
        ? stone.InfoIdx is >= FirstPointStone and < FirstPointStone + PointStones
        : KindOf(stone) == (KindOf(target) < ItemKind.Dress ? WeaponStone : ArmourStone);
}
