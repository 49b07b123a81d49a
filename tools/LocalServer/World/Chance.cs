namespace VQ.LocalServer;

/// <summary>All random decisions. Test runs turn chance off, so that their results never change.</summary>
public sealed class Chance(bool on)
{
    /// <summary>For tests with chance off: every random event with a probability above 0 happens, for example a failed craft.</summary>
    public bool AlwaysHits { get; set; }

    /// <summary>Returns true with this probability. With chance off, returns false unless <see cref="AlwaysHits"/> is set.</summary>
    public bool Hits(double probability) => on ? Random.Shared.NextDouble() < probability : AlwaysHits && probability > 0;

    /// <summary>A random number from min to max, both included. With chance off, the middle.</summary>
    public int Between(int min, int max) => on ? Random.Shared.Next(min, max + 1) : (min + max) / 2;

    /// <inheritdoc cref="Between(int, int)"/>
    public float Between(float min, float max) => float.Lerp(min, max, on ? Random.Shared.NextSingle() : 0.5f);

    /// <summary>A random element. With chance off, the first one.</summary>
    public T Pick<T>(IReadOnlyList<T> choices) => choices[on ? Random.Shared.Next(choices.Count) : 0];

    /// <summary>A random element, by weight. With chance off, the first one.</summary>
    public T Pick<T>(IReadOnlyList<T> choices, Func<T, int> weight)
    {
        var left = on ? Random.Shared.Next(choices.Sum(weight)) : 0;
        return choices.First(choice => (left -= weight(choice)) < 0);
    }
}
