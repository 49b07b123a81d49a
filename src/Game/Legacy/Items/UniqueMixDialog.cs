/*
 * Holds one unique item, lists the materials of its recipe and requests the mix once the progress
 * dialog has run out. Take accepts an item and tells the server of it; Release gives it back, and
 * has to run while Item is still set because it sends the item's position. Ok starts the wait and
 * Send makes the request at its end. Progress is shared state: while it is open, no other item is
 * taken and the window is disabled.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Takes a unique item, lists what its mix needs, and sends the mix after a wait that can be cancelled.</summary>
internal sealed class UniqueMixDialog : ItemTaker
{
    private const int NotUnique = 1625, CannotBeMixed = 1628, MaterialsMissing = 205;

    /// <summary>
    /// Covers the items of other dialogs too, so that Gather doesn't spend something that is in use
    /// elsewhere.
    /// </summary>
    private readonly Predicate<ITEMBASE> held;

    public override bool HoldsDeal => true;

    /// <param name="held">Whether any dialog holds an item.</param>
    public UniqueMixDialog(LegacyKit kit, Predicate<ITEMBASE> held) : base(kit)
    {
        this.held = held;
        Progress = new MixProgressDialog(kit, Redraw, ProgressNames.UniqueMix);
    }

    public override bool HoldsItem => Item != null;

    public MixProgressDialog Progress { get; }

    public ITEMBASE? Item { get; private set; }

    protected override string Document => "UniqueItemMixDlg";

    public bool Begin()
    {
        Hide();
        if (!Show()) return false;
        Boot.Run(UniqueRecipes.Load());
        return true;
    }

    public override bool Holds(ITEMBASE item) => held(item);

    protected override void Take(ITEMBASE offered)
    {
        if (Progress.Open) return;
        if (ItemDb.Get(offered.InfoIdx)?.Kind != ItemKind.Unique)
        {
            Say(NotUnique);
            return;
        }
        // Checked before the release, so a refused item leaves the one already chosen in place.
        if (!CheckMixable(offered)) return;
        Release(tell: true);
        Item = offered;
        Items?.UniqueAddSyn(offered);
    }

    /// <param name="tell">False when the server has taken the item itself.</param>
    public void Release(bool tell)
    {
        // Runs before Item is cleared, as the position is read from it. With tell false only this
        // side forgets the item.
        if (tell && Item != null) Items?.UniqueReleaseSyn(Item.Position);
        Item = null;
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close);
        // The dialog is rebuilt with every change of the bag, and must stay below the progress bar.
        win.ToBack();
        // The materials control is left out here because Materials draws it itself, together with
        // the list.
        Statics(layout, win, skip: ["UNIQUEITEMMIX_MATERIALS"]);
        IconCell(layout, win, "UNIQUEITEMMIX_ICON", Item);
        Materials(layout, win, layout.Control("UNIQUEITEMMIX_MATERIALS"));
        Btn(layout, win, "UNIQUEITEMMIX_OKBTN", Ok);
        Btn(layout, win, "UNIQUEITEMMIX_CANCELBTN", Close);
        Disabled(win, Progress.Open);
        return win;
    }

    protected override void OnHidden()
    {
        // Nothing is sent from here, which is why Close calls Release before it hides the window.
        Item = null;
        Progress.Hide();
    }

    private static bool CheckMixable(ITEMBASE item)
    {
        // A flag of 0 is refused with a message, and -1, an item unknown to the table, without
        // one. A positive flag still needs a recipe.
        var flag = UniqueRecipes.MixFlag(item.InfoIdx);
        if (flag == 0) Say(CannotBeMixed);
        return flag > 0 && UniqueRecipes.Lines(item.InfoIdx) != null;
    }

    private void Materials(LegacyLayout layout, Node win, int node)
    {
        layout.Basic(win, node);
        if (Item == null || UniqueRecipes.Lines(Item.InfoIdx) is not { } lines) return;
        var list = string.Concat(lines.Select(line => $"{ItemDb.Name(line.Index)} X {line.Count}\n"));
        var at = layout.Point(node).Min + new Vector2(4);
        var width = layout.Point(0).Width - at.X - 12;
        LegacyLayout.Label(win, $"{ItemDb.Name(Item.InfoIdx)}\n\n{list}", at.X, at.Y, width, 110, Color.White).Wraps = true;
    }

    private void Ok()
    {
        // The materials found here only prove that the wait is worth starting. The bag can change
        // meanwhile, so Send gathers them again.
        if (Item != null && CheckMixable(Item) && Gather(Item) != null) Progress.Start(Send);
    }

    // The item stays in the dialog until the server takes it.
    private void Send()
    {
        if (Item != null && Gather(Item) is { } materials) Items?.UniqueMixSyn(Item, materials);
    }

    private List<UniqueMix.Material>? Gather(ITEMBASE item)
    {
        // A missing item session, a missing recipe and too few materials all end as null, with the
        // same message.
        var materials = Items == null ? null : UniqueRecipes.Gather(Items, item.InfoIdx, held);
        if (materials == null) Say(MaterialsMissing);
        return materials;
    }

    private void Close()
    {
        Release(tell: true);
        Hide();
        EndDeal();
    }
}
