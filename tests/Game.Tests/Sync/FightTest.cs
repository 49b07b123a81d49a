using VQ.Data.Tests;
using VQ.Game.Tests.World;
using VQ.Net;
using VQ.Net.Tests;

namespace VQ.Game.Tests.Sync;

/// <summary>A hero on a small map, with the test in place of the server. A frame takes 20 ms.</summary>
public abstract class FightTest : GameTest
{
    private protected const uint Wolf = 900, Rival = 800;
    private protected const ushort Place = 4000;        // where the hero stands, along both sides of the map

    private readonly MapWorld maps = new();

    /// <param name="tables">Stores what the test needs to know of skills and effects.</param>
    protected FightTest(Action tables)
    {
        Db.Clear();
        TableFiles.Store("monsterlist", MonsterTable);
        tables();
        GameTables.Build();
        ItemDb.Build();
        SkillDb.Build();
        Boot.Root = new Node("VQ");
        EnterWorld();
        var hero = Hero();
        hero.ChrTotalInfo.bVisible = true;
        hero.ChrTotalInfo.Life = 1000;
        hero.ChrTotalInfo.MaxLife = 1000;
        hero.HeroTotalInfo.wNaeRyuk = 500;
        hero.HeroTotalInfo.wMaxNaeRyuk = 500;
        hero.SendMoveInfo.CurPos = new(Place, Place);
        Prepare(hero);
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, hero);
        ExpectMessage(MP.FRIEND, P.MP_FRIEND_LOGIN, new MSGBASE());
        AddFiles((path, file) => maps.Add(path, file));
        maps.Add(Map, new TestMap()).Enter(Map);
        Sync = WorldSync.Create(Hud, null);
        Sync.Enter(Client, Client.World!);
        maps.Until(() => Sync.Ready || Sync.Error != null);
        Assert.Null(Sync.Error);
        maps.Settle(); // else textures still arrive while a test counts them
    }

    private protected RecordingHud Hud { get; } = new();

    private protected WorldSync Sync { get; }

    private protected static void Seconds(double time) => MapWorld.Frames((int)Math.Round(time * 50));

    /// <summary>Frames go by until this is true.</summary>
    private protected void Until(Func<bool> reached) => maps.Until(reached);

    /// <summary>Discards the messages that the client has sent so far.</summary>
    private protected void Forget()
    {
        while (Next() != null) { }
    }

    /// <summary>Loads a model package in advance, so that the test doesn't depend on the disk's speed.</summary>
    private protected void Preload(string rel)
    {
        var there = false;
        ActorSystem.Run(ActorAssets.Load(rel, package =>
        {
            ActorAssets.Release(package);
            there = package != null;
        }));
        maps.Until(() => there);
    }

    public override void Dispose()
    {
        maps.Dispose();
        Boot.Root = null;
        base.Dispose();
    }

    /// <summary>Changes the hero's record before the hero enters the world.</summary>
    private protected virtual void Prepare(SEND_HERO_TOTALINFO hero) { }

    private protected static void Teach(SEND_HERO_TOTALINFO hero, params ReadOnlySpan<ushort> skills)
    {
        for (var i = 0; i < skills.Length; i++)
            hero.MugongTotalInfo.mugong[i] = new() { dwDBIdx = 1, Position = (ushort)(600 + i), wIconIdx = skills[i], Sung = 1 };
    }

    /// <summary>More content than the map.</summary>
    private protected virtual void AddFiles(Action<string, byte[]> add) { }

    /// <summary>A monster so many cm beside the hero.</summary>
    private protected NetActor Monster(uint id, int away, ushort kind = 44)
    {
        var monster = new SEND_MONSTER_TOTALINFO { MoveInfo = new() { CurPos = new((ushort)(Place + away), Place) } };
        monster.BaseObjectInfo.dwObjectID = id;
        monster.TotalInfo.MonsterKind = kind;
        monster.TotalInfo.Life = 300;
        Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_ADD, monster);
        return Sync.Find(id)!;
    }

    private protected NetActor Player(uint id, int away, int life = 1000)
    {
        var player = new SEND_CHARACTER_TOTALINFO { MoveInfo = new() { CurPos = new((ushort)(Place + away), Place) } };
        player.BaseObjectInfo.dwObjectID = id;
        player.BaseObjectInfo.ObjectName = "Rival";
        player.TotalInfo.Life = (uint)life;
        player.TotalInfo.MaxLife = (uint)life;
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_ADD, player);
        return Sync.Find(id)!;
    }

    private protected NetActor Townsman(int away)
    {
        var npc = new SEND_NPC_TOTALINFO { MoveInfo = new() { CurPos = new((ushort)(Place + away), Place) } };
        npc.BaseObjectInfo.dwObjectID = 950;
        npc.TotalInfo.NpcKind = 5;
        npc.TotalInfo.NpcUniqueIdx = 74;
        Tell(MP.USERCONN, P.MP_USERCONN_NPC_ADD, npc);
        return Sync.Find(950)!;
    }

    /// <summary>The server begins a skill.</summary>
    private protected void Begin(uint caster, ushort skill, params TargetEntry[] targets) => Begin(77, caster, skill, true, targets);

    private protected void Begin(uint id, uint caster, ushort skill, bool created, params TargetEntry[] targets) =>
        Tell(MP.SKILL, P.MP_SKILL_SKILLOBJECT_ADD, new MSG_SKILLOBJECT_ADD
        {
            SkillObjectInfo = new()
            {
                SkillObjectIdx = id,
                Operator = caster,
                SkillIdx = skill,
                SkillLevel = 1,
                MainTarget = new(targets.Length > 0 ? targets[0].TargetID : caster),
            },
            bCreate = created,
            TargetList = CTargetList.Encode(targets),
        });

    private protected static TargetEntry Hit(uint target, uint damage, ushort more = 0) =>
        new() { TargetID = target, TargetFlag = (ushort)(more | (damage > 0 ? TARGET_FLAG.LIFEDAMAGE : 0)), RealDamage = damage };

    /// <summary>A table's row with only some of its cells filled.</summary>
    private protected static string Row(int cells, params (int Cell, object Value)[] values)
    {
        var row = new string[cells];
        Array.Fill(row, "");
        foreach (var (cell, value) in values) row[cell] = FormattableString.Invariant($"{value}");
        return string.Join('|', row);
    }

    private protected static string Skill(int index, params (int Cell, object Value)[] values) =>
        Row(150, [(0, index), (1, "skill"), (20, 100), (24, "0"), (25, "0"), (27, "0"), (28, "0"), .. values]);

    private static string MonsterTable => Row(100, (0, 44), (1, "wolf"), (6, "l002.chx"), (10, 40), (11, 300), (24, 100), (25, 300));
}
