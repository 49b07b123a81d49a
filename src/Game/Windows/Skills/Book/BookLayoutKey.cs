namespace VQ.Game.Windows;

/// <summary>What decides which cells and rows the open book has. Any other change of the model only refills them.</summary>
internal readonly record struct BookLayoutKey(int Page1, int Page2, bool Formations, bool Titan, int Stage, int Abilities)
{
    public static BookLayoutKey Of(SkillWindowModel m, bool training) =>
        new(m.UsablePage1, m.UsablePage2, m.HasJinbub, m.HasTitan, training ? m.CharacterStage : 0, training ? TrainingEntry.All.Count : 0);
}
