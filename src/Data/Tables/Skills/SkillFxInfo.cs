using System.Text.Json;
using System.Text.Json.Serialization;
using VQ.Engine;

namespace VQ.Data;

/// <summary>One effect script: the caster's motion, when damage lands and sounds play, what is shown, what follows.</summary>
public sealed partial class SkillFxInfo
{
    /// <summary>The effect that follows a lasting one; null for none.</summary>
    public string? Next;
    public Visual[] Visuals = [];
    public string Name = "";
    /// <summary>The caster's motion number, 0 for none.</summary>
    public int Motion;
    /// <summary>The frame, 30 a second, at which a lasting effect hands over.</summary>
    public int EndFrame;
    /// <summary>Pairs of a frame and the per cent of the damage that lands then.</summary>
    public int[][] Damage = [];
    /// <summary>Pairs of a frame and a sound number.</summary>
    public int[][] Sounds = [];

    /// <summary>How long so many frames of a script last.</summary>
    public static double Seconds(int frames) => frames / 30.0;

    /// <summary>The visual part as the table's JSON has it.</summary>
    public sealed class Timeline
    {
        public Visual[]? keys;
        public string? next;
    }

    /// <summary>One timed visual. Frames count 30 a second; vectors hold three values, anything else means the default.</summary>
    public sealed class Visual
    {
        public string? model;
        public string? package;
        public bool light;
        /// <summary>Played once on the caster; else on each target.</summary>
        public bool caster;
        public bool linked;
        public bool fadeIn;
        public int frame, stop;
        public int coordinate;
        public int color;
        public int moveFrame, moveMs;
        public int toward;
        public int fadeFrame, fadeMs;
        public float radius;
        public float alpha;
        public float[]? pos, scale, dest;
    }

    internal static SkillFxInfo From(string name, TableRow row)
    {
        var fx = new SkillFxInfo
        {
            Name = row[0],
            Motion = row.TruncatedInt(1),
            EndFrame = row.TruncatedInt(2),
            Damage = SkillDb.Pairs(row[3]),
            Sounds = SkillDb.Pairs(row[4]),
        };
        if (row[5] is not { Length: > 0 } json) return fx;
        try
        {
            var timeline = JsonSerializer.Deserialize(json, Reader.Default.Timeline);
            fx.Visuals = timeline?.keys ?? [];
            fx.Next = timeline?.next;
        }
        catch (JsonException e)
        {
            Log.Warn($"[VQ] the effect {name} is shown without its visuals, its timeline can't be read: {e.Message}");
        }
        return fx;
    }

    // Made at build time, so that the first blow of a fight doesn't wait for reflection.
    [JsonSourceGenerationOptions(IncludeFields = true, AllowTrailingCommas = true)]
    [JsonSerializable(typeof(Timeline))]
    private sealed partial class Reader : JsonSerializerContext;
}
