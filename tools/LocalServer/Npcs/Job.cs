namespace VQ.LocalServer;

/// <summary>The jobs of NPCs, by their numbers in the table.</summary>
public enum Job { Sells = 1, KeepsGuilds = 3, KeepsGoods = 4, HuntsKillers = 9, Trains = 10, Travels = 15 }
