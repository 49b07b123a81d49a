using System.Collections;
using VQ.Game.Windows;
using VQ.World;
using static VQ.Game.AutoTests.SkillPages;

namespace VQ.Game.AutoTests;

/// <summary>From the login into the world and back, with a picture of every skinned screen and window.</summary>
[Plays("uiskin", Limit = 300)]
internal sealed class UiSkinScenario : ItemScenario
{
    private const string Training = Layer + "skill window legacy/training sheet";
    private const string CharacterSheet = "Items/items/character backdrop/window equip/";
    private const int WearableSlots = 13, SelectedSkill = 601;
    private const byte FirstGrade = (byte)'B';
    private const float Megabyte = 1 << 20;

    private static readonly string[] baseSprites = ["kit.window", "kit.btn_gold", "kit.slot"];
    private static readonly string[] layerSprites =
        ["hud.menubar", "hud.quick", "hud.chat", "hud.frame", "inv.bag", "inv.char", "skill.window"];
    private static readonly string[] sheetTabs = ["พลังธาตุ", "ข้อมูล", "ค่าสถานะ"];

    private FrontReview Front => field ??= With<FrontReview>();

    protected override IEnumerator Play()
    {
        var landscape = Screen.Width >= Screen.Height;
        yield return ToLogin(shots: false);
        CheckBaseSkin();
        yield return Shot("login", after: 0.3f);
        yield return Front.Review();
        yield return ReviewHud();
        yield return Train();
        yield return ChatAndMenu();
        yield return SheetAndBag();
        yield return Dialogs();
        yield return SkillWindow();

        ReportSkin();
        foreach (var sprite in landscape ? layerSprites : [])
            Check(Skin.Known(sprite), $"layer sprite {sprite} is missing: a screen with a mock-up was not built from its layers");
        WorldMetrics();
        yield return LeaveToSelect();
        yield return WaitAtlas("select", landscapeOnly: true);
        yield return Shot("select_after_world", after: 1.5f);
        yield return Logout();
    }

    private static string Describe(Texture texture) => $"{texture.Width} x {texture.Height} {(texture as Texture2D)?.Format}";

    private static bool IsSkin(Texture texture) =>
        texture.Name is "kit" or "logo" or "bg" || texture.Name.StartsWith("ui/skin/", StringComparison.Ordinal);

    private void CheckBaseSkin()
    {
        Check(Skin.Ready && baseSprites.All(Skin.Has) && Skin.Background != null && Skin.Logo != null,
            "the base skin (UiSkin: kit, background, logo, skin.json) is missing in this build");
        var kit = Skin.Get("kit.window")!.Texture;
        Metric("skin_background", Describe(Skin.Background));
        Metric("skin_logo", Describe(Skin.Logo));
        Metric("skin_kit", $"{Describe(kit)} mips {kit.MipCount} {kit.Filter}");
        Check(kit.MipCount == 1, "the kit atlas has mip maps");
    }

    private IEnumerator ReviewHud()
    {
        Step("channel list, loading screen, the main HUD (mock-up page 04)");
        yield return EnterWorld(shots: true);
        yield return Wait(() => Flow.Systems is { Visible: true }, 15, "chat / item windows ready (tables loaded)");
        yield return WaitAtlas("hud", landscapeOnly: true);
        yield return ReachLevel(10);
        yield return Pause(3);

        Step("inspect the minimap, ten vertical quick slots and bottom dock");
        var expected = HudLayout.WindowsHud ? 20 : 10;
        var found = NodePath.All<SkillCell>(Find(Layer + "quick bar")).Count();
        Check(found == expected, $"the quick bar must have {expected} slots, found {found}");
        Check(Find("map surround/terrain")?.Get<RawImage>()?.Picture != null, "missing minimap texture");
        yield return Shot("hud", after: 1.2f);
    }

    private IEnumerator Train()
    {
        var button = Find(Layer + "button ทักษะ");
        Check(button != null, "missing abilities dock button");
        Trigger(button);
        yield return null;
        Check(Sys.SkillUi.WindowOpen && Find(Training) != null, "ability button opened the wrong window");
        var sword = Find(Training + "/ability 100");
        Check(sword != null, "missing sword training cell");
        Hand.ClickObject(sword);
        yield return Pause(0.2f);

        var train = Find(Training + "/MGI_SURYUN_BTN")?.Get<LegacyButton>();
        Check(train is { Interactable: true }, "eligible ability cannot train");
        Hand.ClickObject(train.Node);
        yield return Wait(() => Game.World!.Hero!.AbilityInfo.AbilityDataArray[0] == FirstGrade, 5, "training grade one acknowledged");
        yield return Shot("ability_training");
        Sys.SkillUi.CloseWindow();
        yield return null;
    }

    private IEnumerator ChatAndMenu()
    {
        Sys.ChatUi.OpenInput();
        Sys.ChatUi.SetInput(MarkTyped("สวัสดีครับทุกท่าน"), open: true);
        yield return Shot("hud_chat", after: 0.3f);
        Sys.ChatUi.SetInput("", open: false);
        Sys.ChatUi.CloseInput();
        Hud.ToggleMenu();
        yield return Shot("menu", after: 0.2f);
        Hud.ToggleMenu();
        Hud.TestOpenGraphics();
        yield return Shot("graphics", after: 0.2f);
        Hud.CloseDialog();
    }

    private IEnumerator SheetAndBag()
    {
        Step("bag and character window (mock-up page 07)");
        ItemUi.ToggleEquipment();
        yield return Pause(0.5f);
        Check(NodePath.All<ItemCell>(Find(CharacterSheet + "worn equipment")).Count() == WearableSlots, "expected 13 wearable slots");
        foreach (var label in sheetTabs)
        {
            var tab = Find($"{CharacterSheet}character attributes/button {label}");
            Check(tab != null, $"missing character tab {label}");
            Trigger(tab);
            yield return Pause(0.2f);
        }
        yield return Shot("character_sheet");
        Check(ItemUi is { EquipmentOpen: true, InventoryOpen: false }, "expected character sheet alone");

        ItemUi.ToggleInventory();
        yield return WaitAtlas("inventory", landscapeOnly: true);
        yield return Wait(() => ItemIcons.Ready && ItemIcons.PagesLoaded > 0, 10, "item icons");
        foreach (var item in Game.Items.All) ItemIcons.ForItem(item.InfoIdx);
        yield return Pause(1.5f);
        Check(ItemUi is { EquipmentOpen: false, InventoryOpen: true }, "expected inventory alone");
        yield return Shot("inventory");

        ItemUi.Selected = FilledBagCell;
        yield return Pause(0.3f);
        Check(ItemUi.TooltipShown, "selecting an item did not open its tooltip");
        yield return Shot("inventory_tooltip");
        ItemUi.Selected = -1;
    }

    private IEnumerator Dialogs()
    {
        ItemUi.AskCount("แบ่ง", max: 20, initial: 5, _ => { }, null);
        yield return Shot("number_box", after: 0.3f);
        ItemUi.CloseDialogs();
        ItemUi.AskConfirm(GameLanguage.Fill(Txt.CharDeleteAsk, Front.FirstName), "ใช่", "ไม่", null, null);
        yield return Shot("yes_no_box", after: 0.3f);
        ItemUi.CloseDialogs();
        ItemUi.CloseWindows();
    }

    private IEnumerator SkillWindow()
    {
        Step("skill window (mock-up page 05)");
        Sys.Skills.OnSkillWindowButton();
        yield return WaitAtlas("skill", landscapeOnly: true);
        yield return Wait(() => ItemIcons.Ready && ItemIcons.SkillIconCount > 0, 10, "skill icons");
        yield return Pause(1.2f);
        Check(Sys.SkillUi.WindowOpen, "the skill window did not open");
        yield return Shot("skill");

        Sys.SkillUi.Selected = SelectedSkill;
        yield return Pause(0.4f);
        Check(Sys.SkillUi.TooltipShown, "selecting a skill did not show its details");
        yield return Shot("skill_selected");
        Sys.SkillUi.Selected = -1;
        Sys.Skills.OnSkillWindowButton();
    }

    private void ReportSkin()
    {
        Step("what the skin reports");
        Metric("skin", Skin.Summary());
        Metric("skin_content_atlases_loaded", Skin.ContentAtlasesLoaded);
        Metric("skin_content_png_bytes", Skin.ContentBytes);
        Metric("ui_texture_mb", TextureStats.Total(IsSkin, out var textures) / Megabyte);
        Metric("ui_textures", textures);
        Metric("thai_mark_fix_unmatched", ThaiMarkFix.Unmatched);
        Metric("text_span_colors_unmatched", TextSpanColors.Unmatched);
    }
}
