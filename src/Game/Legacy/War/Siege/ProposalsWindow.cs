/*
 * Lists the guilds that offer to defend the castle and lets its holder accept one. Pick stores the
 * row and redraws to mark it; Accept asks about that guild, and a yes sends its Idx to the
 * session.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The castle's holder accepts one of the guilds that offer to defend it.</summary>
internal sealed class ProposalsWindow(LegacyKit kit) : GuildWindow(kit, "SWProtectReg")
{
    private const string Offers = "SW_PROTECTREG_LIST";
    private const int ChooseOne = 1118, AskAccept = 1121;

    private int selected = -1;

    private OpenQuestion Question => field ??= new(Redraw);

    public override bool HoldsDeal => true;

    public void Begin()
    {
        selected = -1;
        Question.Withdraw();
        Kit.ResetListTop(Offers);
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, CloseDeal);
        Statics(layout, win);
        // Keeps the order of Proposals, because the picked row is later used as an index into that
        // list.
        var guilds = Client.Siege.Proposals.ConvertAll(guild => guild.Name);
        Names(layout, win, Offers, guilds, "ยังไม่มีคำขอร่วมป้องกัน", selected: selected, pick: Pick);
        Btn(layout, win, "SW_PROTECTREG_OKBTN", Accept);
        Disabled(win, Question.Open);
        return win;
    }

    private void Pick(int row)
    {
        selected = row;
        Redraw();
    }

    private void Accept()
    {
        // With nothing picked, selected is -1, which finds no guild and leads to the hint. The
        // question keeps the guild it named, even if the list changes meanwhile.
        if (Client.Siege.Proposals.ElementAtOrDefault(selected) is not { } guild) GuildText.Chat(ChooseOne);
        else Question.Ask(GuildText.Format(AskAccept, guild.Name), () =>
        {
            // A refusal by the session leaves the window open for another choice.
            if (Client.Siege.AcceptGuild(guild.Idx)) CloseDeal();
        });
    }
}
