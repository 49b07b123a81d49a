namespace VQ.LocalServer;

/// <summary>All random decisions. Test runs turn chance off, so that their results never change.</summary>
public sealed class Chance(bool on)
{
    /// <summary>With chance off: everything that may happen does, so that a test can see a craft fail.</summary>
    public bool AlwaysHits { get; set; }

    /// <summary>Never, with chance off.</summary>
    public bool Hits(double probability) => on ? Random.Shared.NextDouble() < probability : AlwaysHits && probability > 0;

    /// <summary>Both ends included; the middle, with chance off.</summary>
    public int Between(int min, int max) => on ? Random.Shared.Next(min, max + 1) : (min + max) / 2;

    /// <inheritdoc cref="Between(int, int)"/>
    public float Between(float min, float max) => float.Lerp(min, max, on ? Random.Shared.NextSingle() : 0.5f);

    /// <summary>The first, with chance off.</summary>
    public T Pick<T>(IReadOnlyList<T> choices) => choices[on ? Random.Shared.Next(choices.Count) : 0];

    /// <summary>Each as often as its weight says; the first, with chance off.</summary>
    public T Pick<T>(IReadOnlyList<T> choices, Func<T, int> weight)
    {
        var left = on ? Random.Shared.Next(choices.Sum(weight)) : 0;
        return choices.First(choice => (left -= weight(choice)) < 0);
    }
}
