namespace VQ.Net;

/// <summary>Why an amount has changed: the flag of a <see cref="MSG_MONEY"/>. Each currency counts in its own way.</summary>
public static class MoneyChangeReason
{
    public const byte Gained = 1, Lost = 2, Looted = 64;

    /// <summary>Mall coins: the message carries the difference.</summary>
    public static class Mall
    {
        public const byte Spent = 1, Found = 2, Named = 3, Added = 5;
    }

    /// <summary>Gold: up to <see cref="Added"/> the message carries the difference, from there on the balance.</summary>
    public static class Gold
    {
        public const byte Spent = 1, Paid = 2, Charged = 3, Added = 4, Rewarded = 5, Received = 6, Balance = 9;
    }
}
