using VQ.Net;

namespace VQ.Game.Windows;

/// <summary>
/// The six large buttons of the touch layouts. What they are bound to stays on this device, for each hero: a skill as its
/// index, an ability as its id negated. A binding that the hero can't use now is kept, and shows an empty button.
/// </summary>
internal sealed class CombatButtons(SkillUiUxel window)
{
    private const int Count = 6;

    // Their middles in the touch design.
    private static readonly Vector2[] touchPoints =
        [new(746, 431), new(775, 362), new(843, 334), new(681, 387), new(725, 312), new(800, 269)];

    private readonly int[] bindings = new int[Count];
    private readonly List<CombatButtonFace> buttons = [];
    private uint boundHero;

    /// <summary>Null in a layout without them.</summary>
    public RectNode? Node { get; private set; }

    public static string CombatKey(uint hero, int pos) => $"vq.combat.{hero}.{pos}";

    public void Load(uint hero)
    {
        boundHero = hero;
        for (var pos = 0; pos < Count; pos++) bindings[pos] = Settings.Int(CombatKey(hero, pos));
    }

    /// <param name="quickCell">The side of a quick cell: in portrait the buttons stand left of their column, above the attack.</param>
    public void Build(float quickCell)
    {
        buttons.Clear();
        Node = null;
        if (HudLayout.WindowsHud && !HudLayout.HandheldPc) return;
        var offset = window.Portrait && !HudLayout.HandheldPc ? new Vector2(-26 - quickCell, 162) : Vector2.Zero;
        Node = Ui.Place(Ui.Node(window.Layer, "combat slots"), Vector2.UnitX, Vector2.Zero, offset, Vector2.Zero);
        for (var pos = 0; pos < Count; pos++) buttons.Add(new(window, Node, pos, PlaceOf(pos, window.Root)));
    }

    public void Apply(SkillWindowModel model)
    {
        Node?.Active = model.MobileCombatVisible;
        for (var pos = 0; pos < buttons.Count; pos++)
        {
            if (Ability(pos) is { } ability) buttons[pos].Show(ability, model);
            else buttons[pos].Show(Skill(pos), model);
        }
    }

    /// <summary>The practised skill that a button is bound to, if any.</summary>
    public SkillSlotView? Skill(int pos)
    {
        if (bindings[pos] < 1) return null;
        foreach (var skill in window.Model.Slots.Values)
            if (skill.SkillIdx == bindings[pos] && skill.Sung >= 1) return skill;
        return null;
    }

    public void Clear(int pos) => Bind(pos, 0);

    /// <summary>
    /// A selected skill is bound to the button, for players who can't drag. If nothing is selected, the button's skill is used.
    /// </summary>
    public void Press(int pos, ISkillEvents events)
    {
        if (window.Slot(window.Selected) is { Sung: >= 1 } selected)
        {
            Bind(pos, selected.SkillIdx);
            window.Selected = -1;
        }
        else if (Ability(pos) is { } ability) events.OnAbilityUse(ability.Id);
        else if (Skill(pos) is { } skill) events.OnSkillActivate(skill.Pos);
    }

    /// <summary>Takes what is being dragged. A quick cell keeps what it holds.</summary>
    public void Drop(int pos)
    {
        var binding = UiDrag.Kind switch
        {
            UiDrag.Skill when window.Slot(UiDrag.Pos) is { Sung: >= 1 } skill => skill.SkillIdx,
            UiDrag.Ability => BindingOfAbility(UiDrag.Pos),
            UiDrag.Quick when UiDrag.Pos / QuickPos.Cells == window.Model.QuickPage =>
                BindingOf(window.Bar.Quick(UiDrag.Pos % QuickPos.Cells)),
            _ => 0,
        };
        if (binding != 0) Bind(pos, binding);
    }

    /// <summary>From the node's corner, y down.</summary>
    private static Rect PlaceOf(int pos, Ui.Root root)
    {
        if (HudLayout.HandheldPc)
        {
            var unit = HudLayout.PcUnit(root);
            return Around((HudLayout.PcSkills[pos] - new Vector2(HudLayout.PcWidth, HudLayout.PcHeight)) * unit, HudLayout.PcRing * unit.Y);
        }
        if (root.Portrait)
        {
            var (row, column) = Math.DivRem(pos, root.Width < 960 ? 2 : 3);
            return new Rect(-96 - 106 * column, -96 - 106 * row, 96, 96);
        }
        var offset = HudLayout.TouchOffset(root, touchPoints[pos].X, touchPoints[pos].Y);
        return Around(offset with { Y = -offset.Y }, 52 * HudLayout.TouchScale(root));

        static Rect Around(Vector2 middle, float size) => new(middle.X - size / 2, middle.Y - size / 2, size, size);
    }

    private TrainingEntry? Ability(int pos) => bindings[pos] < 0 ? TrainingEntry.LearnedAbility(window.Model, -bindings[pos]) : null;

    private int BindingOfAbility(int id) => TrainingEntry.LearnedAbility(window.Model, id) != null ? -id : 0;

    private int BindingOf(QuickCellView? held) => held?.Kind switch
    {
        QuickCellView.Skill => held.SkillIdx,
        QuickCellView.Ability => BindingOfAbility(held.SkillIdx),
        _ => 0,
    };

    private void Bind(int pos, int binding)
    {
        if (boundHero == 0) return;
        bindings[pos] = binding;
        Settings.Set(CombatKey(boundHero, pos), binding);
        Settings.Save();
        Apply(window.Model);
    }
}
