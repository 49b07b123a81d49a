/*
 * Plays the server towards the guild, union and field war sessions, and checks their state, their
 * events and the requests they send. Tests that need a guild call Join first, which enters the
 * world and makes the hero master of guild 9, "Jade". Join also clears the guild's events, so what
 * a test finds in them comes from its own steps. The helpers at the end build the member and guild
 * records that those packets carry, and all of them use the same guild number and name.
 */
using Xunit;
using static VQ.Net.GuildSession;

namespace VQ.Net.Tests;

public class GuildSessionTests : GameTest
{
    private GuildSession Guild => Client.Guild;

    [Fact]
    public void The_information_lies_where_the_servers_put_it()
    {
        var w = new ByteWriter();
        Info(Member(7, Senior)).Write(w);
        var body = w.ToArray();
        // The fixed part takes 266 bytes and each member 28, so the only member's rank lies at 266
        // + 23 = 289. Offsets count from the start of the body, without the message header.
        Assert.Equal(266 + 28, body.Length);
        Assert.Equal((9, 17, 5, 1200, 1, Senior), (body[4], body[201], body[203], BitConverter.ToInt32(body, 210), body[262],
            body[266 + 23]));
    }

    [Fact]
    public void Later_information_only_adds_members_and_a_lying_count_reads_no_further()
    {
        Join(Member(7, MemberRank, online: 1), Member(8, Senior));
        var bytes = PacketBuilder.Build(MP.GUILD, P.MP_GUILD_INFO, Info(Member(7, ViceMaster), Member(9, Student)));
        // Claims 500 members where two records follow. The header size is added because this
        // array, unlike the body measured above, begins with the header.
        BitConverter.GetBytes(500).CopyTo(bytes, MsgHeader.Size + 262);
        Client.OnPacket(new(bytes));

        // An online member ties with an offline senior, and the later one comes first.
        Assert.Equal([(HeroId, Master), (8u, Senior), (7u, MemberRank), (9u, Student)], Guild.SortedMembers().Select(m => (m.Id, m.Rank)));
        Assert.Equal(1, Guild.StudentCount);
    }

    [Fact]
    public void A_mark_that_was_asked_for_on_the_way_to_another_map_is_asked_for_there()
    {
        Join();
        Assert.Null(Guild.Offices.Mark(3));
        // The first call has already sent the request, so this one must send nothing; a window
        // that asks on every redraw would otherwise flood the server.
        Assert.Null(Guild.Offices.Mark(3));
        Assert.Equal(3u, ExpectMessage(MP.GUILD, P.MP_GUILDMARK_REQUEST_SYN, new MSG_DWORD()).dwData);
        ExpectNoMessage();
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, Hero());
        ExpectMessage(MP.FRIEND, P.MP_FRIEND_LOGIN, new MSGBASE());
        // Entering a map forgets the open request, whose answer may never come, so the same mark
        // is asked for again.
        Assert.Null(Guild.Offices.Mark(3));
        ExpectMessage(MP.GUILD, P.MP_GUILDMARK_REQUEST_SYN, new MSG_DWORD());
    }

    [Fact]
    public void A_decision_about_an_applicant_removes_no_other_one_however_often_it_is_answered()
    {
        Join(Member(7, MemberRank));
        foreach (var name in (string[])["A", "B", "C", "D"])
            Tell(MP.GUILD, P.MP_GUILD_MUNPA_JOIN_MASTER_ALRAM, new MSG_NAME_DWORD2 { Name = name, dwData1 = name[0] });
        Assert.True(Guild.Trainees.MunhaAnswer(1, accept: true));
        Assert.False(Guild.Trainees.MunhaAnswer(1, accept: true)); // the second click of a double click
        // Echoing the client's own request as the answer makes it ask for the applicant's removal
        // from the list, which the next line picks up.
        Tell(MP.GUILD, P.MP_GUILD_MUNHA_ACCEPT_ACK, ExpectMessage(MP.GUILD, P.MP_GUILD_MUNHA_ACCEPT_SYN, new MSG_DWORD2()));
        var drop = ExpectMessage(MP.GUILD, P.MP_GUILD_MUNHA_DELETE_SYN, new MSG_DWORD2());
        Tell(MP.GUILD, P.MP_GUILD_MUNHA_DELETE_ACK, drop);
        // After the first answer row 1 holds C, while this repeat still carries B's number, 66.
        // Going by the row alone would remove C.
        Tell(MP.GUILD, P.MP_GUILD_MUNHA_DELETE_ACK, drop);
        Assert.Equal(["A", "C", "D"], Guild.Trainees.Applicants.Select(applicant => applicant.Name));

        // A server may name only the row, with any number in the applicant's place.
        foreach (var (row, number) in new[] { (2, 0u), (1, 900u) })
        {
            // The rows refer to the list as it has shrunk: row 2 of A, C, D is D, then row 1 of A,
            // C is C. Success here also shows that the previous decision is no longer open.
            Assert.True(Guild.Trainees.MunhaAnswer(row, accept: false));
            Tell(MP.GUILD, P.MP_GUILD_MUNHA_DELETE_ACK, new MSG_DWORD2 { dwData1 = number, dwData2 = row });
        }
        Assert.Equal(["A"], Guild.Trainees.Applicants.Select(applicant => applicant.Name));
    }

    [Fact]
    public void A_new_member_is_no_applicant_any_more_and_who_leaves_the_guild_leaves_its_union()
    {
        Join();
        Tell(MP.GUILD_UNION, P.MP_GUILD_UNION_INFO, new UnionInfo { Union = 3, Name = "Alliance", Guilds = [new() { Idx = 9 }] });
        // The numbers are character codes, 55 for "m7", while the new member's id is 7. Only the
        // name ties the applicant to the member.
        foreach (var name in (string[])["m7", "m8"])
            Tell(MP.GUILD, P.MP_GUILD_MUNPA_JOIN_MASTER_ALRAM, new MSG_NAME_DWORD2 { Name = name, dwData1 = name[1] });
        Tell(MP.GUILD, P.MP_GUILD_ADDMEMBER_ACK, new Added { Member = Member(7, Student) }); // accepted by another officer
        Assert.Equal(("m8", 3u), (Assert.Single(Guild.Trainees.Applicants).Name, Client.Union.UnionIdx));
        Tell(MP.GUILD, P.MP_GUILD_SECEDE_ACK, new MSGBASE());
        Assert.Equal((0, 0u), (Guild.Trainees.Applicants.Count, Client.Union.UnionIdx));
    }

    /// <summary>
    /// Member 9 already holds MemberRank, so that choice gets a line of its own, 724, instead of
    /// the one for a rank that cannot be given.
    /// </summary>
    [Theory]
    [InlineData(Senior, 719)] // both posts are taken
    [InlineData(Student, 719)]
    [InlineData(Master, 719)]
    [InlineData(MemberRank, 724)]
    public void A_rank_without_a_vacancy_is_refused(byte rank, int line)
    {
        Join(Member(7, Senior), Member(8, Senior), Member(9, MemberRank));
        Guild.SelectedMember = 9;
        Assert.False(Guild.Offices.ChangeMemberRank(rank));
        Assert.Equal(line, Guild.Events.Single().Msg);
        ExpectNoMessage();
    }

    [Fact]
    public void A_bonus_that_begins_while_the_first_map_loads_runs_until_its_end()
    {
        const int kind = 2;
        Lookups.PlusTimeList = [new(1, 0, 60, 10, 5), new(2, kind, 60, 10, 5)];
        Join();
        Tell(MP.GUILD, P.MP_GUILD_PLUSTIME_ADD, 121, HeroId, 2, 1);
        Assert.True(Guild.IsUsingPlusTime(kind));
        Tell(MP.GUILD, P.MP_GUILD_PLUSTIME_END, 113, HeroId, 2);
        Assert.False(Guild.IsUsingPlusTime(kind));
    }

    [Fact]
    public void A_founding_that_was_not_sent_does_not_block_the_next()
    {
        Assert.False(Guild.Membership.CreateGuildSyn("Jade", "", usable: true));
        Assert.False(Guild.Membership.CreateGuildSyn("Jade", "", usable: true));
        Assert.Empty(Guild.Events);
    }

    /// <summary>
    /// In order: the hero's own guild, a name of 17 characters, a stake that is too low, and two
    /// that are no usable amount. The comma in "99,999" is accepted, or the line would be 840. The
    /// 23 digits must give a refusal and not an overflow.
    /// </summary>
    [Theory]
    [InlineData("Jade", "200000", 844)]
    [InlineData("SeventeenLetters!", "200000", 843)]
    [InlineData("Rivals", "99,999", 882)]
    [InlineData("Rivals", "-100000", 840)]
    [InlineData("Rivals", "99999999999999999999999", 840)]
    public void A_declaration_is_checked_before_it_goes_out(string enemy, string stake, int line)
    {
        Join();
        Client.World!.Money = 1_000_000;
        Assert.False(Client.FieldWar.DeclareSyn(enemy, stake, moneyChecked: true));
        Assert.Equal(line, Client.FieldWar.Events.Last().Msg);
    }

    /// <summary>
    /// The line depends on the message as well as the code: 5 gives 1100 after a founding but 1103
    /// after a secession.
    /// </summary>
    [Theory]
    [InlineData(P.MP_GUILD_UNION_MARK_REGIST_NACK, 99, 1100)]
    [InlineData(P.MP_GUILD_UNION_CREATE_NACK, 5, 1100)]
    [InlineData(P.MP_GUILD_UNION_SECEDE_NACK, 5, 1103)]
    [InlineData(P.MP_GUILD_UNION_INVITE_NACK, 12, 1134)]
    public void A_union_s_refusal_has_its_line(int protocol, uint code, int line)
    {
        Join();
        Tell(MP.GUILD_UNION, protocol, new MSG_DWORD2 { dwData1 = code });
        Assert.Equal(line, Client.Union.Events.Last().Msg);
    }

    /// <summary>
    /// The cases reach from eight years back, 2018 seen from 2026, to seven years ahead, 2033.
    /// </summary>
    [Theory]
    [InlineData(2026, 2026)]
    [InlineData(2018, 2026)]
    [InlineData(2033, 2026)]
    [InlineData(2030, 2031)]
    public void A_packed_year_is_the_nearest_that_fits(int packed, int today) =>
        Assert.Equal(packed, PackedDate.Of(new DateTime(packed, 1, 1)).YearNear(today));

    [Fact]
    public void A_refusal_names_the_day_from_which_another_try_counts()
    {
        Join();
        // A packed date is resolved to a year near today, so a fixed year would stop matching in
        // time. The last of December makes the added day carry into month and year.
        var year = DateTime.Now.Year;
        var lastDay = PackedDate.Of(new DateTime(year, 12, 31, 9, 5, 0)).Bits;
        Tell(MP.GUILD_UNION, P.MP_GUILD_UNION_INVITE_NACK, new MSG_DWORD2 { dwData1 = 12, dwData2 = lastDay });
        Assert.Equal([year, 12, 31, 9, 5], Client.Union.Events.Last().Args);
        Assert.Equal([year - 2000 + 1, 1, 1, 9, 5], TraineeRegistry.StTimePlusDay(lastDay));
    }

    [Theory]
    [InlineData(MP.GUILD)]
    [InlineData(MP.GUILD_UNION)]
    [InlineData(MP.GUILD_FIELDWAR)]
    public void No_message_of_any_length_or_content_throws(int category)
    {
        Join(Member(7, Senior));
        // The category is the seed, so a failing run can be repeated with the same bytes. Category
        // and protocol are written after the random fill, which would otherwise overwrite them.
        var dice = new Random(category);
        for (var protocol = 0; protocol < 160; protocol++)
        {
            foreach (var length in (int[])[105, 109, 112, 121, 140, 371, 1500])
            {
                var bytes = new byte[length];
                dice.NextBytes(bytes);
                bytes[MsgHeader.Category] = (byte)category;
                bytes[MsgHeader.Protocol] = (byte)protocol;
                Client.OnPacket(new(bytes));
            }
        }
        Assert.Equal(GameState.InWorld, Client.State);
    }

    private static GuildMemberInfo Member(uint id, byte rank, int online = 0) =>
        new() { Id = id, Name = $"m{id}", Rank = rank, Online = online };

    private static GuildTotalInfo Info(params GuildMemberInfo[] members) =>
        new() { Guild = { Idx = 9, Name = "Jade", MapNum = Map, Level = MaxLevel }, Point = 1200, Members = members };

    /// <summary>
    /// Announces a new member. The order in Fields is the order on the wire, and guild number and
    /// name match those of Info.
    /// </summary>
    private sealed class Added : MSGBASE
    {
        public GuildMemberInfo Member = new();
        private uint guild = 9;
        private string name = "Jade";

        protected override void Fields(WireFields f)
        {
            base.Fields(f);
            f.U32(ref guild);
            f.Str(ref name, GuildWire.Name);
            f.Record(Member);
        }
    }

    private void Join(params GuildMemberInfo[] others)
    {
        // The world must be entered first, because Guild.Hero is used straight after it. Guild
        // number and position on the hero agree with the information sent next.
        EnterWorld();
        Guild.Hero!.MunpaID = 9;
        Guild.Hero.PositionInMunpa = Master;
        Tell(MP.GUILD, P.MP_GUILD_INFO, Info([Member(HeroId, Master), .. others]));
        Guild.Events.Clear();
    }
}
