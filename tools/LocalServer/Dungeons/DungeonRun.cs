using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One party's run through a dungeon: its missions, one after the other, within a time limit.</summary>
public sealed class DungeonRun(Place place, DungeonInfo dungeon, uint party)
{
    private const uint BonusForMission = 60_000; // ms
    private const long TimeToLeave = 10_000; // ms for the clients to ask for the way out
    private const uint Exp = 2_400, Money = 1_500, BestRank = 10;
    private const ushort Prize = 53_125;

    private readonly long began = place.World.Now;
    private DungeonMission? mission = MissionOf(place.World, dungeon, 1);
    private long limit = dungeon.TimeMs;
    private uint bonus, count, kills;
    private bool over;

    public Place Place => place;

    public uint Party => party;

    /// <summary>Ids of the heroes who have paid for it.</summary>
    public HashSet<uint> Guests { get; } = [];

    public bool TakesGuests => mission != null && !over;

    /// <summary>Whether its map has been closed.</summary>
    public bool Closed { get; private set; }

    private long Passed => place.World.Now - began;

    public void Welcome(Hero hero) => hero.Send(MP.INSDUNGEON, P.MP_INSDUNGEON_INFO_ACK, new MSG_INSDUNGEON_INFO
    {
        dwObjectID = hero.Id,
        dwChannel = (uint)place.Channel,
        dwPartyIDX = party,
        dwProgressTime = (uint)Math.Max(0, limit - Passed),
        dwRequitalTime = (uint)Math.Clamp(limit + bonus - Passed, 0, bonus),
        dwCurMissionIDX = (uint)(mission?.Idx ?? 0),
        dwMissionCount = count,
        bMissionSuccess = mission == null ? 1 : 0,
    });

    public void Count(Monster monster)
    {
        kills++;
        if (over || mission is not { } running || running.Target != monster.Kind.Number) return;
        monster.NeverRespawns = true; // monsters of a cleared hall do not respawn
        Tell(P.MP_INSDUNGEON_MISSION_UPDATE, new MSG_DWORD { dwData = ++count });
        if (count < running.Max) return;
        count = 0;
        mission = running.Next == 0 ? null : MissionOf(place.World, dungeon, running.Next);
        if (mission != null) bonus += BonusForMission;
        var next = (uint)(mission?.Idx ?? 0);
        Tell(P.MP_INSDUNGEON_MISSION_RESULT,
            new MSG_DWORD4 { dwData1 = (uint)running.Group, dwData2 = (uint)running.Idx, dwData3 = next, dwData4 = bonus });
        if (mission != null) return;
        RemoveMonsters();
        Reward();
    }

    /// <summary>For tests: sets the remaining time to this many ms, plus the bonus.</summary>
    public void SetTimeLeft(long left)
    {
        limit = Passed + left;
        foreach (var hero in place.Heroes) Welcome(hero);
    }

    /// <summary>
    /// Ends the run when its time is up, and closes its map when it is no longer needed. Until the dungeon is cleared or the time
    /// is up, players who have left may come back.
    /// </summary>
    public void Tick(long now)
    {
        var late = now - began - limit - bonus;
        if (late >= 0 && !over)
        {
            over = true;
            Tell(P.MP_INSDUNGEON_RETURNTOMAP, new MSG_DWORD { dwData = (uint)dungeon.EscapeMap });
        }
        if (late >= TimeToLeave)
        {
            place.World.CloseInstance(place);
            Closed = true;
        }
        else if (!TakesGuests) Closed = place.World.CloseIfDeserted(place);
    }

    private static DungeonMission? MissionOf(World world, DungeonInfo dungeon, int index)
    {
        foreach (var row in world.GameData.Rows("insdg_mission"))
            if (row.Int(0) == dungeon.MissionGroup && row.Int(1) == index) return DungeonMission.From(row);
        return null;
    }

    // Before a mission begins, dead monsters respawn, so that there are always enough. From here on they stay dead.
    private void RemoveMonsters()
    {
        foreach (var monster in place.Monsters.ToArray())
        {
            monster.NeverRespawns = true;
            if (!monster.Dead) place.Leave(monster);
        }
    }

    // Each tenth of the time limit that was used costs one rank.
    private void Reward()
    {
        var rank = BestRank - (uint)Math.Min(BestRank, Passed * BestRank / dungeon.TimeMs);
        var record = new DungeonRecords.Record(dungeon.Index, (uint)Passed, kills, rank);
        foreach (var hero in place.Heroes)
        {
            hero.GainExp(Exp);
            hero.PickUpMoney(Money);
            var room = hero.PickUp(Item.New(Prize));
            if (!room) hero.Character.Sections.Of<DungeonRecords>().Prizes.Add(Prize);
            hero.Send(MP.INSDUNGEON, P.MP_INSDUNGEON_CLEAR_RANK_INFO, new RawBody(w =>
            {
                w.U32Array([hero.Id, (uint)place.Heroes.Count, record.Ms, kills, rank, Exp, 0, Money], 8);
                w.U16(room ? Prize : (ushort)0);
                w.U32(1);
            }));
            DungeonRecords.Keep(hero, record);
        }
    }

    private void Tell(int protocol, MSGBASE body)
    {
        foreach (var hero in place.Heroes)
        {
            body.dwObjectID = hero.Id;
            hero.Send(MP.INSDUNGEON, protocol, body);
        }
    }
}
