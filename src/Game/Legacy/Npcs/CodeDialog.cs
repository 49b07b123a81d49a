/*
 * Sends a typed code to the server and closes, ending the NPC deal. Ok measures the code first and
 * sends nothing when it is too long.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Takes a code that the server may reward.</summary>
internal sealed class CodeDialog(LegacyKit kit) : LegacyWindow(kit)
{
    /// <summary>
    /// The field's limit is wider than the code's, so Ok has to check again: 17 typed letters fit
    /// the field but are refused.
    /// </summary>
    private const int LongestCode = 16, LongestText = 32;
    private const int TooLong = 2360;

    private string typed = "";

    public override bool HoldsDeal => true;

    protected override string Document => "CodeDlg";

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameCentred(layout, "CODEDLG", Close);
        Statics(layout, win);
        var field = Edit(layout, win, "CD_EDT_CODE", typed, LongestText, text => typed = text);
        if (field != null) field.Submitted += _ => Ok();
        Btn(layout, win, "CD_BTN_OK", Ok);
        Btn(layout, win, "CD_BTN_CANCEL", Close);
        return win;
    }

    protected override void OnHidden() => typed = "";

    private void Ok()
    {
        // Counted in TIS-620 bytes, not in characters of the string.
        if (Tis620.ByteCount(typed) > LongestCode)
        {
            GameMessages.Line(ItemDb.Msg(TooLong));
            Hide();
            return;
        }
        // Called before the code is sent, so the bag already expects the answer when it comes.
        GameSystems.I?.Bag.FullBag.ExpectAnswer();
        LegacyKit.Game?.Npc.SendCode(typed);
        Close();
    }

    private void Close()
    {
        Hide();
        LegacyNpcSmall.EndDeal();
    }
}
