/*
 * Keeps the unions of guilds in the GuildBook and tells their members of changes. Open wraps most
 * requests in On or OnLeader, which check the sender's rank before a handler runs; the handler
 * returns null on success or the reason that is sent as refusal. The first guild in a union's list
 * leads it, and the order of that list therefore matters. An invitation is stored with the guest
 * until it is accepted or denied, and Objection judges the guest both when invited and when
 * accepting.
 */
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>Unions of guilds: founding, joining, leaving, their marks and their notes.</summary>
public sealed class UnionDesk(World world)
{
    /// <summary>Why a client is out of its union.</summary>
    public enum Parting : uint { Dissolved, Left, Removed, Silent }

    private GuildBook Book => GuildBook.Of(world);

    public static MSG_DWORD2 Ended(Union union, Parting why) => new() { dwData1 = union.Id, dwData2 = (long)why };

    public void Open(Routes<Hero> routes)
    {
        On<MSG_NAME_DWORD>(P.MP_GUILD_UNION_CREATE_SYN, P.MP_GUILD_UNION_CREATE_NACK, (hero, request) => Create(hero, request.Name));
        On<MSG_DWORD2>(P.MP_GUILD_UNION_INVITE_ACCEPT, P.MP_GUILD_UNION_INVITE_NACK, (hero, request) => Accept(hero, request.dwData1));
        On<MSGBASE>(P.MP_GUILD_UNION_SECEDE_SYN, P.MP_GUILD_UNION_SECEDE_NACK, (hero, _) => Secede(hero));
        OnLeader<MSGBASE>(P.MP_GUILD_UNION_DESTROY_SYN, P.MP_GUILD_UNION_DESTROY_NACK, (_, union, _) => Dissolve(union));
        OnLeader<MSG_DWORD2>(P.MP_GUILD_UNION_INVITE, P.MP_GUILD_UNION_INVITE_NACK, Invite);
        OnLeader<MSG_DWORD2>(P.MP_GUILD_UNION_REMOVE_SYN, P.MP_GUILD_UNION_REMOVE_NACK,
            (_, union, request) => Remove(union, request.dwData2));
        OnLeader<UnionMarkImage>(P.MP_GUILD_UNION_MARK_REGIST_SYN, P.MP_GUILD_UNION_MARK_REGIST_NACK,
            (_, union, request) => ChangeMark(union, request));
        // Denying skips the wrappers: it needs no rank, and without a matching invitation nothing
        // is sent.
        routes.On<MSG_DWORD2>(MP.GUILD_UNION, P.MP_GUILD_UNION_INVITE_DENY, (hero, request) =>
            Invitations.Take(hero, MP.GUILD_UNION, request.dwData1)
                ?.Send(MP.GUILD_UNION, P.MP_GUILD_UNION_INVITE_DENY, new MSGBASE(hero.Id)));
        routes.On<MSG_DWORD2>(MP.GUILD_UNION, P.MP_GUILD_UNION_MARK_REQUEST_SYN, SendMark);
        routes.On<GuildSendNote>(MP.GUILD_UNION, P.MP_GUILD_UNION_NOTE_SYN, SendNote);

        void On<T>(int protocol, int refusal, Func<Hero, T, UnionRefusal?> serve) where T : IWireStruct, new() =>
            routes.On<T>(MP.GUILD_UNION, protocol, (hero, request) =>
            {
                // The handler runs only for a guild master, so handlers may rely on hero.Guild()
                // not being null.
                if ((hero.GuildAs(Master) == null ? UnionRefusal.NotGuildMaster : serve(hero, request)) is { } why)
                    hero.Send(MP.GUILD_UNION, refusal, new MSG_DWORD2 { dwData1 = (uint)why });
            });

        // Built on On, so someone who is no guild master gets that reason first, and only then is
        // leadership of a union checked.
        void OnLeader<T>(int protocol, int refusal, Func<Hero, Union, T, UnionRefusal?> serve) where T : IWireStruct, new() =>
            On<T>(protocol, refusal,
                (hero, request) => LedBy(hero) is { } union ? serve(hero, union, request) : UnionRefusal.NotUnionMaster);
    }

    private Union? LedBy(Hero hero) => hero.GuildAs(Master) is { } guild ? Book.Unions.Find(union => union.Guilds[0] == guild.Id) : null;

    private UnionRefusal? Create(Hero hero, string name)
    {
        var guild = hero.Guild()!;
        if (guild.Level < MaxLevel) return UnionRefusal.NotLevel;
        if (Book.UnionOf(guild) != null) return UnionRefusal.AlreadyInUnion;
        // Case is ignored: with a union named Wolf, the name wolf is refused.
        if (!Enrolment.IsName(name) || Book.Unions.Exists(other => other.Name.Equals(name, StringComparison.OrdinalIgnoreCase)))
            return UnionRefusal.NotValidName;
        // The founder's guild is put first, which makes it the leader for LedBy.
        var union = new Union { Id = Book.NewId(), Name = name, Guilds = [guild.Id] };
        Book.Unions.Add(union);
        Change(guild, P.MP_GUILD_UNION_CREATE_ACK, new MSG_NAME_DWORD2 { Name = name, dwData1 = union.Id, dwData2 = guild.Id });
        return null;
    }

    private UnionRefusal? Dissolve(Union union)
    {
        // The union leaves the book before the guilds are told, because Change also renews the
        // badges. The union object still lists its guilds for the loop.
        Book.Unions.Remove(union);
        foreach (var guild in world.GuildsOf(union)) Change(guild, P.MP_GUILD_UNION_DESTROY_ACK, Ended(union, Parting.Dissolved));
        return null;
    }

    private UnionRefusal? Objection(Union union, Hero? guest)
    {
        // A null guest ends here too, so callers may pass on a failed search and treat the guest
        // as present once null is returned.
        if (guest?.Guild() is not { } guild) return UnionRefusal.OtherNotInGuild;
        if (guest.GuildRank() != Master) return UnionRefusal.OtherNotGuildMaster;
        if (Book.UnionOf(guild) != null) return UnionRefusal.OtherAlreadyInUnion;
        if (union.Guilds.Count >= UnionInfo.MaxGuilds) return UnionRefusal.IsFull;
        // A guild at war with any guild of the union can't join it.
        return Book.WarsOf(guild).Any(war => union.Guilds.Contains(war.EnemyOf(guild))) ? UnionRefusal.IsFieldWar : null;
    }

    private UnionRefusal? Invite(Hero hero, Union union, MSG_DWORD2 request)
    {
        // The guest must be in the inviter's place; an id of anything but a hero gives null, which
        // Objection refuses.
        var guest = hero.Place!.Find(request.dwData1) as Hero;
        if (Objection(union, guest) is { } why) return why;
        Invitations.Add(guest!, MP.GUILD_UNION, hero);
        guest!.Send(MP.GUILD_UNION, P.MP_GUILD_UNION_INVITE,
            new MSG_NAME_DWORD2 { Name = union.Name, dwData1 = hero.Id, dwData2 = union.Id });
        hero.Reply(MP.GUILD_UNION, P.MP_GUILD_UNION_INVITE_WAIT);
        return null;
    }

    private UnionRefusal? Accept(Hero hero, uint inviterId)
    {
        // The invitation is used up even if joining then fails. The union is looked up through the
        // inviter again, as they may no longer lead one.
        if (Invitations.Take(hero, MP.GUILD_UNION, inviterId) is not { } inviter || LedBy(inviter) is not { } union)
            return UnionRefusal.NotInUnion;
        // Since the invitation the guest may have joined another union or the last place may have
        // been filled.
        if (Objection(union, hero) is { } why) return why;
        union.Guilds.Add(hero.Guild()!.Id);
        foreach (var guild in world.GuildsOf(union)) Change(guild, P.MP_GUILD_UNION_ADD_ACK, world.Info(union));
        return null;
    }

    private UnionRefusal? Remove(Union union, long id)
    {
        // The leading guild is skipped, so it can't be removed from its own union.
        if (world.GuildsOf(union).Skip(1).FirstOrDefault(guild => guild.Id == id) is not { } ally) return UnionRefusal.OtherNotInUnion;
        Part(union, ally, Parting.Removed, P.MP_GUILD_UNION_REMOVE_ACK);
        return null;
    }

    private UnionRefusal? Secede(Hero hero)
    {
        if (Book.UnionOf(hero.Guild()!) is not { } union) return UnionRefusal.NotInUnion;
        // The leader can't secede, as the next guild in the list would become the leader; for it
        // there is Dissolve.
        if (LedBy(hero) != null) return UnionRefusal.NotUnionMaster;
        Part(union, hero.Guild()!, Parting.Left, P.MP_GUILD_UNION_SECEDE_ACK);
        return null;
    }

    private void Part(Union union, Guild leaving, Parting why, int news)
    {
        // Removed first, so the loop below reaches only the guilds that stay. Those get the new
        // member list without a badge update, while the leaving guild gets both the end of its
        // union and new badges.
        union.Guilds.Remove(leaving.Id);
        Change(leaving, P.MP_GUILD_UNION_DESTROY_ACK, Ended(union, why));
        foreach (var guild in world.GuildsOf(union)) world.Tell(guild, MP.GUILD_UNION, news, world.Info(union));
    }

    private UnionRefusal? ChangeMark(Union union, UnionMarkImage request)
    {
        // Each change gives the mark a new number. SendMark searches by number, so a request for
        // the replaced mark finds nothing and gets no answer.
        union.Mark = new(world.Book.NewId(), request.Pixels);
        // One picture is sent for each member on a map, because the message names the hero whose
        // mark it is.
        foreach (var hero in world.GuildsOf(union).SelectMany(world.HeroesOf))
            hero.TellAll(MP.GUILD_UNION, P.MP_GUILD_UNION_MARK_REGIST_ACK, Image(hero, union.Mark));
        return null;
    }

    private void SendMark(Hero hero, MSG_DWORD2 request)
    {
        if (Book.Unions.Find(union => union.Mark?.Number == request.dwData2)?.Mark is { } mark)
            hero.Send(MP.GUILD_UNION, P.MP_GUILD_UNION_MARK_REQUEST_ACK, Image(hero, mark));
    }

    private static RawBody Image(Hero about, Mark mark) => new(w =>
    {
        w.U32Array([about.Id, mark.Number, 1], 3); // 1: a picture follows
        w.Bytes(mark.Pixels);
    });

    private void SendNote(Hero hero, GuildSendNote request)
    {
        // A vice master may write too, unlike with the requests wrapped by On. The confirmation
        // comes only if Circulate succeeds; otherwise nothing is sent from here.
        if (hero.GuildAs(ViceMaster) is { } guild && Book.UnionOf(guild) is { } union
            && GuildOfficeDesk.Circulate(hero, GuildUnionSession.NoteItem, world.GuildsOf(union), request.Note))
            hero.Reply(MP.GUILD_UNION, P.MP_GUILD_UNION_NOTE_ACK);
    }

    /// <summary>Tells a guild's members, and updates the badges that other players see.</summary>
    private void Change(Guild guild, int protocol, IWireStruct body)
    {
        world.Tell(guild, MP.GUILD_UNION, protocol, body);
        foreach (var hero in world.HeroesOf(guild)) GuildNews.ShowBadge(hero);
    }
}
