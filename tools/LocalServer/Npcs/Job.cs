namespace VQ.LocalServer;

/// <summary>What kinds of people do, as their table numbers it.</summary>
public enum Job { Sells = 1, KeepsGuilds = 3, KeepsGoods = 4, HuntsKillers = 9, Trains = 10, Travels = 15 }
