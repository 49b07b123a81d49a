/*
 * Fills the gallery's third page by running LegacyKit's helpers on the Sample layout. The
 * constructor does all the work, in a page that the caller owns, and then destroys the kit's own
 * root, so nobody needs to keep the object.
 */
namespace VQ.Game.Tests;

/// <summary>The controls of the dialogs, as the sample's dialog has them, and the faces of the chat below.</summary>
internal sealed class GalleryDialog : LegacyKit
{
    public GalleryDialog(LegacyLayout layout, RectNode page) : base("gallery dialog", 5)
    {
        var place = layout.Point(0);
        // The layout's point 0 is taken off, so that the dialog starts at the corner of the page
        // and not at its own place on the screen.
        layout.Basic(page, 0, -place.X, -place.Y);
        Statics(layout, page);
        Edit(layout, page, "SAMPLE_NAME", "กระบี่");
        ListBox(layout, page, "SAMPLE_LIST", [.. Txt.WeaponNames], () => { }, selected: 2, pick: _ => { });
        CheckBox(layout, page, layout.Find("SAMPLE_ONLY"), on: true, () => { });
        Value(layout, page, "SAMPLE_MONEY", "1,240");
        Btn(layout, page, "CMI_CLOSEBTN", null);
        Btn(layout, page, "SAMPLE_FIND", null, enabled: false);
        Btn(layout, page, "SAMPLE_TAB1", null)!.Pushed = true;
        Btn(layout, page, "SAMPLE_TAB2", null);
        Btn(layout, page, "SAMPLE_OK", null);
        Btn(layout, page, "SAMPLE_CANCEL", null);
        Faces(Ui.ClassicPanel(page, "faces").Rt);
        // The controls hang under page, so they outlive this root.
        Root.Go.Destroy();
    }

    protected override void Tick() { }

    private static void Faces(RectNode panel)
    {
        // The panel takes the height from 360 to 600, the lower end of the page that Gallery gives
        // it.
        Ui.Box(panel, 0, 360, 360, 240);
        var chat = Ui.Label(panel, "&05 OK &12", 18, Ui.TextMain);
        Ui.Box(chat.Rt, 30, 18, 300, 28);
        EmojiText.On(chat);
        EmojiSet.Picker(panel, 40, 50, 24, _ => { });
    }
}
