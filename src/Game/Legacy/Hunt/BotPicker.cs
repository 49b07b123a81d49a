/*
 * Works as a small state machine: the opening methods just set state, and nothing shows until the
 * hunt's dialog next calls Draw, which builds the controls for the current mode. Both list modes
 * share DrawList for title, paging and closing, then draw their own entries. Clicks run as actions
 * wrapped by the dialog: choosing a skill or adding trash goes through dialog.Change, paging and
 * the steps between trash list and question through dialog.View.
 */
using VQ.Game.Systems;
using static VQ.Game.Legacy.BotWidgets;

namespace VQ.Game.Legacy;

/// <summary>A small box over the hunt's dialog: it picks a rule's skill or an item to throw away, or asks before a reset.</summary>
internal sealed class BotPicker
{
    /// <summary>
    /// Ten rows of 17 pixels from 24 down end at 194, just above Footer at 198; more rows would run
    /// into the buttons there.
    /// </summary>
    private const int OnPage = 10;
    private const float Widest = 196, ListHeight = 218, QuestionHeight = 78, Footer = 198;

    private Mode mode;
    private Vector2 at;
    private int page;
    /// <summary>
    /// Set by OpenFor alone. Draw relies on it being non-null in Skills mode, so that mode must not
    /// be entered another way.
    /// </summary>
    private HuntRule? rule;

    /// <summary>The item that the player is asked about.</summary>
    private int item;

    /// <summary>
    /// Raised by Turn and lowered by the next Draw, so that the upper edge is reported once per
    /// change of mode, not on every redraw.
    /// </summary>
    private bool justOpened;

    private enum Mode { Closed, Skills, Trash, TrashQuestion, ResetQuestion }

    public void OpenFor(HuntRule edited, Vector2 corner)
    {
        Open(Mode.Skills, corner);
        rule = edited;
    }

    public void OpenForTrash(Vector2 corner) => Open(Mode.Trash, corner);

    public void AskToReset(Vector2 corner) => Open(Mode.ResetQuestion, corner);

    public void Close() => mode = Mode.Closed;

    /// <returns>Its upper edge the first time that it is drawn, else null.</returns>
    public float? Draw(BotDialog dialog, BotSheet sheet, AutoHunt hunt)
    {
        if (mode == Mode.Closed) return null;
        var size = new Vector2(Math.Min(sheet.ViewWidth - 12, Widest), mode is Mode.Skills or Mode.Trash ? ListHeight : QuestionHeight);
        // In a view 170 pixels high, a list gets (170 - 8) / 218, about 0.74; where there is room
        // the scale stays 1.
        var scale = Math.Min(1, (sheet.ViewHeight - 8) / size.Y); // a phone on its side shows less than a whole list
        var x = Math.Max(sheet.ViewX + 6, Math.Min(at.X, sheet.ViewX + sheet.ViewWidth - size.X * scale - 6));
        var y = Math.Max(sheet.ViewY + 4, Math.Min(at.Y, BotSheet.Height - 4 - size.Y * scale));
        // Drawn before the box and so beneath it: a click beside the box closes it, while the
        // box's own images catch the clicks on them.
        LegacyKit.HitArea(sheet.Win, "picker away", 0, 0, BotSheet.Width, BotSheet.Height).OnClick = _ => dialog.View(Close)();
        var edge = Ui.Img(sheet.Win, "picker edge", Color.Bytes(214, 178, 96), raycast: true).Rt;
        Ui.Box(edge, x - 1, y - 1, size.X + 2, size.Y + 2).Scale = new Vector3(scale);
        var box = Ui.Box(Ui.Img(edge, "picker", Color.Bytes(14, 18, 26), raycast: true).Rt, 1, 1, size.X, size.Y);
        switch (mode)
        {
            case Mode.Skills: DrawSkills(dialog, box, hunt, rule!); break;
            case Mode.Trash: DrawTrash(dialog, box, hunt); break;
            case Mode.TrashQuestion:
                Question(box, GameText.Sentence($"เพิ่ม {GameText.ItemName(item)}"), "ลบทุกชิ้นขณะเปิดบอท?", "เพิ่ม",
                    dialog.Change(() => AddTrash(hunt.Hunt)), dialog.View(() => Turn(Mode.Trash)));
                break;
            default:
                Question(box, "หยุดบอทและคืนค่าทั้งหมด", "ของตัวละครนี้?", "คืนค่า",
                    dialog.View(hunt.ResetHuntSettings) + Close, dialog.View(Close));
                break;
        }
        float? top = justOpened ? y : null;
        justOpened = false;
        return top;
    }

    private static void Question(RectNode box, string first, string second, string yes, Action onYes, Action onNo)
    {
        Link(box, first, 8, 8, box.Width - 16, Title);
        Link(box, second, 8, 26, box.Width - 16, Title);
        Link(box, yes, box.Width * 0.15f, 54, 50, Command, onYes, LegacyAlign.Centre);
        Link(box, Txt.Cancel, box.Width * 0.6f, 54, 50, Command, onNo, LegacyAlign.Centre);
    }

    private void Open(Mode wanted, Vector2 corner)
    {
        Turn(wanted);
        at = corner;
        page = 0;
    }

    /// <summary>
    /// Keeps corner and page, unlike Open, so refusing the trash question returns to the page that
    /// the player left.
    /// </summary>
    private void Turn(Mode to)
    {
        mode = to;
        justOpened = true;
    }

    private void DrawSkills(BotDialog dialog, RectNode box, AutoHunt hunt, HuntRule edited)
    {
        // A rule found in neither array is titled as the healing one. The third attack rule has
        // index 2 and is titled slot 3.
        var attack = Array.IndexOf(hunt.Hunt.attacks, edited);
        var buff = Array.IndexOf(hunt.Hunt.buffs, edited);
        var title = attack >= 0 ? $"เลือกวิชาโจมตี ช่อง {attack + 1}" : buff >= 0 ? $"เลือกวิชาบัฟ ช่อง {buff + 1}" : "เลือกวิชาฟื้นฟู";
        foreach (var (y, skill) in DrawList(dialog, box, title, hunt.HuntSkills(self: attack < 0), "ยังไม่มีวิชาสำหรับช่องนี้"))
        {
            var chosen = edited.skill == skill && !edited.useQuick;
            Link(box, SkillDb.Name(skill), 10, y, box.Width - 20, chosen ? Color.Bytes(0, 255, 0) : Color.White, Pick(skill));
        }
        Link(box, "ล้างช่อง", box.Width - 112, Footer, 50, Command, Pick(0), LegacyAlign.Centre);

        Action Pick(int skill) => dialog.Change(() => edited.Choose(skill)) + Close;
    }

    private void DrawTrash(BotDialog dialog, RectNode box, AutoHunt hunt)
    {
        List<int> items = [.. hunt.TrashChoices().Except(hunt.Hunt.trash)];
        foreach (var (y, offered) in DrawList(dialog, box, "เลือกไอเทมที่จะลบอัตโนมัติ", items, "ไม่มีไอเทมให้เลือก"))
            Link(box, ItemDb.Name(offered), 10, y, box.Width - 20, Color.White, dialog.View(() => AskAbout(offered)));
    }

    /// <summary>Draws all of a list but its entries.</summary>
    /// <returns>Those of its page, each with its place.</returns>
    private IEnumerable<(float Y, int Entry)> DrawList(BotDialog dialog, RectNode box, string title, List<int> entries, string whyEmpty)
    {
        // Rounds up: 23 entries give (23 + 9) / 10 = 3 pages, and an empty list still counts as
        // one.
        var pages = Math.Max(1, (entries.Count + OnPage - 1) / OnPage);
        // The list is fetched anew at each draw and may have become shorter than the page that was
        // open.
        page = Math.Min(page, pages - 1);
        Link(box, title, 8, 5, box.Width - 16, Title);
        if (entries.Count == 0) Link(box, whyEmpty, 8, 26, box.Width - 16, Command);
        if (pages > 1)
        {
            // Adding pages keeps the remainder from going negative: from page 0 of 3, back leads
            // to (0 + 3 - 1) % 3 = 2.
            Link(box, "‹", 8, Footer, 14, Command, dialog.View(() => page = (page + pages - 1) % pages), LegacyAlign.Centre);
            Link(box, $"{page + 1}/{pages}", 22, Footer, 30, Command, null, LegacyAlign.Centre);
            Link(box, "›", 52, Footer, 14, Command, dialog.View(() => page = (page + 1) % pages), LegacyAlign.Centre);
        }
        Link(box, Txt.Close, box.Width - 46, Footer, 36, Command, dialog.View(Close), LegacyAlign.Centre);
        return entries.Skip(page * OnPage).Take(OnPage).Select((entry, i) => (24f + 17 * i, entry));
    }

    private void AskAbout(int offered)
    {
        item = offered;
        Turn(Mode.TrashQuestion);
    }

    private void AddTrash(HuntSettings settings)
    {
        settings.AddTrash(item);
        // Agreeing to the question also turns the clearing on, besides listing the item.
        settings.clearTrash = true;
        Close();
    }
}
