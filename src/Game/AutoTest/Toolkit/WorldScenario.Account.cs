/*
 * Takes a test run from the login screen to a selected character, by calling the same flow
 * handlers that the screens use and then waiting for the flow's state or notice to change. The
 * usual order is ToLogin, RegisterAndLogin, CreateCharacter; Login and LoginAsRemembered serve
 * runs whose account already exists. Account and CharName carry the identity from one step to the
 * next, and the wait that ends a step guarantees the screen that the next one starts from. The
 * shots flags add screenshots, and negativeChecks adds input that must be refused before the valid
 * input is sent.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.AutoTests;

// The account that each of them has, and the ways through the screens before the world.
internal abstract partial class WorldScenario
{
    protected static GameFlow Flow => GameFlow.I!;

    /// <summary>
    /// Indexes the card list directly, so it needs at least one character. CreateCharacter waits
    /// for a count above 0 before reading it.
    /// </summary>
    protected static CharacterCard Selected => Flow.Characters.Cards[Flow.Characters.Selected];

    /// <summary>
    /// Name of the next character to be created. It is Thai, like most names, to check that messages keep it apart from the words
    /// around it.
    /// </summary>
    protected string CharName { get; set; } = TestAccount.Numbered("สมชาย");

    protected static IEnumerator Wait(FlowState state, float seconds, string what) => Wait(() => Flow.State == state, seconds, what);

    /// <summary>Waits until the login screen says this.</summary>
    protected static IEnumerator LoginNotice(string notice, float seconds, string what) =>
        Wait(() => Flow.State == FlowState.Login && Flow.LastNotice == notice, seconds, what);

    protected IEnumerator ToLogin(bool shots)
    {
        Step("wait for direct login");
        // Asks GameFlow.I with a null check instead of using Flow, because the run can get here
        // before the flow exists. A null state never equals Login, so the wait just goes on.
        yield return Wait(() => GameFlow.I?.State == FlowState.Login, 60, "login screen");
        if (shots) yield return Settled("login");
    }

    protected IEnumerator RegisterAndLogin(bool shots, bool negativeChecks)
    {
        // Only the step's text depends on the scenario's name; the registration itself is the same
        // for all.
        Step(Name switch
        {
            "travelatlas" => "register a local atlas test account",
            "nativesale" => "register a new NPC sale QA account",
            _ => "register a fresh random account (mock server)",
        });
        Flow.OnOpenRegister();
        yield return Wait(FlowState.Register, 5, "register screen");
        if (shots) yield return Settled("register");
        if (negativeChecks)
        {
            // Both refusals are read right after the call, with no wait, so they must come from
            // the client's own checks. The register screen is not opened again afterwards: the
            // valid registration below goes out from the same one.
            Flow.OnRegister(new() { Id = "ab", Password = Account.Password, Password2 = Account.Password, Tel = "0800000000" });
            Check(Flow.LastNotice == Txt.IdRule, "a 2-character id was not refused with the id rule text");
            Flow.OnRegister(new() { Id = Account.Id, Password = Account.Password, Password2 = Account.Password + "x", Tel = "0800000000" });
            Check(Flow.LastNotice == Txt.PwMismatch, "different passwords were not refused");
            if (shots) yield return Settled("register_error");
        }
        Flow.OnRegister(new()
        {
            Id = Account.Id,
            Password = Account.Password,
            Password2 = Account.Password,
            Tel = Account.Telephone,
            Email = Account.Mail,
        });
        // Success needs the notice and the login screen together, which is why a login can be sent
        // straight afterwards.
        yield return LoginNotice(Txt.RegisterOk, 20, "registration answer (success)");
        if (negativeChecks)
        {
            Step("login with a wrong password -> readable error, connection kept");
            // The added 9 makes the password differ from the one just registered. The wait also
            // demands the login screen, so the correct login below needs no new start.
            Flow.OnLogin(new() { Id = Account.Id, Password = Account.Password + "9" });
            yield return LoginNotice(Txt.LoginFailed(LoginError.WrongIdPw), 15, "wrong-password answer");
            Metric("wrong_password_text_shown", true);
        }
        yield return Login();
    }

    protected IEnumerator Login()
    {
        Step("login");
        yield return Login(25, "character select after login");
    }

    /// <summary>
    /// For callers that need their own time limit. It announces no step, so the caller should do
    /// that.
    /// </summary>
    protected IEnumerator Login(float seconds, string what)
    {
        Flow.OnLogin(new() { Id = Account.Id, Password = Account.Password });
        yield return Wait(FlowState.CharacterSelect, seconds, what);
    }

    protected IEnumerator LoginAsRemembered()
    {
        // Uses the login stored on this computer and leaves Account alone, so nothing has to be
        // registered first.
        var login = GameFlow.RememberedLoginForTest();
        Check(login != null, "no remembered login on this computer");

        Step("login with the remembered account (real server)");
        Flow.OnLogin(login);
        yield return Wait(FlowState.CharacterSelect, 40, "character select");
    }

    protected IEnumerator Logout()
    {
        Step("logout");
        Flow.OnLogout();
        yield return Wait(FlowState.Login, 10, "login screen after logout");
    }

    /// <summary>Takes a screenshot of a screen that has just opened.</summary>
    protected IEnumerator Settled(string stage)
    {
        yield return Pause(0.2f);
        yield return Shot(stage);
    }

    protected IEnumerator CreateCharacter(bool shots, bool negativeChecks, bool woman, int weapon)
    {
        Step("create a character");
        Flow.OnOpenCreate();
        yield return Wait(FlowState.CharacterCreate, 5, "create screen");
        if (shots)
        {
            yield return Pause(1.5f);
            yield return Shot("create");
        }
        var form = Flow.CreateModel!;
        // The bad names go into the same form object, so this must come before the real name is
        // written to it.
        if (negativeChecks) yield return TryBadNames(form);

        form.Name = MarkTyped(CharName);
        Flow.OnCheckName(form);
        // Waits for a result and for the "checking" notice to go, so that the message of the next
        // check quotes the answer and not the progress text.
        yield return Wait(() => Flow.LastNameCheck != null && Flow.LastNotice != Txt.NameChecking, 10, "name check answer (free name)");
        Check(Flow.LastNameCheck == true, $"the fresh name was refused: {Flow.LastNotice}");

        form.Weapon = weapon;
        form.Woman = woman;
        form.Face = 1;
        form.Cloth = form.Shoes = woman ? 1 : 0;
        form.Hair = woman ? 2 : 3;
        // Called once, after all the looks are set, so the flow is told of the finished form and
        // not of each change.
        Flow.OnCreateChanged(form);
        if (shots)
        {
            // The values were set in code and not through the controls, so the screen is drawn
            // again from the form for the picture.
            Flow.Front.ShowCreate(form);
            Flow.Front.SetNotice(Txt.NameFree, error: false);
            yield return Pause(2);
            yield return Shot("create_filled");
        }
        Flow.OnCreateSubmit(form);
        // The state alone is not enough, because Selected reads the card list. A fresh account has
        // no cards, so a count above 0 means that the new character has arrived.
        yield return Wait(
            () => Flow is { State: FlowState.CharacterSelect, Characters.Cards.Count: > 0 }, 20, "character list with the new character");
        Check(Selected.Name == CharName, "the new character is not the selected card");
    }

    /// <summary>
    /// Covers both ways a name is refused. "ab" fails in the client and is checked at once; the GM
    /// name needs an answer, so its result is waited for. The text of that second refusal is only
    /// recorded as a metric and doesn't fail the run.
    /// </summary>
    private IEnumerator TryBadNames(CreateForm form)
    {
        form.Name = "ab";
        Flow.OnCheckName(form);
        Check(Flow.LastNotice == Txt.NameShort, "a 2-character name was not refused locally");

        form.Name = TestAccount.Numbered("GM");
        Flow.OnCheckName(form);
        yield return Wait(() => Flow.LastNameCheck != null, 10, "name check answer (filtered name)");
        Check(Flow.LastNameCheck == false, "the filtered name was reported as free");
        Metric("name_check_refused_text", Flow.LastNotice == Txt.NameTaken);
    }
}
