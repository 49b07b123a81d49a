/*
 * Drives the create screen through the flow's own handlers, from opening it to finding the new
 * character selected in the list. The form is the flow's CreateModel, filled in here and handed
 * back with each call. The name is checked first, then looks and weapon are set, and only then is
 * the form submitted. TryBadNames runs before the real name, on the same form, so its names are
 * overwritten.
 */
using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

// A new character, called as the run wants it.
public sealed partial class AutoTest
{
    private IEnumerator CreateCharacter(bool shots, bool negativeChecks, bool woman, int weapon)
    {
        Step("create a character");
        flow.OnOpenCreate();
        yield return Wait(FlowState.CharacterCreate, 5, "create screen");
        if (shots)
        {
            yield return Pause(1.5f);
            yield return Shot("create");
        }
        var form = flow.CreateModel!;
        if (negativeChecks) yield return TryBadNames(form);

        form.Name = charName;
        flow.OnCheckName(form);
        // Waits for an answer and for the notice to move on from NameChecking, so that the failure
        // text below quotes the outcome.
        yield return Wait(() => flow.LastNameCheck != null && flow.LastNotice != Txt.NameChecking, 10, "name check answer (free name)");
        Check(flow.LastNameCheck == true, $"the fresh name was refused: {flow.LastNotice}");

        (form.Weapon, form.Woman, form.Face) = (weapon, woman, 1);
        (form.Cloth, form.Shoes, form.Hair) = woman ? (1, 1, 2) : (0, 0, 3);
        flow.OnCreateChanged(form);
        if (shots)
        {
            flow.Front.ShowCreate(form);
            flow.Front.SetNotice(Txt.NameFree, error: false);
            yield return Pause(2);
            yield return Shot("create_filled");
        }
        flow.OnCreateSubmit(form);
        // At least one card is required because Selected indexes the list and would throw on an
        // empty one.
        yield return Wait(() => flow is { State: FlowState.CharacterSelect, Characters.Cards.Count: > 0 }, 20, "character list with the new character");
        Check(Selected.Name == charName, "the new character is not the selected card");
    }

    private CharacterCard Selected => flow.Characters.Cards[flow.Characters.Selected];

    private IEnumerator TryBadNames(CreateForm form)
    {
        form.Name = "ab";
        flow.OnCheckName(form);
        // Checked without a wait: the refusal must have happened by the time OnCheckName returns.
        Check(flow.LastNotice == Txt.NameShort, "a 2-character name was not refused locally");

        form.Name = "GM" + rnd.Next(1000, 9999);
        flow.OnCheckName(form);
        yield return Wait(() => flow.LastNameCheck != null, 10, "name check answer (filtered name)");
        Check(flow.LastNameCheck == false, "the filtered name was reported as free");
        // Only recorded: another wording of the notice doesn't fail the run.
        Metric("name_check_refused_text", flow.LastNotice == Txt.NameTaken);
    }
}
