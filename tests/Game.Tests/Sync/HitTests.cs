/*
 * Checks when the damage, healing and deaths that the server announces take effect on the client.
 * Begin delivers a skill's whole result at once, but the client holds it back as pending hits
 * until the motion reaches them, then changes life and raises a floating text. Tests let part of
 * that time pass and compare life, texts and PendingHits. Messages about life or death that arrive
 * in between have to agree with the hits still under way.
 */
using VQ.Data.Tests;
using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>What the server says of a blow lands when it is seen to land.</summary>
public sealed class HitTests() : FightTest(Tables)
{
    private const ushort Flurry = 701, Blow = 7;

    private static void Tables()
    {
        TableFiles.Store("SkillList", Skill(Flurry, (25, "flurry"), (29, 4000)), Skill(Blow, (20, 1)));
        // Pairs of frame and percent: at 30 frames a second the shares land after 0.2, 0.4 and 0.6
        // s.
        TableFiles.Store("skill_fx", "flurry|104|30|6:30;12:30;18:40|");
        // The gate deliberately has the wolf's number, for the test in which both are present.
        TableFiles.Store("CastleGateList", Row(26, (0, Wolf), (1, Map), (5, 500)));
    }

    /// <summary>
    /// The last share takes the remainder, 101 - 60 = 41, so that rounding loses nothing. The
    /// healing isn't split and lands with the first share; it leaves the rival at 2000, the most
    /// that this player can have.
    /// </summary>
    [Fact]
    public void A_flurry_lands_share_by_share_and_the_rest_of_it_with_the_first()
    {
        var rival = Player(Rival, 100, life: 2000);
        var begun = Clock.Time;
        Begin(Rival, Flurry, Hit(HeroId, 101), new() { TargetID = Rival, TargetFlag = TARGET_FLAG.HEALLIFE, HealLife = 50 });
        Seconds(1);
        Assert.Equal(["+50", "-30", "-30", "-41"], Hud.FloatTexts);      // 30.3 and 30.3, then what is left
        // Skips the healing and allows each share 0.03 s, a little more than one frame of 20 ms.
        foreach (var ((_, _, time), frame) in Hud.Floats.Skip(1).Zip([6, 12, 18]))
            Assert.InRange(time - begun, frame / 30.0, frame / 30.0 + 0.03);
        Assert.Equal((899u, 899L, 3, 101L), (Client.World!.Life, Hud.Vitals.Life, Sync.HitsTaken, Sync.DamageTaken));
        Assert.Equal((2000, 0), (rival.Life, rival.PendingHits));
    }

    /// <summary>
    /// 12.5 becomes 12 but 13.5 becomes 14; the second share is the rest, 238 or 256.
    /// </summary>
    [Theory]
    [InlineData(250, 5, "-12", "-238")]     // 12.5
    [InlineData(270, 5, "-14", "-256")]     // 13.5
    public void Half_points_are_rounded_to_even(uint damage, int percent, string first, string last)
    {
        TableFiles.Store("skill_fx", $"flurry|104|30|3:{percent};6:{100 - percent}|");
        // The base class has already built SkillDb from the old row, so the new one counts only
        // after another build.
        SkillDb.Build();
        Player(Rival, 100);
        Begin(Rival, Flurry, Hit(HeroId, damage));
        Seconds(0.5);
        Assert.Equal([first, last], Hud.FloatTexts);
    }

    /// <summary>
    /// Life is reduced although the blow is never seen, and no text rises for it.
    /// </summary>
    [Fact]
    public void Blows_that_fall_while_the_map_loads_count()
    {
        Sync.Enter(Client, Client.World!);
        Assert.False(Sync.Ready);
        Begin(Wolf, 2, Hit(HeroId, 40));
        Until(() => Sync.Ready);
        Assert.Equal((960u, 960L), (Client.World!.Life, Hud.Vitals.Life));
        Assert.Empty(Hud.Floats);
    }

    /// <summary>
    /// Skill 2 has no row in these tables and lands between 0.3 and 0.4 s. The wolf turns to 270,
    /// toward the hero on its -x side.
    /// </summary>
    [Fact]
    public void A_monsters_blow_stops_it_and_lands_a_third_of_a_second_later()
    {
        var wolf = Monster(Wolf, 300);
        Tell(MP.MOVE, P.MP_MOVE_ONETARGET,
            new MOVE_ONETARGETPOS_FROMSERVER { dwObjectID = Wolf, sPos = new(4300, 4000), tPos = new(4100, 4000) });
        Seconds(0.2);
        Assert.True(wolf.Moving);
        Begin(Wolf, 2, Hit(HeroId, 40));
        Assert.False(wolf.Moving);
        Assert.Equal(270, wolf.Angle, 1f);
        Seconds(0.3);
        Assert.Empty(Hud.Floats);
        Seconds(0.1);
        Assert.Equal(("-40", FloatKind.HeroDamage), (Hud.Floats[0].Text, Hud.Floats[0].Kind));
        Assert.Equal(Wolf, Sync.SelectedId); // selected because nothing else was
        Begin(Wolf, 3, Hit(HeroId, 0, TARGET_FLAG.DODGE), new() { TargetID = HeroId, TargetFlag = TARGET_FLAG.STUN, StunTime = 600 });
        Seconds(0.4);
        Assert.Equal([Txt.Dodge, Txt.Stunned], Hud.FloatTexts.Skip(1));
        Assert.True(Sync.HeroStunned);
        // Even counted from the landing, the stun of 0.6 s is over about 0.93 s after the skill
        // began, and 1 s has now passed.
        Seconds(0.6);
        Assert.False(Sync.HeroStunned);
    }

    /// <summary>
    /// The hero has 600 left when 300 damage is pending and 700 healing arrives. Capping at once
    /// would give 1000 and then 700 after the blow; the right order is 600 - 300 + 700 = 1000. The
    /// rival's healing has to allow for its pending hit in the same way.
    /// </summary>
    [Fact]
    public void Life_that_is_given_back_while_a_blow_is_under_way_is_whole_afterwards()
    {
        Begin(Wolf, 2, Hit(HeroId, 400));
        Seconds(0.5);
        var rival = Player(Rival, 100, life: 1000);
        Begin(Wolf, 2, Hit(HeroId, 300), Hit(Rival, 300));
        Tell(MP.SKILL, P.MP_SKILL_SKILL_SINGLE_RESULT, new MSG_SKILL_SINGLE_RESULT
        {
            TargetList = CTargetList.Encode([Healed(HeroId, 700), Healed(Rival, 300)]),
        });
        Seconds(0.5);
        Assert.Equal((1000u, 1000L), (Client.World!.Life, rival.Life));

        Begin(Wolf, 2, Hit(HeroId, 300));
        // The server's figure already includes the pending 300, so the landing still shows its
        // text but must not lower the 850 again.
        Tell(MP.CHAR, P.MP_CHAR_LIFESYNC_ACK, new MSG_DWORD2 { dwData1 = 850 });    // as it is with that blow
        Seconds(0.5);
        Assert.Equal((850u, "-300"), (Client.World.Life, Hud.FloatTexts.Last()));

        static TargetEntry Healed(uint id, uint life) => new() { TargetID = id, TargetFlag = TARGET_FLAG.HEALLIFE, HealLife = life };
    }

    /// <summary>
    /// The gate goes from 500 to 460 while the wolf keeps its 300 and has no hit pending.
    /// </summary>
    [Fact]
    public void A_castle_gate_takes_its_hits_also_when_something_else_has_its_number()
    {
        var wolf = Monster(Wolf, 100);
        Client.Siege.Gates.Add(new(Wolf, Life: 500, Shield: 0, Level: 0));
        Seconds(0.1);
        Begin(HeroId, Blow, Hit(Wolf, 40));
        Seconds(0.5);
        Assert.Equal((460L, 300L, 0), (Sync.Gates[Wolf].Net.Life, wolf.Life, wolf.PendingHits));
    }

    /// <summary>
    /// The kill counts and the selection ends with the message, but the fall waits for the hits.
    /// After 0.5 s two shares of 90 have landed, so 300 - 180 = 120 is left; the last lands at 0.6
    /// s.
    /// </summary>
    [Fact]
    public void The_dead_fall_when_their_last_hit_has_landed_but_never_wait_for_long()
    {
        var wolf = Monster(Wolf, 100);
        var second = Monster(Wolf + 1, 200);
        Sync.SelectById(Wolf);
        Begin(HeroId, Flurry, Hit(Wolf, 300, TARGET_FLAG.CRITICAL));
        Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_DIE, new MSG_DWORD2 { dwData1 = HeroId, dwData2 = Wolf });
        Assert.Equal((true, false, 1, 0u), (wolf.DieFlag, wolf.Dead, Sync.Kills, Sync.SelectedId));
        Seconds(0.5);
        Assert.Equal((false, 1, 120L), (wolf.Dead, wolf.PendingHits, wolf.Life));
        Seconds(0.16);
        Assert.Equal((true, 0L, 300L), (wolf.Dead, wolf.Life, Sync.DamageDealt));
        Assert.All(Hud.Floats, rose => Assert.Equal(FloatKind.Critical, rose.Kind));

        // A count that never reaches zero must not keep a monster standing: it falls between 1.4
        // and 1.6 s after the message.
        second.PendingHits = 5;     // hits that never come
        Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_DIE, new MSG_DWORD2 { dwData1 = HeroId, dwData2 = Wolf + 1 });
        Seconds(1.4);
        Assert.False(second.Dead);
        Seconds(0.2);
        Assert.True(second.Dead);
    }

    /// <summary>
    /// The text shows the gain and not the total, so 1040 reads +40. The drop in the second message
    /// raises no text.
    /// </summary>
    [Fact]
    public void Experience_and_level_ups_appear_as_floating_texts()
    {
        Tell(MP.CHAR, P.MP_CHAR_EXPPOINT_ACK, new MSG_EXPPOINT { ExpPoint = 1040 });
        Tell(MP.CHAR, P.MP_CHAR_NAERYUK_ACK, new MSG_DWORD { dwData = 460 });       // nothing was cast
        Tell(MP.CHAR, P.MP_CHAR_LEVEL_NOTIFY, new MSG_LEVEL { Level = 21, CurExpPoint = 3000, MaxExpPoint = 9999 });
        Assert.Equal(["+40 EXP", "เลเวลอัพ! เลเวล 21"], Hud.FloatTexts);
        Assert.Equal("[ระบบ] เลเวลอัพ! เลเวล 21", Hud.Lines.Last());
    }

    /// <summary>
    /// The first fight comes before the count, so that what is loaded once isn't taken for a leak.
    /// Each later fight removes the monster before it, which leaves the last one as the single
    /// actor.
    /// </summary>
    [Fact]
    public void A_hundred_fights_leave_nothing_behind()
    {
        Fight(0);
        var before = World.MapWorld.Count();
        for (var i = 1; i <= 100; i++) Fight(i);
        Assert.Equal((before, 0, 1), (World.MapWorld.Count(), Sync.SkillObjectCount, Sync.ActorCount));

        void Fight(int number)
        {
            var wolf = Wolf + (uint)number;
            var blow = (uint)(1000 + number);
            if (number > 0) Tell(MP.USERCONN, P.MP_USERCONN_OBJECT_REMOVE, new MSG_DWORD { dwData = wolf - 1 });
            Monster(wolf, 150);
            Begin(blow, HeroId, Flurry, true, Hit(wolf, 300),
                new TargetEntry { TargetID = wolf, TargetFlag = TARGET_FLAG.STUN, StunTime = 200 });
            // The skill object goes before its shares have landed. The 0.8 s below outlast the
            // last share at 0.6 s.
            Tell(MP.SKILL, P.MP_SKILL_SKILLOBJECT_REMOVE, new MSG_DWORD { dwData = blow });
            Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_DIE, new MSG_DWORD2 { dwData1 = HeroId, dwData2 = wolf });
            Seconds(0.8);
        }
    }
}
