/*
 * Takes a party led by the hero through a war, phase by phase: invitation, lobby, ready, fight,
 * result and back to none. Mock commands bring in what the opponents and the server do, while
 * Press makes the hero's clicks in the war window. A wait on the session's state follows each
 * step, as the next one is only valid in the phase reached.
 */
using System.Collections;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The hero's party is challenged, and goes through lobby, fight and result.</summary>
[Plays("partywar", Limit = 240)]
internal sealed class PartyWarScenario : PartyScenario
{
    private const string Layer = "HUD/hud/party war";

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Party.CreateParty(100, isPublic: true);
        yield return Until(() => Party.LeadsParty, "leader");

        Mock("warchallenge");
        yield return Until(() => Party.War == WarPhase.Invitation, "incoming challenge");
        yield return Pause(0.2f);
        yield return LoggedClickCaption(Layer, Yes, "challenge prompt missing", "challenge");
        yield return Until(() => Party.War == WarPhase.Lobby, "opponent roster");

        // One click must set two entries: the hero's at 0 and the one at Slots.
        yield return Press("PW_CB_MEMBER0", () => Party.WarSelected[0] && Party.WarSelected[PartyMember.Slots]);
        yield return Press("PW_BTN_LOCK", () => Party is { WarLocked: true, EnemyLocked: true });
        yield return Shot("both-teams-locked", after: 0.3f);
        yield return Press("PW_BTN_START", () => Party.War == WarPhase.Ready);

        Mock("warfight");
        // An empty first place asks about id 0 and doesn't throw.
        yield return Until(() => Party.IsWarEnemy(Party.WarOpponents[0]?.Id ?? 0), "only selected opponents can be attacked");
        Mock("warresult");
        yield return Until(() => Party is { War: WarPhase.Result, WarResult: 1 }, "winner");
        yield return Shot("result");
        Mock("warend");
        // The war's end must leave the party standing, hence the index other than 0.
        yield return Until(() => Party is { War: WarPhase.None, PartyIdx: not 0 }, "war ended and party retained");
    }

    /// <summary>
    /// The caller passes the state that the click should bring about; it must not hold beforehand,
    /// or the wait would prove nothing.
    /// </summary>
    private IEnumerator Press(string control, Func<bool> follows)
    {
        yield return Pause(0.3f);
        var node = Find($"{Layer}/PartyWarDlg/{control}");
        Check(node != null, $"missing war control {control}");
        yield return LoggedClick(node, control);
        yield return Until(follows, control);
    }
}
