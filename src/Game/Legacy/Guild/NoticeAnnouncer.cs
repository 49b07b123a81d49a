using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Puts the guild's notice into the chat once on every map.</summary>
internal sealed class NoticeAnnouncer
{
    private const int NoticeLine = 1280, NoticeClass = 39;
    private const double Patience = 10; // seconds for which a notice may still come

    // The world session outlives a map change; the hero's record is new at each entry.
    private SEND_HERO_TOTALINFO? done, waiting;
    private double deadline;

    public void Tick(WorldSession world, GuildSession guild)
    {
        if (world.Hero == done || !world.GridReady) return;
        if (world.Hero != waiting) deadline = Clock.Unscaled + Patience;
        waiting = world.Hero;
        if (guild.HeroGuild != 0 && guild.Notice == "" && Clock.Unscaled <= deadline) return;
        done = world.Hero;
        if (guild.HeroGuild != 0 && guild.Notice != "") GameMessages.Line(NoticeClass, GuildText.Format(NoticeLine, guild.Notice));
    }
}
