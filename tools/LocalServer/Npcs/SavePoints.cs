namespace VQ.LocalServer;

/// <summary>Some people remember heroes, who then log in and rise again beside them.</summary>
public static class SavePoints
{
    private const int Keeper = 30, OtherKeeper = 83; // kinds of people

    public static bool Keeps(Atlas.Person person) => person.Kind is Keeper or OtherKeeper;
}
