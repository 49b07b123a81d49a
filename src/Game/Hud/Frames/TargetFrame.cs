namespace VQ.Game.Hud;

/// <summary>Shows the selected target. Monsters have a separate frame, and so have NPCs on the PC.</summary>
internal sealed class TargetFrame(HudUxel hud) : HudPanel(hud)
{
    private const float Height = 84, NameOnlyHeight = 50, PcTop = 10, UprightTop = 150;

    private TargetInfo? target;
    private RectNode frame = null!, loot = null!, ride = null!, close = null!;
    private RawImage? backdrop;
    private Label name = null!;
    private Ui.Bar life = null!;
    private NpcPlate? plate;
    private MonsterFrame? monster;

    /// <summary>Where it ends on an upright screen.</summary>
    public static float UprightBottom => UprightTop + Height;

    /// <summary>The target can be talked to, but not attacked.</summary>
    public bool TalkOnly => target is { CanTalk: true, CanAttack: false };

    /// <summary>Its lower edge on a PC.</summary>
    public static float PcBottom(Ui.Root root) => Math.Max(TopOfLarge(root), PcTop) + Height;

    /// <summary>
    /// Hangs a target's frame at the top: clear of the hero's frame and the buffs, and below the shortcuts of a handheld PC.
    /// </summary>
    /// <param name="place">The frame's rectangle on a wide screen, from the middle of the upper edge, y down.</param>
    public static void Place(RectNode node, Ui.Root root, Rect place)
    {
        var left = Math.Max(root.Width / 2 + place.X, HeroFrame.RightEdge(root) + 4);
        if (root.Portrait) Ui.Box(node, 12, UprightTop, place.Width, place.Height);
        else Ui.Box(node, left, Math.Max(TopOfLarge(root), place.Y) + (HudLayout.HandheldPc ? 50 : 0), place.Width, place.Height);
    }

    // In a large interface on the PC the buffs reach into the middle, so the frame hangs below them, and above the shortcuts.
    private static float TopOfLarge(Ui.Root root)
    {
        if (!HudLayout.NativeWindowsHud || HudLayout.HandheldPc || Ui.Root.Percent <= 100) return 0;
        var pixel = HudLayout.PcUnit(root).Y * Ui.Root.Percent / 100;
        return Math.Min(HudLayout.PcBuffsBottom * pixel, HudLayout.PortButtonsPcY * pixel - Height);
    }

    public void Set(TargetInfo? newTarget)
    {
        target = newTarget;
        Show();
        Hud.Controls.ShowActions();
    }

    public override void Build()
    {
        var pc = HudLayout.WindowsHud;
        frame = (pc ? Ui.Img(Layer, "target frame", Color.Clear) : Ui.Window(Layer, "target frame")).Rt;
        backdrop = pc ? HudLayout.DesktopArt(frame, "quest") : null;
        backdrop?.TakesHits = true; // a click on the frame isn't meant for the ground behind it
        var width = Root.Portrait ? 330 : 350;
        Place(frame, Root, new Rect((HudLayout.Layers(Root) ? 40 : 0) - width / 2, PcTop, width, Height));
        WindowMover.Control(frame, "target");

        name = HudKit.Outlined(frame, "", 21, Ui.TextMain, TextAlign.MiddleCenter, new Rect(16, 6, frame.Width - 76, 38)).Verbatim();
        loot = HudKit.Tab(frame, "ของดรอป", false, 16, new Rect(frame.Width - 106, Height, 100, 37), ShowLoot).Rt;
        ride = HudKit.Tab(frame, "ขึ้นขี่", false, 16, new Rect((frame.Width - 100) / 2, 46, 100, 34), Ride).Rt;
        ride.Name = "ride";
        life = Ui.MakeBar(frame, Ui.HpColor, 15);
        Ui.Box(life.Rt, 16, 48, frame.Width - 32, 20);
        close = HudKit.Hang(Ui.WindowClose(frame, Clear).Rt, HudKit.TopRight, -8, -8, 34, 34);
        plate = pc ? new NpcPlate(frame, Clear, () => Hud.Events?.OnTalkPressed()) : null;
        monster = MonsterFrame.Build(Layer, Root, ShowLoot);
        Show();
    }

    private void Show()
    {
        var inMonsterFrame = monster != null && target is { MonsterKind: > 0 };
        monster?.Show(inMonsterFrame ? target : null);
        frame.Active = target != null && !inMonsterFrame;
        if (target == null || inMonsterFrame) return;

        var plateOnly = plate != null && TalkOnly && !target.ShowLife;
        plate?.Show(TalkOnly ? TargetTitle.Name(target) : null, plateOnly ? 0 : Height);
        backdrop?.Node.Active = !plateOnly;
        name.Node.Active = !plateOnly;
        close.Active = !plateOnly;
        loot.Active = target.MonsterKind > 0;
        ride.Active = target.Mount != 0 && Game?.Pets.HorseMounted(target.Mount) == false;
        frame.SizeDelta = frame.SizeDelta with { Y = plate != null || target.ShowLife || loot.Active || ride.Active ? Height : NameOnlyHeight };
        name.Text = TargetTitle.Of(target);
        life.Rt.Active = target.ShowLife;
        var amount = new Amount(target.Life, target.MaxLife);
        life.Set(amount.Share, amount.ToString());
    }

    private void Clear() => Hud.Events?.OnClearTarget();

    // Clears the selection as well: a rider does not need the mount's ring and name.
    private void Ride()
    {
        if (target is not { Mount: not 0 and var mount }) return;
        Hud.Systems.SocialAction(Game?.Pets.RequestHorse(mount, true) == true);
        Clear();
    }

    private void ShowLoot()
    {
        if (target is { MonsterKind: > 0 }) Hud.ShowMonsterLoot(target.Name, target.MonsterKind);
    }
}
