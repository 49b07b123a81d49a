/*
 * Stands in for the real HUD in tests: it keeps the lines, floating texts, target, vitals and
 * revive state it is given, so that a test can read them afterwards. Everything else is accepted
 * and dropped. The lists only grow, while the single values hold just the last call.
 */
namespace VQ.Game.Tests.Sync;

/// <summary>A HUD that only remembers what it was told.</summary>
internal sealed class RecordingHud : IHud
{
    /// <summary>System lines.</summary>
    public List<string> Lines { get; } = [];

    /// <summary>Rising texts and when they rose, in game time.</summary>
    public List<(string Text, FloatKind Kind, double Time)> Floats { get; } = [];

    /// <summary>
    /// Reads Floats anew each time it is enumerated, so texts that rise later are included.
    /// </summary>
    public IEnumerable<string> FloatTexts => Floats.Select(rose => rose.Text);

    public TargetInfo? Target { get; private set; }

    public (long Life, long Mana) Vitals { get; private set; }

    public int Revive { get; private set; }

    /// <summary>The map's name has been shown, near the end of an entry.</summary>
    public Action? MapNamed { get; set; }

    public bool MobileCombatVisible { get; set; }

    public Action<string>? SystemMessageSink { get; set; }

    public bool MenuOpen => false;

    public void SetVitals(long hp, long maxHp, long mp, long maxMp, long exp, long maxExp) => Vitals = (hp, mp);

    public void SetTarget(TargetInfo? target) => Target = target;

    public void AddSystemMessage(string text) => Lines.Add(text);

    /// <summary>
    /// Position and owner are dropped; the time lets a test check when texts rose and how far
    /// apart.
    /// </summary>
    public void FloatText(Vector3 worldPosition, string text, FloatKind kind, bool own) => Floats.Add((text, kind, Clock.Time));

    public void SetRevive(int state) => Revive = state;

    public void SetEvents(IHudEvents events) { }

    public void SetMobileHandlers(Action<Vector2>? move) { }

    public void Show(bool on) { }

    public void SetHero(string name, int level) { }

    public void SetShield(long shield, long maxShield) { }

    public void SetMapName(string name) => MapNamed?.Invoke();

    public void SetFps(bool visible, string text) { }

    public void SetBanner(string? text) { }

    /// <summary>
    /// Neither callback is ever run, so a question stays unanswered.
    /// </summary>
    public void ShowConfirm(string text, string yes, string no, Action? onYes, Action? onNo) { }

    public void CloseDialog() { }

    /// <summary>
    /// Always false, so that fed mouse input reaches the world.
    /// </summary>
    public bool IsPointerOverUi(Vector2 screenPosition) => false;

    public void ToggleMenu() { }

    public void Destroy() { }
}
