namespace VQ.LocalServer;

/// <summary>Finds any character by its id or name, whether it plays or not.</summary>
public sealed class Roster(AccountBook book)
{
    private readonly Dictionary<Character, Player> playing = [];
    private readonly List<Account> unbooked = [];

    /// <summary>Also those who are on their way between two maps.</summary>
    public IEnumerable<Resident> Online => playing.Select(entry => new Resident(entry.Value.Account, entry.Key, entry.Value));

    public IEnumerable<Resident> All => Online.Concat(Absent);

    private IEnumerable<Resident> Absent =>
        from account in book.Accounts.Concat(unbooked)
        from character in account.Characters
        where !playing.ContainsKey(character)
        select new Resident(account, character, null);

    public Resident? Find(uint id) => All.FirstOrDefault(resident => resident.Character.Id == id);

    public Resident? Find(string name) =>
        All.FirstOrDefault(resident => resident.Character.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>An account that the book doesn't keep, so that its character is found while it is absent too.</summary>
    internal void Know(Account account) => unbooked.Add(account);

    internal void LogIn(Character character, Player player) => playing[character] = player;

    internal void LogOut(Character character) => playing.Remove(character);
}

/// <summary>A character, and whether it plays just now.</summary>
/// <param name="Player">Null while it is absent.</param>
public sealed record Resident(Account Account, Character Character, Player? Player)
{
    public bool Online => Player != null;

    /// <summary>Null while it is absent or between two maps.</summary>
    public Hero? Hero => Player?.Hero;
}
