namespace VQ.Game.AutoTests;

/// <summary>A fresh account for one run.</summary>
internal sealed class TestAccount
{
    public string Id { get; } = "t" + RandomText(11, "abcdefghijklmnopqrstuvwxyz0123456789");

    /// <summary>A random password without characters that are easily confused.</summary>
    public string Password { get; } = RandomText(12, "ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789");

    public string Telephone { get; } = $"08{Random.Shared.Next(10000000, 99999999)}";

    public string Mail => Id + "@mail.invalid";

    /// <summary>A name that is hardly taken: this beginning and four digits.</summary>
    public static string Numbered(string name) => name + Random.Shared.Next(1000, 9999);

    private static string RandomText(int n, string alphabet) => new(Random.Shared.GetItems<char>(alphabet, n));
}
