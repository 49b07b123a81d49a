namespace VQ.Data;

/// <summary>Something that a character trains or can do: a way of walking, a greeting, a command.</summary>
public sealed record TrainingEntry(int Id, int EffectKind, int Effect, int SocietyLoop, int SocietyEnd)
{
    // What it does.
    public const int Lightfoot = 1, Social = 10;

    /// <summary>Null for an unknown one.</summary>
    public static TrainingEntry? Find(int id)
    {
        foreach (var row in Db.Get("AbilityBaseInfo")?.Rows ?? default)
            if (row.Int(0) == id) return new(id, row.Int(13), row.Int(14), row.Int(15), row.Int(16));
        return null;
    }
}
