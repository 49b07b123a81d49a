namespace VQ.LocalServer;

/// <summary>Finds any character by its id or name, whether it plays or not.</summary>
public sealed class Roster(AccountBook book)
{
    private readonly Dictionary<Character, Player> playing = [];
    private readonly List<Account> unbooked = [];

    /// <summary>Also those who are on their way between two maps.</summary>
    public IEnumerable<RosterEntry> Online => playing.Select(entry => new RosterEntry(entry.Value.Account, entry.Key, entry.Value));

    public IEnumerable<RosterEntry> All => Online.Concat(Absent);

    private IEnumerable<RosterEntry> Absent =>
        from account in book.Accounts.Concat(unbooked)
        from character in account.Characters
        where !playing.ContainsKey(character)
        select new RosterEntry(account, character, null);

    public RosterEntry? Find(uint id) => All.FirstOrDefault(entry => entry.Character.Id == id);

    public RosterEntry? Find(string name) =>
        All.FirstOrDefault(entry => entry.Character.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Adds an account that the book doesn't keep, so that its character is found while it is absent too.</summary>
    internal void AddTemporary(Account account) => unbooked.Add(account);

    internal void LogIn(Character character, Player player) => playing[character] = player;

    internal void LogOut(Character character) => playing.Remove(character);
}

/// <summary>A character, and whether it plays just now.</summary>
/// <param name="Player">Null while it is absent.</param>
public sealed record RosterEntry(Account Account, Character Character, Player? Player)
{
    public bool Online => Player != null;

    /// <summary>Null while it is absent or between two maps.</summary>
    public Hero? Hero => Player?.Hero;
}
