using System.Collections;

namespace VQ.Data;

/// <summary>
/// What the game knows of its world by the servers' numbers: maps and the ways between them, monsters, NPCs, pets,
/// experience and speeds. Loaded once, a table a frame; main thread only.
/// </summary>
public static partial class GameTables
{
    private static readonly TableSet tables = new(
        Build,
        "itemlist", "monsterlist", "npclist", "mapchange", "StaticNpc", "mapkindinfo", "SiegeWarMapInfo",
        "characterexppoint", "SkillList", "SAT", "KyungGongInfo", "dealcashitem", "AbilityBaseInfo", "AbilityCalcInfo",
        "UniqueItemOptionList", "MonsterDropItemList", "PetList", "CastleGateList", "PetSpeechList", "image_emoji_icon",
        "setitem_opt", "setitem_Quality", "DragonSet", "FameList", "PetBuffList", "GuildLevel", "GuildPointPlustimeList",
        "MaxLevel");

    /// <inheritdoc cref="TableSet.Ready"/>
    public static bool Ready
    {
        get => tables.Ready;
        internal set => tables.Ready = value;
    }

    public static IEnumerator Ensure() => tables.Ensure();

    public static void Build()
    {
        BuildSkills();
        BuildPets();
        BuildMonsters();
        BuildMaps();
        BuildPortals();
        BuildHero();
        BuildNpcs();
        BuildGuilds();
        RegisterNames();
    }

    /// <summary>The number behind a name that a game master typed; 0 when nothing has it.</summary>
    /// <param name="kind">"monster", "map" or "item".</param>
    public static int GmResourceId(string kind, string name)
    {
        if (kind == "monster")
            foreach (var monster in monsters.Values)
                if (monster.Name == name) return monster.Kind;
        if (kind == "map")
            foreach (var (map, raw) in mapNames)
                if (raw == name || MapName(map) == name) return map;
        if (kind == "item")
            foreach (var row in Db.Rows("itemlist"))
                if (row[1] == name && ItemRow(row.Int(0)) == row.Index) return row.Int(0);
        return 0;
    }

    // So that the translator knows them for names.
    private static void RegisterNames()
    {
        foreach (var monster in monsters.Values) ThaiNames.Register(monster.Name);
        foreach (var name in mapNames.Values) ThaiNames.Register(name);
        foreach (var name in npcNames.Values) ThaiNames.Register(name);
        foreach (var name in staticNpcNames.Values) ThaiNames.Register(name);
        foreach (var row in Db.Rows("PetList")) ThaiNames.Register(row[1]);
    }
}
