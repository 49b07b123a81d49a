namespace VQ.LocalServer;

/// <summary>The time until which a game master keeps an account from logging in.</summary>
public sealed class Suspension
{
    public DateTimeOffset Until { get; set; }

    public static Suspension Of(Account account) => account.Sections.Of<Suspension>();

    public static bool Holds(Account account) => Of(account).Until > DateTimeOffset.UtcNow;

    /// <summary>Minutes that are left, rounded up; 0 for a permanent suspension.</summary>
    public static long MinutesLeft(Account account) => Of(account).Until is var until && until == DateTimeOffset.MaxValue
        ? 0
        : (long)Math.Ceiling((until - DateTimeOffset.UtcNow).TotalMinutes);
}
