using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace VQ.Engine;

/// <summary>One value that a shader takes from materials, with its default.</summary>
/// <param name="Type">As GLSL calls it.</param>
/// <param name="Length">Elements of an array, 0 for a single value.</param>
internal sealed record ShaderProperty(string Name, string Type, int Length, Vector4 Default)
{
    public bool IsTexture => Type.StartsWith("sampler", StringComparison.Ordinal);
}

/// <summary>
/// The text of one shader, both of its stages in one. It is read without a graphics card: the lines
/// "uniform TYPE _Name = DEFAULT;" are its properties, and "#pragma queue N" says when its materials are drawn.
/// </summary>
internal sealed partial class ShaderSource
{
    private const string Folder = "Shaders/";
    private static readonly string[] endings = [".glsl"];

    private ShaderSource(string text)
    {
        Text = text;
        Properties = [.. PropertyLine().Matches(text).Select(Parse)];
        Clips = ClipLine().IsMatch(text);
        if (QueueLine().Match(text) is { Success: true } queue) Queue = int.Parse(queue.Groups[1].ValueSpan, CultureInfo.InvariantCulture);
    }

    public string Text { get; }

    public ShaderProperty[] Properties { get; }

    public int Queue { get; } = 2000;

    /// <summary>Whether its vertex shader sets a clip distance.</summary>
    public bool Clips { get; }

    /// <summary>The shader of that name: the engine's own, else a packaged one; null without either.</summary>
    public static ShaderSource? Load(string name)
    {
        var text = new StringBuilder();
        return Append(text, name, []) ? new ShaderSource(text.ToString()) : null;
    }

    private static bool Append(StringBuilder text, string name, HashSet<string> included)
    {
        if (!included.Add(name)) return true;
        if (Read(name) is not { } own) return false;
        foreach (var line in own.Split('\n'))
        {
            if (IncludeLine().Match(line) is not { Success: true } include) text.Append(line).Append('\n');
            else if (!Append(text, include.Groups[1].Value, included))
                Log.Error($"[VQ] shader {name} includes {include.Groups[1].Value}, which is missing");
        }
        return true;
    }

    private static string? Read(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(Folder + name + endings[0]);
        if (stream != null) return new StreamReader(stream).ReadToEnd();
        return Resources.Bytes(Folder + name, endings) is { } packaged ? Encoding.UTF8.GetString(packaged) : null;
    }

    private static ShaderProperty Parse(Match line)
    {
        var length = line.Groups[3].Success ? int.Parse(line.Groups[3].ValueSpan, CultureInfo.InvariantCulture) : 0;
        var numbers = Number().Matches(line.Groups[4].Value).Select(n => float.Parse(n.ValueSpan, CultureInfo.InvariantCulture)).ToArray();
        // A single number fills all parts of a vector, as it does in GLSL.
        var value = numbers.Length == 1 ? new Vector4(numbers[0]) : default;
        for (var i = 0; i < numbers.Length && numbers.Length > 1; i++) value[i] = numbers[i];
        return new ShaderProperty(line.Groups[2].Value, line.Groups[1].Value, length, value);
    }

    [GeneratedRegex(@"^uniform (\w+) (_\w+)(?:\[(\d+)\])?(?: = (?:vec\d)?(.+))?;", RegexOptions.Multiline)]
    private static partial Regex PropertyLine();

    [GeneratedRegex(@"^#pragma queue (\d+)", RegexOptions.Multiline)]
    private static partial Regex QueueLine();

    [GeneratedRegex(@"^\s*gl_ClipDistance\[0\] =", RegexOptions.Multiline)]
    private static partial Regex ClipLine();

    [GeneratedRegex("^#include \"(.+)\"")]
    private static partial Regex IncludeLine();

    [GeneratedRegex(@"-?\d+(\.\d+)?")]
    private static partial Regex Number();
}
