namespace VQ.Game.Hud;

/// <summary>What a frame calls the target, in the player's language.</summary>
internal static class TargetTitle
{
    private const int LevelAndName = 1311;      // message

    // By object kind: bosses and guardians, whose message takes the name, and parts of a castle, whose message is all.
    private static readonly Dictionary<int, int> messages = new()
    {
        [33] = 1309,
        [34] = 1352,
        [35] = 1310,
        [37] = 1351,
        [38] = 1670,
        [39] = 1671,
        [40] = 1672,
    };

    public static string Of(TargetInfo target) => target.MonsterKind > 0 ? OfMonster(target) : WithLevel(target, Name(target));

    /// <summary>Players keep the names that they chose.</summary>
    public static string Name(TargetInfo target) => target.IsPlayer ? target.Name : GameLanguage.Name(target.Name);

    public static string OfMonster(TargetInfo target)
    {
        var name = GameLanguage.Name(target.Name);
        var number = messages.GetValueOrDefault(target.ObjectKind, LevelAndName);
        var message = GameLanguage.Translate(ItemDb.Msg(number));
        if (message.Length == 0) return WithLevel(target, name);
        return number == LevelAndName ? ItemDb.Printf(message, target.Level, name) : ItemDb.Printf(message, name);
    }

    private static string WithLevel(TargetInfo target, string name) => target.Level >= 1 ? $"Lv {target.Level}  {name}" : name;
}
