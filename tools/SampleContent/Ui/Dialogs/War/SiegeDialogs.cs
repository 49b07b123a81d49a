/*
 * Builds the windows for castle sieges, fort wars and the guild war: registration and schedule,
 * lists of guilds, castle income, the war warehouse, clocks and progress bars. Dialogs makes them
 * all in one list, and calls Engraving and Clock twice, since siege and fort war differ there only
 * in ids and titles. Rows are taken from the top down, so a builder's statements follow the order
 * on the screen. AddMiniMapButton stands apart from this: it adds a button to a dialog that its
 * caller owns.
 */
using VQ.UiKit;
using static VQ.SampleContent.DialogTexts;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The windows of sieges, of fort wars and of the guild war.</summary>
internal sealed class SiegeDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs() =>
    [
        TimeRegistration(), Schedule(), Proposals(), Guilds(), Profit(), Warehouse(), GuildWar(),
        Engraving("Engrave", "SW", "SW_ENGRAVECANCEL"), Engraving("FortWarEngraveDlg", "FW", cancel: null),
        Clock("SWCount", "ศึกปราสาท", "SW_TIME", "SWTIME_MUNPA"), Clock("FortWarTimeDlg", "ศึกป้อม", "FW_TIME", "FW_TIME_CHARACTER"),
    ];

    private static Dialog TimeRegistration()
    {
        var dialog = Dialog.Titled("SWTimeReg", "กำหนดเวลาสงคราม", Shape.Calendar, 300);
        dialog.Area("SW_TIMEREG_TEXT", dialog.Row(TextLine + 4));
        // The captions' row is taken first and so lies above the fields. Both are cut into four to
        // match the four parts; a fifth part would index past the end of these arrays.
        Box[] labels = dialog.Row(TextLine).Columns(4), fields = dialog.Row().Columns(4);
        (string Id, string Label)[] parts = [("YEAR", "ปี"), ("MON", "เดือน"), ("DAY", "วันที่"), ("HOUR", "นาฬิกา")];
        // Index supplies the position that links a part to its column: YEAR is 0, so its caption
        // and the field SW_TIME_YEAR both stand in the first column.
        foreach (var (i, (id, label)) in parts.Index())
        {
            dialog.Text(labels[i], label, color: Quiet);
            dialog.Edit("SW_TIME_" + id, fields[i]);
        }
        dialog.Actions(("SW_TIMEREG_OKBTN", "ตกลง"));
        return dialog;
    }

    private static Dialog Schedule()
    {
        var dialog = Dialog.Titled("SWStartTime", "กำหนดการสงคราม", Shape.Calendar, 300);
        dialog.Value("SW_STARTTIME", dialog.Row(), LegacyAlign.Centre, Palette.Gold);
        // Each id is the middle of two control ids: ADMIT gives SW_ADMITTIMESTART and
        // SW_ADMITTIMEEND.
        foreach (var (id, heading) in ((string, string)[])[("ADMIT", "ช่วงลงทะเบียน"), ("REG", "ช่วงตอบรับฝ่ายป้องกัน")])
        {
            dialog.Heading(heading);
            dialog.Label($"SW_{id}TIMESTART", dialog.Row(TextLine));
            dialog.Label($"SW_{id}TIMEEND", dialog.Row(TextLine));
        }
        dialog.Actions(("SW_STARTTIME_OKBTN", "ตกลง"));
        return dialog;
    }

    private static Dialog Proposals()
    {
        var dialog = Dialog.Titled("SWProtectReg", "คำขอร่วมป้องกัน", Shape.Banner, 260);
        dialog.List("SW_PROTECTREG_LIST", dialog.Row(DialogLists.ListHeight(8)));
        dialog.Actions(("SW_PROTECTREG_OKBTN", "ตกลง"));
        return dialog;
    }

    private static Dialog Guilds()
    {
        var dialog = Dialog.Titled("SWInfo", "สงครามชิงปราสาท", Shape.Banner, 360);
        // Heads and lists are halved alike, so index 0 is the defenders' column in both and index
        // 1 the attackers'.
        Box[] heads = dialog.Row(TextLine).Columns(2), lists = dialog.Row(DialogLists.ListHeight(9)).Columns(2);
        dialog.Text(heads[0], "ฝ่ายป้องกัน", color: Palette.Gold);
        dialog.Text(heads[1], "ฝ่ายบุก", color: Palette.Gold);
        dialog.List("SW_DEFENSE_LIST", lists[0]);
        dialog.List("SW_OFFENSE_LIST", lists[1]);
        dialog.Actions(("SW_INFOCLOSEBTN", "ปิด"));
        return dialog;
    }

    private static Dialog Profit()
    {
        // One caption width for the four rows, so that their values and fields start at the same
        // x.
        const int label = 96;
        var dialog = Dialog.Titled("SWProfit", "รายได้ปราสาท", Shape.Chest, 300);
        dialog.Value("SW_BACIS_TAX", dialog.Labelled("ภาษี (%)", label));
        // The tax has its own button in its row, because the OK button at the bottom is labelled
        // for withdrawing money.
        var (rate, change) = dialog.Labelled("ภาษีใหม่ (%)", label).CutRight(90);
        dialog.Edit("SW_CHANGE_TAX", rate);
        dialog.Button("SW_TAXCHANGE_OKBTN", change, "เปลี่ยนภาษี");
        dialog.Value("SW_BACIS_MONEY", dialog.Labelled("รายได้สะสม", label));
        dialog.Edit("SW_OUT_MONEY", dialog.Labelled("จำนวนที่จะเบิก", label));
        dialog.Actions(("SW_PROFIT_OKBTN", "เบิกจากคลัง"), ("SW_PROFIT_CANCELBTN", "ปิด"));
        return dialog;
    }

    /// <summary>
    /// The prefix gives the ids of time and gauge, such as FW_ENGRAVETIME. The cancel id is
    /// separate because the fort war passes null for it.
    /// </summary>
    private static Dialog Engraving(string name, string prefix, string? cancel) =>
        Dialog.BelowHero(name, "กำลังสลักตรา", prefix + "_ENGRAVETIME", prefix + "_ENGRAVEGUAGE", cancel);

    // Left of the minimap.
    private static Dialog Clock(string name, string title, string time, string holder)
    {
        // Both ids are passed whole, since SW_TIME with SWTIME_MUNPA and FW_TIME with
        // FW_TIME_CHARACTER share no pattern.
        var dialog = Dialog.Titled(name, title, Shape.Banner, 150, closes: false);
        dialog.At = (670, 40);
        dialog.Value(time, dialog.Row(), LegacyAlign.Centre, Palette.Gold);
        dialog.Label(holder, dialog.Row(TextLine), LegacyAlign.Centre);
        return dialog;
    }

    private static Dialog Warehouse()
    {
        const int columns = 6, rows = 5;
        // The width is worked out from the grid, six pitches and a margin on either side, so it
        // follows when the column count changes.
        var dialog = Dialog.Titled("FortWarWareHouseDlg", "คลังสงคราม", Shape.Chest, columns * DialogCells.Pitch + 2 * Dialog.Margin);
        dialog.At = (160, 130);
        dialog.Tabs(("FW_WAREHOUSE1BTN", "1"), ("FW_WAREHOUSE2BTN", "2"), ("FW_WAREHOUSE3BTN", "3"));
        var cells = dialog.Row(rows * DialogCells.Pitch);
        // The three grids lie on the same cells, one for each tab. The numbers run from 1 to match
        // the tab buttons, so a fourth tab needs a button above and a higher limit here.
        for (var tab = 1; tab <= 3; tab++) dialog.Grid($"FW_TABDLG{tab}", cells, columns, rows, painted: false);
        var (coin, money) = dialog.Row().Cut(DialogPanel.Line);
        dialog.Paint(coin, GuildArt.Coin);
        dialog.Value("FW_MONEY", money);
        return dialog;
    }

    private static Dialog GuildWar()
    {
        var dialog = Dialog.Titled("GuildWarDlg", "สงครามกิลด์", Shape.Sword, 250);
        var top = dialog.Row(TextLine).Columns(3); // one row, or the window would reach the shortcuts below it
        dialog.Label("GU_GUILD_WAR_PLAYER_KILL_STA", top[0]);
        dialog.Label("GW_LOSTTIME_STA", top[1], LegacyAlign.Centre, Palette.Gold);
        dialog.Label("GU_GUILD_WAR_PLAYER_DIE_STA", top[2], LegacyAlign.Right);
        // The places count from 1 because the number is part of the id.
        for (var place = 1; place <= 3; place++) dialog.Picture($"GU_GUILD_WAR_GUILD_STA{place}", dialog.Row(), DialogArt.Well);
        return dialog;
    }

    public static void AddMiniMapButton(Dialog dialog)
    {
        // At the minimap's lower right corner: the HUD's own buttons have the others.
        dialog.PictureButton("MNM_GUILDWAR_BTN", new(133, 123, 21, 19), "war", (canvas, area, state) =>
        {
            DialogArt.Button(canvas, area, state);
            // Drawn after the button's face, which would otherwise cover it. The negative amounts
            // shrink the area, from 21 by 19 to a square of 15.
            Emblems.Swords.Draw(canvas, SkiaSharp.SKRect.Inflate(area, -3, -2));
        });
    }
}
