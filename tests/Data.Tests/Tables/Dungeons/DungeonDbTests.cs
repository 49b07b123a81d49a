/*
 * Builds the dungeon tables from a few hand-written rows and checks every lookup on the result.
 * The rows include short, repeated and partly unreadable entries, so the counts at the end show
 * which were kept. Tables must be stored before Build, which reads them.
 */
using static VQ.Data.Tests.TableFiles;

namespace VQ.Data.Tests;

public sealed class DungeonDbTests
{
    [Fact]
    public void Entrances_maps_missions_and_quest_steps_are_found_by_their_numbers()
    {
        Db.Clear();
        Store("insdg_entrance", "60|1|10|20|3|8000|1500.9|77", "61|1", "62|0");
        Store("insdg_info", "60|2|ถ้ำ|1|17|1|61|600000|4|0", "61|2|||||||4|1", "60|9");
        Store("insdg_mission", "1|2|3|4|5|6|kill|them", "1|2|9|9|9|9|late|", "2|-1|0|0|0|0|t|d", "3|1|0|0|0|0|short");
        Store("boss_quest", "5|0|The Dragon|", "5|1||", "5|2|Find him|d|7:0:1 x:1:1 8:1 8:3:1",
            "5|2|Find her|d|7:0:1 x:1:1 8:1 8:3:1", "5|3||d|8:4:1", "6|1|t|");
        DungeonDb.Build();

        var entrance = DungeonDb.Entrance(1)!;
        Assert.Equal((60, 10, 20, 3, 8000, 1500, 77),
            (entrance.Map, entrance.MinLevel, entrance.MaxLevel, entrance.Quest, entrance.Item, entrance.Money, entrance.MsgIndex));
        // Number 1 is the entrance read above and must show the new price. Number 2 has no
        // entrance, and the call must simply do nothing.
        DungeonDb.TestSetMoney(1, 5);
        DungeonDb.TestSetMoney(2, 5);
        Assert.Equal(5, entrance.Money);

        // Both maps carry index 2, and ByIndex returns the first. The bare row "60|9" must not
        // replace the full one.
        Assert.Equal((60, "ถ้ำ", 61, 600000, false, true),
            (DungeonDb.ByIndex(2)!.Map, DungeonDb.Info(60)!.Name, DungeonDb.Info(60)!.NextMap, DungeonDb.Info(60)!.TimeMs,
                DungeonDb.Info(60)!.FinalMap, DungeonDb.Info(61)!.FinalMap));
        // The first row of a repeated mission wins, a stage of -1 is matched only by -1, and a row
        // without its last column is left out.
        Assert.Equal(("kill", null, "t", null),
            (DungeonDb.Mission(1, 2)!.Title, DungeonDb.Mission(2, 1), DungeonDb.Mission(2, -1)!.Title, DungeonDb.Mission(3, 1)));

        // A quest's title comes from its step 0, and without one its number is shown. For steps
        // the later row wins, hence "Find her".
        Assert.Equal(("The Dragon", "#6"), (DungeonDb.QuestTitle(5), DungeonDb.QuestTitle(6)));
        Assert.Equal(("Find her", null), (DungeonDb.Current(5, [1, 9, 2])!.Title, DungeonDb.Current(5, [1])));
        // The steps are searched in the order given, so [1, 2, 3] finds page 3 in step 2 while [3,
        // 2] finds page 4 in step 3. The parts "8:1" and "x:1:1" are passed over as incomplete or
        // unreadable.
        Assert.Equal((3, 4, 0), (DungeonDb.NpcPage(5, [1, 2, 3], 8), DungeonDb.NpcPage(5, [3, 2], 8), DungeonDb.NpcPage(5, [2], 7)));
        Assert.Equal((1, 2, 2, 5), (DungeonDb.EntranceCount, DungeonDb.InfoCount, DungeonDb.MissionCount, DungeonDb.StepCount));
    }
}
