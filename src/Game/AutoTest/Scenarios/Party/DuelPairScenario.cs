/*
 * Plays both sides of a duel from one class: the name under which the scenario runs decides
 * whether this client is host or guest. Both enter the world and wait until they see each other,
 * then go through two rounds in step, the host in Challenge and the guest in Answer, with a wait
 * for the idle state between them. After the second round the host strikes, and each side waits
 * for its own count of hits to rise. The peer's id, found at the start, is what later steps select
 * and compare.
 */
using System.Collections;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Two clients on one server: the guest refuses the host's first challenge, takes the second, and is struck.</summary>
[Plays("duelhost", Limit = 240)]
[Plays("duelguest", Limit = 240)]
internal sealed class DuelPairScenario : PartyScenario
{
    private const string Decision = "duel decision";
    private const string HostName = "สมชาย", GuestName = "มานี"; // Thai, like the words around them in a message
    private const int Attack = 311;

    private const float TimeToThink = 3; // s; meanwhile the host must see that it waits, also between two slow frames

    /// <summary>
    /// Id of the other client's character; 0 until it has been seen.
    /// </summary>
    private uint peer;

    private bool Host => Name == "duelhost";
    private string PeerName => Host ? GuestName : HostName;

    protected override IEnumerator Play()
    {
        CharName = Host ? HostName : GuestName;
        MarkTyped(PeerName);
        yield return EnterForSystems();
        PretendTrained(PartyCommands.DuelAbility);
        Mock("duelpeer");
        // The condition also stores the id, so peer is set as soon as the wait ends; a missing
        // character gives 0 and keeps it waiting.
        yield return Wait(() => (peer = Game.World!.Objects.Values.FirstOrDefault(other => other.Name == PeerName)?.Id ?? 0) != 0,
            60, "second logged-in character visible");
        Log($"local hero {Party.HeroId} remote {peer}");

        yield return Host ? Challenge() : Answer(0, No);
        // Both the phase and the dialog must be back at rest, or the second round could take the
        // first one's leftovers for its own.
        yield return Until(() => Party.Duel == DuelPhase.Idle && Find(Decision) == null, "both sides receive refusal");
        yield return Pause(0.4f);
        yield return Host ? Challenge() : Answer(1, Yes);
        // PeerId serves as a counter-example: a player outside this duel must not become an
        // opponent with it.
        yield return Wait(() => Party.IsDuelOpponent(peer)
            && !Party.IsDuelOpponent(PeerId), 8, "server start enables only paired opponent");

        Check(Sync.SelectedId == peer, "the opponent isn't the hero's target");
        if (Host) yield return Strike();
        // The same blow is seen from two ends: the host counts hits dealt, the guest hits taken.
        yield return Wait(() => (Host ? Sync.HitsDealt : Sync.HitsTaken) > 0, 12, "paired skill damage");
        if (Host) Sync.StopForDuel();
        Log($"PASS refused then accepted peer {peer} damage={(Host ? Sync.DamageDealt : Sync.DamageTaken)}");
    }

    private IEnumerator Challenge()
    {
        Check(Sync.SelectById(peer), "cannot select guest");
        yield return ShowAbility(PartyCommands.DuelAbility);
        yield return LoggedClick(Need("ability 402"), "402", times: 2);
        yield return Until(() => Party.Duel == DuelPhase.Waiting && Find(Decision) != null, "request acknowledged and waiting dialog open");
    }

    /// <summary>
    /// The request number only goes into the log, to tell the refusal (0) from the acceptance (1).
    /// </summary>
    private IEnumerator Answer(int request, string caption)
    {
        yield return Wait(() => Party.DuelOpponent == peer && Party.Duel == DuelPhase.Invited && Find(Decision) != null,
            15, "incoming request from host");
        yield return Pause(TimeToThink);
        Check(NodePath.LabelThat(Find(Decision), text => text.Contains(PeerName)) != null, "missing duel inviter name");
        yield return LoggedClickCaption(Decision, caption, "missing duel answer", $"duel answer {request}");
    }

    private IEnumerator Strike()
    {
        PretendTrained(Attack);
        yield return ShowAbility(Attack);
        Sync.SelectById(peer);
        yield return LoggedClick(Need("ability 311"), "duel attack", times: 2);
    }
}
