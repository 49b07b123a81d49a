/*
 * Lays out the party's command panel and a single member's row, both 132 wide, and draws their
 * grounds and icons. Commands pairs the table of commands with the places of a small grid, and
 * each button draws itself through Command with the icon from its entry. The icon methods at the
 * end work on the same field of about 100 by 100 units, whatever the size on the screen.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>The party's panel on the HUD and its members' rows. The client fixes their sizes and most places.</summary>
internal sealed class PartyPanelDialogs : DialogFamily
{
    private const int Width = 132;

    /// <summary>
    /// In the order of the grid, the upper row first and each from left to right. Zip pairs these
    /// six with its six places; a seventh would be dropped without an error unless the grid grows
    /// too.
    /// </summary>
    private static readonly (string Id, string Tip, Action<IconPen> Icon)[] commands =
    [
        ("PA_ADDPARTYMEMBERBTN", "เข้าปาร์ตี้", p => Member(p, () => Motifs.Cross(p, Green))),
        ("PA_TRANSFERBTN", "มอบหัวหน้าปาร์ตี้", Crown),
        ("PA_FORCEDSECEDEBTN", "นำออกจากปาร์ตี้", p => Member(p, () => p.Solid(Slab(8, 36, 84, 28, 6), Orange))),
        ("PA_WARSUGGESTBTN", "ท้าสงครามปาร์ตี้", p => p.Both(() => p.Turned(40, () => Sword(p)))),
        ("PA_SECEDEBTN", "ออกจากปาร์ตี้", Door),
        ("PA_BREAKUPBTN", "ยุบปาร์ตี้", TornFlag),
    ];

    protected override IEnumerable<Dialog> Dialogs() => [Commands(), MemberRow()];

    private static Dialog Commands()
    {
        var panel = Dialog.Bare("PartyBtnDialog", Width, 26);
        panel.At = (6, 132);
        panel.Paint(new(Width / 2 - 20, 0, 40, 8), Grip);
        panel.PushUp("PA_OPTIONBTN", new(0, 7, Width, 18), "คำสั่งปาร์ตี้");
        panel.PushUp("PA_MEMBERBTN", new(0, 107, Width, 18), "สมาชิก");
        // The panel itself is 26 high, so this ground lies wholly below it, from 26 to 106, and
        // the members' button follows at 107. The ground is therefore a control with a picture of
        // its own.
        var ground = new Box(0, 26, Width, 80);
        panel.Picture("PA_BACKGROUND", ground, (canvas, area) => Surfaces.Pane(canvas, area, 0.7f));
        // Inset and gaps leave each button about 39 by 34, enough for the icon of 26.
        var places = ground.Inset(5).Rows(2, gap: 2).SelectMany(row => row.Columns(3, gap: 2));
        foreach (var ((id, tip, icon), place) in commands.Zip(places))
            panel.PictureButton(id, place, id, (canvas, area, state) => Command(canvas, area, state, icon)).Set("TOOLTIPMSG",
                panel.Keep(tip));
        return panel;
    }

    private static Dialog MemberRow()
    {
        var row = Dialog.Bare("partymember1dlg", Width, 48);
        row.Paint(new(0, 0, Width, 48), Ground);
        // Both gauges keep 9 units free at either side: 9 + 114 + 9 = 132.
        row.Gauge("PA_GUAGEMEMBER1LIFE", new(9, 30, 114, 5), Palette.Cinnabar.Mix(SKColors.Red, 0.45f));
        row.Gauge("PA_GUAGEMEMBER1NAERYUK", new(9, 38, 114, 4), Blue.Lighter(0.15f));
        return row;
    }

    // Level and place stand on the seam between two rows, so that the ground has none.
    private static void Ground(SKCanvas canvas, SKRect area)
    {
        using var night = Drawing.Brush(Palette.Night.Fade(0.8f));
        canvas.DrawRect(area, night);
        using var gold = Drawing.Brush(Palette.OldGold.Fade(0.45f));
        canvas.DrawRect(SKRect.Create(area.Left, area.Top, 1, area.Height), gold);
        canvas.DrawRect(SKRect.Create(area.Right - 1, area.Top, 1, area.Height), gold);
    }

    private static void Grip(SKCanvas canvas, SKRect area)
    {
        using var night = Drawing.Brush(Palette.Night.Fade(0.85f));
        canvas.DrawRoundRect(area, 3, 3, night);
        using var gold = Drawing.Brush(Palette.OldGold);
        // Five dots, 6 apart, from 12 left of the middle to 12 right of it.
        for (var i = -2; i <= 2; i++) canvas.DrawCircle(area.MidX + 6 * i, 3.6f, 1.1f, gold);
    }

    private static void Command(SKCanvas canvas, SKRect area, ButtonState state, Action<IconPen> icon)
    {
        DialogArt.Button(canvas, area, state);
        // The icon moves down by one with the pressed button.
        var sunk = state == ButtonState.Pressed ? 1 : 0;
        IconMaker.Draw(canvas, SKRect.Create(area.MidX - 13, area.MidY - 13 + sunk, 26, 26), icon);
    }

    /// <summary>
    /// The person stands left of the middle, and the smaller sign is drawn afterwards, over the
    /// lower right corner.
    /// </summary>
    private static void Member(IconPen p, Action sign)
    {
        p.At(40, 50, 0.9f, 0, () => Motifs.Person(p, White));
        p.At(76, 72, 0.52f, 0, sign);
    }

    private static void Crown(IconPen p)
    {
        p.Even("M50 14L32 52L8 28L18 82H50", Gold);
        p.Ball(50, 64, 8, Palette.Jade);
    }

    /// <summary>
    /// One upright sword. The command for a party war turns it by 40 degrees and draws it through
    /// Both, which crosses two of them.
    /// </summary>
    private static void Sword(IconPen p)
    {
        p.Even("M50 -6L43 8V68H50", White);
        p.Rod("M50 72V98", 9, Leather);
        p.Rod("M36 70H64", 8, Gold);
    }

    private static void Door(IconPen p)
    {
        p.Rod("M52 12H16V88H52", 10, Straw);
        p.Solid("M36 42H66V24L96 50L66 76V58H36z", White);
    }

    private static void TornFlag(IconPen p)
    {
        // The torn edge is repeated in the second piece, moved 14 right and 10 down except at its
        // last corner, so the halves seem to fit. The pole comes last and covers the edge of the
        // cloth.
        p.Solid("M22 12H54L44 28L58 42L48 60H22z", White);
        p.Solid("M68 22L96 30L88 76L60 70L72 52L58 38z", White);
        p.Rod("M18 8V94", 8, Gold);
    }
}
