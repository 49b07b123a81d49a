/*
 * Brings the client from its start to the character list of a newly registered account, and logs
 * out again. ToLogin must run first, because it fills the flow field through which the other
 * methods act. Each method calls a flow handler, then waits for the state or notice that proves
 * the answer has come. With negativeChecks, refused inputs are tried before the valid ones, on the
 * same account and session.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.AutoTests;

// From the start to the characters of a new account, and back out.
public sealed partial class AutoTest
{
    private IEnumerator ToLogin(bool shots)
    {
        Step("wait for direct login");
        // Assigns flow on each try. GameFlow.I may still be null at first; the comparison is then
        // false and the wait goes on.
        yield return Wait(() => (flow = GameFlow.I!)?.State == FlowState.Login, 60, "login screen");
        if (shots) yield return Settled("login");
    }

    private IEnumerator RegisterAndLogin(bool shots, bool negativeChecks)
    {
        // Only the step's name depends on the scenario; the registration is the same.
        Step(scenario switch
        {
            "travelatlas" => "register a local atlas test account",
            "nativesale" => "register a new NPC sale QA account",
            _ => "register a fresh random account (mock server)",
        });
        flow.OnOpenRegister();
        yield return Wait(FlowState.Register, 5, "register screen");
        if (shots) yield return Settled("register");
        if (negativeChecks)
        {
            flow.OnRegister(new() { Id = "ab", Password = testPw, Password2 = testPw, Tel = "0800000000" });
            // Read straight after the call, so the refusal must come without waiting for a server.
            Check(flow.LastNotice == Txt.IdRule, "a 2-character id was not refused with the id rule text");
            flow.OnRegister(new() { Id = testId, Password = testPw, Password2 = testPw + "x", Tel = "0800000000" });
            Check(flow.LastNotice == Txt.PwMismatch, "different passwords were not refused");
            if (shots) yield return Settled("register_error");
        }
        // The number is "08" and eight random digits, ten in all, such as 0812345678. The .invalid
        // domain is reserved, so no mail can reach anybody.
        flow.OnRegister(new() { Id = testId, Password = testPw, Password2 = testPw, Tel = $"08{rnd.Next(10000000, 99999999)}", Email = testId + "@mail.invalid" });
        yield return Wait(() => flow.State == FlowState.Login && flow.LastNotice == Txt.RegisterOk, 20, "registration answer (success)");
        if (negativeChecks)
        {
            Step("login with a wrong password -> readable error, connection kept");
            flow.OnLogin(new() { Id = testId, Password = testPw + "9" });
            // The state must still be Login as well: a wrong password may not throw the player off
            // this screen, since Login follows from here.
            yield return Wait(() => flow.State == FlowState.Login && flow.LastNotice == Txt.LoginFailed(LoginError.WrongIdPw), 15, "wrong-password answer");
            // Reached only when the wait above succeeded, hence the constant.
            Metric("wrong_password_text_shown", true);
        }
        yield return Login();
    }

    private IEnumerator Login()
    {
        Step("login");
        flow.OnLogin(new() { Id = testId, Password = testPw });
        yield return Wait(FlowState.CharacterSelect, 25, "character select after login");
    }

    private IEnumerator Logout()
    {
        Step("logout");
        flow.OnLogout();
        yield return Wait(FlowState.Login, 10, "login screen after logout");
    }

    /// <summary>A picture of a screen that has just come up.</summary>
    private IEnumerator Settled(string stage)
    {
        yield return Pause(0.2f);
        yield return Shot(stage);
    }
}
