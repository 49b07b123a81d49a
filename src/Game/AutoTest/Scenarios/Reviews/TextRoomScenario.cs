/*
 * Walks the login screens, the character screens and the windows once per language, and gathers
 * texts that don't fit. Play moves from stage to stage, and InEachLanguage repeats a stage's look
 * before the next begins. Each look goes through Look, which opens something, lets it settle,
 * measures its labels and adds what it finds to the shared set of faults. The run fails only at
 * the end, so that one fault doesn't hide the others.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// Opens every screen and window, with their pages, in each language, and fails for texts that lack room.
/// "-vqpictures en" keeps a picture of each in that language.
/// </summary>
[Plays("textroom", Limit = 400)]
internal sealed class TextRoomScenario : ItemScenario
{
    private const int FramesToSettle = 3;

    // Those that aren't made from documents: where their buttons stand, and what these say.
    private static readonly Dictionary<string, (string Place, string[] Captions)> pages = new()
    {
        ["character sheet"] = ("character attributes", ["พลังธาตุ", "ข้อมูล", "ค่าสถานะ"]),
        ["hunt page"] = ("hunt panel", ["สกิล", "ยา", "ช่วยเหลือ", "พื้นที่ล่า"]),
    };

    /// <summary>
    /// Shared by all looks and languages. A fault that is already in it isn't logged or pictured
    /// again.
    /// </summary>
    private readonly HashSet<string> faults = [];

    protected override IEnumerator Play()
    {
        yield return ToLogin(shots: false);
        yield return InEachLanguage(LookBeforeLogin);
        yield return LoginAsRemembered();
        yield return InEachLanguage(LookAtCharacters);
        yield return EnterWorld(shots: false);
        yield return Wait(() => Flow.Systems is { Visible: true } && !Skin.Loading, 40, "the windows");
        yield return Pause(1);
        yield return AskForLists();
        yield return InEachLanguage(LookAtWindows);
        Check(faults.Count == 0, $"{faults.Count} texts lack room, such as {faults.FirstOrDefault()}");
    }

    // The windows are shown without what usually leads to them, which would ask.
    private static IEnumerator AskForLists()
    {
        Mock("outlaws 12");
        Game.Friend.FriendListSyn(1);
        Game.Note.NoteListSyn(1, NoteSession.NormalMode);
        Game.Wanted.SortWantedListSyn(1);
        // The requests are answered later, so the lists must have arrived before the windows are
        // measured; empty ones would show no texts to judge.
        yield return Until(() => Game.Friend.Loaded && Game.Note.Rows[0] != null && Game.Wanted.Rows.Count > 0, "friends, notes and bounties");
        yield return null;
        // The copy lets windows be hidden without disturbing the list that is being walked.
        foreach (var window in LegacyKit.OpenWindows().ToArray()) window.Hide();
    }

    private IEnumerator InEachLanguage(Func<IEnumerator> look)
    {
        foreach (var language in GameLanguage.Codes)
        {
            Step(language);
            GameLanguage.Select(language);
            yield return look();
        }
        // Back to Thai, so that the steps between two stages run in one language.
        GameLanguage.Select(GameLanguage.Thai);
    }

    private IEnumerator LookBeforeLogin()
    {
        yield return Look("login", () => { });
        yield return Look("registration", Flow.OnOpenRegister);
        Flow.OnBack();
        yield return Look("password", Flow.OnOpenPasswordChange);
        Flow.OnBack();
    }

    private IEnumerator LookAtCharacters()
    {
        yield return Look("characters", () => { });
        yield return Look("creation", Flow.OnOpenCreate);
        Flow.OnBack();
        // The next language's round starts from this screen, so it must be back first.
        yield return Wait(FlowState.CharacterSelect, 10, "the characters, which the server sends again");
    }

    private IEnumerator LookAtWindows()
    {
        yield return Look("HUD", () => { });
        // The HUD's labels stay on the screen behind the windows. Their paths are taken in each
        // language, after the HUD itself was judged, and left out of the windows' looks.
        var hud = TextFitCheck.Shown().Select(label => label.Node.Path).ToHashSet();
        foreach (var window in AllWindows.List())
        {
            yield return Look(window.Name, window.Open, hud);
            // A window without an entry gets no captions, so the empty place is never looked up.
            var (place, captions) = pages.GetValueOrDefault(window.Name, ("", []));
            foreach (var page in captions)
                yield return Look($"{window.Name}, {page}", () => Trigger(NodePath.ButtonsSaying(Need(place), page).First()), hud);
            // The tabs are sought anew for each count and click, as a page change may replace the
            // buttons. Look runs the action at once, while i still has this round's value.
            for (var i = 0; i < Tabs().Count(); i++)
                yield return Look($"{window.Name}, tab {i + 1}", () => Tabs().ElementAt(i).Click?.Invoke(), hud);
            window.Close();
            yield return null;
        }
    }

    // Of the window's document: each button that stands in a row with one that looks pressed.
    private static IEnumerable<LegacyButton> Tabs()
    {
        // A pressed button matches itself and so is included. Of three equal buttons at one height
        // with one pressed, all three are tabs; a button of another size beside them isn't. With
        // none pressed there are no tabs.
        var buttons = NodePath.All<LegacyButton>().Where(button => button.Label != null).ToArray();
        var pressed = buttons.Where(button => button.Pushed).ToArray();
        return buttons.Where(button => pressed.Any(other => other.Node.Parent == button.Node.Parent
            && other.Rt.Anchored.Y == button.Rt.Anchored.Y && other.Rt.Size == button.Rt.Size));
    }

    // The chat shows new notices at any time.
    private static bool BehindWindows(string path, HashSet<string> hud) =>
        hud.Contains(path) || path.StartsWith("VQ/Chat/", StringComparison.Ordinal);

    private IEnumerator Look(string what, Action open, HashSet<string>? without = null)
    {
        open();
        for (var frame = 0; frame < FramesToSettle; frame++) yield return null;
        var texts = TextFitCheck.Shown().Where(label => without == null || !BehindWindows(label.Node.Path, without)).ToArray();
        // Adding to the set is also the filter: it is false for a known fault. The array keeps the
        // result, because a second pass over the query would find nothing new.
        var found = TextFitCheck.Faults(texts).Where(faults.Add).ToArray();
        foreach (var fault in found) Log($"no room: {GameLanguage.Current} {what}: {fault}");
        // "And" binds before "or": without texts there is never a picture; with texts there is one
        // for new faults, or in the language asked for. So "-vqpictures en" pictures a faultless
        // window in English, but not in Thai.
        if (texts.Length == 0 || found.Length == 0 && Boot.ArgValue("-vqpictures") != GameLanguage.Current) yield break;
        Log($"picture {what} {TextFitCheck.Bounds(texts)}");
        // "hunt page, tab 2" in English becomes "en_hunt_page,_tab_2".
        yield return Shot($"{GameLanguage.Current}_{what.Replace(' ', '_').Replace('/', '_')}");
    }
}
