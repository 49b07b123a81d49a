namespace VQ.Game.Windows;

/// <summary>Two rows of icons for what lasts on the hero, each with its remaining time.</summary>
internal sealed class StatusIcons(SkillUiUxel window)
{
    private const int Rows = 2;
    private const float Size = 36, Pitch = 38, Indent = 30, RowHeight = 52;
    private const float PortraitLeft = 352;

    private readonly List<(Image Icon, LocalizedLabel Text)> icons = [];
    private RectNode? row;

    // A narrow screen ends before the tenth.
    private int PerRow => window.Portrait ? Math.Clamp((int)((PortraitRoom - Indent) / Pitch), 1, 10) : 8;

    private float PortraitRoom => window.Root.Width - PortraitLeft;

    /// <summary>An alpha value that rises to 1 and falls back, again and again.</summary>
    /// <param name="lowest">The lowest alpha, from 0 to 255.</param>
    public static float Pulse(int lowest)
    {
        var range = 255 - lowest;
        return 1 - (float)Math.Abs(Clock.Unscaled * 300 % (2 * range) - range) / 255;
    }

    public BuffIconView? Buff(int index) => index >= 0 && index < window.Model.Buffs.Count ? window.Model.Buffs[index] : null;

    public RectNode? Icon(int index) => index < icons.Count ? icons[index].Icon.Rt : null;

    /// <summary>Makes an icon for each buff that has room. Those that are there stay, and so does the pointer's hold on them.</summary>
    public void Build()
    {
        if (row is not { Alive: true }) BuildRow();
        var wanted = Math.Min(window.Model.Buffs.Count, Rows * PerRow);
        while (icons.Count < wanted) icons.Add(MakeIcon(icons.Count));
        for (var k = 0; k < icons.Count; k++) icons[k].Icon.Node.Active = k < wanted;
        if (window.Pointer.Hover is (SkillUiUxel.KindBuff, var hovered) && hovered >= wanted) window.Pointer.ForgetHover();
    }

    public void Apply(SkillWindowModel model)
    {
        for (var k = 0; k < Math.Min(icons.Count, model.Buffs.Count); k++)
        {
            var (icon, text) = icons[k];
            var buff = model.Buffs[k];
            icon.Show(ItemIcons.ForBuff(buff.Icon));
            icon.Color = Color.White.WithAlpha(buff.Blink ? Pulse(lowest: 70) : 1);
            text.Text = buff.Text;
        }
    }

    private void BuildRow()
    {
        icons.Clear();
        row = Ui.Node(window.Layer, "status icons");
        WindowMover.Control(row, "status icons");
        if (window.Portrait) Ui.Box(row, PortraitLeft, 74, MathF.Min(380, PortraitRoom), Rows * RowHeight);
        else Ui.Box(row, 14, SkillWidgets.BelowHero(window.Root), 304, Rows * RowHeight);
        if (HudLayout.WindowsHud)
            HudLayout.MatchPc(row, window.Root, 306, HudLayout.PcBuffsTop, PerRow * 26.5f, HudLayout.PcBuffsBottom - HudLayout.PcBuffsTop);
    }

    private (Image, LocalizedLabel) MakeIcon(int index)
    {
        var icon = Ui.Img(row!, $"status {index}", Color.White, raycast: true);
        Ui.Box(icon.Rt, Indent + Pitch * (index % PerRow), RowHeight * (index / PerRow), Size, Size);
        SkillCell.On(icon.Node, window, SkillUiUxel.KindBuff, index);
        var text = Ui.Outline(Ui.Label(icon.Node, "", 14, Color.White, TextAlign.UpperCenter), 1);
        Ui.Box(text.Rt, -10, 32, 56, 18);
        return (icon, text);
    }
}
