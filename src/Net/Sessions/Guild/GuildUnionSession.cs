namespace VQ.Net;

/// <summary>The union that the hero's guild belongs to: up to seven guilds, led by the master of the first.</summary>
public sealed partial class GuildUnionSession(GameClient game) : QueueSession<GuildUnionSession.Event>(game, MP.GUILD_UNION)
{
    public const int MaxGuilds = UnionInfo.MaxGuilds, MarkBytes = GuildWire.UnionMark, NoteItem = 50511;

    private readonly UnionGuild[] guilds = Wire.NewArray(MaxGuilds, () => new UnionGuild());
    private readonly MarkCache marks = new(MarkBytes);
    private uint tempPlayerId, tempUnionIdx; // of the open invitation

    public enum Cond { Create, Destroy, Invite, Remove, Secede, Mark }

    public enum EventKind { Chat, ChatWhole, Invite, Lists, CloseCreate, CloseInfo, NoteSent }

    public sealed record Event(EventKind Kind, int Msg, object[] Args);

    /// <summary>0 without a union.</summary>
    public uint UnionIdx { get; private set; }
    public string UnionName { get; private set; } = "";

    /// <summary>Always seven slots; the first holds the guild of the union's master.</summary>
    public IReadOnlyList<UnionGuild> Guilds => guilds;

    /// <summary>The guild that is chosen to be removed.</summary>
    public uint TempGuildIdx { get; private set; }

    public bool IsHeroUnionMaster => Hero is { } hero && UnionIdx != 0 && UnionIdx == hero.dwGuildUnionIdx && Leads(hero);

    public bool IsUnionGuild(string guildName) => Array.Exists(guilds, guild => guild.Name == guildName);

    public bool IsEmptyPosition() => Array.Exists(guilds, guild => guild.Idx == 0);

    public bool IsSameUnion(uint playerId) =>
        Hero is { dwGuildUnionIdx: not 0 } hero && Player(playerId)?.dwGuildUnionIdx == hero.dwGuildUnionIdx;

    public List<string> OtherGuildNames() =>
        [.. guilds.Where(guild => guild.Idx != 0 && guild.Idx != Hero?.MunpaID).Select(guild => guild.Name)];

    /// <summary>Chooses a guild by its row in the master's list, which leaves out the master's guild.</summary>
    public string? NameFromListIdx(int n)
    {
        TempGuildIdx = n is >= 0 and < MaxGuilds - 1 ? guilds[n + 1].Idx : 0;
        return TempGuildIdx == 0 ? null : guilds[n + 1].Name;
    }

    /// <summary>Whether the hero may do this. If not, the player is told why.</summary>
    public bool Check(Cond cond)
    {
        if (Game.Lookups.Maps.OnSiegeWarMap(Game.World?.MapNum ?? 0)) return Refuse(1202);
        if (Hero is not { MunpaID: not 0 } hero) return false;
        var entitled = cond switch
        {
            Cond.Create => hero.PositionInMunpa == GuildSession.Master,
            Cond.Secede => hero.PositionInMunpa == GuildSession.Master && !Leads(hero),
            _ => Leads(hero),
        };
        if (!entitled) return Refuse(UnionRefusals.NotEntitled);
        if (cond == Cond.Create) return Game.Guild.Level < GuildSession.MaxLevel ? Refuse(1101) : UnionIdx == 0 || Refuse(1102);
        if (UnionIdx == 0) return Refuse(1103);
        return cond != Cond.Invite || IsEmptyPosition() || Refuse(1115);
    }

    public bool CreateSyn(string name)
    {
        if (!Check(Cond.Create) || !Send(P.MP_GUILD_UNION_CREATE_SYN, new MSG_NAME_DWORD { Name = name, dwData = Hero!.MunpaID }))
            return false;
        Push(EventKind.CloseCreate);
        return true;
    }

    public bool DestroySyn() => Check(Cond.Destroy) && Send(P.MP_GUILD_UNION_DESTROY_SYN, new MSG_DWORD { dwData = UnionIdx });

    public bool InviteSyn(uint playerId)
    {
        if (Player(playerId) is not { } player) return false;
        if (player.MunpaID == 0) return Refuse(1127);
        if (Game.FieldWar.IsEnemyGuild(player.GuildName)) return Refuse(1139);
        return Check(Cond.Invite) && Send(P.MP_GUILD_UNION_INVITE, playerId, UnionIdx);
    }

    public void InviteAnswer(bool accept) =>
        Send(accept ? P.MP_GUILD_UNION_INVITE_ACCEPT : P.MP_GUILD_UNION_INVITE_DENY, tempPlayerId, tempUnionIdx);

    public bool RemoveSyn()
    {
        if (TempGuildIdx == 0 || !Check(Cond.Remove)) return false;
        Push(EventKind.CloseInfo);
        return Send(P.MP_GUILD_UNION_REMOVE_SYN, UnionIdx, TempGuildIdx);
    }

    public bool SecedeSyn() => Check(Cond.Secede) && Send(P.MP_GUILD_UNION_SECEDE_SYN, UnionIdx, Hero!.MunpaID);

    /// <summary>The caller checks the hero's right first.</summary>
    public bool RegistMark(byte[]? rgb565)
    {
        if (Hero is not { dwGuildUnionIdx: not 0 } hero || rgb565 == null) return false;
        var image = new UnionMarkImage { Mark = hero.dwGuildUnionMarkIdx, Union = hero.dwGuildUnionIdx, Pixels = rgb565 };
        if (!Send(P.MP_GUILD_UNION_MARK_REGIST_SYN, image)) return false;
        marks.Forget(hero.dwGuildUnionMarkIdx);
        hero.dwGuildUnionMarkIdx = 0;
        return true;
    }

    /// <summary>The pixels of a union's mark; null until the server has sent them, which is asked once on each map.</summary>
    public byte[]? Mark(uint union, uint mark)
    {
        if (union == 0) return null;
        if (marks.ShouldAsk(mark)) Send(P.MP_GUILD_UNION_MARK_REQUEST_SYN, union, mark);
        return marks.Find(mark);
    }

    public bool NoteSyn(string text) =>
        Hero is { } hero
        && Send(P.MP_GUILD_UNION_NOTE_SYN,
            new GuildSendNote { FromId = hero.dwGuildUnionIdx, FromName = Game.World!.HeroName, Note = text });

    /// <summary>At every entry into the world. The pictures of marks stay.</summary>
    public void Reset()
    {
        Forget();
        marks.AskAgain();
        Events.Clear();
        Push(EventKind.Lists);
    }

    /// <summary>The hero has left the guild, and with it its union.</summary>
    internal void Leave()
    {
        Forget();
        Push(EventKind.Lists);
    }

    public void Push(EventKind kind, int msg = 0, params object[] args) => Enqueue(new(kind, msg, args));

    public void Chat(int msg, params object[] args) => Push(EventKind.Chat, msg, args);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    private bool Leads(CHARACTER_TOTALINFO hero) => hero.PositionInMunpa == GuildSession.Master && guilds[0].Idx == hero.MunpaID;

    private CHARACTER_TOTALINFO? Player(uint id) => Game.World?.Find(id)?.Character?.TotalInfo;

    private bool Send(int protocol, uint first, uint second) => Send(protocol, new MSG_DWORD2 { dwData1 = first, dwData2 = second });

    private bool Refuse(int msg)
    {
        Chat(msg);
        return false;
    }

    private void Forget()
    {
        UnionIdx = TempGuildIdx = tempPlayerId = tempUnionIdx = 0;
        UnionName = "";
        ClearGuilds();
    }

    private void ClearGuilds()
    {
        for (var slot = 0; slot < MaxGuilds; slot++) guilds[slot] = new();
    }
}
