/*
 * Compares the processor time of refreshing and drawing the quick bar with and without cooldowns.
 * Run waits until the skill's icon is there or loading has failed, then CostOf feeds the window
 * ten models a second, each followed by six drawn frames.
 */
using VQ.Engine;
using VQ.Game.Windows;
using VQ.UiKit;

/// <summary>The desktop's quick bar with a skill in each of its twenty cells: at rest, and with all of them cooling down.</summary>
internal static class QuickBarBench
{
    private const int Turns = 2, ModelsPerSecond = 10, FramesPerModel = 6;
    private const int CooldownModels = 60;

    public static void Run()
    {
        Window.Open("bench", 1280, 720);
        var window = new SkillUiUxel();
        window.Show(true);
        BagBench.LoadIcons(window.Root);
        while (!ItemIcons.Failed && ItemIcons.ForSkill(101) == null) BagBench.Frames(1);

        // In turns, so that neither pays for the warming up alone.
        double idle = double.MaxValue, cooling = double.MaxValue;
        for (var turn = 0; turn < Turns; turn++)
        {
            idle = Math.Min(idle, CostOf(window, _ => 0));
            // The share left falls from 1 at step 0 to 1/60 at step 59 and then starts again. It
            // never reaches 0, so every cell cools down in every model.
            cooling = Math.Min(cooling, CostOf(window, step => 1 - (float)(step % CooldownModels) / CooldownModels));
        }
        Figure.AtMost("the quick bar, filled and drawn, with every cell cooling down, in times the idle one", cooling / idle, 2);
    }

    private static double CostOf(SkillUiUxel window, Func<int, float> cooldown)
    {
        // Lives outside Second, because Cost.OfProcess calls that ten times and the cooldown has
        // to run on through all 100 models.
        var step = 0;
        return Cost.OfProcess(Second);

        void Second()
        {
            for (var i = 0; i < ModelsPerSecond; i++)
            {
                window.Refresh(Full(cooldown(step++)));
                for (var frame = 0; frame < FramesPerModel; frame++) DrawnFrame();
            }
        }
    }

    private static void DrawnFrame()
    {
        BagBench.Frames(1);
        for (var i = 0; i < Canvas.Shown.Count; i++) UiRenderer.Draw(Canvas.Shown[i]);
    }

    private static SkillWindowModel Full(float cooldown)
    {
        var model = new SkillWindowModel { HeroId = 1, MussangText = "0%" };
        foreach (var cell in model.Quick)
        {
            cell.Kind = QuickCellView.Skill;
            cell.SkillIdx = cell.Low = cell.High = 101;
            cell.Cooldown = cooldown;
            // Seconds left, counted from 6 for a whole cooldown, plus one: 1 gives "7", 0.5 gives
            // "4" and 1/60 gives "1".
            cell.CoolText = cooldown > 0 ? $"{(int)(cooldown * CooldownModels / ModelsPerSecond) + 1}" : "";
        }
        return model;
    }
}
