namespace VQ.Game.Hud;

/// <summary>
/// What lies over the world, in its plainest form: who the hero is and how he fares, where he is, whom he has selected,
/// what the system says, and the way out.
/// </summary>
public sealed partial class HudUxel : IHud
{
    private const int KeptLines = 5;

    private readonly Queue<string> lines = new();
    private IHudEvents? events;

    public Action<string>? SystemMessageSink { get; set; }

    public bool MobileCombatVisible => false;

    public bool MenuOpen => menu.Active;

    public void SetEvents(IHudEvents sink) => events = sink;

    public void SetMobileHandlers(Action<Vector2>? move) { }

    public void Show(bool on)
    {
        root.Go.Active = on;
        if (on) return;
        menu.Active = false;
        CloseDialog();
    }

    public void SetHero(string name, int level) => hero.Text = $"Lv {level}  {name}";

    public void SetVitals(long hp, long maxHp, long mp, long maxMp, long ownExp, long maxExp)
    {
        Fill(life, hp, maxHp);
        Fill(mana, mp, maxMp);
        Fill(exp, ownExp, maxExp);
    }

    public void SetShield(long shield, long maxShield) { }

    public void SetMapName(string name) => map.Text = name;

    public void AddSystemMessage(string text)
    {
        if (string.IsNullOrEmpty(text)) return;
        if (SystemMessageSink != null)
        {
            SystemMessageSink(text);
            return;
        }
        lines.Enqueue(text);
        if (lines.Count > KeptLines) lines.Dequeue();
        system.Text = string.Join('\n', lines);
    }

    public void FloatText(Vector3 worldPosition, string text, FloatKind kind) => overhead.Float(worldPosition, text, kind);

    public void SetFps(bool visible, string text) => fps.Text = visible ? text : "";

    public void SetBanner(string? text) => banner.Text = text ?? "";

    public bool IsPointerOverUi(Vector2 screenPosition) => root.Go.Active && Ui.PointerOverUi(screenPosition);

    public void ToggleMenu() => menu.Active = !menu.Active;

    public void Destroy() => root.Go.Destroy();

    private static void Fill(Ui.Bar bar, long value, long max) => bar.Set(max > 0 ? (float)value / max : 0, $"{value} / {max}");
}
