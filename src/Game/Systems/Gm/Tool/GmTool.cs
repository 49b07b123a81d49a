/*
 * Opens the game-master window once the server grants access, and shows where a named player is.
 * Toggle and Locate both send through Ask, which sets one shared deadline, so neither sends a
 * request while another is awaited. GmAccess or GmLocation takes the answer and clears the
 * deadline; Tick gives up when it has passed. CloseGm is the common way back to the idle state,
 * also when the world changes or the display is hidden.
 */
using VQ.Game.Sync;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The game-master tool: asks the server whether this account may have it, and where players are.</summary>
public sealed class GmTool(GameSystems hub) : Feature(hub)
{
    private const double AnswerSeconds = 8;
    private const int ShortestName = 4, LongestName = 16;
    private const string Refused = "ไม่มีสิทธิ์เปิด GM Tool", Unanswered = "เซิร์ฟเวอร์ยังไม่ตอบคำขอ";

    private GmWindow? window;
    /// <summary>
    /// Null while no answer is awaited. A comparison with null is false, so Tick and GmAccess then
    /// do nothing.
    /// </summary>
    private double? deadline;

    public bool IsOpen => window != null;

    internal GmSender Sender { get; } = new(hub);

    internal GmWhisperLog WhisperLog { get; } = new(hub);

    internal GmImport Import { get; } = new();

    /// <summary>What the item picker showed last.</summary>
    internal GrantPicker.Choice Grant { get; } = new();

    public void Toggle()
    {
        if (IsOpen) CloseGm();
        else if (deadline == null && !Ask(null)) Hub.SystemLine(Refused);
    }

    /// <summary>
    /// Also runs without a window: clearing the deadline makes an answer that comes later be
    /// ignored.
    /// </summary>
    public void CloseGm()
    {
        window?.Destroy();
        window = null;
        deadline = null;
        Sender.Forget();
        WhisperLog.End();
        Import.Cancel();
    }

    /// <inheritdoc cref="GmImport.Deliver"/>
    public void OnGmFileText(string text) => Import.Deliver(text);

    internal void Locate(string name)
    {
        name = name.Trim();
        if (deadline != null) return;
        if (name.Length is < ShortestName or > LongestName || !ChatRules.ValidName(name)) window?.ShowStatus("กรอกชื่อตัวละคร 4–16 ตัว");
        else if (Ask(name)) window?.ShowStatus("กำลังค้นหา…");
    }

    protected internal override void Bind(GameClient game)
    {
        game.WebGmAccess += GmAccess;
        game.WebGmLocation += GmLocation;
        game.WebGmGrantResult += Sender.GmGrantResult;
        game.GmCommandResult += text => Hub.SystemLine(text);
        game.Chat.Line += WhisperLog.Hear;
        game.Chat.WhisperFailed += _ => WhisperLog.ShowRefusal();
    }

    protected internal override void Attach(GameClient game, WorldSync world) => CloseGm();

    protected internal override void Show(bool on)
    {
        if (!on) CloseGm();
    }

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        window?.Refit();
        // Negated rather than written with <=, so that a null deadline returns here as well.
        if (!(Clock.Unscaled > deadline)) return;
        deadline = null;
        if (window != null) window.ShowStatus(Unanswered);
        else Hub.SystemLine(Unanswered + " GM Tool");
    }

    protected internal override void Destroy() => CloseGm();

    private bool Ask(string? player)
    {
        // A missing game counts as not sent, and the deadline starts only after a request has gone
        // out.
        if (Game?.RequestWebGm(player) != true) return false;
        deadline = Clock.Unscaled + AnswerSeconds;
        return true;
    }

    private void GmAccess(byte grade)
    {
        if (!Hub.Visible || !(Clock.Unscaled <= deadline)) return;
        // The grade must be 1 to 3 and equal the level in the login ticket. Without a ticket the
        // comparison with null fails, and access is refused.
        if (grade is < 1 or > 3 || grade != Game?.Ticket?.UserLevel)
        {
            CloseGm();
            Hub.SystemLine(Refused);
        }
        else if (window == null)
        {
            deadline = null;
            window = new GmWindow(Hub, grade);
            // Whispers are recorded from here on, until CloseGm ends the log.
            WhisperLog.Begin(window.ShowCounsel);
        }
    }

    private void GmLocation(string location)
    {
        if (window == null || deadline == null) return;
        deadline = null;
        window.ShowStatus(location);
    }
}
