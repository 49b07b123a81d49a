using System.Globalization;

namespace VQ.Game.Hud;

/// <summary>The hero's name, level, life, mana, shield and experience, at the upper left.</summary>
internal sealed class HeroFrame(HudUxel hud) : HudPanel(hud)
{
    private HeroWidgets widgets = null!;
    private string name = "";
    private int level;
    private Amount life, mana, shield, exp;

    public static float RightEdge(Ui.Root root) => HudLayout.WindowsHud ? 276 * HudLayout.PcUnit(root).X * Ui.Root.Percent / 100 : 311;

    /// <summary>Lower edge of the PC frame, including the spirit gauge below it.</summary>
    public static float PcBottomEdge(Ui.Root root) => 102 * HudLayout.PcUnit(root).Y * Ui.Root.Percent / 100;

    public void SetHero(string? newName, int newLevel)
    {
        name = newName ?? "";
        level = newLevel;
        ShowHero();
    }

    public void SetVitals(Amount newLife, Amount newMana, Amount newExp)
    {
        if (life != newLife) Fill(widgets.Life, life = newLife);
        if (mana != newMana) Fill(widgets.Mana, mana = newMana);
        if (exp != newExp) FillExp(exp = newExp);
    }

    public void SetShield(Amount newShield)
    {
        if (shield != newShield) Fill(widgets.Shield, shield = newShield);
    }

    public override void Build()
    {
        var frame = Ui.Node(Layer, "hero frame");
        Ui.Stretch(Ui.Img(frame, "ground", Color.Clear, raycast: true).Rt); // a click on it isn't meant for the world
        widgets = HudLayout.WindowsHud ? PcHeroFrame.Build(frame, Root) : TouchHeroFrame.Build(frame);
        WindowMover.Control(frame, "hero");
        ShowHero();
        Fill(widgets.Life, life);
        Fill(widgets.Mana, mana);
        Fill(widgets.Shield, shield);
        FillExp(exp);
    }

    private void ShowHero()
    {
        widgets.Name.Text = name;
        widgets.Level.Text = HudLayout.WindowsHud ? $"{level}" : $"Lv.{level}";
    }

    private static void Fill(Ui.Bar bar, Amount amount) => bar.Set(amount.Share, amount.ToString());

    private void FillExp(Amount amount) =>
        widgets.Exp.Set(amount.Share, (amount.Share * 100).ToString("0.00", CultureInfo.InvariantCulture) + "%");
}

/// <summary>What changes in the hero's frame, in either layout.</summary>
internal sealed record HeroWidgets(Label Name, Label Level, Ui.Bar Life, Ui.Bar Mana, Ui.Bar Shield, Ui.Bar Exp);
