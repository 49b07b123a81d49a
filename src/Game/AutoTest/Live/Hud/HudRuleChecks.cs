/*
 * Takes pictures of the HUD and tests two rules that can fail the run. Bugs1LiveSteps goes through
 * the icon bar and gauge, then the swap of bag and character window, then the field of view, and
 * ends with the skill window. The two rule tests collect their findings first, put the client
 * back, and call Check last, so that a failed rule does not leave windows open or options changed
 * for what runs next.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>Pictures of the HUD, and two rules that can fail: the bag closes the character sheet, the field of view obeys.</summary>
internal sealed class HudRuleChecks : LiveChecks
{
    private const int PointsMessage = 2095;
    private const int GraphicsTab = 2;

    /// <summary>
    /// Gives -1 while there is no scene or camera. That equals neither 100 nor 50, so the field of
    /// view check then fails instead of passing by accident.
    /// </summary>
    private static float Fov => WorldScene.I?.Cam?.FovDegrees ?? -1;

    public IEnumerator Bugs1LiveSteps()
    {
        yield return LookAtHud();
        yield return SwapBagAndCharacter();
        yield return ChangeFieldOfView();

        Step("bugs1: legacy window borders (skill window)");
        yield return ShowAndClose(Sys.Skills.OnSkillWindowButton, "bugs1_skill_window", state: null, pause: 1.2f, after: 0.4f);
        yield return Shot("bugs1_end");
    }

    private IEnumerator LookAtHud()
    {
        Step("bugs1: the icon bar at the right edge, the mussang bar under EXP (60 / 100)");
        yield return Pause(3);
        Log($"{IconBarChecks.BarPlace} luckyShown={LegacyItem2.LuckyIconShown} luckyButton={Find("LuckyDrawIcon") != null}");
        yield return Show(() => HeroStateChecks.ChargeSpirit(60), "bugs1_hud");
        // The gauge has to be full before the hover, since the next picture is to show the tip in
        // the ready state. The hover and the charge are both undone afterwards.
        HeroStateChecks.ChargeSpirit(100);
        yield return Show(() => LegacyRight.TestHover(IconBarChecks.Bounty), "bugs1_hud_ready_tip");
        LegacyRight.TestHover(IconBarChecks.NoIcon);
        HeroStateChecks.ChargeSpirit(0);

        Step("bugs1: the points line (2095) as a small system line");
        yield return Show(() => Sys.AddLine(ChatClass.GetMoney, ItemDb.Msg(PointsMessage, 5)), "bugs1_points_line", pause: 0.5f);
    }

    private IEnumerator SwapBagAndCharacter()
    {
        Step("bugs1: bag and character window are never open together");
        // The calls below are toggles, so both windows must start closed for the first to open the
        // bag and the second to open the character window over it.
        ItemUi.CloseWindows();
        yield return Show(ItemUi.ToggleInventory, "bugs1_bag", () => "bag: " + State());
        yield return Show(ItemUi.ToggleEquipment, "bugs1_character", () => "character over bag: " + State());
        // Sampled here because the next toggle changes both flags. The character window has just
        // been opened over the bag, so the bag must have closed by itself.
        var onlyCharacter = ItemUi is { EquipmentOpen: true, InventoryOpen: false };
        ItemUi.ToggleInventory();
        yield return Pause(0.5f);
        var onlyBag = ItemUi is { InventoryOpen: true, EquipmentOpen: false };
        Log("bag over character: " + State());
        ItemUi.CloseWindows();
        // Both directions must hold: character over bag leaves the character window alone, and bag
        // over character leaves the bag alone.
        Check(onlyCharacter && onlyBag, "bag and character window open together");

        static string State() => $"inv={ItemUi.InventoryOpen} eq={ItemUi.EquipmentOpen}";
    }

    private IEnumerator ChangeFieldOfView()
    {
        Step("bugs1: the FOV option (OTI_CB_GAMMA + OTI_GB_GAMMA), then back to what it was");
        var before = GameOptions.Load();
        var ofMap = Fov;
        float wide, narrow;
        // The options are saved as well as applied, so the finally block must put the old values
        // back even when a step in between throws.
        try
        {
            yield return Show(() => SetFov(100), "bugs1_fov_100");
            wide = Fov;
            yield return Show(() => SetFov(50), "bugs1_fov_50");
            narrow = Fov;
            LegacyOption.Toggle();
            yield return Pause(0.5f);
            yield return Show(() => LegacyOption.TestTab(GraphicsTab), "bugs1_option_graphics");
            LegacyOption.Toggle();
        }
        finally
        {
            // Saves and applies the values loaded before the first change, which also restores the
            // Gamma switch.
            Use(before);
        }
        yield return Pause(0.5f);
        Log($"fov map={ofMap} on100={wide} on50={narrow} restored={Fov}");
        Check(wide == 100 && narrow == 50, "FOV option not applied");
    }

    private static void SetFov(int degrees)
    {
        // Starts from the saved options, so the other settings are carried along and Gamma and
        // GammaValue are the two that change.
        var values = GameOptions.Load();
        values.Gamma = true;
        values.GammaValue = degrees;
        Use(values);
    }

    private static void Use(GameOptions.Values values)
    {
        GameOptions.Save(values);
        GameOptions.Apply(values);
    }
}
