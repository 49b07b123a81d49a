/*
 * Takes the hero and another player through death and revival, and checks choices from the
 * training window. The test speaks for the server, and Hud.Revive shows where the hero's revival
 * stands: 0 while no choice is offered, 2 when one may be made and 1 while an answer is awaited. A
 * choice sends a request only in state 2; a refusal or a timeout leads from 1 back to 2, and a
 * revival to 0.
 */
using VQ.Data.Tests;
using VQ.Net;

namespace VQ.Game.Tests.Sync;

public sealed class DeathTests() : FightTest(() => TableFiles.Store("mapkindinfo"))
{
    [Fact]
    public void The_hero_dies_chooses_where_to_live_again_and_stands_there()
    {
        Monster(Wolf, 150);
        Sync.AttackById(Wolf);
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_DIE, new MSG_DWORD2 { dwData1 = Wolf, dwData2 = HeroId });
        Tell(MP.CHAR, P.MP_CHAR_YOUAREDIED, new MSGBASE(HeroId));
        Assert.Equal((true, false, 0L, 0), (Sync.HeroDead, Sync.AutoAttacking, Hud.Vitals.Life, Hud.Revive));
        Assert.Equal(["[ระบบ] คุณเสียชีวิต"], Hud.Lines);
        // Drops the attack request, which ExpectNoMessage would otherwise come upon.
        Forget();

        Sync.OnRevive(0);                       // the server hasn't allowed it yet
        ExpectNoMessage();
        Tell(MP.USERCONN, P.MP_USERCONN_READY_TO_REVIVE, new MSGBASE());
        Assert.Equal(2, Hud.Revive);
        Sync.OnRevive(2);                       // there is no village here
        ExpectNoMessage();
        Sync.OnRevive(1);
        Assert.Equal(HeroId, ExpectMessage(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_LOGINSPOT_SYN, new MSGBASE()).dwObjectID);
        Assert.Equal(1, Hud.Revive);
        // A second click while the first is unanswered must not send another request.
        Sync.OnRevive(1);
        ExpectNoMessage();
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE_NACK, new MSG_BYTE { bData = 2 });
        Assert.Equal((2, "[ระบบ] ฟื้นคืนชีพไม่สำเร็จ (กำลังถูกเก็บของ)"), (Hud.Revive, Hud.Lines.Last()));

        Sync.OnRevive(0);
        // This answer brings only the place. The hero's life follows in a message of its own, so
        // both are sent before the check.
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE, new MOVE_POS { dwMoverID = HeroId, cpos = new(5000, 4200) });
        Tell(MP.CHAR, P.MP_CHAR_LIFESYNC_ACK, new MSG_DWORD2 { dwData1 = 600 });
        Assert.Equal((false, 0, 600L, 5000f), (Sync.HeroDead, Hud.Revive, Hud.Vitals.Life, Sync.HeroPositionCm.X));
    }

    /// <summary>
    /// Two ways out of a choice that leads nowhere: no answer for 11 s, which also writes a line,
    /// and a departure that is called off, which needs no message from the server.
    /// </summary>
    [Fact]
    public void A_choice_without_an_answer_and_one_while_leaving_may_be_made_again()
    {
        var leaving = false;
        Sync.ExitRequested = () => leaving;
        Tell(MP.CHAR, P.MP_CHAR_YOUAREDIED, new MSGBASE(HeroId));
        Tell(MP.USERCONN, P.MP_USERCONN_READY_TO_REVIVE, new MSGBASE());
        Sync.OnRevive(1);
        Assert.Equal(1, Hud.Revive);
        Seconds(11);
        Assert.Equal(2, Hud.Revive);
        Assert.Contains(Txt.LoginFailed(LoginError.Timeout), Hud.Lines.Last());

        leaving = true;
        Sync.OnRevive(1);
        Assert.Equal(0, Hud.Revive);
        leaving = false; // the server didn't let the hero leave
        Seconds(0.1);
        Assert.Equal(2, Hud.Revive);
    }

    /// <summary>
    /// Unlike the hero, another player gets no separate message about life: the client itself
    /// restores the 1000 that the player arrived with.
    /// </summary>
    [Fact]
    public void Other_players_get_up_again()
    {
        var rival = Player(Rival, 100);
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_DIE, new MSG_DWORD2 { dwData2 = Rival });
        Seconds(3);
        Assert.Equal((true, false), (rival.Dead, rival.Actor!.ShowLabel));
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE, new MOVE_POS { dwMoverID = Rival, cpos = new(4300, 4000) });
        Assert.Equal((true, true, 4300f, "stand"), (rival.Living, rival.Actor.ShowLabel, rival.Pos.X, rival.Motion));
        Assert.Equal(1000, rival.Life);
    }

    /// <summary>
    /// Choosing the same entry twice switches it off again. The setting's key contains the hero's
    /// number, so heroes don't share the choice.
    /// </summary>
    [Fact]
    public void A_chosen_way_of_walking_is_remembered_until_it_is_chosen_again()
    {
        var light = new TrainingEntry(202, TrainingEntry.Lightfoot, 2601, 0, 0);
        Sync.UseTraining(light);
        Assert.Equal((2601, 1), (Sync.SelectedLightfoot, Settings.Int($"vq.lightfoot.enabled.{HeroId}")));
        Sync.UseTraining(light);
        Assert.Equal((0, 0), (Sync.SelectedLightfoot, Settings.Int($"vq.lightfoot.enabled.{HeroId}")));

        var bow = new TrainingEntry(301, TrainingEntry.Social, 251, 0, 0);
        Forget();
        Sync.UseTraining(bow);
        Sync.UseTraining(bow);                  // too soon
        // The request carries the entry's first number, 301, and not 251. The second bow comes in
        // the same frame and is dropped.
        Assert.Equal(301, ExpectMessage(MP.SOCIETYACT, P.MP_SOCIETYACT_ACT_SYN, new MSG_WORD()).wData);
        ExpectNoMessage();
    }
}
