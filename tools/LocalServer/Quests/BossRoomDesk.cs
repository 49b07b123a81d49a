/*
 * Runs the boss quests from the pass to the reward. UsePass begins a quest as Outside, Admit then
 * opens or finds the room, and OnEntered moves the phase to InRoom. A dead boss brings the chest,
 * OpenChest gives the prize, and the next map that the hero enters completes the quest. Each tick
 * sends home those who have lain dead too long and forgets closed rooms.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Passes, the rooms that they open, and the chests in there. A party shares its room; each member has their own quest.
/// </summary>
public sealed class BossRoomDesk(World world)
{
    private const int ChestKind = 60;
    private const long TimeToRise = 64_000; // ms; clients count it down, and say that the hero leaves the room then
    private const string ChestName = "หีบสมบัติ", ChestCame = "หีบสมบัติปรากฏแล้ว เปิดก่อนออกไป";

    /// <summary>
    /// Party 5 in room 72 has the key (72, 5, 0), and hero 9 without a party (72, 0, 9). One of the
    /// last two numbers is zero, so a hero's id can't be mistaken for a party's.
    /// </summary>
    private readonly Dictionary<(int Map, uint Party, uint Loner), Place> rooms = [];
    private readonly Dictionary<Hero, long> fallen = []; // with the end of the time to rise

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGNJQUESTITEMUSE>(MP.ITEMEXT, P.MP_ITEMEXT_NJQUEST_SYN, UsePass);
        routes.On<SEND_QUEST_IDX>(MP.QUEST, P.MP_QUESTEVENT_NPCTALK, OpenChest);
        routes.On<MSG_DWORD>(MP.NPC, P.MP_NPC_DOJOB_SYN, (_, _) => { }); // follows the talk, which has done all
        foreach (var quest in BossQuest.All) world.EntranceRules.Add(quest.Room, (hero, map, channel) => Admit(hero, quest, map, channel));
        world.Events.Entered += OnEntered;
        world.Events.MonsterDied += monster =>
        {
            // Bosses die on other maps too; BringChest ignores those that aren't in a quest's
            // room.
            if (monster.Kind.Boss) BringChest(monster.Place!, monster.Walk.At(world.Now));
        };
        world.Events.Fell += (hero, _) =>
        {
            // A fall at 10,000 is due at 74,000. Another fall before then replaces the time.
            if (BossQuest.OfRoom(hero.Map) != null) fallen[hero] = world.Now + TimeToRise;
        };
        world.Events.Ticked += now =>
        {
            SendFallenHome(now);
            CloseEmptyRooms();
        };
        world.Orders.On("bossbox", (hero, _) => BringChest(hero.Place!, hero.Walk.At(world.Now) + new Vector2(0, 300)));
        world.Orders.On("dgsnap", (hero, _) => hero.Signal("@MOCKDG@" + Snapshot(hero)));
    }

    private static void UsePass(Hero hero, MSGNJQUESTITEMUSE request)
    {
        // All checks come before Spend, so a refused pass stays in the bag. PhaseOf is null for a
        // completed quest too, so a new pass can start it again.
        if (hero.MallItem(request.wPos, request.dwItemIdx) is not { } pass || pass.Id != request.dwItemDBidx
            || BossQuest.OfRoom(hero.Map) != null
            || Array.Find(BossQuest.All, quest => quest.Pass == pass.Kind) is not { } quest || quest.PhaseOf(hero) != null)
        {
            hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_NJQUEST_NACK);
            return;
        }
        hero.Spend(pass);
        quest.Advance(hero, BossQuestPhase.Outside);
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_NJQUEST_ACK,
            new SEND_SHOPITEM_BASEINFO { dwObjectID = hero.Id, ShopItemPos = pass.Position, ShopItemIdx = pass.Kind });
    }

    // In a talk the first number is the person, the second the quest.
    private static void OpenChest(Hero hero, SEND_QUEST_IDX talk)
    {
        if (BossQuest.OfRoom(hero.Map) is not { } quest || quest.Quest != talk.SubQuestIdx || quest.Chest != talk.MainQuestIdx) return;
        // The phase allows one prize per pass: after the first it is ChestOpened, and further
        // talks end here. Other members of the party can still take theirs.
        if (hero.Dead || quest.PhaseOf(hero) != BossQuestPhase.InRoom || hero.PersonNear(quest.Chest) == null) return;
        // The phase advances only once the prize is in the bag. With a full bag it stays InRoom,
        // and the hero can make room and try again.
        if (QuestLog.Reward(hero, quest.Prize, 1)) quest.Advance(hero, BossQuestPhase.ChestOpened);
        else hero.Reply(MP.QUEST, P.MP_QUEST_EXECUTE_ERROR);
    }

    private static void BringChest(Place room, Vector2 spot)
    {
        // One visitor in the room is enough to prevent another chest, so a second dead boss or a
        // repeated "bossbox" adds none.
        if (BossQuest.OfRoom(room.Map) is not { } quest || room.All<Visitor>().Any()) return;
        Visitor.Bring(room, ChestName, new(quest.Chest, ChestKind, room.Map.Obstacles.Free(spot)));
        foreach (var hero in room.All<Hero>()) hero.Signal(ChestCame);
    }

    // Stage, level, money, party, map and channel, how many passes and prizes the hero has, and the steps that run.
    private static string Snapshot(Hero hero)
    {
        var character = hero.Character;
        var quests = BossQuest.All.OrderBy(quest => quest.Pass).ToArray();
        // Counts all passes first, then all prizes, both in the order of the pass numbers. An item
        // whose Count is 0 counts as one piece.
        var held = quests.Select(quest => quest.Pass).Concat(quests.Select(quest => quest.Prize))
            .Select(kind => character.Items.Where(item => item.Kind == kind).Sum(item => Math.Max(1, item.Count)));
        var steps = QuestLog.Of(hero).Quests.SelectMany(entry => entry.Steps);
        return $"{character.Stage}|{character.Level}|{character.Money}|{hero.Party()?.Id ?? 0}|{hero.Map.Number}|{hero.Place!.Channel}|"
            + $"{string.Join('|', held)}|{string.Join(',', steps)}";
    }

    /// <summary>
    /// Gives a room only to a hero whose quest is Outside, and null to others. The channel isn't
    /// part of the key, so members who ask for different channels still meet in the room that the
    /// first one opened.
    /// </summary>
    private Place? Admit(Hero hero, BossQuest quest, Atlas.Map map, int channel)
    {
        if (quest.PhaseOf(hero) != BossQuestPhase.Outside) return null;
        var key = (quest.Room, hero.Party()?.Id ?? 0, hero.Party() == null ? hero.Id : 0);
        if (rooms.TryGetValue(key, out var room)) return room;
        rooms[key] = room = world.OpenInstance(map, channel);
        // Set once, when the room opens, and for all monsters in it, so the room isn't filled
        // again while the party is inside.
        foreach (var boss in room.Monsters) boss.NeverRespawns = true;
        return room;
    }

    // Leaving the room with the prize completes the quest. A hero who leaves without it may try again.
    private static void OnEntered(Hero hero)
    {
        // Each quest is compared with its own room, so entering one boss's room counts as leaving
        // the other's.
        foreach (var quest in BossQuest.All)
        {
            var phase = quest.PhaseOf(hero);
            if (hero.Map.Number == quest.Room)
            {
                if (phase == BossQuestPhase.Outside) quest.Advance(hero, BossQuestPhase.InRoom);
            }
            else if (phase == BossQuestPhase.ChestOpened) quest.Entry(hero)!.Complete(hero, quest.Exp, quest.Money);
            else if (phase == BossQuestPhase.InRoom) quest.Advance(hero, BossQuestPhase.Outside);
        }
    }

    private void SendFallenHome(long now)
    {
        foreach (var (hero, due) in fallen)
        {
            if (due > now) continue;
            // A Dictionary allows Remove while it is being enumerated. The entry goes even if the
            // hero has risen or left meanwhile; only one who is still dead and on a map is sent
            // home.
            fallen.Remove(hero);
            if (hero is { Dead: true, Place: not null }) ReviveDesk.RiseAtHome(hero);
        }
    }

    private void CloseEmptyRooms()
    {
        foreach (var (key, room) in rooms)
            if (world.CloseIfDeserted(room)) rooms.Remove(key);
    }
}
