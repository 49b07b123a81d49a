using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Builds the rows of the hunt page. Places are those of the wide panel; on the tall one the rows move apart.</summary>
internal sealed class HuntRows(HuntPage page, RectNode panel, AutoHunt hunt, bool tall)
{
    public const string Previous = "‹", Next = "›";

    private const float FirstRow = 129, FirstTallRow = 206, TallSpread = 1.42f;

    public HuntPage Page => page;

    public AutoHunt Hunt => hunt;

    public HuntSettings Settings => hunt.Hunt;

    public static int TextSize(bool tall) => tall ? 23 : 20;

    /// <summary>What a click does that changes the settings.</summary>
    public Action Edit(Action change) => () =>
    {
        change();
        hunt.SaveHunt();
        page.Say("");
    };

    /// <summary>What a click does that only changes what is shown.</summary>
    public Action Show(Action change) => change + page.Draw;

    public Ui.Btn Button(string text, float x, float y, float width, Action click, bool active = false) =>
        HudKit.Tab(panel, text, active, TextSize(tall), Place(x, y, width), click);

    public LocalizedLabel Label(string text, float x, float y, float width, TextAlign align = TextAlign.MiddleLeft) =>
        HudKit.Text(panel, text, TextSize(tall), Ui.TextMain, align, Place(x, y, width));

    public void Switch(string label, float y, bool on, Action<bool> set)
    {
        Label(label, 26, y, 368);
        Button(Txt.OnOrOff(on), 425, y, 108, Edit(() => set(!on)), on);
    }

    public void Number(string label, float y, int value, int min, int max, int step, Action<int> set)
    {
        Label(label, 26, y, 280);
        Button("−", 309, y, 58, Edit(() => set(Math.Max(min, value - step))));
        Label($"{value}", 384, y, 73, TextAlign.MiddleCenter);
        Button("+", 475, y, 58, Edit(() => set(Math.Min(max, value + step))));
    }

    public void Percent(string label, float y, int value, Action<int> set) => Number(label, y, value, 5, 100, 5, set);

    /// <summary>Its arrows go round through so many places.</summary>
    public void Pager(string label, float y, int at, int count, Action<int> turn)
    {
        Button(Previous, 25, y, 68, Show(() => turn((at + count - 1) % count)));
        Label(label, 112, y, 335, TextAlign.MiddleCenter);
        Button(Next, 465, y, 68, Show(() => turn((at + 1) % count)));
    }

    public TextField Input(string placeholder, int value, int limit, float x, float y, float width, float height, int size)
    {
        var field = Ui.Input(panel, placeholder, $"{value}", limit: limit, type: TextContent.Integer, fontSize: size);
        Ui.Box(field.Rt, x, Place(x, y, width).Center.Y - height / 2, width, height);
        return field;
    }

    public void RuleSwitch(HuntRule rule) => Switch("ใช้ช่องนี้อัตโนมัติ", 257, rule.enabled, on => rule.enabled = on);

    public void RuleSeconds(HuntRule rule) => Number("ใช้ซ้ำทุก (วินาที)", 378, rule.seconds, 1, 255, 1, value => rule.seconds = value);

    public void RulePercent(HuntRule rule) => Percent("เมื่อเหลือไม่เกิน (%)", 436, rule.percent, value => rule.percent = value);

    /// <param name="held">The name of what lies in the rule's quick slot.</param>
    public void RuleSlot(HuntRule rule, string held)
    {
        Button($"F{rule.Page}", 25, 316, 90, Edit(() => rule.Page = rule.Page % QuickPos.Pages + 1));
        Button($"ช่อง {rule.Key}", 121, 316, 103, Edit(() => rule.Key++));
        Label(held, 234, 316, 300);
    }

    private Rect Place(float x, float y, float width) =>
        tall ? new Rect(x, (y - FirstRow) * TallSpread + FirstTallRow, width, 66) : new Rect(x, y, width, 48);
}
