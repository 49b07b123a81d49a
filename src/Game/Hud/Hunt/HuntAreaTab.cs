using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>Where the hero hunts, and which monsters the hunt skips.</summary>
internal sealed class HuntAreaTab() : HuntTab("พื้นที่ล่า")
{
    public override void Draw(HuntRows rows)
    {
        var settings = rows.Settings;
        rows.Number("รัศมีการล่า (เมตร)", 141, settings.metres, 5, 200, 5, value => settings.metres = value);
        rows.Switch("ข้ามบอส", 201, settings.skipBoss, on => settings.skipBoss = on);
        rows.Switch("ข้ามมอนสเตอร์หลังกำแพง", 261, settings.clearPath, on => settings.clearPath = on);
        rows.Label("ศูนย์กลางพื้นที่ล่า", 26, 321, 270);
        rows.Button("จุดที่เริ่ม", 26, 378, 150, rows.Edit(() => settings.fixedPoint = false), !settings.fixedPoint);
        rows.Button("บันทึกจุดที่ยืน", 188, 378, 192, rows.Edit(rows.Hunt.MarkHuntPoint), settings.fixedPoint);
        rows.Button("คืนค่าเดิม", 390, 378, 143,
            () => rows.Page.Ask("หยุดบอทและคืนค่าทั้งหมดของตัวละครนี้?", "คืนค่า", rows.Edit(rows.Hunt.ResetHuntSettings)));
        if (settings.fixedPoint) DrawPoint(rows);
    }

    private static void DrawPoint(HuntRows rows)
    {
        rows.Label("X", 26, 442, 32);
        rows.Label("Y", 184, 442, 32);
        var across = rows.Input("X", rows.Settings.x / 100, 5, 56, 442, 115, 48, 22);
        var along = rows.Input("Y", rows.Settings.z / 100, 5, 214, 442, 115, 48, 22);
        rows.Button("ใช้พิกัด", 346, 442, 187, () =>
        {
            var taken = int.TryParse(across.Text, out var x) && int.TryParse(along.Text, out var z)
                && rows.Hunt.SetHuntPoint(x * 100, z * 100);
            rows.Page.Say(taken ? "" : AutoHunt.PointRefused);
        });
    }
}
