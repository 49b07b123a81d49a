/*
 * Builds the exit dialog and the rebirth information dialog. Both take boxes from `dialog.Row`
 * from the top down, so the order of the calls is the order on the screen. The rebirth dialog is a
 * table with one column for each of the three stages, and its local function `Values` adds a
 * captioned row of values.
 */
using VQ.UiKit;
using static VQ.UiKit.MenuSymbol;

namespace VQ.SampleContent;

/// <summary>The exit dialog, and the rules of rebirth.</summary>
internal sealed class ExitDialogs : DialogFamily
{
    protected override IEnumerable<Dialog> Dialogs() => [Exit(), Reborn()];

    private static Dialog Exit()
    {
        const int button = 28;
        var dialog = Dialog.Titled("25", "ออกจากเกม", Shape.Power, 220);
        dialog.Button("EXT_BTN_SELECTCHAR", dialog.Row(button), "เลือกตัวละคร");
        dialog.Button("EXT_BTN_TOPUP", dialog.Row(button), "เติม VQ");
        dialog.Rule();
        dialog.Button("EXT_BTN_EXITGAME", dialog.Row(button), "ออกจากเกม", jade: true);
        return dialog;
    }

    private static Dialog Reborn()
    {
        // The heading, value and reward rows are all cut at this same width and then divided into
        // three, which keeps the stages in line.
        const int label = 96, reward = 32;
        string[] stages = ["ONE", "TWO", "THREE"], names = ["ขั้นต้น", "ขั้นกลาง", "ขั้นสูง"];
        var dialog = Dialog.Titled("JackRebornInfo", "การเกิดใหม่", Shape.Person, 600);
        var heads = dialog.Row(20);
        dialog.Paint(heads, DialogArt.Underline);
        foreach (var (box, name) in heads.Cut(label).Right.Columns(stages.Length).Zip(names))
            dialog.Text(box with { H = DialogTexts.TextLine }, name, LegacyAlign.Centre, Palette.Gold);
        // The function makes the end of the control's id from the stage's index: here
        // JACK_REBORN_STAGE1 to STAGE3, in the next rows JACK_REBORN_ONELEVELSTART and so on.
        Values("เกิดใหม่แล้ว", stage => $"STAGE{stage + 1}");
        Values("เลเวล", stage => stages[stage] + "LEVELSTART");
        Values("แต้มที่ได้รับ", stage => stages[stage] + "ATTRIBUTE");
        Values("เงื่อนไข", stage => stages[stage] + "MUSTNAKED");

        var (caption, cells) = dialog.Row(reward + 4).Cut(label);
        dialog.Text(caption, "รางวัล", color: DialogTexts.Quiet);
        foreach (var (box, stage) in cells.Columns(stages.Length).Zip(stages))
        {
            // The cell is 36 pixels wide and the icon 32, both centred in the same box, so two
            // pixels of the frame show on each side.
            dialog.Paint(box.Centre(reward + 4, reward + 4), DialogArt.Cell);
            dialog.Add("ICONDLG", $"JACK_REBORN_{stage}REWARDITEM", box.Centre(reward, reward));
        }
        dialog.Rule();
        dialog.Label("JACK_REBORN_MAXTURN", dialog.Row(DialogTexts.TextLine), LegacyAlign.Centre, DialogTexts.Quiet);
        return dialog;

        void Values(string text, Func<int, string> id)
        {
            foreach (var (stage, box) in dialog.Labelled(text, label).Columns(stages.Length).Index())
                dialog.Value("JACK_REBORN_" + id(stage), box, LegacyAlign.Centre, Palette.Parchment);
        }
    }
}
