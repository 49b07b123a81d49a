/*
 * Shows a guild's declaration of war and sends the master's answer. Begin stores the declaring
 * guild and opens the window, and Build writes its details. Both buttons go through Answer, which
 * puts a question first, and only a yes to that sends the answer. The question redraws the window
 * through the callback from the constructor, and Build passes its open state to Disabled.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Another guild has declared war: the master accepts or refuses.</summary>
internal sealed class DeclarationWindow : GuildWindow
{
    public const string Name = "GFWarResult";

    private const int AskAccept = 813, AskRefuse = 814;

    private static readonly string[] filledIn = ["GFW_RESULT_TITILE", .. Enumerable.Range(0, 6).Select(line => $"GFW_RESULT_{line}")];

    private readonly OpenQuestion question;
    private GuildSummary enemy = new();

    public DeclarationWindow(LegacyKit kit) : base(kit, Name) => question = new(Redraw);

    public void Begin(GuildSummary declaring)
    {
        question.Withdraw(); // its yes would accept this guild and its stake
        enemy = declaring;
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win, skip: filledIn);
        Value(layout, win, "GFW_RESULT_TITILE", ItemDb.Msg(835));
        Area(layout, win, "GFW_RESULT_MSG", ItemDb.Msg(806));
        Value(layout, win, "GFW_RESULT_0", ItemDb.Msg(807));
        Value(layout, win, "GFW_RESULT_1", GuildText.Format(808, enemy.Name));
        Value(layout, win, "GFW_RESULT_2", GuildText.Format(809, new MapNameArg(enemy.MapNum)));
        Value(layout, win, "GFW_RESULT_3", GuildText.Format(810, (int)enemy.Level));
        Value(layout, win, "GFW_RESULT_4", GuildText.Format(811, enemy.MasterName));
        Value(layout, win, "GFW_RESULT_5", GuildText.Format(812, enemy.Money));
        Btn(layout, win, "GFW_RESULT_OKBTN", () => Answer(accept: true));
        Btn(layout, win, "GFW_RESULT_CANCELBTN", () => Answer(accept: false));
        Disabled(win, question.Open);
        return win;
    }

    private void Answer(bool accept)
    {
        var war = Client.FieldWar;
        // Only accepting needs the money check. If it fails, no question is asked and the window
        // stays open.
        if (accept && !war.Check(GuildFieldWarSession.Cond.Money)) return;
        question.Ask(ItemDb.Msg(accept ? AskAccept : AskRefuse), () => war.DeclareAnswer(accept));
    }
}
