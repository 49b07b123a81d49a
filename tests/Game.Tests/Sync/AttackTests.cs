/*
 * Plays the hero's attacks and skills against the client, with the test answering as the server
 * would. The base class builds the tables, enters a small map and stands the hero at 4000,4000. A
 * test then places monsters, gives orders through Sync, answers with Begin or a refusal and lets
 * frames pass with Seconds. HearSkill and SkillsHeard take the client's requests out of the
 * message queue, so a check covers only what was sent since the one before.
 */
using VQ.Data.Tests;
using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>The hero's own side of a fight: one request after the other, within the reach that the server grants.</summary>
public sealed class AttackTests() : FightTest(Tables)
{
    private const int FirstBlow = 7;            // of bare hands
    private const int Stance = 313;             // the ability that changes between war and peace
    private const ushort Palm = 701, Wave = 702, Blessing = 703, Hide = 704;

    /// <summary>
    /// Static, because it is handed to the base constructor, which runs it before building SkillDb.
    /// Cell 8 is the reach in cm: 180 for the blows 7 to 12, 300 for the wave, whose circle of 400
    /// is in cell 10.
    /// </summary>
    private static void Tables()
    {
        TableFiles.Store("SkillList",
        [
            .. Enumerable.Range(0, 6).Select(step => Skill(FirstBlow + step, (8, 180), (20, step + 1))),
            Skill(Palm, (8, 600), (20, 100), (23, 300), (24, "gather"), (25, "palm"), (29, 4000), (43, 30), (69, 11), (81, 5)),
            Skill(Wave, (8, 300), (10, 400), (20, 100), (69, 11), (81, 5)),
            Skill(Blessing, (9, 1), (12, 1), (17, 60000), (20, 100), (28, "glow"), (69, 12), (81, 1)),
            Skill(Hide, (9, 1), (20, 100), (69, 101), (70, 1)),
        ]);
        // Blows get 500 and skills 800, for man and woman alike. The waits of 0.55 s after a blow
        // and 0.9 s after the palm are a little longer than that.
        TableFiles.Store("SAT",
        [
            "index|man|woman", .. Enumerable.Range(FirstBlow, 6).Select(blow => $"{blow}|500|500"), $"{Palm}|800|800", $"{Wave}|800|800",
            $"{Blessing}|800|800",
        ]);
        TableFiles.Store("skill_fx", "palm|104|24||", "gather|0|12||", "glow|0|12||");
        TableFiles.Store("StateInfo", "1|99|0|0|10000|0");
    }

    /// <summary>
    /// Runs in the base constructor before the hero's record is sent, so the hero enters the world
    /// knowing these skills.
    /// </summary>
    private protected override void Prepare(SEND_HERO_TOTALINFO hero) => Teach(hero, Palm, Wave, Blessing, Hide);

    /// <summary>
    /// Skips other messages and stops at the first skill request; later ones stay queued for the
    /// next call.
    /// </summary>
    private MSG_SKILL_START_SYN HearSkill()
    {
        while (Next() is { } p)
            if (p.Is(MP.SKILL, P.MP_SKILL_START_SYN)) return p.Read(new MSG_SKILL_START_SYN());
        throw new Xunit.Sdk.XunitException("no skill was asked for");
    }

    /// <summary>
    /// Empties the whole queue, other messages included, and keeps the skill numbers in the order
    /// they were sent.
    /// </summary>
    private List<int> SkillsHeard()
    {
        var heard = new List<int>();
        while (Next() is { } p)
            if (p.Is(MP.SKILL, P.MP_SKILL_START_SYN)) heard.Add(p.Read(new MSG_SKILL_START_SYN()).SkillIdx);
        return heard;
    }

    /// <summary>
    /// The wolf at 150 cm is within reach, so the blow starts without a walk. The townsman is 1200
    /// cm away on the other side, so movement within 0.3 s would mean that the talk had cut the
    /// blow short.
    /// </summary>
    [Fact]
    public void A_talk_that_is_started_during_a_blow_begins_after_it()
    {
        var doctor = Townsman(1200);
        Monster(Wolf, -150);
        Sync.AttackById(Wolf);
        Begin(HeroId, FirstBlow, Hit(Wolf, 5));
        Sync.StartTalk(doctor);
        Seconds(0.3);
        Assert.False(Sync.HeroMoving);
        Assert.Empty(Hud.Lines);
        Until(() => Client.Npc.SpeechPending);
        Assert.Empty(Hud.Lines);
    }

    [Fact]
    public void An_attack_or_a_talk_ends_following()
    {
        Player(Rival, 600);
        Monster(Wolf, 150);
        Sync.FollowPlayer = Rival;
        Sync.AttackById(Wolf); // as the keys and the touch buttons do
        Assert.Equal(0u, Sync.FollowPlayer);
        Seconds(1);
        Assert.True(Sync.AutoAttacking);

        Sync.FollowPlayer = Rival;
        Sync.StartTalk(Townsman(500));
        Assert.Equal(0u, Sync.FollowPlayer);
    }

    /// <summary>
    /// The chain runs 7, 8, 9 and starts again at 7. A blow is asked for only once the one before
    /// it is answered or its request has timed out, and 9 comes because the player asks again while
    /// 8 is still to be answered.
    /// </summary>
    [Fact]
    public void The_hero_strikes_twice_automatically_and_again_when_the_player_asks()
    {
        Monster(Wolf, 150);
        Sync.AttackById(Wolf);
        var first = HearSkill();
        Assert.Equal((FirstBlow, Wolf, 8), (first.SkillIdx, first.MainTarget.dwMainTargetID, first.SkillDir));     // toward +x
        Seconds(0.6);
        Assert.Empty(SkillsHeard());        // no answer yet
        Begin(HeroId, FirstBlow, Hit(Wolf, 5));
        Seconds(0.1);
        Assert.Equal([8], SkillsHeard());
        Sync.AttackById(Wolf);              // the player asks for more blows
        Begin(HeroId, 8, Hit(Wolf, 5));
        Seconds(0.55);
        Assert.Equal([9], SkillsHeard());
        Begin(HeroId, 9, Hit(Wolf, 5));
        Seconds(0.5);
        Assert.Empty(SkillsHeard());        // the pause after the chain
        Seconds(0.1);
        Assert.Equal([7], SkillsHeard());
        Seconds(9.9);
        Assert.Empty(SkillsHeard());
        Seconds(0.2);                       // the request has timed out after 10 s
        Assert.Equal([8], SkillsHeard());
    }

    /// <summary>
    /// The interruption comes before the second blow is over, so only 7 and 8 have been asked for
    /// by then. Exactly one further request must follow within 1.2 s, neither none nor a burst.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_fight_goes_on_after_an_order_or_a_stun_at_the_end_of_a_second_blow(bool stunned)
    {
        Monster(Wolf, 150);
        Sync.AttackById(Wolf);
        Begin(HeroId, FirstBlow, Hit(Wolf, 5));
        Seconds(0.6);
        Begin(HeroId, 8, Hit(Wolf, 5));
        if (stunned)
        {
            Sync.AttackById(Wolf);
            Sync.TestStun(1);
        }
        else Sync.UseTraining(new(Stance, 0, 0, 0, 0));
        Assert.Equal([7, 8], SkillsHeard());
        Seconds(1.2);
        Assert.Single(SkillsHeard());
    }

    [Fact]
    public void The_hero_walks_into_reach_and_closer_when_the_server_says_too_far()
    {
        var wolf = Monster(Wolf, 800);
        Sync.AttackById(Wolf);
        Assert.True(Sync.HeroMoving);
        Assert.Empty(SkillsHeard());
        Seconds(2.2);
        Assert.Single(SkillsHeard());
        Assert.InRange(Sync.DistanceToCm(Wolf), 100, 130);      // 180 - 50

        // Answers the pending request with an error. OutOfRange keeps the automatic attack alive
        // and brings the hero closer, while Refused ends it.
        void Refuse(SkillError why) => Tell(MP.SKILL, P.MP_SKILL_START_NACK, new MSG_BYTE { bData = (byte)why });
        Refuse(SkillError.OutOfRange);
        Assert.Equal(("[ระบบ] เป้าหมายอยู่ไกลเกินไป", true), (Hud.Lines.Last(), Sync.AutoAttacking));
        Seconds(0.2);
        Assert.Empty(SkillsHeard());
        Seconds(0.5);
        Assert.Single(SkillsHeard());
        Refuse(SkillError.OutOfRange);
        Seconds(0.8);
        Assert.Single(SkillsHeard());
        // Two refusals have brought the hero from at most 130 cm to at most 30, about 50 for each.
        Assert.InRange(Sync.DistanceToCm(Wolf), 20, 30);

        Refuse(SkillError.Refused);
        Assert.False(Sync.AutoAttacking);
        Seconds(1);
        Assert.Empty(SkillsHeard());

        // Another monster: the full reach counts again.
        Monster(Wolf + 1, (int)(wolf.Pos.X - Place) + 200);
        // This monster is 200 cm beyond the wolf, so 220 to 230 from the hero. No frame passes
        // before the check, so the request has to go out without a walk.
        Sync.AttackById(Wolf + 1);
        Assert.Single(SkillsHeard());
    }

    /// <summary>
    /// The distance is measured to the middle of the monster: with a radius of 150 the hero halts
    /// at 220 to 230 cm, against 100 to 130 for the ordinary wolf.
    /// </summary>
    [Fact]
    public void The_hero_stops_at_the_edge_of_a_large_monster()
    {
        Monster(Wolf, 800).RadiusCm = 150;
        Sync.AttackById(Wolf);
        Seconds(2);
        Assert.Single(SkillsHeard());
        Assert.InRange(Sync.DistanceToCm(Wolf), 220, 230);
    }

    /// <summary>
    /// Nothing is selected at first, so using the palm also picks the wolf. The gathering comes
    /// before the request, which leaves between 0.2 and 0.4 s after the order.
    /// </summary>
    [Fact]
    public void A_skill_gathers_is_cast_rests_and_waits_for_its_turn()
    {
        Monster(Wolf, 300);
        Assert.Equal(CastOutcome.PreCast, Sync.UseSkill(Palm, fromWindow: false));
        Assert.Equal((Wolf, Palm), (Sync.SelectedId, (ushort)Sync.CastingSkillId));
        Seconds(0.2);
        Assert.Empty(SkillsHeard());
        Seconds(0.2);
        Assert.Equal([Palm], SkillsHeard());

        Assert.Equal(CastOutcome.Queued, Sync.UseSkill(Blessing, fromWindow: false));
        Begin(HeroId, Palm, Hit(Wolf, 50));
        Assert.Equal(1, Sync.CooldownFraction(Palm));
        Seconds(0.9);
        Assert.Equal([Blessing], SkillsHeard());
        // Needs a number of its own, because the short Begin uses 77 for the palm and this object
        // alone is removed below.
        Begin(78, HeroId, Blessing, true, new TargetEntry { TargetID = HeroId, TargetKind = 1 });
        Seconds(1.1);
        // 0.9 and 1.1 s have passed since the palm began, half of a cooldown of 4 s. The blessing
        // began 1.1 s ago, which leaves 58.9 of its 60 s.
        Assert.Equal(0.5f, Sync.CooldownFraction(Palm), 0.02f);
        Assert.Equal(CastOutcome.Ignored, Sync.UseSkill(Palm, fromWindow: false));

        var glow = Assert.Single(Sync.BuffViews);
        Assert.Equal((8, Blessing, 60f, 58.9f), (glow.Icon, (ushort)glow.SkillIdx, glow.Total, MathF.Round(glow.Left, 1)));
        Tell(MP.SKILL, P.MP_SKILL_SKILLOBJECT_REMOVE, new MSG_DWORD { dwData = 78 });
        Assert.Empty(Sync.BuffViews);

        // The palm costs 30, so 29 is just too little. The 3 s make 5 since it was cast, so the
        // cooldown is over and can't be the reason for the refusal.
        Tell(MP.CHAR, P.MP_CHAR_NAERYUK_ACK, new MSG_DWORD { dwData = 29 });
        Seconds(3);
        Assert.Equal((CastOutcome.Refused, Txt.SkillNoMana), (Sync.UseSkill(Palm, fromWindow: false), Sync.LastSkillRefusal));
    }

    [Fact]
    public void A_wave_strikes_everyone_in_its_circle()
    {
        Monster(Wolf, 280);
        Monster(Wolf + 1, 700);             // 420 from the first, but 40 wide
        Monster(Wolf + 2, 800);
        Sync.SelectById(Wolf);
        Assert.Equal(CastOutcome.Sent, Sync.UseSkill(Wave, fromWindow: true));
        var wave = HearSkill();
        Assert.Equal((MAINTARGET.KIND_POS, "(4280,4000)"), (wave.MainTarget.MainTargetKind, wave.MainTarget.cpTargetPos.ToString()));
        // The circle of 400 lies around the wolf at 4280. The second monster is 420 away less its
        // 40, so 380 and inside; the third is 520 less 40, so outside. The hero, 280 away, is
        // listed too.
        Assert.Equal([Wolf, Wolf + 1, HeroId], wave.TargetList.Decode().Select(entry => entry.TargetID));

        // With the touch buttons the circle is seen on the ground first.
        Sync.ShowTouchSkillArea(Wave);
        Assert.False(Ring());
        Hud.MobileCombatVisible = true;
        Sync.ShowTouchSkillArea(Wave);
        Seconds(1.15);
        Assert.True(Ring());
        Seconds(0.1);
        Assert.False(Ring());
        static bool Ring() =>
            Scene.All<MeshRenderer>().Exists(renderer => renderer.Node is { Name: "Touch skill area", ActiveInHierarchy: true });

        // Aimed too far, it falls short.
        Sync.Current!.Reach.Circle(SkillDb.Get(Wave)!, Sync.Find(Wolf + 2), out var aim, out _, out var radius);
        // The monster is 800 cm away, but the aim stops at the reach of 300 less 50, so at 4000 +
        // 250.
        Assert.Equal((4250f, 400f), (aim.X, radius));
    }

    /// <summary>
    /// The rival stands 80 cm from the wolf, well inside the circle, and the hero is in it too.
    /// Both are left out, unlike in the test above.
    /// </summary>
    [Fact]
    public void The_wave_of_a_hunt_strikes_only_its_prey()
    {
        Monster(Wolf, 280);
        Player(Rival, 200);
        Sync.Current!.Hunt.Begin(new HuntSettings(), Sync.HeroPositionCm);
        Assert.Equal(CastOutcome.Sent, Sync.UseSkill(Wave, fromWindow: false));
        Assert.Equal([Wolf], HearSkill().TargetList.Decode().Select(entry => entry.TargetID));
    }

    [Fact]
    public void A_hidden_hero_can_use_no_other_skill_and_hiding_has_a_cooldown()
    {
        void State(bool on) =>
            Tell(MP.CHAR, P.MP_CHAR_SINGLE_SPECIAL_STATE_ACK, new MSG_SINGLE_SPECIAL_STATE { Operator = HeroId, State = 1, bVal = on });
        State(true);
        // State 1 shows the icon from its row in StateInfo, and -1 stands for a buff without a
        // known end.
        Assert.Equal((99, -1f), (Sync.BuffViews[0].Icon, Sync.BuffViews[0].Left));
        Assert.Equal((CastOutcome.Refused, Txt.SkillHidden), (Sync.UseSkill(Blessing, fromWindow: true), Sync.LastSkillRefusal));
        Now += 1000;
        State(false);
        Assert.Empty(Sync.BuffViews);
        // Counted from the end of hiding: after 7.5 s the skill is refused with the seconds left,
        // and after 10 s it is sent.
        Now += 7500;
        Assert.Equal((CastOutcome.Refused, "ใช้ได้อีกใน 2 วินาที"), (Sync.UseSkill(Hide, fromWindow: true), Sync.LastSkillRefusal));
        Now += 2500;
        Assert.Equal(CastOutcome.Sent, Sync.UseSkill(Hide, fromWindow: true));
    }
}
