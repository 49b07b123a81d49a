/*
 * Turns the state of the spirit mode into a gauge, a caption and a buff icon for the skill model,
 * and sends the player's wish to start it. Charge and readiness come from the client's Skills,
 * while the running time comes from LiveMisc and is measured against NetClock. MussangLeft is the
 * common source of the remaining time for both caption and icon, which therefore show the same
 * seconds.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The spirit mode: its gauge fills in fights, and a full gauge buys a short time of greater strength.</summary>
public sealed class SpiritMode(GameSystems hub)
{
    public const int IconMussang = 48;
    public const string MussangLabel = "โหมดวิญญาณ";

    private const int NotReady = 1230; // message
    /// <summary>
    /// The icon blinks while 1 to 5000 ms are left.
    /// </summary>
    private const int BlinkMs = 5000;

    /// <summary>In ms.</summary>
    public long MussangLeft() => hub.Game?.LiveMisc is { HeroMussang: true, HeroMussangTime: not 0 } state
        ? Math.Max(0, state.HeroMussangStart + state.HeroMussangTime - NetClock.Now())
        : 0;

    public void MussangOn()
    {
        if (hub.Game is not { Skills.MussangSendOk: true } game || hub.WorldView is not { HeroDead: false, HeroInTitan: false }) return;
        // Not being ready is told to the player; asking while the mode is already on does nothing.
        if (!game.Skills.MussangReady) hub.Refuse(ItemDb.Msg(NotReady));
        else if (!game.LiveMisc.HeroMussang) game.Skills.AskMussang();
    }

    /// <summary>For test runs: as if the server had said so.</summary>
    public void TestMussang(uint charge, uint max, bool ready, uint ms)
    {
        if (hub.Game is not { World.Hero: { } hero } game) return;
        hero.HeroTotalInfo.MaxMussangPoint = max;
        game.Skills.TestMussangCharge(charge);
        game.Skills.MussangReady = ready;
        game.LiveMisc.TestMussang(ms);
    }

    internal void FillGauge(SkillWindowModel m)
    {
        // Needs a game: the caller must have checked for one, as SkillServices does before it
        // fills a model.
        var game = hub.Game!;
        var most = game.World?.Hero?.HeroTotalInfo.MaxMussangPoint ?? 0;
        // A maximum of 0 gives an empty gauge instead of a division by zero, and a charge above
        // the maximum stops at 1. A charge of 45 out of 120 gives 0.375, shown as 37%.
        m.Mussang01 = most == 0 ? 0 : Math.Min(1, (float)(game.Skills.CurrentMussangCharge ?? 0) / most);
        m.MussangReady = game.Skills.MussangReady;
        m.MussangOn = game.LiveMisc.HeroMussang;
        var seconds = Seconds(MussangLeft());
        // The mode can be on with no time to show, since MussangLeft also gives 0 when no duration
        // is set; then the label stands alone.
        if (m.MussangOn && seconds == 0) m.MussangText = MussangLabel;
        else if (m.MussangOn) CachedText.Write(ref m.MussangText, $"{MussangLabel} {seconds}");
        else if (m.MussangReady) CachedText.Write(ref m.MussangText, $"{MussangLabel} พร้อม");
        else CachedText.Write(ref m.MussangText, $"{MussangLabel} {(int)(m.Mussang01 * 100)}%");
    }

    internal void AddIcon(SkillWindowModel model)
    {
        if (hub.Game?.LiveMisc.HeroMussang != true) return;
        var left = MussangLeft();
        model.AddBuff(IconMussang, Seconds(left), blink: left is > 0 and <= BlinkMs);
    }

    /// <summary>
    /// Shows a started second as a whole one, so 0 means that nothing is left: 999 ms gives 1, and
    /// 4000 ms gives 5.
    /// </summary>
    private static long Seconds(long ms) => ms > 0 ? ms / 1000 + 1 : 0;
}
