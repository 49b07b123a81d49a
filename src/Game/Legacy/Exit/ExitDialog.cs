using VQ.Game.Flow;
using VQ.Game.Sync;
using VQ.Game.Systems;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Out of the game, back to the characters, or on to a top-up.</summary>
internal sealed class ExitDialog(LegacyKit kit) : LegacyWindow(kit)
{
    public const string Name = "25";

    private const int AskToQuit = 280; // message

    protected override string Document => Name;

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "EXITDLG", Hide);
        Statics(layout, win);
        Btn(layout, win, "EXT_BTN_EXITGAME", Quit);
        Btn(layout, win, "EXT_BTN_SELECTCHAR", BackToCharacters);
        // The second click of a double click would choose how to pay.
        Btn(layout, win, "EXT_BTN_TOPUP", ClickGuard.After(win, LegacyMacroWindows.ChoosePayment));
        return win;
    }

    private static void Leave(bool quit)
    {
        if (GameSystems.I?.WorldView?.Blocks.ReasonFor(HeroActions.Leave) is { } why) GameMessages.Line(why);
        else GameFlow.I?.StartExit(toTitle: quit, quitApplication: quit);
    }

    private void Quit()
    {
        Hide();
        GameMessages.Ask(ItemDb.Msg(AskToQuit), () => Leave(quit: true));
    }

    private void BackToCharacters()
    {
        Hide();
        Leave(quit: false);
    }
}
