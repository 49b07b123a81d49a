/*
 * Takes a party through its life on the server: create, inspect, disband. PartyLiveSteps yields
 * Found, LookAtPanel and Disband in that order, and each relies on the state that the one before
 * it left. Party.PartyIdx carries this state: 0 means no party, and Found and Disband wait for it
 * to change. If it is nonzero at the start, the panel is shown and the sequence ends.
 */
using System.Collections;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Founds a party and disbands it. One that the hero is in already is only looked at.</summary>
internal sealed class PartyChecks : LiveChecks
{
    /// <summary>
    /// Both prefixes end in a slash, because button names are appended to them directly.
    /// </summary>
    private const string Form = "HUD/hud/world systems/PartyCreate/", Panel = "HUD/hud/party commands/PartyBtnDialog/";
    private const string BreakUp = Panel + "PA_BREAKUPBTN";
    /// <summary>
    /// Message numbers, which Said looks up in the chat.
    /// </summary>
    private const int Disbanded = 66, Created = 68;

    private static readonly string[] commands =
        ["PA_ADDPARTYMEMBERBTN", "PA_FORCEDSECEDEBTN", "PA_TRANSFERBTN", "PA_BREAKUPBTN", "PA_WARSUGGESTBTN", "PA_SECEDEBTN"];

    private static DungeonSession Party => Game.Dungeon;

    public IEnumerator PartyLiveSteps()
    {
        // This early exit keeps Disband away from a party that the check didn't found.
        if (Party.PartyIdx != 0)
        {
            Step("already in a party: panel only");
            yield return Show(UseAbility, "party_existing", pause: 1);
            yield break;
        }
        yield return Found();
        yield return LookAtPanel();
        yield return Disband();
    }

    /// <summary>
    /// The same ability shows the create form without a party and the panel with one, so what opens
    /// depends on PartyIdx.
    /// </summary>
    private static void UseAbility() => Sys.Skills.OnAbilityUse(PartyCommands.PartyAbility);

    private IEnumerator Found()
    {
        Step("party: ability 403 -> create form");
        yield return Show(UseAbility, "party_create_form", pause: 1);
        var theme = Find(Form + "PA_CREATE_THEME")?.Get<TextField>();
        // The field is used right after this, so a form that didn't open has to stop here, with a
        // message that points to the screenshot.
        Check(theme != null, "the create form did not open (ability level / message?) - see party_create_form");
        theme.Text = MarkTyped("ทดสอบระบบ");
        yield return ClickIfThere(Form + "PA_CREATE_DIVISIONBTN", pause: 0.3f);
        // The option is a child of the list that the click above opens, hence the pause between
        // them.
        yield return ClickIfThere(Form + "PA_CREATE_DIVISION list/PA_CREATE_DIVISION option 1", pause: 0.3f);
        yield return Shot("party_create_filled");

        Check(Find(Form + "PA_CREATE_OK") != null, "missing PA_CREATE_OK");
        yield return ClickIfThere(Form + "PA_CREATE_OK");
        // The new index shows that the party exists; the panel steps and Disband depend on it.
        yield return Wait(() => Party.PartyIdx != 0, 15, "party created on the real server");
        yield return Pause(1.5f);
    }

    private IEnumerator LookAtPanel()
    {
        foreach (var name in commands)
        {
            var button = ButtonNamed(Panel + name);
            // A button that isn't found is logged as "missing" with an empty tip, and the loop
            // goes on.
            Log($"party button {name} tint={(button?.Tint is { } tint ? Rgba(tint) : "missing")} tip={button?.Tip}");
        }
        Log($"theme={Party.PartyOptions?.szTheme} loot={Party.PartyOptions?.bOption}");
        Log($"chat 68 created line={Said(Created)}");
        yield return Shot("party_panel");

        Step("ability 403 again: the panel stays");
        UseAbility();
        yield return Pause(0.6f);
        // The break-up button stands for the whole panel here, and it is also the one that Disband
        // clicks next.
        Check(Find(BreakUp) != null, "403 closed the party panel");

        // Invariant formatting keeps the decimal point whatever the system's culture: a
        // half-transparent white reads RGBA(1.000, 1.000, 1.000, 0.500).
        static string Rgba(Color c) => FormattableString.Invariant($"RGBA({c.R:0.000}, {c.G:0.000}, {c.B:0.000}, {c.A:0.000})");
    }

    private IEnumerator Disband()
    {
        Step("disband the test party");
        yield return ClickIfThere(BreakUp, pause: 0.5f);
        // The confirm button is found by its caption, and the first match is clicked. The pause
        // above gives the question time to appear.
        if (NodePath.ButtonsSaying("ยืนยัน").FirstOrDefault() is { } confirm) yield return Hand.Click(confirm);
        yield return Wait(() => Party.PartyIdx == 0, 15, "party disbanded");
        yield return Pause(1);
        Log($"chat 66 disbanded line={Said(Disbanded)}");
        yield return Shot("party_after_breakup");
    }
}
