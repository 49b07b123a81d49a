using System.Numerics;
using VQ.Net;
using static VQ.Net.GuildTournamentSession;

namespace VQ.LocalServer;

/// <summary>Two guilds on a separate court. The one with more members standing wins; on a tie, the first.</summary>
public sealed class TournamentBout(uint id, Place court, Guild[] sides, int group)
{
    public const uint TimeToEnter = 120_000; // ms

    private const long Length = 600_000, TimeToLeave = 10_000; // ms
    private const long LastBlow = 1_000, TimeToSee = 4_000; // ms until a fall decides, and from there to the way home

    private readonly uint[] standing = [0, 0];
    private long until = court.World.Now + TimeToEnter;
    private long? defeated; // when a side had no member standing any more
    private bool begun, sentHome;

    public uint Id => id;
    public int Group => group;
    public Place Court => court;
    public Guild[] Sides => sides;
    public bool Fighting => begun && Winner == null;
    public Guild? Winner { get; private set; }

    /// <summary>Whether it is decided, and all players have arrived elsewhere or have had the time to.</summary>
    public bool IsOver(long now) => Winner != null && (now >= until || court.Heroes.Count == 0 && !IsMemberTravelling);

    // The result and the next battle are told only to players who are on a map.
    private bool IsMemberTravelling => court.World.Roster.Online.Any(player =>
        player.Hero == null && Array.Exists(sides, side => side.Member(player.Character.Id) != null));

    /// <summary>Heroes who come late only watch.</summary>
    public int SideOf(Hero hero) => !begun && Array.IndexOf(sides, hero.Guild()) is >= 0 and int side ? side : BattleSide.Watching;

    public Vector2 Arrival(int side) =>
        court.Map.Start + (side == BattleSide.Watching ? new Vector2(1_300, 0) : new(0, side * 1_600 - 800));

    public void Welcome(Hero hero, int side)
    {
        var left = (uint)Math.Max(0, until - court.World.Now);
        hero.SetBattleSide(PartyBattleKind.GuildTournament, id, side, begun ? BattlePhase.Fight : BattlePhase.Ready);
        hero.Write(MP.GTOURNAMENT, P.MP_GTOURNAMENT_BATTLEJOIN_ACK, w =>
        {
            foreach (var guild in sides) w.WriteName(guild.Name);
            w.U32Array([.. standing, begun ? left : (uint)Length, begun ? 0 : left, begun ? StateProcess : 0u], 5);
            w.U8((byte)side);
        });
    }

    /// <summary>A fallen hero only watches from now on, also after rising.</summary>
    public void Retire(Hero fallen)
    {
        if (Fighting) Welcome(fallen, BattleSide.Watching);
    }

    /// <summary>Ends the current phase now.</summary>
    public void Hasten() => until = 0;

    /// <summary>Ends it as it stands. Soon after, all players are sent home.</summary>
    public void Decide()
    {
        if (Winner != null) return;
        Winner = sides[standing[1] > standing[0] ? 1 : 0];
        until = court.World.Now + TimeToLeave;
        foreach (var guild in sides)
            court.World.HeroesOf(guild).Numbers(MP.GTOURNAMENT, guild == Winner ? P.MP_GTOURNAMENT_WIN : P.MP_GTOURNAMENT_LOSE);
        court.Heroes.Numbers(MP.BATTLE, P.MP_BATTLE_DESTROY_NOTIFY, id);
    }

    private void SendHome()
    {
        sentHome = true;
        foreach (var hero in court.Heroes) hero.Numbers(MP.GTOURNAMENT, P.MP_GTOURNAMENT_RETURNTOMAP, hero.Character.Map);
    }

    /// <summary>Closes its court, and tells all players the results of both guilds.</summary>
    public void Close(int stage, uint tournament)
    {
        court.World.CloseInstance(court);
        foreach (var guild in sides)
            foreach (var hero in court.World.Heroes)
                hero.Write(MP.GTOURNAMENT, P.MP_GTOURNAMENT_NOTIFY_WINLOSE, w =>
                {
                    w.U16((ushort)tournament);
                    w.U32(guild.Id);
                    w.WriteName(guild.Name);
                    w.Bool(guild == Winner);
                    w.U32((uint)stage);
                    w.Bool(false);
                });
    }

    public void Tick(long now)
    {
        if (Winner != null)
        {
            if (!sentHome && now >= until - TimeToLeave + TimeToSee) SendHome();
            return;
        }
        for (var side = 0; side < 2; side++) Count(side);
        if (begun && standing.Contains(0u)) defeated ??= now;
        if (begun && (now >= until || now >= defeated + LastBlow)) Decide();
        else if (now >= until)
        {
            begun = true;
            until = now + Length;
            court.Heroes.Numbers(MP.BATTLE, P.MP_BATTLE_START_NOTIFY, id);
        }
    }

    private void Count(int side)
    {
        var count = (uint)court.Heroes.Count(hero => !hero.Dead && BattleSide.Of(hero) == side);
        if (count == standing[side]) return;
        var protocol = count > standing[side] ? P.MP_GTOURNAMENT_TEAMMEMBER_ADD : P.MP_GTOURNAMENT_TEAMMEMBER_DIE;
        court.Heroes.Numbers(MP.GTOURNAMENT, protocol, (uint)side, standing[side] = count);
    }
}
