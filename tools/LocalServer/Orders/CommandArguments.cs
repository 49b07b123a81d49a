using System.Globalization;

namespace VQ.LocalServer;

/// <summary>
/// What follows the name of a command or an order, counted from 0. Reading a missing word, or one that is no number, throws, which
/// ends the command and reports it to the sender. So read all arguments before changing anything.
/// </summary>
public sealed class CommandArguments(string line)
{
    private readonly string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public int Count => words.Length;

    public string Text(int index) => index < Count ? words[index] : throw new InvalidArgumentsException();

    /// <summary>The line from this word on, with its blanks; empty when it is shorter.</summary>
    public string Rest(int index = 0) => index < Count ? line.Split(' ', index + 1, StringSplitOptions.RemoveEmptyEntries)[index] : "";

    /// <summary>The first word, which must be one of these.</summary>
    public string OneOf(params ReadOnlySpan<string> known) => known.Contains(Text(0)) ? Text(0) : throw new InvalidArgumentsException();

    public int Int(int index) => Number<int>(index);

    public int Int(int index, int otherwise) => index < Count ? Int(index) : otherwise;

    public float Float(int index) => Number<float>(index);

    public float Float(int index, float otherwise) => index < Count ? Float(index) : otherwise;

    public T Number<T>(int index) where T : System.Numerics.INumber<T> =>
        T.TryParse(Text(index), CultureInfo.InvariantCulture, out var number) && T.IsFinite(number)
            ? number
            : throw new InvalidArgumentsException();
}

/// <summary>A command can't be carried out with the words that it was given.</summary>
public sealed class InvalidArgumentsException : Exception;
