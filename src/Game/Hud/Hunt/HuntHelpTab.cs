namespace VQ.Game.Hud;

/// <summary>All other settings of the hunt, on six pages.</summary>
internal sealed class HuntHelpTab() : HuntTab("ช่วยเหลือ")
{
    private const int TrashOnPage = 3;

    private int helpPage, restVital, trashPage, helperRow;

    public override void Draw(HuntRows rows)
    {
        (string Name, Action<HuntRows, HuntSettings> Draw)[] pages =
        [
            ("ทั่วไป", General), ("นั่งฟื้นพลัง", Resting), ("สัตว์และ PK", PetsAndPlayers), ("ไอเทม", Items), ("วิชาช่วย", Helpers),
            ("ค่าหัว", Bounty),
        ];
        rows.Pager(pages[helpPage].Name, 137, helpPage, pages.Length, to => helpPage = to);
        pages[helpPage].Draw(rows, rows.Settings);
    }

    private static void General(HuntRows rows, HuntSettings s)
    {
        rows.Switch("รับคำเชิญปาร์ตี้", 194, s.joinParty, on => s.joinParty = on);
        rows.Switch("คืนชีพอัตโนมัติ", 248, s.revive, on => s.revive = on);
        rows.Number("รอก่อนคืนชีพ (นาที)", 302, s.reviveMinutes, 1, 60, 1, value => s.reviveMinutes = value);
        rows.Number("จำนวนคืนชีพ (0 = ไม่จำกัด)", 356, s.reviveLimit, 0, 99, 1, value => s.reviveLimit = value);
        rows.Button("เกิดจุดเดิม", 26, 410, 244, rows.Edit(() => s.town = false), !s.town);
        rows.Button("เกิดในเมือง", 281, 410, 252, rows.Edit(() => s.town = true), s.town);
        rows.Switch("หยุดเมื่อตาย 2 ครั้งใน 5 นาที", 464, s.stopOnDeaths, on => s.stopOnDeaths = on);
    }

    private void Resting(HuntRows rows, HuntSettings s)
    {
        foreach (var (i, name) in HuntControls.VitalNames.Index())
            rows.Button(name, 26 + 170 * i, 201, 161, rows.Show(() => restVital = i), i == restVital);
        rows.Number("นั่งเมื่อต่ำกว่า % (0 = ปิด)", 268, s.restPercent[restVital], 0, 100, 5, value => s.restPercent[restVital] = value);
        rows.Switch("จัดการเป้าหมายก่อนนั่ง", 335, s.finishTarget, on => s.finishTarget = on);
        rows.Switch("ลุกเมื่อถูกโจมตี", 402, s.interruptRest, on => s.interruptRest = on);
        rows.Number("จำนวนครั้งที่ถูกโจมตี", 463, s.interruptHits, 1, 20, 1, value => s.interruptHits = value);
    }

    private static void PetsAndPlayers(HuntRows rows, HuntSettings s)
    {
        rows.Switch("เรียกสัตว์เลี้ยง", 201, s.summonPet, on => s.summonPet = on);
        rows.Switch("ให้อาหารสัตว์เลี้ยง", 264, s.feedPet, on => s.feedPet = on);
        rows.Percent("เมื่อพลังสัตว์ต่ำกว่า (%)", 327, s.feedPercent, value => s.feedPercent = value);
        rows.Switch("โต้กลับผู้เล่น PK ที่โจมตีก่อน", 390, s.retaliate, on => s.retaliate = on);
        rows.Switch("ปิดหน้าต่างของจาก PK", 453, s.closePkLoot, on => s.closePkLoot = on);
    }

    private void Items(HuntRows rows, HuntSettings s)
    {
        rows.Switch("ใช้ยันต์และสมุนไพรบัฟ", 194, s.useBuffItems, on => s.useBuffItems = on);
        rows.Switch("ทิ้งชนิดไอเทมที่เลือก", 249, s.clearTrash, on => s.clearTrash = on);
        var choices = rows.Hunt.TrashChoices();
        var pages = Math.Max(1, (choices.Count + TrashOnPage - 1) / TrashOnPage);
        trashPage = Math.Min(trashPage, pages - 1);
        rows.Pager($"รายการทิ้ง   {trashPage + 1} / {pages}", 304, trashPage, pages, to => trashPage = to);
        if (choices.Count == 0) rows.Label("ไม่มีไอเทมให้เลือก", 26, 366, 498);
        foreach (var (i, item) in choices.Skip(trashPage * TrashOnPage).Take(TrashOnPage).Index()) TrashRow(rows, item, 359 + 53 * i);
    }

    private static void TrashRow(HuntRows rows, int item, float y)
    {
        var settings = rows.Settings;
        var name = GameText.ItemName(item);
        if (settings.trash.Contains(item))
            rows.Button($"✓  {name}", 26, y, 507, rows.Edit(() => settings.trash.Remove(item)), active: true);
        else rows.Button(name, 26, y, 507, AskToAdd);

        void AskToAdd() => rows.Page.Ask(
            GameText.Sentence($"เพิ่ม {name} ในรายการทิ้งทุกชิ้นขณะเปิดบอท?"), "เพิ่ม", rows.Edit(() => settings.AddTrash(item)));
    }

    private void Helpers(HuntRows rows, HuntSettings s)
    {
        rows.Pager($"วิชาช่วย {helperRow + 1} / {HuntSettings.Helpers}", 207, helperRow, HuntSettings.Helpers, to => helperRow = to);
        rows.Switch(SkillDb.Name(HuntHelper.All[helperRow].Skills[^1]), 286, s.helpers[helperRow], on => s.helpers[helperRow] = on);
        if (helperRow == HuntControls.HealingHelper)
            rows.Percent("ทูนาเมื่อเลือดต่ำกว่า (%)", 364, s.tunaPercent, value => s.tunaPercent = value);
    }

    private static void Bounty(HuntRows rows, HuntSettings s)
    {
        rows.Switch("ตั้งค่าหัวผู้เล่นที่ฆ่าเรา", 208, s.registerBounty, on => s.registerBounty = on);
        rows.Label("ค่าหัวต่อครั้ง (วอน)", 26, 283, 269);
        var price = rows.Input("1000", s.bountyPrice, 7, 308, 283, 225, 55, 23);
        price.Ended += typed => price.Text = rows.Hunt.SetBounty(typed);
        rows.Label("ใช้เงินตัวละคร 1,000 ถึง 1,000,000 วอน", 26, 361, 505);
    }
}
