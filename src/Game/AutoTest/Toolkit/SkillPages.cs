using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The skill window and what lies around it: its places, and steps through it.</summary>
internal sealed class SkillPages : WorldScenario
{
    public const string Layer = "Skills/skills/";
    public const string PcTrainingTab = "MGI_SURYUNBTN", KitTrainingTab = Layer + "skill window/button ทักษะ";
    public const string KitCatalogue = Layer + "abilities/catalogue/";
    public const int FirstLightfoot = 201;

    public static Node SlotButton(int slot) => Need($"{Layer}combat slots/combat skill {slot}");

    /// <summary>What the settings hold for a combat button of this hero.</summary>
    public static int Binding(int slot) => Settings.Int(CombatButtons.CombatKey(Game.World!.HeroId, slot));

    public static int? HeroMotion => Sync.HeroAvatar?.Animator?.Motion;

    public static Label? LabelStarting(string start) => NodePath.LabelThat(text => text.StartsWith(start, StringComparison.Ordinal));

    /// <summary>A hero who runs lightly, on a full screen with the touch controls shown. A driver presses the screen's button.</summary>
    public IEnumerator EnterOnTouchScreen(string waitingFor)
    {
        CharName = TestAccount.Numbered("SlotQA");
        yield return EnterForSystems();
        Log("phone fullscreen control ready");
        yield return Wait(() => HudUxel.FullscreenActive() && Screen.Width > Screen.Height, 20, waitingFor);
        if (!Sys.Hud.MobileCombatVisible) Hand.ClickObject(Need(TouchToggle));
    }

    /// <summary>Pictures of the book with a selected skill, and of the training list.</summary>
    public IEnumerator CaptureSkillTabs()
    {
        Sys.Skills.OnSkillWindowButton();
        Sys.SkillUi.Selected = 601;
        yield return Shot("skills", after: 0.6f);
        var tab = Find(PcTrainingTab) ?? Find(KitTrainingTab);
        Check(tab != null, "missing abilities tab");
        yield return Hand.Click(tab);
        yield return Pause(0.5f);
        Check(Find(Layer + "tooltip") == null, "skill popup remained over training");
        yield return Shot("abilities");
    }
}
