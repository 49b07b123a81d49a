/*
 * Raises a guild's level and moves its home to another map, each for a price that the master pays
 * out of the hero's own money. Open binds both requests. Raise and Move make their checks first
 * and commit the payment last, so a refused request costs nothing, and the guild changes only
 * after the payment succeeds. Raise refuses silently, while Move names a reason. SetLevel is also
 * called by the guild orders, without price or checks.
 */
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>A guild's level and its home: both are bought by its master, at the clerk.</summary>
public sealed class GuildGrowthDesk(World world)
{
    private const byte NotTheMaster = 14, NotAtHome = 23, AtHomeAlready = 24, TooPoor = 25; // why it doesn't move

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.GUILD, P.MP_GUILD_LEVELUP_SYN, (hero, _) => Raise(hero));
        routes.On<MSG_WORD>(MP.GUILD, P.MP_GUILD_CHANGE_LOCATION_SYN, (hero, request) => Move(hero, request.wData));
    }

    public static void SetLevel(World world, Guild guild, int level)
    {
        guild.Level = (byte)Math.Clamp(level, 1, MaxLevel);
        world.Tell(guild, MP.GUILD, P.MP_GUILD_LEVELUP_ACK, new MSG_BYTE { bData = guild.Level });
    }

    private void Raise(Hero hero)
    {
        if (hero.GuildAs(Master) is not { Level: < MaxLevel } guild || !hero.IsServedBy(Job.KeepsGuilds)) return;
        // The ability must be above the present level: going from 2 to 3 takes Leadership 3.
        if (Abilities.Of(hero.Character).Level(GuildDesk.Leadership) <= guild.Level) return;
        // The step to the highest level also needs a character whose stage isn't 0.
        if (guild.Level == MaxLevel - 1 && hero.Character.Stage == 0) return;
        var prices = world.GameData.Rows("GuildLevel");
        // Rows count from 0 and levels from 1, so the step from level 1 to 2 costs what row 0
        // says. A level beyond the table costs 0.
        var payment = hero.Items.Exchange().Pay(guild.Level <= prices.Count ? prices[guild.Level - 1].Long(0) : 0);
        payment.Notice = MoneyNotice.Lost;
        if (payment.Commit()) SetLevel(world, guild, guild.Level + 1);
    }

    private void Move(Hero hero, ushort map)
    {
        if (hero.GuildAs(Master) is not { } guild) Refuse(NotTheMaster);
        else if (map == guild.Home) Refuse(AtHomeAlready);
        else if (hero.Map.Number != guild.Home || !hero.IsServedBy(Job.KeepsGuilds)) Refuse(NotAtHome);
        else if (!GuildCharter.Homes.Contains(map) || world.Atlas.Find(map) == null) Refuse(0);
        else if (!hero.Items.Exchange().Pay(GuildCharter.MoveCost).Commit()) Refuse(TooPoor);
        else
        {
            guild.Home = map;
            hero.Send(MP.GUILD, P.MP_GUILD_CHANGE_LOCATION_MONEY, new MSG_DWORD { dwData = GuildCharter.MoveCost });
            world.Tell(guild, MP.GUILD, P.MP_GUILD_CHANGE_LOCATION_ACK, new MSG_DWORD2 { dwData1 = guild.Id, dwData2 = map });
        }

        void Refuse(byte why) => hero.Send(MP.GUILD, P.MP_GUILD_CHANGE_LOCATION_NACK, new MSG_BYTE { bData = why });
    }
}
