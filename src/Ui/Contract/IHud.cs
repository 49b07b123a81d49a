namespace VQ.UiKit;

/// <summary>The interface over the world: the hero's and the target's bars, the map, the menus.</summary>
public interface IHud
{
    void SetEvents(IHudEvents events);

    /// <summary>The touch layout's combat buttons are shown.</summary>
    bool MobileCombatVisible { get; }

    /// <param name="move">Hears the joystick.</param>
    void SetMobileHandlers(Action<Vector2>? move);

    /// <summary>Hiding also closes the menus, dialogs and pages, and the layout editor.</summary>
    void Show(bool on);

    void SetHero(string name, int level);

    void SetVitals(long hp, long maxHp, long mp, long maxMp, long exp, long maxExp);

    void SetShield(long shield, long maxShield);

    void SetMapName(string name);

    void SetTarget(TargetInfo? target);

    /// <summary>Goes to the sink when there is one, else to the few lines that the HUD keeps itself.</summary>
    void AddSystemMessage(string text);

    Action<string>? SystemMessageSink { get; set; }

    /// <param name="worldPosition">In metres.</param>
    /// <param name="own">Whether the player caused it or is affected by it.</param>
    void FloatText(Vector3 worldPosition, string text, FloatKind kind, bool own = true);

    void SetFps(bool visible, string text);

    /// <param name="state">0: none. 1: the hero is dead and the choices are not shown yet. 2: the choices are shown.</param>
    void SetRevive(int state);

    /// <summary>A line across the upper screen, such as the countdown before leaving; null removes it.</summary>
    void SetBanner(string? text);

    void ShowConfirm(string text, string yes, string no, Action? onYes, Action? onNo);

    void CloseDialog();

    bool IsPointerOverUi(Vector2 screenPosition);

    bool MenuOpen { get; }

    void ToggleMenu();

    void Destroy();
}
