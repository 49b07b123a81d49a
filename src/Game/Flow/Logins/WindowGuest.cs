namespace VQ.Game.Flow;

/// <summary>
/// Which guest of a login server this window plays as. A window keeps its guest until it is closed, and the next window that is opened
/// in its order gets the same one. So friends at one computer have their own characters again, in whatever order they press "Guest".
/// </summary>
internal sealed class WindowGuest
{
    private const int MostGuests = 20; // more than there are windows

    private readonly GuestClaim claim = new();
    private readonly GuestAccount first;

    /// <param name="first">The first guest of the login server.</param>
    public WindowGuest(GuestAccount first)
    {
        this.first = first;
        Guest = first.WithNumber(LogFile.WindowNumber);
        if (claim.Take(Guest)) return;
        // The lowest free number, so that no guest is made that only a third window would lead to.
        for (Guest = first; !claim.Take(Guest);) Guest = Guest.Next();
    }

    /// <summary>The guest for the next login. It may not be stored yet.</summary>
    public GuestAccount Guest { get; private set; }

    /// <summary>
    /// A window that is alone and has no guest takes a stored one: the player may have been in the second window the last time. Beside
    /// other windows it would take the guest of a friend who opens theirs later.
    /// </summary>
    public void FindStored()
    {
        if (Guest.IsReplacement || Guest.Load() != null) return;
        var others = Enumerable.Range(1, MostGuests).Where(number => number != Guest.Number).Select(first.WithNumber).ToArray();
        if (others.Any(GuestClaim.IsHeld)) return;
        if (Array.Find(others, static other => other.Id.Length > 0) is { } stored && claim.Take(stored)) Guest = stored;
    }

    /// <summary>
    /// Earlier versions stored the guests for another player's world as those of the player's own. Copies the window's guest if it is one
    /// of them.
    /// </summary>
    /// <param name="ownFirst">The first guest of the player's own world.</param>
    public void Adopt(GuestAccount ownFirst)
    {
        if (Guest.IsReplacement || Guest.Load() != null) return;
        var stored = ownFirst.WithNumber(Guest.Number).Load();
        if (stored?.Password.Length > 0 && SharedServer.IsOwnAccount?.Invoke(stored.Id) == false) Guest.Save(stored);
    }

    /// <summary>
    /// The server may refuse a guest by mistake, so the player tries again. After two refusals in a row the next login is that of its
    /// replacement. The refused one stays, and is tried first after the next start.
    /// </summary>
    /// <returns>Whether to log in as the replacement at once: it exists, and the player has heard of the refusal before.</returns>
    public bool OnRefused()
    {
        var refusals = Guest.CountRefusal();
        if (refusals < 2) return false;
        Guest = Guest.Replacement();
        return refusals > 2 && Guest.Load() != null;
    }

    /// <summary>Begins with the refused guest again, because no replacement could be created.</summary>
    public void StartOver() => Guest = first.WithNumber(Guest.Number);

    /// <summary>Stores an account that the server has just created.</summary>
    public void Store(LoginForm created)
    {
        // On a disk without file locks another client may have stored one in the meantime.
        while (Guest.Load() != null) Guest = Guest.Next();
        Guest.Save(created);
    }

    public void Release() => claim.Release();
}
