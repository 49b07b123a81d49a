/*
 * Holds the count question and the confirm place, which share one overlay layer. AskAmount,
 * AskShout and Choose close what is open before they ask. Dialogs in the confirm place are given
 * as a Draw function that runs again on every redraw, so whatever must outlive a redraw, such as
 * typed text or the current page, is kept in a variable outside Draw.
 */
using VQ.Game.Hud;
using static VQ.Game.Windows.ItemWidgets;

namespace VQ.Game.Windows;

/// <summary>The questions that the game asks the player. They lie above every window that asks through them.</summary>
internal sealed class ItemDialogs
{
    public const float DimAlpha = 0.45f;
    private const int Order = 16;

    private readonly Ui.Root root;

    public ItemDialogs(Ui.Root root)
    {
        // Layer has to exist before CountDialog receives it. The confirm host reads it later, when
        // its function is called.
        this.root = root;
        Layer = HudKit.Overlay(root.Rt, "dialogs", Order);
        Count = new CountDialog(root, Layer);
        Confirm = new SingleDialogHost(name => Ui.Stretch(Ui.Node(Layer, name)));
    }

    /// <summary>What they are drawn on.</summary>
    public RectNode Layer { get; }

    public CountDialog Count { get; }

    public SingleDialogHost Confirm { get; }

    /// <summary>The player has to answer first.</summary>
    public bool Blocks => Count.Open || Confirm.Open;

    /// <summary>A panel in the middle of the screen. What lies behind it is dark, and takes no clicks.</summary>
    public static RectNode Panel(RectNode layer, string name, float width, float height)
    {
        Ui.Stretch(Ui.Img(layer, "dim", Color.Black.WithAlpha(DimAlpha), raycast: true).Rt);
        return Ui.Place(Ui.ClassicPanel(layer, name).Rt, new Vector2(0.5f), new Vector2(0.5f), Vector2.Zero, new Vector2(width, height));
    }

    public void Redraw()
    {
        Count.Redraw();
        Confirm.Redraw();
    }

    /// <summary>
    /// The count question goes first: its cancel callback may open a confirm question, which
    /// DismissAll then takes down too.
    /// </summary>
    public void CloseAll()
    {
        Count.Cancel();
        Confirm.DismissAll();
    }

    public void AskAmount(string title, long max, long initial, Action<long> ok, Action? cancel)
    {
        CloseAll();
        Count.Ask(title, max, initial, ok, cancel);
    }

    public void AskConfirm(string text, string yes, string? no, Action? onYes, Action? onNo, float scale)
    {
        // The no callback is passed here for a dialog that is dismissed, and again below for the
        // no button, so both ways out give the same answer.
        Confirm.Show("confirm", Draw, onNo);

        void Draw(RectNode layer)
        {
            var panel = Ui.MessageBox(layer, root.Width, text, yes, no, Confirm.CloseThen(onYes), Confirm.CloseThen(onNo), 580, DimAlpha);
            panel.Scale = new Vector3(scale, scale, 1);
        }
    }

    public void AskShout(int limit, Func<string, bool> send, string title, string hint, string submit)
    {
        // Updated at each change of the field and put back by Draw, so a redraw loses no text.
        var typed = "";
        CloseAll();
        Confirm.Show("shout", Draw);

        void Draw(RectNode layer)
        {
            var w = Math.Min(520, root.Width - 32);
            var panel = Panel(layer, "compose", w, 220);
            Line(panel, title, 24, Ui.Gold, 10, 10, w - 20, 46, TextAlign.MiddleCenter);
            var input = Ui.Input(panel, hint, typed, limit: limit).ForServer();
            Ui.Box(input.Rt, 20, 68, w - 40, 54);
            input.Changed += text => typed = text;
            input.Submitted += _ => Send();
            input.Focus();
            input.CaretToEnd();
            Ui.ClassicButton(panel, Txt.Cancel, Confirm.Close, 20).At(20, 145, w / 2 - 28, 48);
            Ui.ClassicButton(panel, submit, Send, 20, jade: true).At(w / 2 + 8, 145, w / 2 - 28, 48);

            void Send()
            {
                // Sending may have asked the next question, which then stays.
                var accepted = send(input.Text);
                if (!layer.Alive) return;
                // A refused text stays in the field, ready to be corrected, because the dialog is
                // neither closed nor redrawn.
                if (accepted) Confirm.Close();
                else input.Focus();
            }
        }
    }

    public void Choose(string title, IReadOnlyList<string> choices, Action<int> select)
    {
        const float Row = 42;
        var page = 0;
        CloseAll();
        // Filled in by Draw. The click guard below needs it, and so relies on Show having drawn
        // the dialog already.
        RectNode panel = null!;
        Confirm.Show("item-options", Draw);
        ClickGuard.Over(panel, renews: false); // another list may have been here, and the player may have clicked it twice

        void Draw(RectNode layer)
        {
            // The 110 leaves room for title, page row and margins. A height of 300 gives (300 -
            // 110) / 42, so 4 rows; from 404 upwards it is 7.
            var perPage = Math.Clamp((int)((root.Height - 110) / Row), 1, 7);
            // Rounds up: 10 choices at 7 per page make 2 pages. An empty list still has one page,
            // without rows.
            var pages = Math.Max(1, (choices.Count + perPage - 1) / perPage);
            // A redraw at another screen height can leave fewer pages. On the third page of 10
            // choices at 4 per page, a change to 7 per page leads to the second.
            page = Math.Clamp(page, 0, pages - 1);
            var rows = Math.Min(perPage, choices.Count - page * perPage);
            var w = Math.Min(440, root.Width - 20);
            panel = Panel(layer, "choices", w, Row * rows + 100);
            Line(panel, title, 22, Ui.Gold, 14, 6, w - 75, 37);
            Ui.WindowClose(panel, Confirm.Close).At(w - 45, 5, 36, 36);
            for (var row = 0; row < rows; row++)
            {
                // Declared inside the loop so that each button's callback keeps its own index.
                var index = page * perPage + row;
                Ui.SecondaryButton(panel, choices[index], Confirm.CloseThen(() => select(index)), 18).At(14, 47 + Row * row, w - 28, 39);
            }
            var y = panel.Height - 45;
            if (page > 0) Ui.SecondaryButton(panel, "‹", () => Turn(-1), 20).At(14, y, 60, 36);
            Line(panel, $"{page + 1} / {pages}", 17, Ui.TextMain, 80, y, w - 160, 36, TextAlign.MiddleCenter);
            if (page + 1 < pages) Ui.SecondaryButton(panel, "›", () => Turn(1), 20).At(w - 74, y, 60, 36);
        }

        void Turn(int by)
        {
            page += by;
            Confirm.Redraw();
        }
    }
}
