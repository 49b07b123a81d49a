/*
 * Plays server notices about life, experience, death, movement and equipment into a client that
 * has entered the world, then checks where they show: the values in Client.World, the events
 * raised, and the messages or effects queued for display. The starting values that the tests rely
 * on, 300 life and 1000 experience, are those the hero has after EnterWorld. Tests of the other
 * direction call the client and read its message with ExpectMessage.
 */
using Xunit;

namespace VQ.Net.Tests;

/// <summary>The hero's values and the objects around it follow the server's notices.</summary>
public class HeroTests : GameTest
{
    [Fact]
    public void Life_comes_as_a_change_and_stops_at_nothing()
    {
        EnterWorld();
        var world = Client.World!;
        var changes = 0;
        Client.HeroChanged += () => changes++;

        // The notice carries a difference, so 300 becomes 200; a loss of 500 then stops at 0
        // instead of wrapping the unsigned value.
        Tell(MP.CHAR, P.MP_CHAR_LIFE_ACK, new MSG_INT { nData = -100 });
        Assert.Equal(200u, world.Life);
        Tell(MP.CHAR, P.MP_CHAR_LIFE_ACK, new MSG_INT { nData = -500 });
        Assert.Equal(0u, world.Life);
        Tell(MP.CHAR, P.MP_CHAR_LIFESYNC_ACK, new MSG_DWORD2 { dwData1 = 250, dwData2 = 40 });
        Tell(MP.CHAR, P.MP_CHAR_NAERYUK_ACK, new MSG_DWORD { dwData = 60 });
        Tell(MP.ITEM, P.MP_ITEM_PLATINUM_MONEY, new MSG_MONEY { dwRealMoney = 8 });
        // This raw message of length 121 is ignored: platinum stays 8, and the count stays at the
        // 5 changes raised by the five messages before it.
        Tell(MP.ITEM, P.MP_ITEM_PLATINUM_MONEY, 121, 1u);
        Assert.Equal((250u, 40u, 60u, 8L, 5), (world.Life, world.Shield, world.Mana, world.Platinum, changes));
    }

    /// <summary>
    /// The hero starts at 1000 of 9000; kind 0 is a gain, 1 a loss. A gain that ends at 300 has
    /// passed the level's end: 9000 - 1000 + 300 = 8300. A loss that ends at 1500 has fallen below
    /// the level's start: 1000 + 9000 - 1500 = 8500. Level 99 silences gains but not losses.
    /// </summary>
    [Theory]
    [InlineData(20, 0, 1400, "132:400")]
    [InlineData(20, 0, 300, "132:8300")]  // into the next level
    [InlineData(20, 0, 1000, null)]
    [InlineData(99, 0, 1400, null)]       // nothing more to gain
    [InlineData(99, 1, 400, "134:600")]
    [InlineData(20, 1, 1500, "134:8500")] // back into the level before
    public void Changes_of_experience_are_announced(ushort level, byte kind, long now, string? line)
    {
        EnterWorld();
        var world = Client.World!;
        world.Level = level;
        world.MaxExp = 9000;
        Tell(MP.CHAR, P.MP_CHAR_EXPPOINT_ACK, new MSG_EXPPOINT { ExpPoint = now, ExpKind = kind });

        // The new value is taken over even in the cases where no line is announced.
        Assert.Equal(now, world.Exp);
        Assert.Equal(line, Client.LiveMisc.Events.TryDequeue(out var e) ? $"{e.Msg}:{e.Args[0]}" : null);
    }

    [Fact]
    public void A_new_level_and_a_new_stage_are_seen()
    {
        EnterWorld();
        var world = Client.World!;
        Tell(MP.CHAR, P.MP_CHAR_LEVEL_NOTIFY, new MSG_LEVEL { Level = 21, CurExpPoint = 5, MaxExpPoint = 9999 });
        Assert.Equal((21, 5L, 9999L, (ushort)21), (world.Level, world.Exp, world.MaxExp, world.Hero!.HeroTotalInfo.MaxLevel));
        // Tuple parts are evaluated from left to right, so Peek and Dequeue read the same queued
        // effect; in the other order they would mix two.
        Assert.Equal((31, 3271), (FxQueue.Pending.Peek().Num, FxQueue.Pending.Dequeue().TitanNum));

        (uint, int, int) told = default;
        Client.Dungeon.StageChanged += (id, old, now) => told = (id, old, now);
        Tell(MP.CHAR, P.MP_CHAR_STAGE_NOTIFY, new MSG_BYTE { dwObjectID = HeroId, bData = 128 });
        Assert.Equal((HeroId, 0, 128), told);
        Assert.Equal((99, HeroId), (FxQueue.Pending.Peek().Num, FxQueue.Pending.Dequeue().Id));
    }

    [Fact]
    public void Deaths_stay_in_the_model_until_the_object_is_removed()
    {
        EnterWorld();
        var world = Client.World!;
        var died = new List<(uint, uint)>();
        Client.ObjectDied += (id, killer) => died.Add((id, killer));
        // Has to be set before the kill below, which is what brings message 698.
        world.Hero!.ChrTotalInfo.bPKMode = true;
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_ADD, new SEND_CHARACTER_TOTALINFO { BaseObjectInfo = new() { dwObjectID = 8 } });

        // Both death notices name the killer first and the victim second, while ObjectDied passes
        // the victim first.
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_DIE, new MSG_DWORD2 { dwData1 = HeroId, dwData2 = 8 });
        Assert.True(world.Find(8)!.Dead);
        Assert.Equal(698, Client.Pk.Events.Last().Msg); // the killing mode lasts longer

        Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_DIE, new MSG_DWORD2 { dwData1 = 3, dwData2 = HeroId });
        Assert.Equal(0u, world.Life);
        Tell(MP.USERCONN, P.MP_USERCONN_OBJECT_REMOVE, new MSG_DWORD { dwData = 8 });
        Assert.Null(world.Find(8));
        Assert.Equal([(8u, HeroId), (HeroId, 3u)], died);
    }

    [Fact]
    public void The_hero_moves_without_a_path_and_strangers_are_only_announced()
    {
        EnterWorld();
        var moved = new List<(uint, MoveKind)>();
        Client.ObjectMoved += (id, kind) => moved.Add((id, kind));
        Tell(MP.MOVE, P.MP_MOVE_WARP, new MOVE_POS { dwMoverID = HeroId, cpos = new COMPRESSEDPOS(7, 8) });
        // Movers 66 and 67 are unknown to the world. Their moves still raise ObjectMoved, but no
        // object is created for them.
        Tell(MP.MOVE, P.MP_MOVE_ONETARGET, new MOVE_ONETARGETPOS_FROMSERVER { dwObjectID = 66 });
        Tell(MP.MOVE, P.MP_MOVE_PET_WARP_ACK, new MOVE_POS { dwMoverID = 67 });

        Assert.Equal("(7,8)", Client.World!.Position.ToString());
        Assert.Equal([(HeroId, MoveKind.Warp), (66u, MoveKind.Path), (67u, MoveKind.Warp)], moved);
        Assert.Empty(Client.World.Objects);
        Assert.Equal((67u, 3154), (FxQueue.Pending.Peek().Id, FxQueue.Pending.Dequeue().Num));
    }

    [Fact]
    public void Paths_have_1_to_14_waypoints()
    {
        EnterWorld();
        COMPRESSEDPOS[] Path(int n) => Wire.NewArray(n, () => new COMPRESSEDPOS(5, 6));
        Client.MovePath(new(), Path(14));
        Assert.Equal(14, ExpectMessage(MP.MOVE, P.MP_MOVE_TARGET, new MOVE_TARGETPOS()).tpos.Count);
        Assert.Equal("1..14 waypoints", Assert.Throws<ArgumentException>(() => Client.MovePath(new(), Path(15))).Message);

        Client.BackToCharacterSelect();
        // The state is checked before the count, so the 15 points that threw above now pass
        // without an exception.
        Client.MovePath(new(), Path(15)); // ignored outside the world
    }

    [Fact]
    public void A_skill_names_its_targets()
    {
        EnterWorld();
        // With a target object, its id goes out both as main target and as the sole entry of the
        // list, and the 90 is sent as SkillDir 8. With a place, the position goes out and the list
        // stays empty.
        Client.UseSkill(101, 9, 90, null);
        Client.UseSkillAt(102, new COMPRESSEDPOS(300, 2), 0, null);
        var first = ExpectMessage(MP.SKILL, P.MP_SKILL_START_SYN, new MSG_SKILL_START_SYN());
        var second = ExpectMessage(MP.SKILL, P.MP_SKILL_START_SYN, new MSG_SKILL_START_SYN());
        Assert.Equal((9u, 8, 9u), (first.MainTarget.dwMainTargetID, first.SkillDir, Assert.Single(first.TargetList.Decode()).TargetID));
        Assert.Equal(("(300,2)", 0), (second.MainTarget.cpTargetPos.ToString(), second.TargetList.Count));
    }

    [Fact]
    public void The_worn_items_are_those_of_both_sets()
    {
        EnterWorld();
        var hero = Hero();
        void Put(ITEMBASE[] items, int i, ushort pos, uint id = 1) => items[i] = new ITEMBASE { dwDBIdx = id, Position = pos };
        Put(hero.ItemTotalInfo.Inventory, 3, 5);
        Put(hero.ItemTotalInfo.Inventory, 4, 6, id: 0); // an empty slot
        Put(hero.ItemTotalInfo.WearedItem, 1, 81);
        Put(hero.ItemTotalInfo.Weared2Item, 2, 952);
        // Titan items do not count as worn, so 954 must be missing from both results below.
        Put(hero.ItemTotalInfo.TitanShopItem, 0, 954);
        // A second game-in answer hands the altered record to the client, and the lists read below
        // come from it.
        Tell(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, hero);

        var world = Client.World!;
        Assert.Equal([5], world.InventoryItems().Select(i => (int)i.Position));
        Assert.Equal([81, 952], world.EquippedItems().Select(i => (int)i.Position));
        world.Items = null; // without the item session, from the hero record
        Assert.Equal([81, 952], world.EquippedItems().Select(i => (int)i.Position));
    }

    [Fact]
    public void Toggling_costumes_refreshes_the_players_look()
    {
        EnterWorld();
        uint dressed = 0;
        Client.Items.AppearanceChanged += player => dressed = player;
        // The first number names the player whose look changes, and it reaches the event as it is.
        Tell(MP.OPTION, P.MP_OPTION_AVATARVIEW, new MSG_DWORD2 { dwData1 = 800, dwData2 = 1 });
        Assert.Equal(800u, dressed);
    }
}
