namespace VQ.LocalServer;

/// <summary>
/// For the scenario of the abilities, whose hero is trained only in the client: the first reinforcement is refused, the
/// next gets an option with a known number.
/// </summary>
internal sealed class ScriptedSmith
{
    public const uint OptionId = 7811;

    private int asked;

    public static ScriptedSmith? For(Hero hero) =>
        hero.World.TestRuns && hero.Character.Name.StartsWith("EntryQA", StringComparison.Ordinal) ? hero.States.Of<ScriptedSmith>() : null;

    public bool NextSucceeds() => ++asked > 1;
}
