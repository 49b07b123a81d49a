/*
 * Writes the game's tables into the client's base content, one JSON file for each. The array pairs
 * a file's name with the method that makes its rows, and the single job from Jobs goes through it,
 * has TableFile.Write turn the rows into bytes and stores them under db/. The items of newborn
 * pets take another way, as content that may be enciphered. A new table needs only a new entry in
 * the array.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.SampleContent;

/// <summary>The game's data tables, by the names that the client asks for.</summary>
public sealed class TableFiles : IMaker
{
    /// <summary>
    /// The entries hold methods and not rows, so nothing is built before the job runs. A method
    /// that needs an argument is wrapped, as with Crafts.Gems, which fills two tables with weights
    /// 1 and 3. The name becomes the path of the file, so it must be spelled as the client asks for
    /// it and must not occur twice. SkillList and SAT list the same skills and have to stay in
    /// step.
    /// </summary>
    private static readonly (string Name, Func<IEnumerable<Row>> Rows)[] tables =
    [
        ("itemlist", ItemLists.Items),
        ("tooltipinfo", ItemLists.Tooltips),
        ("Youngyakitemdelay", ItemLists.MedicineDelays),
        ("UniqueItemOptionList", Uniques.Options),
        ("UniqueItemMixList", Uniques.Mixes),
        ("ItemMixList", Crafts.Mixes),
        ("MixHidden", Crafts.HiddenMixes),
        ("itemReinforceList", () => Crafts.Gems(weight: 1)),
        ("item_RareReinforceList", () => Crafts.Gems(weight: 3)),
        ("itembreak", Crafts.Breaks),
        ("UpGradeList", Crafts.Upgrades),
        ("ItemChangeList", Prizes.Boxes),
        ("ItemLucker", Prizes.LuckyDraw),
        ("ItemCodeList", Prizes.Codes),
        ("BobusangGoods", EventGoods.MerchantGoods),
        ("RebornStat", EventGoods.Rebirth),
        ("setitem_opt", ItemLists.Sets),
        ("setitem_Quality", ItemLists.Qualities),
        ("DragonSet", ItemLists.DragonPieces),
        ("SkinSelectItemList", ItemLists.Skins),
        ("CostumeSkinItemList", ItemLists.CostumeSkins),
        ("dealcashitem", MallPages.Catalogue),
        ("AvatarEquip", MallGoods.Costumes),
        ("hideitemlock", MallGoods.BlockedWhileHidden),
        ("AutoLBuffItem", MallGoods.HuntBuffs),

        ("SkillList", SkillLists.Skills),
        ("SAT", SkillLists.MotionTimes),
        ("StateInfo", SkillLists.States),
        ("JobSkillList", SkillLists.Sides),
        ("SkillchangeList", SkillLists.Replaced),
        ("SkillOptionList", Books.Options),
        ("buf_msg", SkillLists.Buffs),
        ("Suryundata", SkillLists.Trials),
        ("SuryunMonster", SkillLists.TrialLevels),
        ("SuryunLevelChange", SkillLists.TrialLevelChanges),
        ("skill_fx", Effects.OfSkills),
        ("basic_fx", EventEffects.Scripts),
        ("effect_list", EventEffects.Numbers),
        ("AbilityBaseInfo", Abilities.Base),
        ("AbilityCalcInfo", Abilities.Levels),
        ("CheckIn", Activities.CheckIn),
        ("ArenaShop", Activities.ArenaShop),
        ("PublicPortals", TravelAtlas.PublicPortals),
        ("KyungGongInfo", Abilities.LightfootSpeeds),

        ("mapkindinfo", Maps.Kinds),
        ("mapchange", Maps.Ways),
        ("RemoteMaps", Maps.Remote),
        ("monsterlist", Monsters.Kinds),
        ("MonsterDropItemList", Monsters.Drops),
        ("characterexppoint", Growth.Experience),
        ("MaxLevel", Growth.Limits),
        ("FameList", Growth.Fame),
        ("PartyPlustimeInfo", Growth.PartyRates),
        ("GuildLevel", GuildRules.Levels),
        ("GuildPointPlustimeList", GuildRules.PlusTimes),
        ("SiegeWarMapInfo", Sieges.Castles),
        ("CastleGateList", Sieges.Gates),
        ("TacticStartInfo", Sieges.Formations),
        ("DragonEffect", Sieges.Dragon),

        ("npclist", People.Kinds),
        ("StaticNpc", People.Standing),
        ("npc_script", Scripts.Pages),
        ("npc_msg", Scripts.Lines),
        ("npc_hypertext", Scripts.Captions),
        ("Dealitem", Shops.Goods),
        ("PyogukListInfo", Shops.StorePages),

        ("boss_quest", Quests.Steps),
        ("item_quest_limits", Letters.Limits),
        ("QuestLetters", Letters.Tasks),
        ("insdg_entrance", Quests.Entrances),
        ("insdg_info", Quests.Dungeons),
        ("insdg_mission", Quests.Missions),

        ("PetList", Beasts.Kinds),
        ("PetBuffList", Beasts.Buffs),
        ("PetSpeechList", Beasts.Speeches),
        ("PetRule", Beasts.Rules),
        ("TitanList", Titans.Kinds),
        ("TitanRule", Titans.Rules),
        ("TitanPartsKind", Titans.PartsKinds),
        ("TitanUpgradeInfo", Titans.Upgrades),
        ("TitanBreakList", Titans.Breaks),
        ("TitanMixList", Titans.PartRecipes),

        ("chat_msg", Messages.Texts),
        ("FilterWord", Messages.FilteredWords),
        ("chat_filter", Messages.SocietyWords),
        ("image_emoji_icon", EmojiSheet.Rows),
    ];

    /// <summary>
    /// Follows the order of the array. The file of newborn pets is not among the names, since it is
    /// written apart from the array.
    /// </summary>
    public static IEnumerable<string> Names => tables.Select(table => table.Name);

    /// <summary>
    /// All tables share one job and are made one after the other, so an exception in one of them
    /// also stops those that follow and the pets' file.
    /// </summary>
    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new("the tables", () =>
        {
            // Rows that are yielded lazily are really made inside TableFile.Write, so an error in
            // a table's data shows up there and not at the call of rows. A table without rows
            // still gives a file, with an empty list in it.
            foreach (var (name, rows) in tables) files.AddBaseContent($"db/{name}.json", TableFile.Write(rows()));
            // Content may come enciphered; this one does, where the deployment has a key.
            var pets = TableFile.Write(Beasts.NewbornItems());
            // The rows are turned into bytes first, so the cipher covers the whole file. The path
            // is the same with or without a key, so the name does not tell a reader which of the
            // two it has.
            files.AddContent("db/NewBornPetItems.json", Deployment.Current.ContentKey.Length > 0 ? ContentCipher.Encrypt(pets) : pets);
        }),
    ];
}
