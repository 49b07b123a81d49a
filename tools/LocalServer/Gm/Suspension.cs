namespace VQ.LocalServer;

/// <summary>A game master keeps an account from logging in.</summary>
public sealed class Suspension
{
    public DateTimeOffset Until { get; set; }

    public static Suspension Of(Account account) => account.Sections.Of<Suspension>();

    public static bool Holds(Account account) => Of(account).Until > DateTimeOffset.UtcNow;

    /// <summary>How long it still holds, rounded up; 0 for good.</summary>
    public static long MinutesLeft(Account account) => Of(account).Until is var until && until == DateTimeOffset.MaxValue
        ? 0
        : (long)Math.Ceiling((until - DateTimeOffset.UtcNow).TotalMinutes);
}
