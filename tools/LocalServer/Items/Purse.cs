namespace VQ.LocalServer;

/// <summary>Where money is kept. The first four have the numbers of the mall's buy types.</summary>
public enum Purse
{
    Mall = 1,
    Gold = 2,
    Money = 3,
    Platinum = 4,
    Store = 5,
}
