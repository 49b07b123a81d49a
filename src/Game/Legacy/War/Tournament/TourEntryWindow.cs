/*
 * Shows how many guilds are registered and how many places are left, and asks before it registers
 * the player's guild. Begin sets the mode and then shows the window. In Matrix mode two more
 * buttons hang below the frame and the actions go out as chat commands; otherwise the session
 * sends the registration.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Registers a guild for the tournament.</summary>
internal sealed class TourEntryWindow(LegacyKit kit) : GuildWindow(kit, "GDTENTRY")
{
    private const int AskRegister = 960, OnlyMasters = 950;
    private const float Margin = 6, ButtonHeight = 22;

    public override bool HoldsDeal => !Matrix;

    /// <summary>Opened from the right bar: its buttons send chat commands, and the number of guilds isn't known.</summary>
    public bool Matrix { get; private set; }

    public void Begin(bool matrix)
    {
        // Set before Show, because Build and HoldsDeal read it.
        Matrix = matrix;
        Show();
    }

    /// <summary>
    /// A later Show without Begin therefore opens the ordinary registration.
    /// </summary>
    protected override void OnHidden() => Matrix = false;

    protected override RectNode Build(LegacyLayout layout)
    {
        // As a long, the subtraction below stays signed and can't wrap around if the count exceeds
        // MaxGuilds.
        long count = Matrix ? 0 : Client.GTour.RegistCount;
        var win = Framed(layout, CloseDeal);
        Statics(layout, win, skip: ["GDT_ENTRY1", "GDT_ENTRY2"]);
        Value(layout, win, "GDT_ENTRY1", $"{count}");
        Value(layout, win, "GDT_ENTRY2", $"{GuildTournamentSession.MaxGuilds - count}");
        Btn(layout, win, "GDT_ENTRYBTN", () => GameMessages.Ask(ItemDb.Msg(AskRegister), Register, CloseDeal));
        if (!Matrix) return win;
        Below(layout, win, 0, "ดูสายการแข่งขัน", Color.Bytes(239, 231, 208), () => Client.Chat.Command(".mtx list"));
        Below(layout, win, 1, "เข้าชมการแข่งขัน", Color.Bytes(140, 235, 160), () => SayAndClose(".mtx spec"));
        return win;
    }

    private static void Below(LegacyLayout layout, Node win, int column, string text, Color color, Action click)
    {
        var size = layout.Point(0).Size;
        // Two columns share the width with three margins: a window 300 wide gives (300 - 18) / 2 =
        // 141, so the columns start at 6 and 153.
        var width = Math.Max(40, (size.X - 3 * Margin) / 2);
        float x = Margin + column * (width + Margin), y = size.Y + 4;
        BarArt.Pic(win, BarArt.Button.Resting, x, y, width, ButtonHeight, Color.White, "mtx button");
        BarArt.AddLabel(win, text, x, y + 4, width, 18, color, LegacyAlign.Centre);
        HitArea(win, "mtx hit", x, y, width, ButtonHeight).OnClick = _ => click();
    }

    private void Register()
    {
        // The chat command closes the window at once. The session's way leaves it open, and only
        // the error for a missing guild master is reported here.
        if (Matrix) SayAndClose(".mtx reg");
        else if (Client.GTour.RegistSyn() == GuildTournamentSession.ErrNoGuildMaster) GuildText.Chat(OnlyMasters);
    }

    private void SayAndClose(string command)
    {
        Client.Chat.Command(command);
        CloseDeal();
    }
}
