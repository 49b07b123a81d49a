/*
 * Keeps pending challenges and running duels in two lists. Ask adds a challenge; the answers, a
 * departure or the timeout in Tick take it out again through Take, so each challenge is settled
 * once. Accept alone turns one into a Duel, which Tick then drives until its phase is None and it
 * is dropped. Judge reads the same duels whenever the world asks whether one hero may strike
 * another.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Carries challenges and their answers, and lets the two heroes of a duel strike only each other.</summary>
public sealed class DuelDesk(World world, PartyWarDesk wars)
{
    private const byte OtherBusy = 1, OtherInPkMode = 2, TooFar = 3; // error codes
    private const long Patience = 30_000; // ms

    /// <summary>
    /// Until is a point in world time, not a duration: a challenge made at 50,000 lapses on the
    /// first tick at or after 80,000.
    /// </summary>
    private sealed record Challenge(Hero Host, Hero Guest, long Until);

    private readonly List<Challenge> challenges = [];
    private readonly List<Duel> duels = [];

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD>(MP.BATTLE, P.MP_BATTLE_VIMU_APPLY_SYN, (hero, request) => Ask(hero, request.dwData));
        routes.On<MSGBASE>(MP.BATTLE, P.MP_BATTLE_VIMU_WAITING_CANCEL_SYN, (hero, _) => Withdraw(hero));
        routes.On<MSGBASE>(MP.BATTLE, P.MP_BATTLE_VIMU_ACCEPT_SYN, (hero, _) => Accept(hero));
        routes.On<MSGBASE>(MP.BATTLE, P.MP_BATTLE_VIMU_REJECT_SYN, (hero, _) => Reject(hero));
        routes.On<MSG_BYTE>(MP.BATTLE, P.MP_BATTLE_VIMU_ERROR, (hero, _) => Excuse(hero));
        world.AttackRules.Add(Judge);
        world.Events.Leaving += Leave;
        world.Events.Ticked += Tick;
    }

    private Verdict Judge(Hero striker, Hero target)
    {
        // One duelist among the two is enough to find a duel, so outsiders can neither strike a
        // duelist nor be struck by one. Even the two opponents are forbidden outside the Fight
        // phase. Pairs without a duelist are left to the other rules.
        if (duels.Find(duel => duel.Has(striker) || duel.Has(target)) is not { } duel) return Verdict.NotApplicable;
        return duel.Phase == BattlePhase.Fight && duel.Has(striker) && duel.Has(target) ? Verdict.AllowedInContest : Verdict.Forbidden;
    }

    /// <summary>
    /// The first check that fails decides the answer. A guest who refuses duels gives the same code
    /// as one who is busy, so the host can't tell which it was.
    /// </summary>
    private void Ask(Hero host, uint id)
    {
        if (IsEngaged(host) || !IsFit(host)) Say(host, P.MP_BATTLE_VIMU_ACCEPT_NACK); // a refusal because of the player's own state
        else if (host.Place!.Find(id) is not Hero guest || !host.InSight.Contains(guest)) Fail(host, TooFar);
        else if (guest.Dead) Say(host, P.MP_BATTLE_VIMU_APPLY_NACK);
        else if (CharacterRecords.Looks(guest).bPKMode) Fail(host, OtherInPkMode);
        else if (PrivacyOptions.Of(guest).Refused.HasFlag(PrivacyFlags.Duels) || IsEngaged(guest) || !IsFit(guest)) Fail(host, OtherBusy);
        else
        {
            challenges.Add(new(host, guest, world.Now + Patience));
            Say(guest, P.MP_BATTLE_VIMU_APPLY, host);
            Say(host, P.MP_BATTLE_VIMU_APPLY_ACK, guest);
        }
    }

    private void Withdraw(Hero host)
    {
        if (Take(challenge => challenge.Host == host) is { } challenge)
        {
            Say(challenge.Guest, P.MP_BATTLE_VIMU_WAITING_CANCEL);
            Say(host, P.MP_BATTLE_VIMU_WAITING_CANCEL_ACK);
        }
        else if (!host.Sparring) Say(host, P.MP_BATTLE_VIMU_WAITING_CANCEL_NACK); // else the guest was quicker, and the duel stands
    }

    private void Accept(Hero guest)
    {
        // Takes the challenge out before checking fitness, so an acceptance that fails ends it
        // too. Both heroes are checked again because either may have died or entered a party war
        // while it was pending.
        var host = Take(challenge => challenge.Guest == guest)?.Host;
        if (host != null && IsFit(host) && IsFit(guest))
        {
            Say(host, P.MP_BATTLE_VIMU_ACCEPT, guest);
            Say(guest, P.MP_BATTLE_VIMU_ACCEPT_ACK, host);
            duels.Add(new(host, guest, world.Now));
            return;
        }
        Say(guest, P.MP_BATTLE_VIMU_ACCEPT_NACK);
        if (host != null) Fail(host, OtherBusy);
    }

    private void Reject(Hero guest)
    {
        var host = Take(challenge => challenge.Guest == guest)?.Host;
        if (host != null) Say(host, P.MP_BATTLE_VIMU_REJECT);
        Say(guest, host != null ? P.MP_BATTLE_VIMU_REJECT_ACK : P.MP_BATTLE_VIMU_REJECT_NACK);
    }

    private void Excuse(Hero guest)
    {
        if (Take(challenge => challenge.Guest == guest) is { } challenge) Fail(challenge.Host, OtherBusy);
    }

    private void Leave(Hero hero)
    {
        // The hero may be the guest of a challenge, its host or a duelist; these three lines cover
        // the cases in that order.
        Excuse(hero);
        if (Take(challenge => challenge.Host == hero) is { } challenge) Say(challenge.Guest, P.MP_BATTLE_VIMU_WAITING_CANCEL);
        duels.Find(duel => duel.Has(hero))?.Desert(hero, world.Now);
    }

    private void Tick(long now)
    {
        // Take removes what it returns, so each pass shortens the list and the loop ends when
        // nothing stale is left.
        while (Take(challenge => now >= challenge.Until) is { } stale)
        {
            Say(stale.Host, P.MP_BATTLE_VIMU_REJECT);
            Say(stale.Guest, P.MP_BATTLE_VIMU_WAITING_CANCEL);
        }
        foreach (var duel in duels) duel.Tick(now);
        duels.RemoveAll(duel => duel.Phase == BattlePhase.None);
    }

    private Challenge? Take(Predicate<Challenge> which)
    {
        var challenge = challenges.Find(which);
        if (challenge != null) challenges.Remove(challenge);
        return challenge;
    }

    /// <summary>
    /// Counts both roles in a challenge. As Ask checks host and guest with it, neither gets a
    /// second challenge while one is pending, and Take by host or guest has one match at most.
    /// </summary>
    private bool IsEngaged(Hero hero) => hero.Sparring || challenges.Exists(challenge => challenge.Host == hero || challenge.Guest == hero);

    private bool IsFit(Hero hero) => PartyWarDesk.MayFight(hero) && wars.WarOf(hero) == null;

    private static void Say(Hero to, int protocol, Hero? other = null) =>
        to.Send(MP.BATTLE, protocol, new MSG_DWORD { dwObjectID = to.Id, dwData = other?.Id ?? 0 });

    private static void Fail(Hero to, byte code) => to.Send(MP.BATTLE, P.MP_BATTLE_VIMU_ERROR, new MSG_BYTE { bData = code });
}
