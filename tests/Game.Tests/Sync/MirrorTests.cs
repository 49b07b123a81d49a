/*
 * Plays the server to a client-side world: messages go in through Tell, time passes with Seconds,
 * and the tests read back actors, selection, HUD lines and the packets the client sends in answer.
 * The table rows that describe the gate, the doctor, the lightfoot and the pet are handed to the
 * base constructor as a callback. Positions are in centimetres and mostly given as offsets from
 * Place. Static hooks and limits that a test changes are put back at its end, because they outlive
 * the test.
 */
using VQ.Data.Tests;
using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>Which actors are on the map, where they stand and what they are called, as the server tells it.</summary>
[Engine.Tests.LogsErrors("Missing NPC aura")] // the coin exchanger comes with the town's people, and nothing is packaged here
public sealed class MirrorTests() : FightTest(Tables)
{
    private const int GateKind = 31, Gate = 1032, Field = 19;
    private const ushort Lightfoot = 2600;

    /// <summary>
    /// Static because it is passed to the base constructor, where no instance exists yet. The rows
    /// hang together by number: GateKind ties the static gatekeeper to his npclist name, and Gate
    /// ties him to the mapchange row that holds Map and Field.
    /// </summary>
    private static void Tables()
    {
        TableFiles.Store("StaticNpc", $"{Map}|{GateKind}|นายด่าน|{Gate}|{Place}|{Place + 900}|0",
            $"{Map}|5|หมอยา|74|{Place + 500}|{Place}|0");
        TableFiles.Store("KyungGongInfo", $"{Lightfoot}|light||0|900");
        TableFiles.Store("PetList", "4|cub|0|12|cub.chx|cub.chx|cub.chx|1");
        TableFiles.Store("npclist", $"{GateKind}|gatekeeper", "5|doctor");
        TableFiles.Store("mapchange", $"{Gate}|||{Map}|{Field}|{Place}|{Place + 900}|3000|3000");
    }

    private void Remove(uint id) => Tell(MP.USERCONN, P.MP_USERCONN_OBJECT_REMOVE, new MSG_DWORD { dwData = id });

    /// <summary>
    /// The mover is reported at `from` and has the corners in `way` still ahead. A `from` that
    /// differs from where the client shows the actor tests how the client closes the gap.
    /// </summary>
    private void Walk(uint id, COMPRESSEDPOS from, params COMPRESSEDPOS[] way) =>
        Tell(MP.MOVE, P.MP_MOVE_TARGET, new MOVE_TARGETPOS { dwMoverID = id, spos = from, tpos = { pos = way } });

    [Fact]
    public void Actors_over_the_limit_appear_when_others_leave()
    {
        // The limit is static, so the finally block restores it even when an assertion fails;
        // otherwise later tests would have only two places.
        var room = WorldSync.MaxActors;
        WorldSync.MaxActors = 2;
        try
        {
            Monster(Wolf, 100);
            Monster(Wolf + 1, 200);
            Monster(Wolf + 2, 300);
            Monster(Wolf + 3, 400);
            // Four monsters for two places leave two waiting. Assert.Single counts only lines
            // equal to the notice, so it must appear once although two actors were turned away.
            Assert.Equal((2, 2), (Sync.ActorCount, Sync.ActorsOverCap));
            Assert.Single(Hud.Lines, string.Format(Txt.ActorCap, 2));

            Remove(Wolf);
            // The place that Wolf frees goes to Wolf + 2, the first that was waiting. Wolf + 3
            // then leaves the queue and Wolf + 1 the map, so one actor and an empty queue remain.
            Assert.NotNull(Sync.Find(Wolf + 2));
            Remove(Wolf + 3);       // it never got a place
            Remove(Wolf + 1);
            Assert.Equal((1, 0), (Sync.ActorCount, Sync.ActorsOverCap));
        }
        finally
        {
            WorldSync.MaxActors = room;
        }
    }

    [Fact]
    public void An_actor_that_the_server_adds_again_takes_the_new_record()
    {
        var wolf = Monster(Wolf, 1000);
        Sync.SelectById(Wolf);
        // The second add must update the existing object, not make a new one: references held
        // elsewhere stay valid and the selection survives, while the position moves from 1000 to
        // 1100.
        Assert.Same(wolf, Monster(Wolf, 1100)); // without having been removed
        Assert.Equal((Place + 1100f, Wolf), (wolf.Pos.X, Sync.SelectedId));
        Walk(Wolf, new(Place + 1100, Place), new COMPRESSEDPOS(Place + 1300, Place));
        // The 200 cm take two seconds at the walking pace of 100 cm/s, so the wolf has arrived and
        // must stand exactly on the last corner.
        Seconds(3);
        Assert.Equal(Place + 1300f, wolf.Pos.X);
        Assert.Equal(WorldObjectKind.Player, Player(Wolf, 500).Kind); // another actor with the same number
    }

    [Fact]
    public void Monsters_walk_run_turn_and_stop_as_the_server_says()
    {
        var wolf = Monster(Wolf, 1000);
        // The first angle is derived from the id, Wolf * 47 modulo 360, so it is the same in every
        // run.
        Assert.Equal(("wolf", 40, 300, Wolf * 47 % 360), (wolf.Name, wolf.RadiusCm, wolf.MaxLife, (uint)wolf.Angle));

        Walk(Wolf, new(Place + 1000, Place), new(Place + 1100, Place), new(Place + 1100, Place + 500));
        Seconds(0.5);
        // Half a second at 100 cm/s covers 50 cm of the first leg. Walking towards +X is an angle
        // of 90 degrees, towards +Z 180.
        Assert.Equal((Place + 1050f, "walk"), (wolf.Pos.X, wolf.Motion));
        Assert.Equal(90, wolf.Angle, 0.1f);
        Tell(MP.MOVE, P.MP_MOVE_MONSTERMOVE_NOTIFY, new MSG_WORD { dwObjectID = Wolf, wData = 2 });
        Seconds(0.5);           // 150 cm at a run: round the corner
        Assert.Equal("run", wolf.Motion);
        // At 300 cm/s the half second covers 150 cm: the 50 left of the first leg and 100 of the
        // second. The angle below has a tolerance of 20 degrees, so the turn need not be complete.
        Assert.Equal((Place + 1100f, Place + 100f), (wolf.Pos.X, MathF.Round(wolf.Pos.Z)));
        Assert.Equal(180, wolf.Angle, 20f);

        Tell(MP.MOVE, P.MP_MOVE_STOP, new MOVE_POS { dwMoverID = Wolf, cpos = new(Place + 1100, Place + 130) });
        // A stop sets the logical position to the server's 130 at once, while the drawn actor is
        // still at 100. It glides over the remaining 30 cm, and 0.2 seconds later both agree.
        Assert.Equal((Place + 130f, "stand", Place + 100f), (wolf.Pos.Z, wolf.Motion, MathF.Round(wolf.Actor!.PositionCm.Z)));
        Seconds(0.2);
        Assert.Equal(wolf.Pos, wolf.Actor.PositionCm);

        Walk(Wolf, new(Place + 1100, Place + 4000), new COMPRESSEDPOS(Place + 1100, Place + 4100));     // too far behind to be caught up
        Assert.Equal(Place + 4000, wolf.Pos.Z);
    }

    [Fact]
    public void A_gate_is_reached_asked_and_passed()
    {
        Seconds(0.6);
        // Both StaticNpc rows, the gatekeeper and the doctor, are on the map by now.
        Assert.Equal(2, Sync.MapStaticActors.Count);
        Forget();
        Assert.True(Sync.TalkToPortal(Gate));
        Seconds(1);             // the last two metres
        // Other packets, such as those of the hero's walk, may come before the speech request and
        // are skipped. The request names the gate by its unique index, not by its kind.
        while (Next() is { } p)
        {
            if (!p.Is(MP.NPC, P.MP_NPC_SPEECH_SYN)) continue;
            Assert.Equal(Gate, p.Read(new MSG_DWORD2()).dwData2);
            break;
        }
        Assert.True(Sync.InDeal);
        // The gatekeeper stands at Place + 900, so the talk opens while the hero is still about
        // 670 to 700 cm short of him in Z.
        Assert.InRange(Sync.HeroPositionCm.Z, Place + 200, Place + 230);

        // From here each answer unlocks the next step: the speech reply makes the client ask for
        // the channels, their count brings up the question, and only a yes sends the change of
        // map. The channel in that request, dwData5, is the one the question named.
        Tell(MP.NPC, P.MP_NPC_SPEECH_ACK, new MSG_DWORD2 { dwData1 = Sync.SelectedId, dwData2 = Gate });
        Assert.Equal((uint)Gate, ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_SYN, new MSG_DWORD2()).dwData1);
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_ACK, new MSG_CHANNEL_INFO { wMoveMapNum = Gate, Count = 2 });
        Assert.EndsWith("แชนแนล 2", Sync.NpcConfirmText);       // the hero is on the third, which isn't there
        Sync.AnswerNpcConfirm(true);
        var way = ExpectMessage(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_SYN, new MSG_DWORD5());
        Assert.Equal(((uint)Gate, 2u), (way.dwData1, way.dwData5));

        // A refusal has to end the deal as well, or the hero would stay bound to a talk that leads
        // nowhere.
        Tell(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_NACK, new MSGBASE());
        Assert.False(Sync.InDeal);
        Assert.Contains(Txt.SystemPrefix + Txt.MapChangeFailed, Hud.Lines);
    }

    [Fact]
    public void An_NPC_from_the_server_replaces_the_static_one_of_its_kind()
    {
        Seconds(0.1);
        var doctor = new SEND_NPC_TOTALINFO { MoveInfo = new() { CurPos = new(Place + 600, Place) } };
        doctor.BaseObjectInfo.dwObjectID = 950;
        // Kind 5 is also the kind of the static doctor. The server's doctor stands 100 cm further
        // on, so the replacement can't depend on equal positions.
        doctor.TotalInfo.NpcKind = 5;
        doctor.TotalInfo.NpcUniqueIdx = 0;
        Tell(MP.USERCONN, P.MP_USERCONN_NPC_ADD, doctor);
        Seconds(0.6);
        Assert.Equal([Gate], Sync.MapStaticActors.Select(a => a.UniqueIdx));
        Assert.Equal(1, Sync.StaticNpcReplaced);
        // The name comes from the npclist row of kind 5, not from the text in the StaticNpc row.
        Assert.Equal("doctor", Sync.Find(950)!.Name);
    }

    [Fact]
    public void The_first_click_selects_and_the_next_one_means_it()
    {
        var rival = Player(Rival, 300);
        Seconds(0.1);
        // The point to click lies one unit above the root of the rival's model, projected to the
        // screen. It is taken after a short wait and used for all clicks below.
        var body = Camera.Main!.ToScreen(rival.Actor!.Root.WorldPosition + new Vector3(0, 1, 0)).AsVector2();
        var asked = new List<uint>();
        WorldSync.PlayerMenu = (id, _) => asked.Add(id);

        // The same point must hit nothing while the player is hidden, which shows that Pick heeds
        // visibility and not just geometry.
        Sync.SetPlayerVisible(Rival, false);
        Assert.Null(Sync.Pick(body, 1));
        Sync.SetPlayerVisible(Rival, true);
        Click(body, 0);
        // The first click only selects: no move has been sent. The click on the ground then starts
        // a walk and must leave the selection as it is.
        Assert.Equal((Rival, "Rival", 0), (Sync.SelectedId, Hud.Target!.Name, Sync.MovesSent));
        Click(body + new Vector2(0, 200), 0);       // the ground behind the other player
        Assert.Equal((Rival, true), (Sync.SelectedId, Sync.HeroMoving));
        Sync.HeroMoveStop();

        Click(body, 1);
        Assert.Equal([Rival], asked);
        // The pointer moves 30 pixels between press and release, so the button counts as a drag
        // and the menu is not asked for a second time.
        Click(body, 1, drag: new(30, 0));           // that was a look around
        Assert.Single(asked);
        Assert.Equal(Rival, Sync.SelectedId);
        // The hook is static and would otherwise keep calling into this test's list.
        WorldSync.PlayerMenu = null;
    }

    /// <summary>
    /// Time passes after each input, so that the client sees the pointer's arrival, the press, the
    /// drag and the release as separate states. With the default drag the pointer stays put, which
    /// makes a plain click.
    /// </summary>
    private static void Click(Vector2 at, int button, Vector2 drag = default)
    {
        Input.FeedMouse(at);
        Seconds(0.5);
        Input.FeedButton(button, true);
        Seconds(0.02);
        Input.FeedMouse(at + drag);
        Seconds(0.02);
        Input.FeedButton(button, false);
        Seconds(0.02);
    }

    [Fact]
    public void Names_tell_who_is_chosen_dangerous_or_far()
    {
        var rival = Player(Rival, 300);
        var killer = Player(Rival + 1, 400);
        var stranger = Player(Rival + 2, 2100);
        var wolf = Monster(Wolf, 500);
        killer.Obj!.Character!.TotalInfo.bPKMode = true;
        foreach (var player in new[] { rival, killer, stranger }) player.Obj!.Character!.TotalInfo.bVisible = true;
        // The rival at 300 cm has the ordinary colour and the killer at 400 cm the one for player
        // killers. The stranger at 2100 cm is too far away and the wolf is not selected, so both
        // get the default style, which shows no name.
        Assert.Equal(
            [NameStyle.Shown(NameColors.NameDefault), NameStyle.Shown(NameColors.NamePk), default, default],
            new[] { rival, killer, stranger, wolf }.Select(Sync.StyleOf));
        Sync.SelectById(Wolf);
        Assert.Equal(NameStyle.Shown(NameColors.NameSelected), Sync.StyleOf(wolf));
        Tell(MP.USERCONN, P.MP_USERCONN_MONSTER_DIE, new MSG_DWORD2 { dwData1 = HeroId, dwData2 = Wolf });
        // Death takes away the name and the selection together, although the wolf had both a
        // moment before.
        Assert.Equal((default, 0u), (Sync.StyleOf(wolf), Sync.SelectedId));
    }

    [Fact]
    public void The_targets_name_shows_their_stage()
    {
        // The stage is set on the record after the player was added, so the HUD must compose the
        // name from the record when the target is selected.
        Player(Rival, 300).Obj!.Character!.TotalInfo.Stage = 64;
        Sync.SelectById(Rival);
        Assert.Equal($"Rival [{Txt.Stage(64)}]", Hud.Target!.Name);
    }

    [Fact]
    public void A_pet_without_any_model_is_there_as_its_portrait()
    {
        // PetKind 4 is the only PetList row, which supplies the name. Its model can't be loaded
        // here, so the actor must be the portrait kind instead of missing.
        var pet = new SEND_PET_TOTALINFO { TotalInfo = { PetKind = 4, PetGrade = 1 }, MoveInfo = new() { CurPos = new(Place, Place) } };
        pet.BaseObjectInfo.dwObjectID = Wolf;
        Tell(MP.USERCONN, P.MP_USERCONN_PET_ADD, pet);
        Seconds(0.1);
        Assert.Equal("cub", Assert.IsType<PetPortraitActor>(Sync.Find(Wolf)?.Actor).DisplayName);
    }

    [Fact]
    public void A_question_goes_with_its_map()
    {
        Sync.AskNpc("stay?", () => { }, null);
        // The question is still unanswered, with no callback for a no; leaving the world must
        // close it by itself.
        Sync.Leave();
        Assert.False(Sync.NpcConfirmOpen);
    }

    [Fact]
    public void A_lightfoot_lasts_until_the_hero_stops_or_the_server_ends_it()
    {
        // The server grants the lightfoot to a hero who stands still: the speed is 900 at first,
        // but the next moments without a walk drop it to the usual 400.
        Tell(MP.MOVE, P.MP_MOVE_KYUNGGONG_ACK, new MSG_DWORD2 { dwData1 = HeroId, dwData2 = Lightfoot });
        Assert.Equal(900, Sync.HeroSpeed());
        Seconds(0.02);
        Forget();
        Assert.Equal(400, Sync.HeroSpeed());        // not needed while standing

        Sync.UseTraining(new(1, TrainingEntry.Lightfoot, Lightfoot, 0, 0));
        Assert.True(Sync.MoveHeroTo(new(Place + 2000, 0, Place)));
        Assert.Equal(Lightfoot, ExpectMessage(MP.MOVE, P.MP_MOVE_KYUNGGONG_SYN, new MSG_DWORD2()).dwData2);
        ExpectMessage(MP.MOVE, P.MP_MOVE_ONETARGET, new MOVE_ONETARGETPOS());
        Seconds(1);
        // One second at 900 cm/s gives about 900 cm. No grant was told after the request, so the
        // hero already runs at the higher speed while waiting for the answer.
        Assert.InRange(Sync.HeroPositionCm.X, Place + 880, Place + 920);

        Tell(MP.MOVE, P.MP_MOVE_KYUNGGONG_NACK, new MSGBASE());
        // The refusal halts the hero, deselects the lightfoot and restores the speed; the client
        // must also report the stop, so that the server knows where he stands.
        Assert.Equal((false, (ushort)0, 400f), (Sync.HeroMoving, Sync.SelectedLightfoot, Sync.HeroSpeed()));
        ExpectMessage(MP.MOVE, P.MP_MOVE_STOP, new MOVE_POS());
    }

    [Fact]
    public void A_rider_reaches_for_the_reins_with_a_bent_arm()
    {
        // The upper arm is 1.4 - 1.1 = 0.3 long and the forearm 1.1 - 0.85 = 0.25. The reins are
        // about 0.37 from the shoulder, less than the 0.55 of a stretched arm, so the elbow must
        // bend while both lengths are kept. The last argument points the bend downwards, hence an
        // elbow below the reins.
        Vector3 shoulder = new(0.2f, 1.4f, 0), elbow = new(0.2f, 1.1f, 0), hand = new(0.2f, 0.85f, 0), reins = new(0.1f, 1.2f, -0.3f);
        var bent = RiderPose.FindElbow(shoulder, elbow, hand, reins, -Vector3.UnitY)!.Value;
        Assert.Equal((0.3f, 0.25f), (MathF.Round(Vector3.Distance(shoulder, bent), 3), MathF.Round(Vector3.Distance(bent, reins), 3)));
        Assert.True(bent.Y < 1.2f);
        // With the elbow on the shoulder the upper arm has no length, and there is no pose to
        // find.
        Assert.Null(RiderPose.FindElbow(shoulder, shoulder, hand, reins, -Vector3.UnitY));
    }
}
