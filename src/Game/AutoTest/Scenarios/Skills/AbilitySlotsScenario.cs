/*
 * Puts abilities on the combat buttons of a touch screen and checks that they work from there, on
 * the client and on the mock server. One class plays two scenarios: both bind lightfoot, switch it
 * on, run twice and switch it off, while abilityslots also binds and plays a greeting. Taps, drags
 * and stick moves are written to the log with their screen points for the outside driver, and each
 * is followed by a wait for its effect. SwitchOn has to come before Run and SwitchOff, since it
 * measures the normal speed they compare with.
 */
using System.Collections;
using VQ.Game.Hud;
using static VQ.Game.AutoTests.SkillPages;

namespace VQ.Game.AutoTests;

/// <summary>
/// Abilities work from the combat buttons. The scenario only says in the log what fingers should do next, and waits for
/// the effect: a driver outside the client does it.
/// </summary>
[Plays("abilityslots")]
[Plays("lightfoot")]
internal sealed class AbilitySlotsScenario : WorldScenario
{
    private const int Greeting = 301, LightfootArt = 2600;
    private const int LightfootMotion = 28, GreetingMotion = 251;
    private const string PcBook = Layer + "skill window legacy/", PcSheet = PcBook + "training sheet/";

    /// <summary>
    /// Speed without lightfoot, taken in SwitchOn just before the tap. Run must exceed it and
    /// SwitchOff must return to it.
    /// </summary>
    private float normalSpeed;

    /// <summary>
    /// The lightfoot index in the hero's move data. It differs from Sync.SelectedLightfoot: the art
    /// can stay selected while this is 0 because the hero stands still.
    /// </summary>
    private static int RunsWith => Game.World!.Hero!.SendMoveInfo.KyungGongIdx;

    protected override IEnumerator Play()
    {
        var greets = Name == "abilityslots";
        yield return With<SkillPages>().EnterOnTouchScreen("fullscreen landscape");
        Sys.Skills.OnSkillWindowButton();
        // The skill book comes in two looks with different node paths. The look found here decides
        // which paths all later steps in the book use.
        var pcLook = Find(PcBook + PcTrainingTab) != null;
        ClickTab(pcLook ? PcBook + PcTrainingTab : KitTrainingTab);
        yield return Bind(0, "วิชาตัวเบา", FirstLightfoot, pcLook);
        if (greets) yield return Bind(1, "สังคม", Greeting, pcLook);
        Sys.Skills.OnSkillWindowButton();
        yield return Pause(0.5f);

        yield return SwitchOn();
        // Both runs must pass without a correction from the server, which would mean that it
        // disagreed with the client's position at lightfoot speed.
        var corrections = Sync.CorrectionsReceived;
        yield return Run(0);
        yield return Run(1);
        Check(Sync.CorrectionsReceived == corrections, "server corrected lightfoot position");
        yield return SwitchOff();

        if (greets)
        {
            Tap(1);
            yield return Wait(() => HeroMotion == GreetingMotion, 10, "play learned greeting motion");
            Log("review frame abilityslots");
            yield return Shot("greeting");
            // The two runs give two starts and two stops, and the greeting adds the last 1.
            // Without the greeting the same runs must give 2/2/0.
            yield return ServerCounts("2/2/1", "server received both lightfoot changes and the greeting");
        }
        else
        {
            Log("lightfoot switched off");
            yield return Pause(0.6f);
            yield return ServerCounts("2/2/0", "two server-side lightfoot starts and stops");
        }
    }

    private static void ClickTab(string path) => Hand.ClickObject(Need(path, $"missing skill book control {path}"));

    private static void Tap(int slot) => Log($"slot tap {Hand.TouchPoint(SlotButton(slot))}");

    private static IEnumerator Bind(int slot, string group, int id, bool pcLook)
    {
        yield return Pause(0.4f);
        // In the PC look the group tab follows from the slot: slot 0 opens tab 2 and slot 1 opens
        // tab 3, which fits lightfoot on the first button and greeting 301 on the second. The
        // other look picks the group by its name.
        ClickTab(pcLook ? $"{PcSheet}MGI_SURYUN_PUSHUP{slot + 2}" : $"{KitCatalogue}button {group}");
        yield return Pause(0.4f);
        Log($"slot drag {Hand.TouchPoint(Need($"{(pcLook ? PcSheet : KitCatalogue)}ability {id}"))} {Hand.TouchPoint(SlotButton(slot))}");
        yield return Wait(Bound, 12, $"drop learned ability {id} on combat slot {slot}");

        // A combat slot stores an ability as its negative id, so 301 is kept as -301. The icon
        // must be enabled too, or the binding would exist without being visible.
        bool Bound() => Binding(slot) == -id && SlotButton(slot).Find("icon clip/icon")?.Get<Image>() is { Enabled: true };
    }

    /// <summary>The notice over the chat begins with a message, and the first button has a badge.</summary>
    private static bool VisibleState(string message, string badge)
    {
        // The notice is compared from its start and the badge as a whole, because the Thai word
        // for off is contained in the word for on. A plain search for the off text would also
        // match the on state.
        return Find("Chat/chat/tabs/skill notice")?.Get<Label>()?.Text.StartsWith(message, StringComparison.Ordinal) == true
            && NodePath.All<Label>(SlotButton(0)).Any(label => label.Running && label.Text == badge);
    }

    private static IEnumerator ServerCounts(string counts, string what)
    {
        // Asks the mock to report its counts in the chat, then waits for a line with exactly the
        // expected numbers.
        Mock("slotactions");
        yield return Wait(() => Sys.Lines.ChatLog.Any(line => line.Text.Contains($"slotactions {counts}")), 8, what);
    }

    private IEnumerator SwitchOn()
    {
        // If the art is already selected, using the ability once switches it off, so that the
        // speed is measured without it and the tap below turns it on.
        if (Sync.SelectedLightfoot == LightfootArt) Sys.Skills.OnAbilityUse(FirstLightfoot);
        normalSpeed = Sync.HeroSpeed();
        Tap(0);
        yield return Wait(Armed, 8, "arm lightfoot from a learned slot");

        static bool Armed() => Sync.SelectedLightfoot == LightfootArt && VisibleState("เปิดวิชาตัวเบาแล้ว", "เปิด");
    }

    private IEnumerator Run(int run)
    {
        var stick = Scene.All<MobileJoystick>().FirstOrDefault(joystick => joystick.Running);
        Check(stick != null, "missing joystick");
        // Travel is measured from here, and Gliding wants more than 130 cm of it, so that a motion
        // played on the spot doesn't pass.
        var start = Sync.HeroPositionCm;
        Log($"slot stick {Hand.TouchPoint(stick.Node)} {run}");
        yield return Wait(Gliding, 10, $"actual lightfoot travel and looping motion on run {run}");
        Log($"lightfoot running {run}");
        yield return Wait(Resting, 8, "release joystick with skill still selected");

        bool Gliding() => Sync.HeroMoving && RunsWith == LightfootArt && Sync.HeroSpeed() > normalSpeed
            && HeroMotion == LightfootMotion && Vector3.Distance(Sync.HeroPositionCm, start) > 130;

        // Letting go of the stick must end the lightfoot run without deselecting the art, so the
        // second run can start without another tap.
        static bool Resting() => !Sync.HeroMoving && Sync.SelectedLightfoot == LightfootArt && RunsWith == 0;
    }

    private IEnumerator SwitchOff()
    {
        Tap(0);
        yield return Wait(Off, 8, "disable lightfoot and restore speed");

        // Everything must be back: the notice and badge say off, nothing is selected or sent with
        // the move, and the speed equals the one before SwitchOn within 0.001.
        bool Off() => VisibleState("ปิดวิชาตัวเบาแล้ว", "ปิด") && Sync.SelectedLightfoot == 0 && RunsWith == 0
            && MathF.Abs(Sync.HeroSpeed() - normalSpeed) < 0.001f;
    }
}
