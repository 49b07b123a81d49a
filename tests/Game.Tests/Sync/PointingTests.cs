/*
 * Places players, monsters and horses around the hero and checks three things: what a click on a
 * screen point hits, what the options hide, and how blows and skills treat the selection. Clicks
 * go through the real camera: At projects a point above an actor to the screen and asks Picking
 * what lies there. After an actor has moved or an option has changed, a test lets some time pass
 * before it looks.
 */
using VQ.Data.Tests;
using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>Which actors the player sees, can click and has selected.</summary>
[Engine.Tests.LogsErrors("actor Pet")] // nothing is packaged here
public sealed class PointingTests() : FightTest(Tables)
{
    /// <summary>
    /// Added to the master's id to give the horse its own, so each player can have one and it can
    /// be found again.
    /// </summary>
    private const uint Horse = 700;
    private const ushort Blow = 7, Healing = 703, Curse = 704;

    private static void Tables()
    {
        TableFiles.Store("SkillList", Skill(Blow, (20, 1)), Skill(Healing, (8, 600), (20, 100), (69, 12), (81, 1)),
            Skill(Curse, (8, 600), (20, 100), (57, 1)));
        TableFiles.Store("PetList", $"{PetSession.WhiteDragonHorse}|horse|0|12|horse.chx|horse.chx|horse.chx|1");
    }

    private protected override void Prepare(SEND_HERO_TOTALINFO hero) => Teach(hero, Healing, Curse);

    private NetActor HorseOf(uint master, int away)
    {
        var horse = new SEND_PET_TOTALINFO
        {
            MasterID = master,
            TotalInfo = { PetKind = PetSession.WhiteDragonHorse, PetGrade = 1, bAlive = 1 },
            MoveInfo = new() { CurPos = new((ushort)(Place + away), Place) },
        };
        horse.BaseObjectInfo.dwObjectID = master + Horse;
        Tell(MP.USERCONN, P.MP_USERCONN_PET_ADD, horse);
        var seen = Sync.Find(master + Horse)!;
        // Set by hand, since no rider mounts here; a test that needs a loose horse sets it back to
        // false.
        seen.Obj!.Pet!.HorseMounted = true;
        return seen;
    }

    /// <summary>Returns what a click hits at this height above an actor's feet; 0 for nothing.</summary>
    private uint At(NetActor a, float metres)
    {
        var camera = Camera.Main!;
        var point = camera.ToScreen(a.Actor!.Root.WorldPosition + new Vector3(0, metres, 0));
        return Sync.Current!.Picking.Pick(new(point.X, point.Y), 1)?.Id ?? 0;
    }

    [Fact]
    public void A_rider_is_clicked_where_they_sit_and_on_the_horse()
    {
        var rider = Player(Rival, 300);
        Seconds(0.1);
        // On foot, the rival is hit at 1 m, and 2.4 m is above the head.
        Assert.Equal((Rival, 0u), (At(rider, 1), At(rider, 2.4f)));
        HorseOf(Rival, 300);
        // The seat lifts the body by 0.9 m, so 2.4 m now meets it at 1.5. A click on the horse at
        // 0.5 m gives the rider, not the horse. The hero's own mount gives nothing, so it can't
        // catch clicks.
        rider.Actor!.SeatHeightM = 0.9f;
        Assert.Equal((Rival, Rival), (At(rider, 0.5f), At(rider, 2.4f)));
        Assert.Equal(0u, At(HorseOf(HeroId, 0), 0.5f));
    }

    [Fact]
    public void A_click_on_somebody_behind_a_pet_reaches_them()
    {
        var person = Townsman(300);
        var horse = HorseOf(HeroId, 300);
        horse.Obj!.Pet!.HorseMounted = false;
        // Shifts the pet a tenth of the way towards the camera, without changing its height, so
        // that it covers the person on the screen.
        horse.Pos += Cm.FromScene(Camera.Main!.Node.WorldPosition - person.Actor!.Root.WorldPosition) with { Y = 0 } * 0.1f;
        Seconds(0.1);
        Assert.Equal(person.Id, At(horse, 0.8f));
        // With nobody behind it any more, the same click selects the pet itself.
        horse.Pos.Z += 1000;
        Seconds(0.1);
        Assert.Equal(horse.Id, At(horse, 0.8f));
    }

    [Fact]
    public void A_horse_stands_when_its_rider_gets_off_at_a_run()
    {
        var horse = HorseOf(Rival, 300);
        // The run is put on the horse directly and would go on for ever if getting off didn't end
        // it.
        ActorMotion.ApplyActorMotion(horse, "run"); // as its rider does
        Seconds(0.1);
        Assert.Equal("run", horse.Motion);
        horse.Obj!.Pet!.HorseMounted = false;
        Seconds(0.1);
        Assert.Equal("stand", horse.Motion);
    }

    [Fact]
    public void Enemies_stay_in_sight_when_other_players_are_hidden()
    {
        Settings.Set(GameOptions.HidePlayersKey, 1);
        var rival = Player(Rival, 300);
        var horse = HorseOf(Rival, 300);
        var pet = HorseOf(HeroId, 100);
        Settings.Set("vq.opt.hidepet", 1);
        Seconds(0.6);
        // The rival's horse is hidden along with its rider. The hero's own mounted horse stays,
        // even though pets are hidden too.
        Assert.Equal((true, true, false), Hidden());
        Client.World!.PkAllowed = Client.World.Hero!.ChrTotalInfo.bPKMode = true; // now any of them may be fought
        Seconds(0.6);
        Assert.Equal((false, false, false), Hidden());

        (bool, bool, bool) Hidden()
        {
            // The order is rival, the rival's horse, the hero's horse.
            var hiding = Sync.Current!.Hiding;
            return (hiding.OptionHides(rival), hiding.OptionHides(horse), hiding.OptionHides(pet));
        }
    }

    [Fact]
    public void A_fallen_friend_stays_selected_under_blows()
    {
        Monster(Wolf, 100);
        var friend = Player(Rival, 200);
        friend.Dead = true;
        Sync.Select(friend);
        // A blow normally selects the attacker if nothing else is selected. Here the fallen friend
        // must keep the selection, and HitsTaken proves that the blow has really landed.
        Begin(Wolf, Blow, Hit(HeroId, 40));
        Seconds(0.5);
        Assert.Equal((1, Rival), (Sync.HitsTaken, Sync.SelectedId));
    }

    [Fact]
    public void A_skill_that_helps_is_not_cast_on_who_has_struck_the_hero()
    {
        Monster(Wolf, 100);
        Begin(Wolf, Blow, Hit(HeroId, 40));
        Seconds(0.5);
        // The wolf was selected by its blow, not by the player. Healing must not take it as its
        // target, while Curse may.
        Assert.Equal(Wolf, Sync.SelectedId);
        Assert.Equal((CastOutcome.Refused, Txt.SkillNoTarget), (Sync.UseSkill(Healing, fromWindow: true), Sync.LastSkillRefusal));
        Assert.Equal(CastOutcome.Sent, Sync.UseSkill(Curse, fromWindow: true));
        Player(Rival, 200);
        Sync.SelectById(Rival);
        // Healing now has a friend as its target. It is queued rather than sent because Curse is
        // still running.
        Assert.Equal(CastOutcome.Queued, Sync.UseSkill(Healing, fromWindow: true));
    }
}
