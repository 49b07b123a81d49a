using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.StallKit;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Asks whether the stall is to sell or to buy, and opens it.</summary>
internal sealed class StallKindDialog(LegacyKit kit, OwnTitle title) : LegacyWindow(kit)
{
    private const int NotNowMsg = 353, InTitanMsg = 1558;

    protected override string Document => "StallOption";

    public void Choose(int kind)
    {
        Hide();
        if (kind == StallSession.KindNull || LegacyKit.Game is not { } game) return;
        var inBattle = game.Dungeon.BattleKind is PartyBattleKind.GuildTournament or PartyBattleKind.Siege;
        if (GameSystems.I is not { Trade.StallStateFree: true } hub || inBattle) Say(NotNowMsg);
        else if (hub.WorldView is { HeroInTitan: true }) Say(InTitanMsg);
        else
        {
            hub.WorldView?.StandStill(); // the server closes a stall whose owner walks away
            game.Stall.Open(kind, title.Text);
        }
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameCentred(layout, "StallOption", layout.Find("CMI_CLOSEBTN") < 0 ? null : Hide);
        Statics(layout, win, inactive: true);
        foreach (var node in layout.Children(0, "TEXTAREA"))
        {
            // This document gives a place and a size where others give two corners.
            if (layout.Nums(node, "TEXTRECT") is not [var x, var y, var w, var h, ..]) continue;
            LegacyLayout.Label(win, layout.Text((int)layout.Num(node, "TEXT")).Replace("^n", "\n"), x, y, w, h, Color.White).Wraps = true;
        }
        Btn(layout, win, "SO_CANCELBTN", Hide);
        Btn(layout, win, "SO_SELLBTN", () => Choose(StallSession.KindSell));
        Btn(layout, win, "SO_BUYBTN", () => Choose(StallSession.KindBuy));
        return win;
    }
}
