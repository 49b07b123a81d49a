/*
 * Lets the hero fill in one slot of the buy stall, with a type, an item, sometimes a class, a
 * number of pieces and a price. Edit loads the slot's current listing into the fields, and Build
 * draws from those fields, so they must be set before Show. Clicks on the lists go through Pick,
 * which replaces the choice and resets the amounts. Register checks the amounts and passes the
 * wish to the session, while Delete removes the listing that the slot holds. Each way out ends in
 * Hide, whose OnHidden tells the stall below.
 */
using VQ.Net;
using static VQ.Game.Legacy.StallKit;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Says what one slot of the hero's buy stall wants: which item, how many, and for how much each.</summary>
/// <param name="toggled">Called when the dialog opens or closes. The stall below it is disabled while it is open.</param>
internal sealed class WantedDialog(LegacyKit kit, StallTables tables, Action toggled) : LegacyWindow(kit)
{
    /// <summary>
    /// Both limits count from row 0 of the type list: types 0 and 1 have classes, and types 0 to 2
    /// are wanted one at a time. Type 2 is thus single but has no class list. Reordering the types
    /// means changing these.
    /// </summary>
    private const int TypesWithClasses = 2, SingleTypes = 3; // the first ones
    private const int Classes = 10, MostPieces = 20, HighestBid = 1_000_000_000, FirstUnsealedKind = 265;
    private const int TooCheapMsg = 1207, TooDearMsg = 1208, TooFewMsg = 1209, TooManyMsg = 1210;

    private static readonly string[] withClasses =
        ["BRS_CLASSTEXT", "BRS_CLASSRECT1", "BRS_CLASSRECT2", "BRS_ITEMSMALLRECT1", "BRS_ITEMSMALLRECT2"];

    private static readonly string[] withoutClasses = ["BRS_ITEMBIGRECT"];

    private WantedChoice choice;
    private int slot;
    /// <summary>
    /// The amounts stay as typed text, so a redraw shows them again; they are read as numbers only
    /// on registering.
    /// </summary>
    private string volume = "0", money = "0";

    protected override string Document => "32";

    private bool HasClasses => choice.Type < TypesWithClasses;

    private bool Single => choice.Type < SingleTypes;

    /// <param name="listing">What the slot holds so far.</param>
    public void Edit(int at, StallListing? listing)
    {
        slot = at;
        // Choose resets both amounts, so the listing's own volume and price must be written after
        // it.
        Choose(listing?.Choice ?? default);
        if (listing != null && !Single) volume = GameText.Num(listing.Volume);
        if (listing != null) money = GameText.Num(listing.Price);
        Show();
        toggled();
    }

    public void Cancel()
    {
        if (Open) Session?.UpdateEnd();
        Hide();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameCentred(layout, "BUYREGDLG", layout.Find("CMI_CLOSEBTN") < 0 ? null : Cancel);
        // Only one of the two sets of frames fits the chosen type, so the other set is left out.
        Statics(layout, win, skip: HasClasses ? withoutClasses : withClasses, inactive: true);
        // A new type starts at item 0 and class 0, because those rows count within the type's own
        // lists.
        Kit.Choices(this, layout, win, "BRS_TYPELIST", tables.WantedTypes, choice.Type, row => Pick(row != choice.Type, new(row, 0, 0)));
        Kit.Choices(this, layout, win, $"BRS_ITEMLIST{choice.Type + 1}", tables.Wanted(choice.Type).Select(ItemDb.Name), choice.Item,
            row => Pick(row != choice.Item, new(choice.Type, row, 0)));
        if (HasClasses)
            Kit.Choices(this, layout, win, "BRS_CLASSLIST", StallTables.Classes(Classes), choice.Class,
                row => Pick(row != choice.Class, choice with { Class = row }));
        LegacyKit.Edit(layout, win, "BRS_VOLUMEEDIT", volume, 2, text => volume = text, readOnly: Single, content: TextContent.Integer)
            ?.Label!.Align = TextAlign.MiddleRight;
        LegacyKit.Edit(layout, win, "BRS_MONEYEDIT", money, 13, text => money = text, content: TextContent.Integer)?.Label!.Align = TextAlign.MiddleRight;
        Btn(layout, win, "BRS_CLOSEBTN", Cancel);
        Btn(layout, win, "BRS_DELETEBTN", Delete);
        Btn(layout, win, "BRS_REGBTN", Register);
        return win;
    }

    protected override void OnHidden() => toggled();

    private void Pick(bool differs, WantedChoice next)
    {
        // Clicking the row that is already chosen keeps the amounts typed so far.
        if (differs) Choose(next);
    }

    private void Choose(WantedChoice next)
    {
        choice = next;
        volume = Single ? "1" : "0";
        money = "0";
    }

    private void Delete()
    {
        if (Session?.Buy[slot] is { } listing) Session.Delete(listing);
        Hide();
    }

    private void Register()
    {
        var itemIdx = StallTables.OfClass(tables.Wanted(choice.Type).ElementAtOrDefault(choice.Item), HasClasses ? choice.Class : 0);
        if (Session is not { } stall || ItemDb.Get(itemIdx) is not { } info || !CheckAndCorrectAmounts()) return;
        var wanted = new ITEMBASE { InfoIdx = (ushort)itemIdx, ItemParam = info.Kind < FirstUnsealedKind ? ITEMBASE.SealedBit : 0 };
        stall.NoteRegistration(choice);
        // The casts lose nothing, since the check above has limited the volume to 20 and the price
        // to 1,000,000,000.
        stall.RegisterBuy(wanted, slot, (ushort)Digits(volume), (uint)Digits(money));
        Hide();
    }

    private bool CheckAndCorrectAmounts()
    {
        var pieces = Digits(volume);
        var price = Digits(money);
        // The first arm that fits wins, so the volume is judged before the price. With 25 pieces
        // at price 0 only TooManyMsg is shown and the volume becomes 20; the price is refused on
        // the next try.
        var refusal = (pieces, price) switch
        {
            ( < 1, _) => TooFewMsg,
            ( > MostPieces, _) => TooManyMsg,
            (_, < 1) => TooCheapMsg,
            (_, > HighestBid) => TooDearMsg,
            _ => 0,
        };
        if (refusal == 0) return true;
        Box(refusal);
        if (refusal == TooManyMsg) volume = $"{MostPieces}";
        if (refusal is TooCheapMsg or TooDearMsg) money = "0";
        Redraw();
        return false;
    }
}
