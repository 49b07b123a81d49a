/*
 * Lets heroes advance along two paths of two stages each. Change checks a request against Needs,
 * takes the price and calls Set, which stores the stage and announces it. The game masters' cheat
 * and the "otherstage" order call Set directly, without level, price or stage master.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>At the stage master a hero chooses the first stage of one of two paths, and later advances to the second.</summary>
public sealed class StageDesk(World world)
{
    private const int Master = 608, FirstLevel = 40, SecondLevel = 70;
    private const uint Price = 100, OtherPlayer = 30001;
    private const int TooPoor = 1, NotForHim = 2;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD>(MP.CHAR, P.MP_CHAR_CHANGESTAGE_SYN, Change);
        world.GameMasters.On<MSG_BYTE>(P.MP_CHEAT_STAGE_SYN, (master, request) =>
        {
            var known = request.bData == DungeonSession.StageNormal || Needs(request.bData) != null;
            if (known) Set(master, request.bData);
            master.Report(known);
        });
        world.Orders.On("otherstage", (hero, arguments) =>
            Set(world.StandIns.Bring(OtherPlayer, "Traveller", hero).Hero!, arguments.Number<byte>(0)));
    }

    /// <summary>
    /// The level and the present stage that a stage requires. A hero of level 70 who is still
    /// StageNormal can't skip to StageHyun, which requires StageHwa. Null means that the stage
    /// can't be chosen.
    /// </summary>
    private static (int Level, int Stage)? Needs(int stage) => stage switch
    {
        DungeonSession.StageHwa or DungeonSession.StageGeuk => (FirstLevel, DungeonSession.StageNormal),
        DungeonSession.StageHyun => (SecondLevel, DungeonSession.StageHwa),
        DungeonSession.StageTal => (SecondLevel, DungeonSession.StageGeuk),
        _ => null,
    };

    private static void Change(Hero hero, MSG_DWORD request)
    {
        var wanted = DungeonSession.StageOfKind((int)request.dwData);
        var ready = Needs(wanted) is { } needs && hero.Level >= needs.Level && hero.Character.Stage == needs.Stage;
        // Payment comes last, so a hero who is refused for any other reason keeps the money.
        if (!ready || hero.Dead || hero.PersonNear(Master) == null) Refuse(hero, NotForHim);
        else if (hero.Items.Exchange().Pay(Price).Commit()) Set(hero, (byte)wanted);
        else Refuse(hero, TooPoor);
    }

    private static void Set(Hero hero, byte stage)
    {
        hero.Character.Stage = stage;
        hero.TellAll(MP.CHAR, P.MP_CHAR_STAGE_NOTIFY, new MSG_BYTE { dwObjectID = hero.Id, bData = stage });
    }

    private static void Refuse(Hero hero, int why) =>
        hero.Send(MP.CHAR, P.MP_CHAR_CHANGESTAGE_NACK, new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = Price, dwData2 = why });
}
