/*
 * Draws the guild's progress through its levels and offers the button that asks for the next.
 * Build derives everything from Guild.Level at the moment of drawing, and the button leads through
 * an Offer to Raise, which sends the request.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The guild's five levels, how far it has come, and the way to the next.</summary>
internal sealed class GuildLevelWindow(LegacyKit kit) : GuildWindow(kit, "GuildLevelUp")
{
    /// <summary>
    /// Names all three variants of each level, so that Statics leaves them out and Build draws just
    /// the fitting ones.
    /// </summary>
    private static readonly string[] steps =
    [
        .. from level in Enumerable.Range(1, GuildSession.MaxLevel)
           from ending in (string[])["", "COMPLETE", "NOTCOMPLETE"]
           select $"GD_LU{level}{ending}",
    ];

    public override bool HoldsDeal => true;

    protected override RectNode Build(LegacyLayout layout)
    {
        // A level of 0 is shown as 1, and one beyond the maximum as the maximum.
        var reached = Math.Clamp((int)Guild.Level, 1, GuildSession.MaxLevel);
        var win = Framed(layout, CloseDeal);
        Statics(layout, win, skip: steps);
        // A step lies between two levels, so there is one fewer than levels. At level 3, steps 1
        // and 2 are drawn as complete and the later ones as not complete.
        for (var step = 1; step < GuildSession.MaxLevel; step++)
            layout.Basic(win, layout.Control(step < reached ? $"GD_LU{step}COMPLETE" : $"GD_LU{step}NOTCOMPLETE"));
        for (var level = 1; level <= GuildSession.MaxLevel; level++)
            layout.StaticText(win, layout.Control($"GD_LU{level}"))?.Color = level == reached ? Chosen : Color.White;
        // The button gets no click of its own, since AcceptOnClick supplies it.
        Offer.Of(() => Guild.Level, _ => Raise()).AcceptOnClick(Btn(layout, win, "GD_LUOKBTN", null));
        return win;
    }

    private static bool Raise()
    {
        // False while a raise is already under way, which keeps a second click from sending
        // another request.
        if (Guild.Charter.Raising) return false;
        if (Client.World is { Hero: { } hero } world)
            Guild.Charter.LevelUpSyn(GuildNpc.Leadership(hero), world.Money, hero.ChrTotalInfo.Stage);
        return true;
    }
}
