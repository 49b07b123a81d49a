/*
 * Each test gives the hero one order while another is still running, then checks which of them the
 * client carries out. An order is a call on Sync or a fed input. Begin, Refuse and Tell play the
 * server's answers, Seconds and Until let game time pass, and the outcome is read from the hero's
 * position, from Sync's state or from the messages the client has sent. Those messages queue up,
 * so tests call Forget before the step whose messages they count. Distances are in centimetres
 * from Place, where the hero starts.
 */
using VQ.Data.Tests;
using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>The player's last order replaces whatever the hero was doing.</summary>
public sealed class OrderTests() : FightTest(Tables)
{
    /// <summary>
    /// Blessing, Healing and Palm are taught to the hero in Prepare. FirstBlow is what the tests
    /// let the server grant for an ordinary attack.
    /// </summary>
    private const ushort FirstBlow = 7, Blessing = 703, Healing = 704, Palm = 705, Lightfoot = 2600;
    /// <summary>
    /// Every skill here lasts this long for man and woman alike, so the waits in the tests can be
    /// reckoned against one number.
    /// </summary>
    private const int BlowMs = 800;

    /// <summary>
    /// Lies 600 cm from the start along Z only, while monsters and players are placed along X. The
    /// axis on which the hero has moved therefore tells which order he obeyed.
    /// </summary>
    private static readonly Vector3 refuge = new(Place, 0, Place + 600);

    private static void Tables()
    {
        TableFiles.Store("SkillList", Skill(FirstBlow, (8, 180), (20, 1)), Skill(Blessing, (9, 1), (20, 100), (69, 12)),
            Skill(Healing, (8, 300), (20, 100), (69, 12), (81, 1)),
            Skill(Palm, (8, 300), (20, 100), (23, 300), (24, "gather"), (43, 30), (69, 11), (81, 5)));
        TableFiles.Store("SAT", "index|man|woman", $"{FirstBlow}|{BlowMs}|{BlowMs}", $"{Blessing}|{BlowMs}|{BlowMs}",
            $"{Healing}|{BlowMs}|{BlowMs}", $"{Palm}|{BlowMs}|{BlowMs}");
        TableFiles.Store("KyungGongInfo", $"{Lightfoot}|light||0|640");
    }

    private protected override void Prepare(SEND_HERO_TOTALINFO hero) => Teach(hero, Blessing, Healing, Palm);

    /// <summary>
    /// Adds up the distances along both axes instead of taking the straight line: 300 cm along X
    /// and 400 along Z count as 700. It is 0 only if the hero hasn't left the start on either axis.
    /// </summary>
    private static float FromStart(Vector3 at) => MathF.Abs(at.X - Place) + MathF.Abs(at.Z - Place);

    /// <summary>The hero is in the middle of a blow, which the server has granted or has yet to answer.</summary>
    private void Strike(bool answered = true)
    {
        // The wolf has to stand close by, so that the attack begins at once instead of with a
        // walk.
        Monster(Wolf, 150);
        Sync.AttackById(Wolf);
        // Without this answer the blow stays open, and the test can still turn it down with
        // Refuse.
        if (answered) Begin(HeroId, FirstBlow, Hit(Wolf, 5));
        // Only 0.1 s of the 0.8 s blow pass, so whatever the test orders next falls into the blow.
        Seconds(0.1);
        Assert.True(Sync.HeroInSkill);
    }

    /// <summary>
    /// Empties the queue of sent messages and keeps the skill numbers in the order they were asked
    /// for. Messages of other kinds are lost, so nothing else can be checked after it.
    /// </summary>
    private List<int> SkillsAsked()
    {
        var asked = new List<int>();
        while (Next() is { } said)
            if (said.Is(MP.SKILL, P.MP_SKILL_START_SYN)) asked.Add(said.Read(new MSG_SKILL_START_SYN()).SkillIdx);
        return asked;
    }

    /// <summary>
    /// Answers the request that is open, and names no skill. It therefore only makes sense after a
    /// blow or skill that the server hasn't granted yet.
    /// </summary>
    private void Refuse() => Tell(MP.SKILL, P.MP_SKILL_START_NACK, new MSG_BYTE { bData = (byte)SkillError.OutOfRange });

    [Fact]
    public void A_stick_that_is_released_during_a_blow_does_not_end_the_fight()
    {
        // The stick is pushed and released within the first 0.3 s of the blow. One second later
        // the blow is long over, and a remembered push would have moved the hero away from 0.
        Strike();
        Sync.MobileMove(new(0, -1));
        Seconds(0.2);
        Sync.MobileMove(default);
        Seconds(1);
        Assert.Equal((0, true), (FromStart(Sync.HeroPositionCm), Sync.AutoAttacking));

        Begin(HeroId, FirstBlow, Hit(Wolf, 5));
        Sync.MobileMove(new(0, -1)); // still pushed when the blow ends, the stick leads the hero away
        // About 0.8 s go to the blow and the remaining 0.7 s to walking, which gives the range of
        // 200 to 700 cm.
        Seconds(1.5);
        Assert.InRange(FromStart(Sync.HeroPositionCm), 200, 700);
        Assert.False(Sync.AutoAttacking);
    }

    [Fact]
    public void An_attack_wins_over_a_stick_that_stays_pushed_until_it_is_turned()
    {
        Monster(Wolf, 800);
        // The stick points away from the wolf, so an X beyond Place + 200 can only come from the
        // attack.
        Sync.MobileMove(new(-1, 0));
        Seconds(0.1);
        Sync.AttackById(Wolf);
        Seconds(1);
        Assert.True(Sync.AutoAttacking);
        Assert.True(Sync.HeroPositionCm.X > Place + 200);
        // A small turn is enough: the changed direction counts as a new order and ends the fight,
        // which the unchanged push did not.
        Sync.MobileMove(new(-0.9f, 0.3f));
        Seconds(0.5);
        Assert.False(Sync.AutoAttacking);

        // With their opponent's death the fight is over, and the stick leads on.
        Sync.AttackById(Wolf);
        var there = Sync.HeroPositionCm;
        Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_DIE, new MSG_DWORD2 { dwData1 = HeroId, dwData2 = Wolf });
        Seconds(2);
        Assert.True(Vector3.Distance(there, Sync.HeroPositionCm) > 200);
    }

    [Fact]
    public void The_stick_leads_on_when_a_friend_has_been_helped()
    {
        // The friend is in reach of Healing, so no approach mixes with the walk that is measured.
        // The stick is pushed before the skill and never released, so the 200 cm after it must
        // come from the stick.
        Player(Rival, 600);
        Sync.SelectById(Rival);
        Sync.MobileMove(new(-1, 0));
        Sync.UseSkill(Healing, fromWindow: false);
        Until(() => Sync.HeroInSkill);
        var there = Sync.HeroPositionCm;
        Begin(HeroId, Healing);
        Seconds(2);
        Assert.True(Vector3.Distance(there, Sync.HeroPositionCm) > 200);
    }

    [Fact]
    public void An_art_that_is_asked_for_in_the_pause_after_a_blow_comes_when_it_is_over()
    {
        // The refusal ends the blow early and leaves a pause in which the next skill can't start
        // yet. Blessing has to be queued there and sent within half a second without being asked
        // for again.
        Strike(answered: false);
        Refuse();
        // Drops the blow's own request, so that the skill request read below is the one for
        // Blessing.
        Forget();
        Assert.Equal(CastOutcome.Queued, Sync.UseSkill(Blessing, fromWindow: true));
        Seconds(0.5);
        Assert.Equal(Blessing, ExpectMessage(MP.SKILL, P.MP_SKILL_START_SYN, new MSG_SKILL_START_SYN()).SkillIdx);
    }

    [Fact]
    public void Sitting_down_ends_following_and_following_ends_a_talk_and_a_fight()
    {
        // Every order here is followed by one that excludes it: talk by following, attack by
        // following, following by rest. A FollowPlayer of 0 means that nobody is followed.
        Monster(Wolf, 150);
        Player(Rival, -600);
        Sync.StartTalk(Townsman(1200));
        Sync.FollowPlayer = Rival;
        Assert.False(Sync.Current!.Talk.Busy);
        Sync.AttackById(Wolf);
        Sync.FollowPlayer = Rival;
        Assert.False(Sync.AutoAttacking);
        Sync.Current.Rest.Toggle();
        Seconds(1);
        Assert.Equal((true, 0u), (Sync.ManualRest, Sync.FollowPlayer));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]       // the server refuses the blow in which both were asked for
    public void An_art_that_is_asked_for_after_a_way_is_cast_in_its_place(bool refused)
    {
        Strike(answered: !refused);
        // The way is still waiting for the end of the blow when Blessing is asked for, so the
        // skill takes its place in both cases.
        Sync.MoveHeroTo(refuge);
        Assert.Equal(CastOutcome.Queued, Sync.UseSkill(Blessing, fromWindow: false));
        if (refused) Refuse();
        Forget();
        Seconds(1);
        Assert.Equal(Blessing, ExpectMessage(MP.SKILL, P.MP_SKILL_START_SYN, new MSG_SKILL_START_SYN()).SkillIdx);
        Begin(78, HeroId, Blessing, true, new TargetEntry { TargetID = HeroId, TargetKind = 1 });
        // Longer than the granted skill lasts. A way that had only been postponed would start now,
        // and the distance of 0 shows that it was dropped.
        Seconds(1.5);
        Assert.Equal(0, FromStart(Sync.HeroPositionCm));
    }

    [Fact]
    public void An_order_during_a_blow_that_the_server_refuses_is_carried_out()
    {
        // The refusal must release the waiting way at once. A second of walking makes about 400
        // cm; had the hero sat out the remaining 0.7 s of the blow, he would have come little more
        // than 100.
        Strike(answered: false);
        Sync.MoveHeroTo(refuge);
        Refuse();
        Seconds(1);
        Assert.InRange(Sync.HeroPositionCm.Z, Place + 350, Place + 420);

        // The same with a talk: the attack is under way again, the order falls into it, and the
        // refusal lets the hero walk to the townsman until the speech arrives.
        Sync.AttackById(Wolf);
        Until(() => Sync.HeroInSkill);
        Sync.StartTalk(Townsman(1200));
        Refuse();
        Until(() => Client.Npc.SpeechPending);
    }

    [Fact]
    public void Of_two_clicks_in_quick_succession_the_last_one_counts()
    {
        var walk = Sync.Current!.Walk;
        walk.Click(refuge);
        Seconds(0.1);
        // This click comes too soon after the first and waits a moment before it counts. That is
        // why the hero is only 300 to 450 cm along after 1.4 s, although he could walk some 560 in
        // that time.
        walk.Click(new(Place - 600, 0, Place));
        Seconds(1.4);
        Assert.InRange(Sync.HeroPositionCm.X, Place - 450, Place - 300);

        walk.Click(refuge);
        walk.Click(new(Place - 600, 0, Place));
        Sync.HeroMoveStop(); // also takes back the one that waits
        // The stop may itself send something, so the queue is emptied first. After that, one
        // second of silence proves that no click was left waiting.
        Forget();
        Seconds(1);
        Assert.False(Sync.HeroMoving);
        Assert.Null(Next());
    }

    [Fact]
    public void On_the_way_to_a_person_the_hero_stops_a_step_before_them()
    {
        // The hero keeps 250 cm away from a person: 1000 - 250 = 750.
        var person = new Vector3(Place, 0, Place + 1000);
        Assert.True(Sync.MoveHeroToPerson(person));
        Seconds(4);
        Assert.False(Sync.HeroMoving);
        Assert.Equal(Place + 750, Sync.HeroPositionCm.Z, 1f);
        // A path that arrives late names the person's own position as its goal. The distance must
        // hold for it too, or the hero would walk the last 250 cm.
        Sync.Current!.Walk.OnPathFound([person]); // the rest of a long way is searched where its first part ends
        Seconds(2);
        Assert.Equal(Place + 750, Sync.HeroPositionCm.Z, 1f);
        Sync.MoveHeroTo(new(Place, 0, Place + 1000)); // a place isn't a person
        Seconds(2);
        Assert.InRange(Sync.HeroPositionCm.Z, Place + 950, Place + 1050);

        Sync.MoveHeroTo(new(Place, 0, Place + 2000));
        Seconds(0.5);
        // The person is only 100 cm away, which is already within the distance to keep. The hero
        // has to stop near where he is, about 200 cm into the way, and the old goal at 2000 must
        // be forgotten.
        Sync.MoveHeroToPerson(Sync.HeroPositionCm + new Vector3(100, 0, 0)); // the hero is passing them
        Seconds(2);
        Assert.InRange(Sync.HeroPositionCm.Z, Place + 1050, Place + 1300);
    }

    [Fact]
    public void He_follows_somebody_slower_without_standing_still_and_a_click_ends_it_at_once()
    {
        // Light steps make the hero faster than the one he follows, so he keeps catching up, which
        // is where he might stop and start again.
        Sync.UseTraining(new(1, TrainingEntry.Lightfoot, Lightfoot, 0, 0));
        Player(Rival, 250);
        Sync.FollowPlayer = Rival;
        COMPRESSEDPOS there = new(Place + 4000, Place);
        Tell(MP.MOVE, P.MP_MOVE_TARGET, new MOVE_TARGETPOS { dwMoverID = Rival, spos = new(Place + 250, Place), tpos = { pos = [there] } });
        Until(() => Sync.HeroMoving);
        Seconds(0.5);
        // Starting the light steps may have sent a message. Only those sent while following count
        // for the check after the loop.
        Forget();
        // 200 frames of 0.02 s make 4 s. The check runs in every frame because a halt of a single
        // frame would not show in the final position.
        for (var frame = 0; frame < 200; frame++)
        {
            Seconds(0.02);
            Assert.True(Sync.HeroMoving, $"he stands after {frame} frames, {Sync.DistanceToCm(Rival):0} cm behind");
        }
        while (Next() is { } said) Assert.False(said.Is(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN));

        var left = Sync.HeroPositionCm;
        Sync.Current!.Walk.Click(left + new Vector3(0, 0, 500));
        Seconds(1);
        Assert.Equal(0u, Sync.FollowPlayer);
        // The goal is 500 cm away along Z, across the direction of following. At least 300 within
        // the second shows that the click was obeyed without delay.
        Assert.InRange(Sync.HeroPositionCm.Z - left.Z, 300, 525);
    }

    /// <summary>
    /// Each case sets up an order that comes up again by itself: a second click that waits, a
    /// button that is held, a player who is followed. None of them may push out the skill that was
    /// asked for later.
    /// </summary>
    [Theory]
    [InlineData("two clicks")]
    [InlineData("a held button")]
    [InlineData("following")]
    public void A_skill_that_waits_for_the_end_of_a_blow_is_newer_than_orders_that_repeat_themselves(string older)
    {
        Strike();
        if (older == "two clicks")
        {
            Sync.Current!.Walk.Click(refuge);
            Seconds(0.1);
            Sync.Current.Walk.Click(refuge);
        }
        else if (older == "following")
        {
            // Far enough away that following him must lead the hero more than 200 cm once the
            // skill is over.
            Player(Rival, 900);
            Sync.FollowPlayer = Rival;
        }
        else
        {
            Input.FeedMouse(new(Screen.Width / 2f, Screen.Height * 0.8f));
            Input.FeedButton(0, true);
            Seconds(0.04);
        }
        // Leaves only what is sent from here on, so that the list below must hold Blessing exactly
        // once.
        Forget();
        Assert.Equal(CastOutcome.Queued, Sync.UseSkill(Blessing, fromWindow: false));
        Seconds(1);
        Assert.Equal([Blessing], SkillsAsked());

        Begin(78, HeroId, Blessing, true, new TargetEntry { TargetID = HeroId, TargetKind = 1 });
        Seconds(2);
        // Clicks are spent once the skill has replaced them, so the hero stays. The button is
        // still down and the player still followed, so those two lead him on.
        Assert.Equal(older != "two clicks", FromStart(Sync.HeroPositionCm) > 200); // what still holds goes on
        // Input is static and outlives the test's own objects, so the button must not stay down.
        Input.FeedButton(0, false);
    }

    [Fact]
    public void A_held_button_leads_the_hero_on_when_the_target_of_a_skill_cannot_be_reached()
    {
        // Wall is a column of cells 50 cm wide, 700 cm from the start along X. The loop blocks it
        // for every Z, so there is no way round to the wolf at 1500.
        const int Wide = 200, Wall = (Place + 700) / 50;
        var ground = new WalkData { Width = Wide, Height = Wide, CellSize = 50, Cells = new byte[Wide * Wide] };
        for (var z = 0; z < Wide; z++) ground.Cells[Wall + z * Wide] = WalkGrid.TFA_COLLISON;
        Sync.Current!.Scene.Mover!.Grid = new WalkGrid(ground, null);
        Monster(Wolf, 1500);
        Sync.SelectById(Wolf);
        Input.FeedMouse(new(Screen.Width / 2f, Screen.Height * 0.8f));
        Input.FeedButton(0, true);
        Seconds(0.5);
        Assert.Equal(CastOutcome.Approaching, Sync.UseSkill(Palm, fromWindow: false));
        // The approach has come to its end here, 100 cm before the wall. From now on only the held
        // button can move the hero, and it leads along Z.
        Until(() => Sync.HeroPositionCm.X > Place + 600); // before the wall
        var there = Sync.HeroPositionCm.Z;
        Seconds(3);
        Input.FeedButton(0, false);
        Assert.True(Sync.HeroPositionCm.Z > there + 400);
    }

    [Fact]
    public void A_skill_that_waits_gives_way_to_a_new_order()
    {
        // The reverse of the test before last: here the click is newer than the skill, so the
        // skill must never be sent and the hero walks once the blow is over.
        Strike();
        Forget();
        Sync.UseSkill(Blessing, fromWindow: false);
        Sync.Current!.Walk.Click(refuge);
        Seconds(1.5);
        Assert.Empty(SkillsAsked());
        Assert.True(FromStart(Sync.HeroPositionCm) > 200);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_skill_that_is_asked_for_during_another_ones_start_motion_follows_it(bool fromWindow)
    {
        Monster(Wolf, 150);
        Sync.SelectById(Wolf);
        // Palm has a start motion, so it isn't sent yet. During that motion the same skill is
        // ignored, while a different one is queued behind it.
        Assert.Equal(CastOutcome.PreCast, Sync.UseSkill(Palm, fromWindow));
        Seconds(0.1);
        Assert.Equal(CastOutcome.Ignored, Sync.UseSkill(Palm, fromWindow)); // the second half of a double click
        Assert.Equal(CastOutcome.Queued, Sync.UseSkill(Blessing, fromWindow));
        Seconds(0.5);
        Begin(HeroId, Palm, Hit(Wolf, 5));
        Seconds(1);
        // Order and count both matter: a second Palm would mean that the double click got through.
        Assert.Equal([Palm, Blessing], SkillsAsked());
    }

    [Theory]
    [InlineData("talk")]
    [InlineData("attack")]
    [InlineData("skill")]
    public void Light_steps_on_the_way_to_somebody_do_not_end_the_errand(string errand)
    {
        // The wolf and the townsman stand 1500 cm away on opposite sides, so each errand needs a
        // walk long enough to switch on light steps in the middle of it.
        Monster(Wolf, -1500);
        Sync.SelectById(Wolf);
        if (errand == "talk") Sync.StartTalk(Townsman(1500));
        else if (errand == "attack") Sync.AttackById(Wolf);
        else Sync.UseSkill(Palm, fromWindow: false);
        Until(() => Sync.HeroMoving);
        Sync.UseTraining(new(1, TrainingEntry.Lightfoot, Lightfoot, 0, 0));
        Assert.Equal(Lightfoot, Sync.Current!.Session.Hero!.SendMoveInfo.KyungGongIdx);
        Until(() => errand == "talk" ? Client.Npc.SpeechPending : Sync.HeroInSkill);
    }

    [Fact]
    public void An_attacking_skill_spares_a_selected_friend_and_takes_the_nearest_monster()
    {
        // The friend is nearer than the wolf that comes later, 200 against 250 cm, so distance
        // alone would pick the wrong one. With no monster around, the skill is refused and the
        // selection stays as it was.
        Player(Rival, 200);
        Sync.SelectById(Rival);
        Assert.Equal((CastOutcome.Refused, Txt.SkillNoTarget), (Sync.UseSkill(Palm, fromWindow: false), Sync.LastSkillRefusal));
        Assert.Equal(Rival, Sync.SelectedId);
        Monster(Wolf, -250);
        Assert.Equal(CastOutcome.PreCast, Sync.UseSkill(Palm, fromWindow: false));
        Assert.Equal(Wolf, Sync.SelectedId);
    }

    [Fact]
    public void Abilities_on_the_quick_bar_do_not_get_lost_during_a_blow()
    {
        Strike();
        // Light steps and the way are both ordered during the blow. Both must take effect after
        // it, and neither may replace the other.
        Sync.UseTraining(new(1, TrainingEntry.Lightfoot, Lightfoot, 0, 0));
        Sync.Current!.Walk.Click(refuge);
        Until(() => Sync.HeroMoving);
        Assert.Equal(Lightfoot, Sync.Current.Session.Hero!.SendMoveInfo.KyungGongIdx);
        Sync.HeroMoveStop();

        Strike();
        // This ability makes the hero sit down. It has to wait for the end of the blow, so
        // ManualRest is false at first and turns true only when no skill is running.
        Sync.UseTraining(new(401, 0, 0, 0, 0));
        Assert.False(Sync.ManualRest);
        Until(() => Sync.ManualRest);
        Assert.False(Sync.HeroInSkill);
    }
}
