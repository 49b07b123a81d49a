/*
 * Registers text commands that set up guild situations quickly. Some change the book directly,
 * such as those for level, money and members. Others let scripted players send the same requests
 * that real clients send, so that the ordinary handlers do the work. Guest accepts invitations,
 * and Rival leads a guild of its own. The rival's other orders go through AsRival and have an
 * effect only after "rivalguild" has brought it. Absentee and Fill supply members who exist only
 * in guild lists, with names and levels computed from a running number.
 */
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>Commands that spare a guild weeks of play, for game masters and test runs; and scripted players for test runs.</summary>
public sealed class GuildOrders(World world)
{
    public const uint Guest = 30_111, Rival = 30_112;

    private const uint RivalsMoney = 50_000_000;

    /// <summary>
    /// Ten families and eight given names make 80 different names before they repeat.
    /// </summary>
    private static readonly string[] families = ["Bai", "Chen", "Duan", "Guo", "Huang", "Lin", "Murong", "Ouyang", "Xiao", "Yang"];
    private static readonly string[] given = ["Feng", "Jing", "Lan", "Mei", "Ping", "Shan", "Yun", "Zhu"];

    public void Open()
    {
        // Commands registered through Both serve test runs and game masters alike; those on
        // world.Orders below are not offered to game masters here.
        Both("guild", "NAME [LEVEL]", (hero, arguments) => Found(hero.Character.AsFellow(Master), hero, arguments));
        Both("guildlevel", "N", OfGuild((guild, arguments) => GuildGrowthDesk.SetLevel(world, guild, arguments.Int(0))));
        Both("guildpoints", "N", OfGuild((guild, arguments) => GuildPointDesk.SetPoints(world, guild, arguments.Int(0))));
        Both("guildmoney", "N", OfGuild((guild, arguments) => guild.Money = arguments.Number<uint>(0)));
        Both("guildmembers", "N", OfGuild((guild, arguments) => Fill(guild, arguments.Int(0), MemberRank)));
        Both("guildstudents", "N", OfGuild((guild, arguments) => Fill(guild, arguments.Int(0), Student)));

        var orders = world.Orders;
        // the client learns of it when the hero next enters a map
        orders.On("leadership", (hero, arguments) => Abilities.Of(hero.Character).Set(GuildDesk.Leadership, arguments.Int(0)));
        orders.On("guildguest", (hero, _) => BringGuest(hero));
        orders.On("guildapplicant", (hero, _) =>
            BringGuest(hero).SendRequest(MP.GUILD, P.MP_GUILD_MUNPA_JOIN_SYN, new MunhaNote { Data = hero.Guild()?.Id ?? 0 }));
        orders.On("guildapplicants", (hero, arguments) =>
        {
            for (var i = 1; i <= arguments.Int(0); i++)
                world.StandIns.Bring(Guest + 100 + (uint)i, $"Student{i}", hero)
                    .SendRequest(MP.GUILD, P.MP_GUILD_MUNPA_JOIN_SYN, new MunhaNote { Data = hero.Guild()?.Id ?? 0 });
        });
        orders.On("guildregistry", (hero, arguments) => List(hero, arguments.Int(0)));
        orders.On("rivalguild", BringRival);
        orders.On("rivalinvite", (hero, _) => AsRival(MP.GUILD, P.MP_GUILD_ADDMEMBER_SYN, new MSG_DWORD { dwData = hero.Id }));
        orders.On("rivalunion", (hero, arguments) =>
        {
            // The union has to exist before its master can invite anyone into it, so this request
            // goes first.
            AsRival(MP.GUILD_UNION, P.MP_GUILD_UNION_CREATE_SYN, new MSG_NAME_DWORD { Name = arguments.Text(0) });
            AsRival(MP.GUILD_UNION, P.MP_GUILD_UNION_INVITE, new MSG_DWORD2 { dwData1 = hero.Id });
        });
        orders.On("rivalwar", (hero, arguments) => AsRival(MP.GUILD_FIELDWAR, P.MP_GUILD_FIELDWAR_DECLARE,
            new MSG_NAME_DWORD { Name = hero.Guild()?.Name ?? "", dwData = (uint)arguments.Int(0, 0) }));
    }

    /// <summary>
    /// Wraps a change so that it gets the hero's guild. A hero without one is treated like a wrong
    /// argument, and the change doesn't run.
    /// </summary>
    private static Action<Hero, CommandArguments> OfGuild(Action<Guild, CommandArguments> change) =>
        (hero, arguments) => change(hero.Guild() ?? throw new InvalidArgumentsException(), arguments);

    private void Both(string name, string usage, Action<Hero, CommandArguments> carryOut)
    {
        world.Orders.On(name, carryOut);
        world.GameMasters.AddCommand(name, usage, carryOut);
    }

    private Guild Found(Guild.Fellow master, Hero near, CommandArguments arguments)
    {
        var book = GuildBook.Of(world);
        // A master who already has a guild gets that one back and the arguments are ignored, so
        // the command can be repeated without harm to it.
        if (book.GuildOf(master.Id) is { } his) return his;
        var name = arguments.Text(0);
        // The length must stay below the width of the name field on the wire.
        if (!Enrolment.IsName(name) || name.Length >= GuildWire.Name || book.Find(name) != null) throw new InvalidArgumentsException();
        // The level is 1 when none is given, and is brought into the range from 1 to MaxLevel
        // before the cast to a byte.
        return world.Found(master, name, near.Map.Number, (byte)Math.Clamp(arguments.Int(1, 1), 1, MaxLevel));
    }

    /// <summary>A member who never logs in.</summary>
    private Guild.Fellow Absentee(int number, byte rank) => new()
    {
        Id = world.Book.NewId(),
        Name = families[number % families.Length] + given[number / families.Length % given.Length],
        Level = (ushort)(rank == Student ? 5 + number * 7 % 30 : 15 + number * 37 % 70),
        Rank = rank,
    };

    private void Fill(Guild guild, int count, byte rank)
    {
        // Stops early when the guild is full, and does nothing for a count of 0 or less. The
        // member count serves as the running number: with 13 members the next is Guo (13 % 10 = 3)
        // and Jing (13 / 10 = 1), at level 15 + 481 % 70 = 76, or as a student 5 + 91 % 30 = 6.
        for (var i = 0; i < count && guild.HasRoomFor(rank); i++) world.Enrol(guild, Absentee(guild.Members.Count, rank));
    }

    /// <summary>Guilds that take students. Every third has no room.</summary>
    private void List(Hero hero, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // The number of guilds grows with each founding, so each turn gives another master's
            // name and with it another guild name.
            var master = Absentee(GuildBook.Of(world).Guilds.Count, Master);
            var guild = world.Found(master, master.Name + "Hall", hero.Map.Number, MaxLevel);
            guild.Recruits = true;
            guild.Intro = "Tea at dawn, swords at noon. Beginners are welcome.";
            guild.Mark = Emblems.For(guild, world);
            // The turns 0, 1 and 3 ask for 2, 3 and 5 students; turn 2 and each third one after it
            // fill the guild up.
            Fill(guild, i % 3 == 2 ? StudentMax : i + 2, Student);
        }
    }

    /// <summary>A scripted player who accepts every guild invitation.</summary>
    private StandIn BringGuest(Hero hero)
    {
        var guest = world.StandIns.Bring(Guest, "LingHu", hero);
        // The invitation is sent back as its own answer: the number it carries is the inviter's,
        // which is just what Accept looks up.
        Agrees<MSG_DWORD>(guest, MP.GUILD, P.MP_GUILD_INVITE, P.MP_GUILD_INVITE_ACCEPT, invitation => invitation);
        Agrees<MSG_DWORD>(guest, MP.GUILD, P.MP_GUILD_INVITE_AS_STUDENT, P.MP_GUILD_INVITE_AS_STUDENT_ACCEPT, invitation => invitation);
        return guest;
    }

    /// <summary>A scripted master of a guild that is fit for war, who accepts wars, peace and unions.</summary>
    private void BringRival(Hero hero, CommandArguments arguments)
    {
        var rival = world.StandIns.Bring(Rival, "RenWoxing", hero);
        // Set anew each time the command runs, so the rival can pay its stake again after earlier
        // wars.
        rival.Character.Money = RivalsMoney;
        var guild = Found(rival.Character.AsFellow(Master), hero, arguments);
        // Asks only for the members still lacking. The guild's level limits them too, so a low
        // level may leave it short of the minimum.
        Fill(guild, GuildFieldWarSession.MinMembers - guild.Members.Count, MemberRank);
        Agrees<FieldWarGuilds>(rival, MP.GUILD_FIELDWAR, P.MP_GUILD_FIELDWAR_DECLARE, P.MP_GUILD_FIELDWAR_DECLARE_ACCEPT,
            war => new MSG_DWORD2 { dwData1 = war.Guilds[0].Idx, dwData2 = war.Guilds[0].Money });
        Agrees<MSG_DWORD>(rival, MP.GUILD_FIELDWAR, P.MP_GUILD_FIELDWAR_SUGGESTEND, P.MP_GUILD_FIELDWAR_SUGGESTEND_ACCEPT, peace => peace);
        Agrees<MSG_NAME_DWORD2>(rival, MP.GUILD_UNION, P.MP_GUILD_UNION_INVITE, P.MP_GUILD_UNION_INVITE_ACCEPT,
            invitation => new MSG_DWORD2 { dwData1 = invitation.dwData1, dwData2 = invitation.dwData2 });
    }

    /// <summary>
    /// Makes the scripted player answer each such question with the given yes, with a body built
    /// from the question.
    /// </summary>
    private static void Agrees<T>(StandIn who, int category, int question, int yes, Func<T, IWireStruct> answer)
        where T : IWireStruct, new() => who.On<T>(category, question, asked => who.SendRequest(category, yes, answer(asked)));

    /// <summary>
    /// Does nothing while the rival hasn't been brought.
    /// </summary>
    private void AsRival(int category, int protocol, IWireStruct body) => world.StandIns.Find(Rival)?.SendRequest(category, protocol, body);
}
