namespace VQ.Game.Windows;

/// <summary>The window itself and its two shortcuts in the dock. It has the PC's look wherever that document is packaged.</summary>
internal sealed class SkillBookView(SkillUiUxel window)
{
    private const string Document = "10";

    private RectNode? frame;
    private RectNode? skillsShortcut;
    private RectNode? trainingShortcut;
    private RectNode? trainingMark;
    private (uint Points, int Level, int Stage, bool Pending)? marked;

    /// <summary>Null while the window is closed.</summary>
    public RectNode? Frame => frame;

    public BookPage? Page { get; private set; }

    public bool PcLook => Page is PcSkillPage or PcTrainingPage;

    public TrainingChoice Training { get; } = new();

    public void Build()
    {
        Shortcut(ref skillsShortcut, Dock.Skills, Txt.SkillTitle, abilities: false);
        Shortcut(ref trainingShortcut, Dock.Training, Txt.SkillTopAbility, abilities: true);
        trainingMark = Dock.AddMark(trainingShortcut!, window.Root);
        marked = null;
        ShowMark();
        var former = frame?.Get<Canvas>();
        SkillWidgets.Discard(ref frame);
        Page = null;
        if (!window.WindowOpen) return;
        if (LegacyLayout.Packaged(Document))
        {
            var book = new PcBook(window, LegacyLayout.Load(Document)!);
            frame = book.Frame;
            Page = window.AbilityView ? new PcTrainingPage(window, book) : new PcSkillPage(window, book);
        }
        else
        {
            var book = new KitBook(window);
            frame = book.Frame;
            Page = window.AbilityView ? new KitTrainingPage(window, book) : new KitSkillPage(window, book);
        }

        // The quick bar stays beneath every window. When the book opens it comes to the front, but not when it is only built again.
        var canvas = frame.Add<Canvas>();
        canvas.Order = LegacyKit.WindowOrder;
        if (former != null) canvas.TakePlaceOf(former);
    }

    public void Apply()
    {
        ShowMark();
        Page?.Apply();
    }

    // While there are enough points for the next level of some ability.
    private void ShowMark()
    {
        var m = window.Model;
        var now = (m.AbilityExp, m.CharacterLevel, m.CharacterStage, m.TrainingPending);
        if (marked == now) return;
        marked = now;
        trainingMark?.Active = CanTrainAny(m);
    }

    // A separate method, because the lambda's closure is allocated when its method begins, even if that returns at once.
    private static bool CanTrainAny(SkillWindowModel m) => TrainingEntry.All.Any(ability => ability.CanTrain(m));

    private void Shortcut(ref RectNode? node, int cell, string text, bool abilities)
    {
        SkillWidgets.Discard(ref node);
        var on = window.WindowOpen && window.AbilityView == abilities;
        node = HudLayout.MenuButton(window.Layer, window.Root, cell, text, on, () => window.OpenPage(abilities)).Rt;
    }
}
