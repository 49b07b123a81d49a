/*
 * Takes a new character through the life of a party, mostly by clicks on the party icon, the form
 * and the command panel. The stages in Play build on each other and must keep their order: Found
 * needs the form that CancelForm has closed again, InvitePeer needs a party to lead, Fold needs
 * the peer in the roster, Join needs the hero without a party, and ComeBack needs the joined one.
 * Short helpers read the state of fields, ticks and buttons from the node tree, and each stage
 * compares it with the session in Party.
 */
using System.Collections;
using VQ.Game.Systems;

namespace VQ.Game.AutoTests;

/// <summary>A party by the pointer alone: founded, led, disbanded, joined, and found again after a new login.</summary>
[Plays("partyicon", Limit = 240)]
internal sealed class PartyIconScenario : PartyScenario
{
    private const string Form = "HUD/hud/world systems/PartyCreate/", Panel = "HUD/hud/party commands/PartyBtnDialog/";
    private const string Icon = "ability 403", Invite = Panel + "PA_ADDPARTYMEMBERBTN", Row = Panel + "party member 30002";

    protected override IEnumerator Play()
    {
        // Next leaves out its upper bound, so the number lies between 1000 and 9998 and always has
        // four digits.
        CharName = $"PartyQA{Random.Shared.Next(1000, 9999)}";
        yield return EnterForSystems();
        Mock("peer");
        yield return CancelForm();
        yield return Found();
        yield return InvitePeer();
        yield return Fold();
        yield return Disband();
        yield return Join();
        yield return ComeBack();
    }

    /// <summary>
    /// A missing node gives null here, as in the helpers below, so a comparison with an expected
    /// text fails instead of throwing.
    /// </summary>
    private static TextField? Field(string id) => Find(Form + id)?.Get<TextField>();

    private static string? Selection(string id) => Find($"{Form}{id} selection")?.Get<Label>()?.Text;

    private static bool Ticked(string id) => Find($"{Form}{id}/checked")?.Get<RawImage>()?.Enabled == true;

    private static LegacyButton? Command(string id) => Find(Panel + id)?.Get<LegacyButton>();

    /// <summary>
    /// Judged by the tint and not by Interactable: the leader's secede button is expected to be
    /// interactable and yet not white. A missing button counts as not enabled.
    /// </summary>
    private static bool Enabled(string id) => Command(id)?.Tint == Color.White;

    /// <summary>
    /// The pause gives the window time to react, since callers look at the node tree right after
    /// the press.
    /// </summary>
    private IEnumerator Press(string path)
    {
        yield return LoggedClick(path);
        yield return Pause(0.2f);
    }

    private IEnumerator OpenIcon()
    {
        yield return ShowAbility(PartyCommands.PartyAbility);
        var icon = Find(Icon);
        Check(icon != null, "missing party icon in training group 4");
        yield return LoggedClick(icon, "403 double click", times: 2);
        yield return Pause(0.25f);
        // The skill window is closed only if the icon still shows, because the button toggles and
        // would otherwise open it again.
        if (Find(Icon) != null) Sys.Skills.OnSkillWindowButton();
        yield return Pause(0.2f);
    }

    private IEnumerator CancelForm()
    {
        yield return OpenIcon();
        // Requests are counted before and after, which proves that cancelling sent nothing, beyond
        // the form being gone.
        var before = Party.PartyRequests;
        yield return Press(Form + "PA_CREATE_CANCEL");
        var open = Find(Form + "PA_CREATE_OK") != null;
        Check(Party.PartyRequests == before && !open, $"cancel requests {before}->{Party.PartyRequests} form={open}");
    }

    /// <summary>
    /// Checks the form's defaults before changing them, then sets each option to another value, so
    /// that a party founded with untouched defaults can't pass: the limit goes from 7 to 3, the
    /// levels from 1 up to the maximum to 2 to 77, public to private.
    /// </summary>
    private IEnumerator Found()
    {
        yield return OpenIcon();
        Check(Field("PA_CREATE_THEME")?.Text == "", "theme default");
        Check(Field("PA_CREATE_MINLEVEL")?.Text == "1" && Field("PA_CREATE_MAXLEVEL")?.Text == $"{NpcDb.MaxLevel}"
            && Ticked("PA_CREATE_PUBLIC") && !Ticked("PA_CREATE_PRIVATE") && Selection("PA_CREATE_MEMBERNUM") == "7"
            && Selection("PA_CREATE_DIVISION") == LegacyLayout.Load("PartyCreate")?.Text(483), "party create defaults are wrong");

        Field("PA_CREATE_THEME")!.Text = "Party QA";
        Field("PA_CREATE_MINLEVEL")!.Text = "2";
        Field("PA_CREATE_MAXLEVEL")!.Text = "77";
        yield return LoggedClick(Form + "PA_CREATE_PRIVATE");
        foreach (var list in new[] { "PA_CREATE_MEMBERNUM", "PA_CREATE_DIVISION" })
        {
            yield return Press($"{Form}{list}BTN");
            yield return LoggedClick($"{Form}{list} list/{list} option 1");
        }
        yield return Shot("create-options");
        yield return LoggedClick(Form + "PA_CREATE_OK");
        yield return Until(() => Party.LeadsParty, "create ACK");
        // Waits for leadership first, because the options are compared as the session holds them
        // after the server's answer.
        Check(Party.PartyOptions is { szTheme: "Party QA", wMinLevel: 2, wMaxLevel: 77, bPublic: 0, wLimitCount: 3, bOption: 1 },
            "the party has other options than the form");
    }

    private IEnumerator InvitePeer()
    {
        Check(Sync.SelectById(PeerId), "missing mock peer");
        yield return Until(() => Find(Invite) != null, "party HUD after create ACK");
        yield return Pause(0.2f);
        yield return LoggedClick(Invite);
        yield return Until(() => Party.PartyMembers.ContainsKey(PeerId), "invited peer in roster");
        yield return Pause(0.3f);
    }

    /// <summary>
    /// Presses each of the two toggles twice, so the panel ends as it began; the row clicked
    /// afterwards must be visible again.
    /// </summary>
    private IEnumerator Fold()
    {
        yield return Press(Panel + "PA_OPTIONBTN");
        Check(Find(Invite) == null && Find(Row) != null, "option collapse changed roster");
        yield return Press(Panel + "PA_MEMBERBTN");
        Check(Find(Row) == null, "member toggle did not hide roster");
        yield return Press(Panel + "PA_MEMBERBTN");
        yield return Press(Panel + "PA_OPTIONBTN");

        // InvitePeer has left the peer selected, so without this the check below would pass even
        // if the row did nothing.
        Sync.OnClearTarget();
        yield return Press(Row + "/PA_MEMBER1NAME");
        Check(Sync.SelectedId == PeerId, "member row did not select the world player");
        yield return Shot("leader-commands-roster");
    }

    private IEnumerator Disband()
    {
        LegacyButton? secede = Command("PA_SECEDEBTN"), invite = Command("PA_ADDPARTYMEMBERBTN");
        Log($"leader tint secede={secede?.Image.Color} invite={invite?.Image.Color} tip={invite?.Tip}");
        // Leaving is shown dimmed to the leader while inviting is shown white; both tooltips are
        // compared as well.
        Check(secede is { Interactable: true, Tip: "ออกจากปาร์ตี้" } && invite is { Tip: "เข้าปาร์ตี้" }
            && !Enabled("PA_SECEDEBTN") && Enabled("PA_ADDPARTYMEMBERBTN"), "leader button tint / tooltip are wrong");
        yield return Press(Panel + "PA_BREAKUPBTN");
        yield return LoggedClickCaption("party confirmation", "ยืนยัน", "missing breakup confirmation", "breakup");
        yield return Until(() => Party.PartyIdx == 0, "party breakup");
    }

    /// <summary>
    /// Roles are turned round: the peer is now master and the hero a plain member, so leaving must
    /// be enabled and the four master commands must not.
    /// </summary>
    private IEnumerator Join()
    {
        Mock("partyinvite");
        yield return Until(() => Party.InvitationParty != 0, "peer invitation");
        yield return Shot("incoming-invite", after: 0.3f);
        yield return LoggedClick("party invitation/PartyInvite/PA_INVITEOK");
        yield return Until(() => Party.PartyMaster == PeerId && Party.PartyMembers.ContainsKey(Party.HeroId), "accepted invitation roster");
        // The panel must exist before the permissions are read, as absent buttons would pass for
        // disabled ones.
        yield return Until(() => Command("PA_SECEDEBTN") != null, "party HUD after join");
        string[] masters = ["PA_TRANSFERBTN", "PA_FORCEDSECEDEBTN", "PA_ADDPARTYMEMBERBTN", "PA_BREAKUPBTN"];
        Check(Enabled("PA_SECEDEBTN") && !masters.Any(Enabled), "member command permissions");
        yield return Shot("member-commands");
    }

    private IEnumerator ComeBack()
    {
        // Remembered before the logout, to tell the same party from any other after the return.
        var joined = Party.PartyIdx;
        yield return ReenterWorld("character select after party logout");
        yield return Wait(() => Party.PartyIdx == joined && Command("PA_MEMBERBTN") != null, 12,
            "same party HUD opens automatically after re-login");
        Metric("roster_after_relogin", Party.PartyRoster.Count);
        yield return Shot("after-relogin");
    }
}
