/*
 * Plays the screens before the world on a newly registered account and takes pictures on the way.
 * Review is the entry, and its steps must keep their order, since they start from the screen and
 * character list that the step before left in Flow. CreateFirst changes the flow's own form, with
 * Turn and ChooseWeapon checking the preview and the weapon buttons in between; Details then
 * checks the radar and its tabs.
 */
using System.Collections;
using VQ.Game.Effects;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

/// <summary>The review of the skin on the screens before the world. It leaves two characters, of which the first is selected.</summary>
internal sealed class FrontReview : WorldScenario
{
    private const string Creation = "Front UI/screens/create/creation layout/", Selection = "Front UI/screens/characters/";
    private const float TapDegrees = 30;
    private const int RadarAxes = 6;

    /// <summary>
    /// The upper bound is exclusive, so the suffix runs from 10 to 98 and has two digits. The
    /// initializer draws it once, so the name typed at creation is the one looked up later.
    /// </summary>
    public string FirstName { get; } = "เมมโมรี่" + Random.Shared.Next(10, 99);

    public IEnumerator Review()
    {
        yield return RegisterAndLogin(shots: true, negativeChecks: false);
        Step("character select without a character (mock-up page 01)");
        yield return WaitAtlas("select", landscapeOnly: true);
        yield return Shot("select_empty", after: 0.4f);
        yield return CreateFirst();

        Step("character select with one character (mock-up page 03), then with two");
        yield return Shot("select_one", after: 2.5f);
        yield return Details();
        CharName = TestAccount.Numbered("Second");
        yield return CreateCharacter(shots: false, negativeChecks: false, woman: true, weapon: 2);
        yield return Shot("select_two", after: 2);

        // The second character is the newer one, so the first is found again by name rather than
        // by an assumed place. The flow takes the highlight before the screen is drawn from it.
        Flow.OnCharacterHighlighted(Flow.Characters.Cards.FindIndex(card => card.Name == FirstName));
        Flow.Front.ShowCharacters(Flow.Characters);
        yield return Pause(0.5f);
    }

    /// <summary>
    /// The scenario writes to the form directly, without the screen's own controls, so both sides
    /// must hear of it: the flow first, then the screen that draws the form.
    /// </summary>
    private static void Show(CreateForm form)
    {
        Flow.OnCreateChanged(form);
        Flow.Front.ShowCreate(form);
    }

    private IEnumerator CreateFirst()
    {
        Step("character creation (mock-up page 02)");
        Flow.OnOpenCreate();
        yield return Wait(FlowState.CharacterCreate, 5, "create screen");
        yield return WaitAtlas("create", landscapeOnly: true);
        var form = Flow.CreateModel!;
        form.Name = MarkTyped(FirstName);
        Flow.OnCheckName(form);
        // Both halves are needed: an answer must exist, and the notice must have moved on from the
        // one that says the check is running.
        yield return Wait(() => Flow.LastNameCheck != null && Flow.LastNotice != Txt.NameChecking, 10, "name check answer");
        form.Woman = true;
        Show(form);
        yield return Pause(2);
        yield return Turn();

        form.Woman = false;
        form.Hair = 1;
        form.Face = 2;
        form.Weapon = form.Cloth = form.Shoes = 0;
        Show(form);
        Flow.Front.SetNotice(Txt.NameFree, error: false);
        yield return Pause(2.5f);
        yield return ChooseWeapon(form);
        Flow.OnCreateSubmit(form);
        yield return Wait(
            () => Flow is { State: FlowState.CharacterSelect, Characters.Cards.Count: > 0 }, 20, "character list with the new character");
    }

    private IEnumerator Turn()
    {
        Step("inspect female headshot and hold the rotation arrow");
        var arrow = Find(Creation + "turn controls/button ›") as RectNode;
        Check(arrow != null, "rotation arrow missing");
        var press = PointerEvent.At(Hand.ScreenOf(arrow));
        // One event object serves both presses, so its click state is set by hand before each. The
        // hold must clear it, and the tap must leave it set.
        press.StillClick = true;
        var initial = CharacterPreview.TurnDeg;
        yield return Pause(0.5f);

        Down();
        yield return Pause(0.85f);
        Up();
        var held = CharacterPreview.TurnDeg;
        yield return Pause(0.25f);
        // Three things must hold: the angle grew during the press, the press no longer counts as a
        // click, and the angle stood still for the quarter second after release.
        Check(held > initial && !press.StillClick && CharacterPreview.TurnDeg == held, "hold did not rotate and stop cleanly");

        press.StillClick = true;
        Down();
        Up();
        if (press.StillClick) Hand.ClickObject(arrow);
        // A tap adds a fixed step to wherever the hold ended: from 90 degrees the preview must
        // come to 120, within a millionth of that angle.
        var expected = held + TapDegrees;
        Check(MathF.Abs(CharacterPreview.TurnDeg - expected) <= MathF.Abs(expected) * 1e-6f, "tap turn failed");
        CharacterPreview.TurnDeg = initial;

        void Down() => UiEvents.Send<IPointerDown>(arrow, press, static (handler, e) => handler.PointerDown(e));

        void Up() => UiEvents.Send<IPointerUp>(arrow, press, static (handler, e) => handler.PointerUp(e));
    }

    private IEnumerator ChooseWeapon(CreateForm form)
    {
        Step("choose a starter weapon and animate the selected frame");
        var weapons = NodePath.All<Button>(Find(Creation + "starter weapons")).ToList();
        // A button's place in the list is taken as the weapon's number, so the list must match the
        // form's names, and the clicks below need at least two.
        Check(weapons.Count > 1 && weapons.Count == form.WeaponNames.Length, "starter weapon buttons missing");
        weapons[1].Click();
        Check(form.Weapon == 1, "weapon selection did not update");
        yield return Pause(0.95f);
        weapons[0].Click();
        Check(form.Weapon == 0, "weapon reselection did not update");
        yield return Shot("create", after: 0.25f);
    }

    private IEnumerator Details()
    {
        Step("open character details: six-axis class radar is the first tab");
        Trigger(Selection + "button รายละเอียด");
        yield return null;
        // A missing radar or missing values give null here, which differs from six and so fails
        // the check too.
        Check(NodePath.All<RadarGraphic>().FirstOrDefault()?.Values?.Length == RadarAxes, "character radar is missing");
        yield return Shot("select_radar", after: 1);

        Step("switch to equipment and close character details");
        Trigger(Selection + "character details/button อุปกรณ์");
        yield return null;
        Check(!NodePath.All<RadarGraphic>().Any(), "radar still open on equipment tab");
        Trigger(Selection + "character details/button ×");
        yield return null;
    }
}
