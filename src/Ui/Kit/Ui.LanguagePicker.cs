/*
 * Lays out one tab for each language and marks the current one. A click selects the language and
 * repaints the tabs in place, without building the row again.
 */
namespace VQ.UiKit;

public static partial class Ui
{
    /// <summary>A row of tabs, 44 units high, with which the player chooses the language.</summary>
    public static RectNode LanguagePicker(Node parent, float width)
    {
        const float gap = 4, longest = 1.4f;    // one name is longer than the others
        var codes = GameLanguage.Codes;
        var row = Node(parent, "languages");
        var tabs = new Btn[codes.Length];
        var x = 0f;
        for (var i = 0; i < codes.Length; i++)
        {
            // A copy for each turn of the loop: the click handler keeps it, while i would have
            // moved on by then.
            var code = codes[i];
            // The wide tab counts as 1.4 shares. With four codes and a width of 452, the gaps take
            // 12, a share is 440 / 4.4 = 100, and the "ms" tab gets 140.
            var tab = (width - gap * (codes.Length - 1)) / (codes.Length - 1 + longest) * (code == "ms" ? longest : 1);
            tabs[i] = WindowTab(row, GameLanguage.Names[i], code == GameLanguage.Current, 16, () => Choose(code));
            LocalizedLabel.Preserve(tabs[i].Text);
            Box(tabs[i].Rt, x, 0, tab, 44);
            x += tab + gap;
        }
        return row;

        void Choose(string code)
        {
            GameLanguage.Select(code);
            for (var i = 0; i < tabs.Length; i++) WindowArt(tabs[i].Image, codes[i] == code ? "jade" : "nav");
        }
    }
}
