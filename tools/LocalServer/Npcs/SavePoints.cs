namespace VQ.LocalServer;

/// <summary>The NPCs that keep save points. Heroes who save beside one of them revive at that position.</summary>
public static class SavePoints
{
    private const int Keeper = 30, OtherKeeper = 83; // kinds of NPCs

    public static bool Keeps(Atlas.Person person) => person.Kind is Keeper or OtherKeeper;
}
