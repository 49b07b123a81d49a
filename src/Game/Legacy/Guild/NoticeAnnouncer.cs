using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Puts the guild's notice into the chat once on every map.</summary>
internal sealed class NoticeAnnouncer
{
    private const int NoticeLine = 1280, NoticeClass = 39;
    private const double Patience = 10; // seconds for which a notice may still come

    private WorldSession? done, waiting;
    private double deadline;

    public void Tick(WorldSession world, GuildSession guild)
    {
        if (world == done || !world.GridReady) return;
        if (world != waiting) deadline = Clock.Unscaled + Patience;
        waiting = world;
        if (guild.HeroGuild != 0 && guild.Notice == "" && Clock.Unscaled <= deadline) return;
        done = world;
        if (guild.HeroGuild != 0 && guild.Notice != "") GameSystems.I?.ClassLine(NoticeClass, GuildText.Format(NoticeLine, guild.Notice));
    }
}
