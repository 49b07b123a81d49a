/*
 * Plays a user at the login, register, server and loading screens and at the dialogs above them. A
 * test shows a screen through Front, feeds keys, text or clicks, and then compares Heard, the
 * events that reached the game, with Shown, the texts on the screen. Game.Answer lets a test react
 * from inside the login event, which is how busy states, refusals and questions appear while a key
 * is still being handled. Heard empties its log, so each comparison covers only the steps since
 * the one before.
 */
namespace VQ.Game.Tests;

public sealed class AccountScreenTests : FrontTest
{
    [Fact]
    public void A_login_is_typed_and_sent_once_for_each_Enter()
    {
        Front.ShowLogin(new LoginForm());
        Frames();
        // The underscore doesn't get into the field: the login below reports "player01".
        Type("player_01");
        Key(Engine.Key.Tab);
        Type("secret");
        Assert.True(Front.IsTyping);

        // The busy state begins inside the login event, so the second Enter already meets it.
        Game.Answer = () => Front.SetBusy(Txt.LoggingIn);
        Key(Engine.Key.Return);
        Assert.Equal("login player01/secret", Heard);

        // Nothing gets through while the game is busy, neither keys nor clicks.
        Key(Engine.Key.Return);
        Key(Engine.Key.Escape);
        Click(Txt.Login);
        Assert.Equal("", Heard);

        // The refusal can be answered all the same, by Enter too.
        var answered = false;
        Front.ShowMessage(Txt.Disconnected, () => answered = true);
        Frames();
        Key(Engine.Key.PadEnter);
        Assert.True(answered);
        Front.SetBusy(null);
        // Exactly one "back" shows that the Escape pressed while busy was dropped and not kept for
        // later.
        Key(Engine.Key.Escape);
        Assert.Equal("back", Heard);
    }

    [Fact]
    public void A_password_is_written_again_as_soon_as_the_bad_news_is_read()
    {
        var form = new LoginForm { Id = "player01", Password = "mistaken" };
        Front.ShowLogin(form);
        // Acts as a refused login: the password is emptied in the same form, the login screen is
        // shown again and the message lies above it.
        Game.Answer = () =>
        {
            form.Password = "";
            Front.ShowLogin(form);
            Front.ShowMessage(Txt.Disconnected, null);
        };
        Key(Engine.Key.Return);
        // This Enter only closes the message. The text after it is typed without a Tab or a click,
        // so the focus must already be in the empty password field and not in the filled Id field.
        Key(Engine.Key.Return);
        Type("secret");
        Key(Engine.Key.Return);
        Assert.Equal("login player01/mistaken, login player01/secret", Heard);
    }

    [Fact]
    public void The_second_click_of_a_double_click_reaches_nothing_on_the_next_screen()
    {
        Front.ShowLogin(new LoginForm());
        Front.ShowRegister(new RegisterForm());
        Frames();
        // The press is fed by hand right after the screen has changed, at the place of a real
        // button. It must be ignored, while the later Click on the same button counts.
        Input.FeedMouse(Named(Screens, "button " + Txt.Back).ScreenRect.Center);
        Input.FeedButton(0, true);
        Frames();
        Release();
        Assert.Equal("", Heard);
        Click(Txt.Back);
        Assert.Equal("back", Heard);
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "บัญชีนี้กำลังออนไลน์อยู่")]
    public void Escape_takes_back_a_question_unless_its_no_leads_on(bool leadsOn, string stays)
    {
        Front.ShowLogin(new LoginForm());
        // With null for its no, the question has nothing to do on refusal and Escape may close it.
        // With an action, even an empty one, Escape leaves the question open. Neither case may
        // pass the Escape on to the login screen, where it would mean "back".
        Front.ShowConfirm(Txt.OverlapAsk, Txt.Yes, Txt.No, null, leadsOn ? () => { } : null);
        Frames();
        Key(Engine.Key.Escape);
        Assert.Contains(stays, Shown(Overlays));
        Assert.Equal(leadsOn, Front.Dialog != null);
        Assert.Equal("", Heard);
    }

    [Fact]
    public void The_Enter_that_leads_to_a_question_doesnt_answer_it()
    {
        var answers = new List<string>();
        // The question opens while the Enter that sent the login is still down. Were that key
        // press to count for the dialog too, "yes" would be in the list at once.
        Game.Answer = () => Front.ShowConfirm(Txt.OverlapAsk, Txt.Yes, Txt.No, () => answers.Add("yes"), () => answers.Add("no"));
        Front.ShowLogin(new LoginForm { Id = "player01", Password = "secret" });
        Key(Engine.Key.Return);
        Assert.Contains("บัญชีนี้กำลังออนไลน์อยู่", Shown(Overlays));
        Assert.Empty(answers);

        // Replaces the open question. Only the new yes runs on Enter, the callbacks of the first
        // question are dropped, and no dialog is left afterwards.
        Front.ShowConfirm("another question", Txt.Yes, Txt.No, () => answers.Add("other yes"), null);
        Frames();
        Key(Engine.Key.Return);
        Assert.Equal(["other yes"], answers);
        Assert.Empty(Shown(Overlays));
    }

    [Fact]
    public void A_message_that_is_the_only_way_on_comes_back_after_a_question_that_was_more_urgent()
    {
        var answers = new List<string>();
        Front.ShowMessage("the map is missing", () => answers.Add("on"));
        Front.ShowConfirmAbove(Txt.HostLeaves, Txt.AppUpdateQuit, Txt.Back, () => answers.Add("quit"));
        // Click with a text searches the screens only, so a dialog's button is looked up under
        // Overlays. Back removes just the upper question; the message below returns with its
        // action intact, as the Enter shows.
        Click(Named(Overlays, "button " + Txt.Back));
        Assert.Equal("the map is missing", Front.Dialog);
        Frames();
        Key(Engine.Key.Return);
        Assert.Equal(["on"], answers);
    }

    [Fact]
    public void Tab_goes_around_the_fields_both_ways()
    {
        Front.ShowRegister(new RegisterForm());
        var order = new List<string>();
        // Focus starts on Id. Tab leads to Password, two steps back lead to Id and around the end
        // to Email, and two steps forward lead around to Id and on to Password.
        foreach (var back in new[] { false, true, true, false, false })
        {
            Key(Engine.Key.Tab, back);
            // Single also fails when no field or more than one has the focus.
            order.Add(Scene.All<TextField>().Single(f => f.HasFocus).Node.Name["input ".Length..]);
        }
        Assert.Equal([Txt.Password, Txt.Id, Txt.Email, Txt.Id, Txt.Password], order);
    }

    [Fact]
    public void Turning_the_screen_keeps_what_was_typed_and_what_lies_above()
    {
        Front.ShowRegister(new RegisterForm());
        Click(Named(Screens, "input " + Txt.Tel));
        // The telephone field keeps digits only, so this becomes "081234".
        Type("-08 1234");
        Click(Named(Screens, "input " + Txt.Email));
        Type("me@home");
        Front.SetBusy(Txt.Registering);
        Front.ShowMessage("hello", null);
        // The new size lays the screens out again, so typed text, busy text and dialog must all be
        // carried over.
        Resize(720, 1280);

        Assert.Contains("081234|me@home", Shown(Screens));
        Assert.Contains(Txt.Registering, Shown(Overlays));
        Assert.Equal(600, Named(Named(Overlays, "dialog"), "panel").Width);
        Front.SetBusy(null);
        Click(Named(Overlays, "button " + Txt.Ok));
        Click(Txt.RegisterSubmit);
        // The Id was left empty, hence nothing before the first slash. The other two values show
        // that the form holds the typed text too, not just the labels.
        Assert.Equal("register /081234/me@home", Heard);
    }

    [Fact]
    public void Whether_a_login_is_remembered_is_reported_and_what_is_typed_is_not()
    {
        Front.ShowLogin(new LoginForm { ServerName = "Vorquel Dorez", CanChangeServer = true });
        Assert.DoesNotContain("Vorquel Dorez", Shown(Screens));
        Key(Engine.Key.Tab);
        Type("a");
        Assert.Equal("", Heard);
        // Ticking the box is the one step here that is reported; the letters typed before and
        // after it add nothing to the log.
        Click(Named(Screens, "check " + Txt.RememberId));
        Key(Engine.Key.Tab);
        Type("b");
        Assert.Equal("edited", Heard);

        Click(Txt.Register);
        Click(Txt.PwChange);
        Click("Guest");
        Click(Txt.ChangeServer);
        Assert.Equal("open register, open password, guest, change server", Heard);
    }

    /// <summary>
    /// With ten servers only s0 to s7 have buttons, yet Enter takes the chosen number 9. A choice
    /// of -1 becomes 0, and an empty list sends nothing.
    /// </summary>
    [Theory]
    [InlineData(10, 9, "server 9")]
    [InlineData(10, -1, "server 0")]
    [InlineData(0, 0, "")]
    public void Enter_takes_the_chosen_server_shown_or_not(int count, int selected, string heard)
    {
        Front.ShowServers([.. Enumerable.Range(0, count).Select(i => new ServerEntry { Name = $"s{i}" })], selected);
        Assert.Equal((count > 7, false), (Has(Screens, "button s7"), Has(Screens, "button s8")));
        Assert.Equal(count == 0, Shown(Screens).Contains(Txt.ServerNone));
        Key(Engine.Key.Return);
        Assert.Equal(heard, Heard);
    }

    [Fact]
    public void Loading_goes_on_in_the_screen_that_stands()
    {
        Front.ShowLoading("map", "0 MB", 0);
        var page = Named(Screens, "loading");
        Front.ShowLoading("map", "3 MB", 0.5f);
        Resize(720, 1280);
        // Resizing replaces the page, so text and progress must come from the latest ShowLoading
        // call. The bar's right anchor is the progress itself, 0.5 for half.
        Assert.False(page.Alive);
        Assert.Equal("map|3 MB", Shown(Screens));
        Assert.Equal(0.5f, Named(Screens, "fill").AnchorMax.X);
    }
}
