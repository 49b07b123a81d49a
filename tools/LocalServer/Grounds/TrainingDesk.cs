/*
 * Takes a hero from the trainer's offer to a private yard and back. Ask checks the terms and books
 * a skill, Enter checks again, takes the fee and opens the yard, and the Trial does the rest,
 * driven by the arrival, kill and tick events. A trial is found by the yard in which the hero
 * stands, not by the hero.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The trainer sends each hero to a separate training yard, where a trial raises one skill to its next grade.</summary>
public sealed class TrainingDesk(World world)
{
    private const uint Yard = 144, Refused = 1;

    private readonly List<Trial> trials = [];

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD>(MP.SURYUN, P.MP_SURYUN_GOSURYUNMAP_SYN, Ask);
        routes.On<MSGBASE>(MP.SURYUN, P.MP_SURYUN_ENTER_SYN, (hero, _) => Enter(hero));
        routes.On<MSGBASE>(MP.SURYUN, P.MP_SURYUN_LEAVE_SYN, (hero, _) => world.AnswerLeaveRequest(hero, TrialOf(hero) != null));
        world.Events.Entered += hero => TrialOf(hero)?.Welcome(hero);
        world.Events.Killed += (hero, _) => TrialOf(hero)?.Count(hero);
        world.Events.Ticked += now =>
        {
            foreach (var trial in trials) trial.Tick(now);
            // Closed trials go after the loop, because the list can't change while it is
            // enumerated.
            trials.RemoveAll(static trial => trial.Closed);
        };
    }

    private void Ask(Hero hero, MSG_WORD request)
    {
        var may = MissionFor(hero, request.wData) is { } mission && hero.Character.Money >= mission.Fee;
        // A refusal also clears an earlier booking.
        hero.States.Of<Booking>().Skill = may ? request.wData : default;
        hero.Reply(MP.SURYUN, may ? P.MP_SURYUN_GOSURYUNMAP_ACK : P.MP_SURYUN_GOSURYUNMAP_NACK, may ? Yard : Refused);
    }

    private void Enter(Hero hero)
    {
        var skill = hero.States.Of<Booking>().Skill;
        // The booking may be old: the hero may have died, left the trainer or spent the money
        // since. The fee is taken only here, and no yard is opened if the payment fails.
        if (MissionFor(hero, skill) is not { } mission || !hero.Items.Exchange().Pay(mission.Fee).Commit())
        {
            hero.Reply(MP.SURYUN, P.MP_SURYUN_ENTER_NACK);
            return;
        }
        var yard = world.OpenInstance(world.Atlas.Find(Yard)!, hero.Place!.Channel, takesBack: true);
        // The trial must be listed before the journey, so that the arrival event finds it and
        // welcomes the hero.
        trials.Add(new(yard, skill, mission));
        hero.Player.Travel(yard, yard.Map.Start);
    }

    /// <summary>
    /// The mission depends on the skill's present level, so a skill that has risen since the
    /// booking gets the terms of its new level, if there are any.
    /// </summary>
    private TrialInfo? MissionFor(Hero hero, ushort skill) =>
        !hero.Dead && hero.IsServedBy(Job.Trains) && world.Atlas.Find(Yard) != null
        && hero.Character.Skills.Find(known => known.Kind == skill) is { } art
            ? Trials.Mission(world.GameData.Rows("Suryundata"), skill, art.Level)
            : null;

    private Trial? TrialOf(Hero hero) => trials.Find(trial => trial.Yard == hero.Place);

    private sealed class Booking
    {
        public ushort Skill { get; set; }
    }
}
