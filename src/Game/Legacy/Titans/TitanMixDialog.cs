/*
 * Collects four titan parts, one in each recipe slot, and asks the workshop to mix them at the
 * size set on the slider. A dropped part goes through Refusal and then into the slot that its
 * recipe names, so the array order is the recipe's slot order. The start button runs Checks, Start
 * hands Mix to the progress window, and Mix sends the request and closes the dialog. While the
 * progress window is open the dialog is disabled and takes no parts.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Makes a titan of four parts, in a size that the player chooses.</summary>
internal sealed class TitanMixDialog : TitanBench
{
    private const string Prefix = "TITANMIX_", GradeId = "TITANMIX_CHARTYPE";
    private const int OtherTitan = 1503;

    private readonly ITEMBASE?[] parts = new ITEMBASE?[TitanRecipes.MixSlots];
    private int scale = TitanScaleBar.Usual;

    public TitanMixDialog(LegacyKit kit) : base(kit) =>
        Progress = new(kit, Redraw, new("TitanmixProgressBarDlg", "TITANMIX_PROGRESSBAR", "TITANMIX_PROGRESSBAR_GAGE"));

    public MixProgressDialog Progress { get; }

    public override bool HoldsItem => Held.Any();

    protected override string Document => "Titanmix";

    private IEnumerable<ITEMBASE> Held => parts.OfType<ITEMBASE>();

    public override bool Begin()
    {
        // Forgets parts from an earlier use without reporting them to the workshop.
        Release(send: false);
        return ShowAtUsualScale();
    }

    public bool ShowAtUsualScale()
    {
        scale = TitanScaleBar.Usual;
        return Show();
    }

    public void Start() => Progress.Start(Mix);

    public override void Release(bool send)
    {
        // The release messages must go out before the array is cleared, because Held reads the
        // array lazily.
        if (send)
            foreach (var part in Held) Workshop?.MixRelease(part.Position);
        Array.Clear(parts);
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close);
        Statics(layout, win, skip: TitanFigures.Ids(Prefix, GradeId));
        foreach (var (k, at) in IconCells(layout, "TITANMIX_MIXICONDLG").Take(parts.Length).Index())
            DropCell(win, $"mix part {k}", at, parts[k], Take);
        if (Held.Select(PaperOf).FirstOrDefault() is { } paper && ItemDb.Get(paper) is { } info)
            TitanFigures.Of(info).Draw(layout, win, Prefix, GradeId);
        // The slider writes the new size straight into the field without a redraw, which would end
        // the drag.
        TitanScaleBar.Add(layout, win, "TITANMIX_GB_GAMMA", scale, chosen => scale = chosen);
        Btn(layout, win, "TITANMIX_LOOKBTN", () => Checks());
        Btn(layout, win, "TITANMIX_STARTBTN", Ok);
        Disabled(win, Progress.Open);
        Progress.Redraw(); // it must stay on top
        return win;
    }

    protected override void Take(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info)
    {
        if (Progress.Open || TellRefusal(Refusal(item, info))) return;
        workshop.MixAddItem(item);
        // Refusal has turned away items without a parts recipe, so the lookup can't be null here.
        var slot = TitanRecipes.PartsKind(item.InfoIdx)!.Value.Slot;
        if (parts[slot] is { } replaced) workshop.MixRelease(replaced.Position);
        parts[slot] = item;
        Redraw();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        Progress.Hide();
    }

    private static int? PaperOf(ITEMBASE part) => TitanRecipes.PartsKind(part.InfoIdx)?.Paper;

    private int Refusal(ITEMBASE item, ItemInfo? info) =>
        !InBag(item) ? NotFromBag
        : OptionItem(item, info) || info?.Kind != ItemKind.TitanPart || PaperOf(item) == null ? Unfit
        : Held.Any(part => PaperOf(part) is { } paper && paper != PaperOf(item)) ? OtherTitan
        : 0;

    /// <summary>
    /// An empty slot is reported before a mismatch, so parts[0] is filled by the time the papers
    /// are compared with it.
    /// </summary>
    private bool Checks() => !TellRefusal(
        parts.Contains(null) ? SlotEmpty : Held.Any(part => PaperOf(part) == null || PaperOf(part) != PaperOf(parts[0]!)) ? OtherTitan : 0);

    private void Ok()
    {
        if (Checks()) Start();
    }

    private void Mix()
    {
        // Looks for empty slots once more, since parts may have been released after Start. The
        // dialog closes even if nothing was sent.
        if (!parts.Contains(null)) Workshop?.MixSyn((ushort)scale, [.. Held]);
        Close();
    }
}
