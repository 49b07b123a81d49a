namespace VQ.Net;

/// <summary>Open wars between the hero's guild and others, anywhere but in villages.</summary>
public sealed partial class GuildFieldWarSession(GameClient game) : QueueSession<GuildFieldWarSession.Event>(game, MP.GUILD_FIELDWAR)
{
    public const uint MinMoney = 100_000;
    public const int MinLevel = 3, MinMembers = 5;

    private readonly List<GuildSummary> enemies = [];
    private GuildSummary? tempInfo; // the enemy that is chosen in the list
    private uint tempEnemyIdx, tempMoney; // of the declaration that waits for the hero's answer
    private uint proposer; // the enemy whose proposal of peace waits for the hero's answer

    public enum Cond { Declare, Suggest, Surrend, BreakUp, Money }

    public enum EventKind { Chat, ChatText, Box, Declared, CloseDeclare, CloseResult, CloseInfo, SuggestAsk, Enemies, Init }

    /// <param name="Info">The guild that has declared war.</param>
    public sealed record Event(EventKind Kind, int Msg, object[] Args, string Text = "", GuildSummary? Info = null);

    /// <summary>War can't be declared on the hero's present map.</summary>
    public bool DeclareForbiddenMap => Game.Lookups.Maps.DeclareForbiddenMap(Game.World?.MapNum ?? 0);

    /// <summary>In the order the wars began.</summary>
    public IReadOnlyList<GuildSummary> Enemies => enemies;

    public uint Victory { get; private set; }
    public uint Draw { get; private set; }
    public uint Loose { get; private set; }

    public string Record => $"{Victory} - {Draw} - {Loose}";

    private uint HeroMoney => Game.World?.Money ?? 0;

    /// <summary>Parses the typed stake. A negative number becomes a very large one, which no hero can afford.</summary>
    public static uint Atoi(string? s) =>
        (uint)Math.Clamp(LeadingNumber.Of((s ?? "").Replace(",", ""), enough: int.MaxValue), -int.MaxValue, int.MaxValue);

    public bool IsEnemy(uint playerId) =>
        Game.World is { IsVillage: false } world && world.Find(playerId)?.Character?.TotalInfo is { MunpaID: not 0 } player
        && Find(player.MunpaID) != null;

    public bool IsEnemyGuild(string? name)
    {
        foreach (var enemy in enemies)
            if (enemy.Name == (name ?? "")) return true;
        return false;
    }

    public GuildSummary? Find(uint idx)
    {
        foreach (var enemy in enemies)
            if (enemy.Idx == idx) return enemy;
        return null;
    }

    /// <summary>Chooses the enemy that a surrender or a proposal is meant for. -1 leaves the choice as it is.</summary>
    public GuildSummary? FromListIdx(int n) => n == -1 ? null : tempInfo = enemies.ElementAtOrDefault(n);

    /// <summary>May the hero do this? Says why not.</summary>
    public bool Check(Cond cond) => cond switch
    {
        Cond.Declare when Game.Guild.Level < MinLevel => Refuse(848),
        Cond.Declare when Game.Guild.MemberCount < MinMembers => Refuse(849),
        Cond.Suggest or Cond.Surrend when enemies.Count == 0 => Refuse(850),
        Cond.BreakUp when enemies.Count > 0 => Refuse(854),
        Cond.Money when HeroMoney < tempMoney => Refuse(815),
        _ => true,
    };

    public bool DeclareSyn(string name, string? moneyText, bool moneyChecked)
    {
        if (DeclareForbiddenMap) return false;
        if (Tis620.ByteCount(name) is 0 or >= GuildWire.Name) return Refuse(843);
        if (name == Game.Guild.Name) return Refuse(844);
        if (IsEnemyGuild(name)) return Refuse(855);
        if (Game.Union.IsUnionGuild(name)) return Refuse(1138);
        var stake = Atoi(moneyText);
        if (moneyChecked && stake < MinMoney) return Refuse(882);
        if (moneyChecked && stake > HeroMoney) return Refuse(840);
        return Send(P.MP_GUILD_FIELDWAR_DECLARE, new MSG_NAME_DWORD { Name = name, dwData = stake });
    }

    public bool DeclareAnswer(bool accept)
    {
        if (accept && !Check(Cond.Money)) return false;
        Push(EventKind.CloseResult);
        var protocol = accept ? P.MP_GUILD_FIELDWAR_DECLARE_ACCEPT : P.MP_GUILD_FIELDWAR_DECLARE_DENY;
        return Send(protocol, new MSG_DWORD2 { dwData1 = tempEnemyIdx, dwData2 = tempMoney });
    }

    public bool SurrendSyn()
    {
        Push(EventKind.CloseInfo);
        return tempInfo == null ? Refuse(822) : Send(P.MP_GUILD_FIELDWAR_SURRENDER, new MSG_DWORD { dwData = tempInfo.Idx });
    }

    public bool SuggestSyn()
    {
        Push(EventKind.CloseInfo);
        return tempInfo == null ? Refuse(829) : Send(P.MP_GUILD_FIELDWAR_SUGGESTEND, new MSG_NAME_DWORD { Name = tempInfo.Name });
    }

    public void SuggestAnswer(bool accept) =>
        Send(accept ? P.MP_GUILD_FIELDWAR_SUGGESTEND_ACCEPT : P.MP_GUILD_FIELDWAR_SUGGESTEND_DENY, new MSG_DWORD { dwData = proposer });

    /// <summary>At every entry into the world, and when the hero leaves the guild.</summary>
    public void Reset()
    {
        enemies.Clear();
        tempInfo = null;
        tempEnemyIdx = tempMoney = proposer = Victory = Draw = Loose = 0;
        Push(EventKind.Init);
        Push(EventKind.Enemies);
    }

    public void Regist(GuildSummary guild)
    {
        if (Find(guild.Idx) == null) enemies.TryAddBounded(guild);
    }

    public void UnRegist(uint idx)
    {
        enemies.RemoveAll(enemy => enemy.Idx == idx);
        if (tempInfo?.Idx == idx) tempInfo = null;
    }

    public void Push(EventKind kind, int msg = 0, params object[] args) => Enqueue(new(kind, msg, args));

    public void Chat(int msg, params object[] args) => Push(EventKind.Chat, msg, args);

    public void Box(int msg, params object[] args) => Push(EventKind.Box, msg, args);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    private bool Refuse(int msg)
    {
        Chat(msg);
        return false;
    }
}
