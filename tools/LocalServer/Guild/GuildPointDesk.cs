/*
 * Turns hunting and students' progress into guild points, and points into timed bonuses. Kills and
 * level changes end in Award, purchases in Buy, and both set the new sum through SetPoints, which
 * also tells the members. Bought plus times stay on the guild, where Factor reads them, until a
 * tick ends them. Apart from the points, OnLevel counts students who outgrow the training; the
 * master is offered money for them then or at login, and Celebrate pays it into the warehouse when
 * the client answers.
 */
using VQ.Data;
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>What a plus time adds to; the values are those of its table.</summary>
public enum PlusKind { Experience, Training, Treasure, Defence }

/// <summary>Guilds earn points by hunting and by their students' progress, and buy plus times with them.</summary>
public sealed class GuildPointDesk(World world)
{
    private const int HuntStep = 100, ForHuntStep = 100, ForStudentsLevel = 20;
    private const uint Celebration = 100_000; // money for each student who has outgrown the training

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORDBYTE>(MP.GUILD, P.MP_GUILD_POINTUSE_SYN, (hero, request) =>
        {
            var result = Buy(hero, (int)request.dwData) ? 0u : 1;
            hero.Send(MP.GUILD, P.MP_GUILD_POINT_USEINFO, new MSG_DWORD4 { dwData2 = result, dwData3 = request.dwData });
        });
        routes.On<MSGBASE>(MP.GUILD, P.MP_GUILD_CELEBRATIONMONEY_MASTER_CHECKED, (hero, _) => Celebrate(hero));
        world.Events.Killed += (hero, _) => CountKill(hero);
        world.Events.LevelChanged += OnLevel;
        // GuildAs gives null for anyone but a master, and OfferCelebration ignores null, so other
        // heroes pass through without effect.
        world.Events.LoggedIn += hero => OfferCelebration(hero.GuildAs(Master));
        world.Events.Ticked += _ => EndPlusTimes();
    }

    /// <summary>The factor of the plus time that the hero's guild has of this kind; 1 without one.</summary>
    public static double Factor(Hero hero, PlusKind kind) =>
        1 + (hero.Guild()?.PlusTimes.Find(time => time.Kind == (int)kind)?.Bonus ?? 0) / 100.0;

    public static void SetPoints(World world, Guild guild, int points)
    {
        guild.Points = Math.Max(0, points);
        world.Tell(guild, MP.GUILD, P.MP_GUILD_POINT, new MSG_INT { nData = guild.Points });
    }

    private void Award(Guild guild, int points, uint reason, uint value)
    {
        // The sum is made in long, so it stops at int.MaxValue instead of wrapping to a negative
        // number, which SetPoints would turn into 0.
        var total = (int)Math.Min(int.MaxValue, (long)guild.Points + points);
        world.Tell(guild, MP.GUILD, P.MP_GUILD_POINT_ADD, new MSG_DWORD4 { dwData1 = (uint)total, dwData3 = reason, dwData4 = value });
        SetPoints(world, guild, total);
    }

    private void CountKill(Hero hero)
    {
        // The counter goes up with each kill and is never reset here: kills 100, 200 and 300 each
        // bring an award, the 99 between them none.
        if (hero.Guild() is { } guild && ++guild.Hunted % HuntStep == 0)
            Award(guild, ForHuntStep, GuildPoints.ForHunting, (uint)guild.Hunted);
    }

    private void OnLevel(Hero hero, int before)
    {
        // One award per event, however many levels it spans. Since the level before must still be
        // a student's, a hero can pass the limit below only once while climbing, and is counted
        // once.
        if (hero.GuildRank() != Student || hero.Level <= before || before > GuildInvitation.LastStudentLevel) return;
        var guild = hero.Guild()!;
        Award(guild, ForStudentsLevel, GuildPoints.ForStudent, hero.Id);
        if (hero.Level <= GuildInvitation.LastStudentLevel) return;
        guild.Celebrations++;
        OfferCelebration(guild);
    }

    private void OfferCelebration(Guild? guild)
    {
        if (guild is { Celebrations: > 0 })
            world.MasterOf(guild)?.Send(MP.GUILD, P.MP_GUILD_CELEBRATIONMONEY_MASTERCHECKING, new MSGBASE());
    }

    private void Celebrate(Hero hero)
    {
        if (hero.GuildAs(Master) is not { Celebrations: > 0 } guild) return;
        // Three celebrations pay 300,000 in one sum. If the commit fails the count stays, so the
        // master can be offered the money again.
        if (!new GuildStore(world, guild).Exchange().Earn((long)Celebration * guild.Celebrations).Commit()) return;
        guild.Celebrations = 0;
        world.Tell(guild, MP.GUILD, P.MP_GUILD_CELEBRATIONMONEY_NOTIFY, new MSGBASE());
    }

    private bool Buy(Hero hero, int entry)
    {
        var offers = GuildOffers.Read([.. world.GameData.Rows("GuildPointPlustimeList")]);
        // Entries count from 1, so entry 1 is offers[0]. A request above int.MaxValue has become
        // negative by the cast in Open and fails here too.
        if (hero.GuildAs(Senior) is not { } guild || entry < 1 || entry > offers.Length) return false;
        var offer = offers[entry - 1];
        // A kind that is already running can't be bought again, so a guild has one plus time of a
        // kind at most and Factor needs no sum.
        if (!Enum.IsDefined((PlusKind)offer.Kind) || guild.Points < offer.Price || guild.PlusTimes.Exists(time => time.Kind == offer.Kind))
            return false;
        var end = DateTime.UtcNow.AddMinutes(offer.Minutes);
        guild.PlusTimes.Add(new(entry, offer.Kind, offer.Bonus, end));
        SetPoints(world, guild, guild.Points - offer.Price);
        var begun = new MSG_DWORD2 { dwData1 = (uint)entry, dwData2 = PackedDate.Of(end.ToLocalTime()).Bits };
        world.Tell(guild, MP.GUILD, P.MP_GUILD_PLUSTIME_ADD, begun);
        return true;
    }

    private void EndPlusTimes()
    {
        foreach (var guild in GuildBook.Of(world).Guilds)
        {
            // At most one plus time ends per guild and tick; a second one that is due waits for
            // the next tick, and Factor counts it until then.
            if (guild.PlusTimes.Find(static time => time.End <= DateTime.UtcNow) is not { } over) continue;
            guild.PlusTimes.Remove(over);
            world.Tell(guild, MP.GUILD, P.MP_GUILD_PLUSTIME_END, new MSG_DWORD { dwData = (uint)over.Entry });
        }
    }
}
