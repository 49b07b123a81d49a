/*
 * Lets one applicant ask twice to join the hero's public party, and checks the roster after each
 * answer. Play founds the party and waits until the hero leads it; Decide then brings in an
 * application, answers the dialog with the given choice and waits until it has closed.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>A player applies to the hero's public party twice, and is first refused, then accepted.</summary>
[Plays("partyapplicant", Limit = 240)]
internal sealed class PartyApplicantScenario : PartyScenario
{
    private const string Decision = "party decision/MBI_PARTYDECISION";

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Check(Party.CreateParty(100, isPublic: true), "public party setup refused");
        yield return Until(() => Party is { LeadsParty: true, PartyOptions.bPublic: 1 }, "public party leader");

        yield return Decide(yes: false);
        Check(!Party.PartyMembers.ContainsKey(ApplicantId), "refused applicant joined");
        yield return Decide(yes: true);
        yield return Until(() => Party.PartyMembers.ContainsKey(ApplicantId), "approved applicant joined");
    }

    private IEnumerator Decide(bool yes)
    {
        Mock("partyapplicant");
        yield return Until(() => Party.Applicant == ApplicantId && Find(Decision) != null, "automatic leader decision");
        Check(NodePath.LabelThat(Find(Decision), text => text.Contains(Party.ApplicantName)) != null, "missing applicant name");
        yield return Pause(0.2f);
        if (yes) yield return Shot("leader-decision");
        yield return LoggedClickCaption(Decision, yes ? Yes : No, "decision button missing", $"public applicant {yes}");
        // Both applications come from the same id, so the applicant must be back at 0 before the
        // next round; otherwise its first wait could pass on the old request.
        yield return Until(() => Party.Applicant == 0 && Find(Decision) == null, "decision closed");
    }
}
