/*
 * Takes over the ways that clients report and passes them on to those who see the hero. The three
 * movement requests go through TryWalk, which replaces the hero's Walk or refuses; only accepted
 * ones are relayed. Changes of pace and lightfoot set the hero's state first and then recompute
 * the current way.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets heroes walk, and shows it to those who see them.</summary>
public sealed class MoveDesk(World world)
{
    /// <summary>How far a client's hero may be from the server's position before it is corrected, in cm.</summary>
    private const float Tolerance = 2000;

    /// <summary>How long a hero has already walked when the client reports a new way, in ms.</summary>
    private const long FirstStep = 60;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MOVE_ONETARGETPOS>(MP.MOVE, P.MP_MOVE_ONETARGET, (hero, request) =>
        {
            if (!TryWalk(hero, request.sPos, request.tPos)) return;
            hero.TellWitnesses(MP.MOVE, P.MP_MOVE_ONETARGET,
                new MOVE_ONETARGETPOS_FROMSERVER { dwObjectID = hero.Id, sPos = request.sPos, tPos = request.tPos });
        });
        routes.On<MOVE_TARGETPOS>(MP.MOVE, P.MP_MOVE_TARGET, (hero, request) =>
        {
            if (!TryWalk(hero, request.spos, request.tpos.pos)) return;
            hero.TellWitnesses(MP.MOVE, P.MP_MOVE_TARGET,
                new MOVE_TARGETPOS { dwObjectID = hero.Id, dwMoverID = hero.Id, spos = request.spos, tpos = request.tpos });
        });
        routes.On<MOVE_POS>(MP.MOVE, P.MP_MOVE_STOP, (hero, request) =>
        {
            // A stop passes no further points, so the new way consists of the reported spot alone.
            if (!TryWalk(hero, request.cpos)) return;
            hero.TellWitnesses(MP.MOVE, P.MP_MOVE_STOP, At(hero, request.cpos));
        });
        routes.On<MSGBASE>(MP.MOVE, P.MP_MOVE_WALKMODE, (hero, _) => SetPace(hero, walks: true, P.MP_MOVE_WALKMODE));
        routes.On<MSGBASE>(MP.MOVE, P.MP_MOVE_RUNMODE, (hero, _) => SetPace(hero, walks: false, P.MP_MOVE_RUNMODE));
        routes.On<MSG_DWORD2>(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN, (hero, request) => SetLightfoot(hero, (ushort)request.dwData2));
    }

    /// <summary>
    /// False means that nothing may be relayed. A dead hero's request is dropped without an answer;
    /// one too far off stops the hero at the server's position and corrects the client.
    /// </summary>
    private bool TryWalk(Hero hero, COMPRESSEDPOS from, params ReadOnlySpan<COMPRESSEDPOS> way)
    {
        if (hero.Dead) return false;
        var now = world.Now;
        var known = hero.Walk.At(now);
        // At the running speed of 400 cm/s, the tolerance equals five seconds of running.
        if (Vector2.Distance(known, from.ToPoint()) > Tolerance)
        {
            hero.Walk = Walk.Standing(known);
            hero.Send(MP.MOVE, P.MP_MOVE_CORRECTION, At(hero, known.ToWire()));
            return false;
        }
        hero.EndArrival();
        var points = new Vector2[1 + way.Length];
        points[0] = from.ToPoint();
        for (var i = 0; i < way.Length; i++) points[i + 1] = way[i].ToPoint();
        // The way begins at the client's spot, not the server's, and is dated back: at 400 cm/s,
        // the hero is already 24 cm along it.
        hero.Walk = new(points, hero.Speed, now - FirstStep);
        return true;
    }

    private void SetPace(Hero hero, bool walks, int protocol)
    {
        // Must come before ChangePace, which reads Speed and through it this flag. On a titan or
        // with lightfoot, the flag doesn't affect the speed.
        hero.Walks = walks;
        hero.ChangePace(world.Now);
        hero.TellWitnesses(MP.MOVE, protocol, new MSGBASE(hero.Id));
    }

    /// <param name="art">0 ends it.</param>
    private void SetLightfoot(Hero hero, ushort art)
    {
        // An art without a known speed is refused before any state changes; 0 passes, as it ends
        // the art.
        if (art != 0 && !world.GameData.Lightfoot.ContainsKey(art))
        {
            hero.Reply(MP.MOVE, P.MP_MOVE_KYUNGGONG_NACK);
            return;
        }
        hero.Lightfoot = art;
        SlotActions.Of(hero).CountLightfoot(art);
        hero.ChangePace(world.Now);
        // Unlike a change between walking and running, this goes to the player too, as the answer
        // to the request.
        hero.TellAll(MP.MOVE, P.MP_MOVE_KYUNGGONG_ACK, new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = hero.Id, dwData2 = art });
    }

    private static MOVE_POS At(Hero hero, COMPRESSEDPOS spot) => new() { dwObjectID = hero.Id, dwMoverID = hero.Id, cpos = spot };
}
