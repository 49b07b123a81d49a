/*
 * Enters the world and photographs the settings, two groups of abilities and a portal's channel
 * list. Play closes the settings dialog before it opens the abilities, so that the pictures don't
 * cover each other. The channel change comes last, because it takes the character to another map.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Hud;
using static VQ.Game.AutoTests.SkillPages;

namespace VQ.Game.AutoTests;

/// <summary>Pictures of the settings, two pages of abilities and a portal's channels; then through the portal on another channel.</summary>
[Plays("legacyfixes")]
internal sealed class LegacyFixesScenario : WorldScenario
{
    private const string ChannelList = HudLayer + "options/panel";
    /// <summary>
    /// Channels count from zero in the world's state but from one on the buttons, so 1 here is the
    /// button for channel 2.
    /// </summary>
    private const int Portal = 1032, Destination = 19, SecondChannel = 1;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return PhoneFullscreen();
        Step("the settings");
        Hud.ToggleMenu();
        Trigger(HudLayer + "menu/panel/button ตั้งค่าเกม");
        yield return ReviewFrame("settings");
        Hud.CloseDialog();
        yield return AbilityPages();
        yield return ChangeChannel();
    }

    /// <summary>With "-vqphonefullscreen" a driver outside presses the button for the full screen.</summary>
    private static IEnumerator PhoneFullscreen()
    {
        if (!Boot.HasArg("-vqphonefullscreen")) yield break;
        Log("phone fullscreen control ready");
        yield return Wait(() => HudUxel.FullscreenActive() && Screen.Width > Screen.Height, 20, "landscape fullscreen");
        yield return Pause(1);
    }

    private IEnumerator AbilityPages()
    {
        Step("two groups of abilities");
        Sys.Skills.OnSkillWindowButton();
        Trigger(KitTrainingTab);
        yield return null;
        Trigger(KitCatalogue + "button วิชาตัวเบา");
        yield return ReviewFrame("lightfoot");
        Trigger(KitCatalogue + "button สังคม");
        yield return ReviewFrame("gestures");
        Sys.Skills.OnSkillWindowButton();
    }

    private IEnumerator ChangeChannel()
    {
        Step("through the portal on channel two");
        yield return Warp(10_350, 20_650);
        // The scenario gives the portal's answer itself, after the channel list has been
        // photographed and a channel chosen.
        Sync.AutoConfirmPortal = false;
        // The condition does the talking: it is tried until the portal accepts, not merely
        // watched.
        yield return Wait(() => Sync.TalkToPortal(Portal), 15, "talk to portal");
        yield return Wait(() => Find(ChannelList) != null, 20, "channel list");
        yield return ReviewFrame("channels");
        // The button's name holds its whole caption, so the head count and the spaces must match
        // exactly.
        Trigger(ChannelList + "/button แชนแนล 2     17 คน   PK");
        Sync.AnswerNpcConfirm(true);
        // The map alone would also fit an arrival on the first channel.
        yield return Wait(() => Flow.State == FlowState.InWorld && Sync.MapNum == Destination && Game.World?.Channel == SecondChannel,
            55, "enter destination on channel two");
    }
}
