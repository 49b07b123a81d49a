/*
 * Collects the lines and marks shown around a name: nickname, spouse, master, pet owner, guild and
 * union marks, hearts, or an NPC's job. Fill takes back the records of the previous call, then
 * walks the hero, actors and statics, and Line hands out a blank record for each actor with
 * something to show. Sentences are cached by message and name. Hearts come from MarryHeartSignal,
 * which feeds a static table shared by all instances.
 */
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Fills in what else is shown above an actor, around the name.</summary>
internal sealed class NameTagFiller(Visit visit)
{
    private const string HeartSignal = "@MRHT@";
    private const int OfPet = 1248, WifeOf = 2011, HusbandOf = 2012, PupilOf = 2089;      // messages

    /// <summary>Couples who show another heart, by name.</summary>
    private static readonly Dictionary<string, int> marryHearts = new(StringComparer.Ordinal);

    private readonly Stack<NameTagLines> nameTagPool = new();
    private readonly Dictionary<(int Message, string Name), string> sentences = [];

    /// <summary>Fills in those who have more than a name. The records are used again at the next call.</summary>
    public void Fill(Dictionary<ActorBase, NameTagLines> into)
    {
        // Must run before the clear, or the records would be lost to the pool. Callers must not
        // keep a record past the next Fill.
        foreach (var lines in into.Values) nameTagPool.Push(lines);
        into.Clear();
        if (visit.Hero.Avatar != null && visit.Session.Hero?.ChrTotalInfo is { } hero)
            AddPlayerLines(into, visit.Hero.Avatar, hero, visit.Session.HeroName);
        foreach (var a in visit.Actors.All)
        {
            if (a.Obj?.Pet is { MasterName.Length: > 0 } pet) Line(into, a.Actor!).PetMaster = Sentence(OfPet, pet.MasterName);
            else if (a.Kind == WorldObjectKind.Npc) AddJob(into, a);
            else if (a.Obj?.Character?.TotalInfo is { } c) AddPlayerLines(into, a.Actor!, c, a.Name);
        }
        foreach (var a in visit.Statics.All) AddJob(into, a);
    }

    private NameTagLines Line(Dictionary<ActorBase, NameTagLines> into, ActorBase actor)
    {
        // A pooled record still holds another actor's values, so each field set anywhere in this
        // class has to be reset here too.
        if (!nameTagPool.TryPop(out var lines)) lines = new();
        lines.Nick = "";
        lines.Custom = "";
        lines.Spouse = "";
        lines.Master = "";
        lines.PetMaster = "";
        lines.GuildMark = 0;
        lines.Union = 0;
        lines.UnionMark = 0;
        lines.Vip = 0;
        lines.Flg = 0;
        lines.Heart = 0;
        return into[actor] = lines;
    }

    private void AddPlayerLines(Dictionary<ActorBase, NameTagLines> into, ActorBase actor, CHARACTER_TOTALINFO c, string name)
    {
        // Both an empty name and "0" stand for unmarried.
        var married = c.MarryName is not ("" or "0");
        var custom = c.CustomizingName == "0" ? "" : c.CustomizingName;
        var marked = c.MarkName != 0 && c.MunpaID != 0;
        var united = c.dwGuildUnionIdx != 0 && c.dwGuildUnionMarkIdx != 0;
        // Leaves before Line is called, because Line enters the actor in the dictionary at once. A
        // new kind of line needs its own test here, or players with nothing else would miss it.
        if (!married && !marked && !united && c.ShiTuId == 0 && c.NickName == "" && custom == "" && c.VipLevel == 0 && c.FlgName == 0)
            return;

        var lines = Line(into, actor);
        // Line breaks become spaces, which keeps the nickname on one line.
        lines.Nick = c.NickName.ReplaceLineEndings(" ");
        lines.Custom = custom.ReplaceLineEndings(" ");
        lines.Vip = c.VipLevel;
        lines.Flg = c.FlgName;
        if (married)
        {
            lines.Heart = HeartOf(name);
            lines.Spouse = Sentence(c.Gender == 0 ? WifeOf : HusbandOf, c.MarryName);
        }
        if (c.ShiTuId != 0) lines.Master = Sentence(PupilOf, c.ShiTuName);
        if (marked) lines.GuildMark = c.MarkName;
        if (united)
        {
            lines.Union = c.dwGuildUnionIdx;
            lines.UnionMark = c.dwGuildUnionMarkIdx;
        }
    }

    // The HUD asks in every frame: each is put together once.
    private string Sentence(int message, string name)
    {
        if (sentences.TryGetValue((message, name), out var known)) return known;
        // Drops the whole cache at the limit. That costs only rebuilding, since a sentence depends
        // on nothing but its key and the message table.
        if (sentences.Count >= BoundedCollections.MaxEntries) sentences.Clear();
        // The pet message is appended to the name, while the others take the name as an argument.
        return sentences[(message, name)] = message == OfPet ? name + ItemDb.Msg(OfPet) : ItemDb.Msg(message, name);
    }

    private void AddJob(Dictionary<ActorBase, NameTagLines> into, NetActor npc)
    {
        if (npc.NpcKind <= 0 || !GameTables.NpcShowJob(npc.NpcKind)) return;
        if (GameTables.NpcKindName(npc.NpcKind).DecodeSpaces() is { Length: > 0 } job)
            Line(into, npc.Actor!).Nick = GameLanguage.Name(job);
    }

    /// <summary>
    /// An unknown name reads as 0 and gives heart 1, as does any number but 2.
    /// </summary>
    internal static int HeartOf(string name) => marryHearts.GetValueOrDefault(name) == 2 ? 2 : 1;

    /// <summary>The server tells in a chat line which heart a couple shows: "name|number" behind the signal's mark.</summary>
    public static void MarryHeartSignal(string text)
    {
        if (!text.StartsWith(HeartSignal, StringComparison.Ordinal)) return;
        // After the mark, "Ann|2" gives Ann heart 2. "Ann|2|3" leaves "2|3", which doesn't parse,
        // so 0 is stored and heart 1 is shown.
        var parts = text[HeartSignal.Length..].Split('|', 2);
        if (parts[0] != "")
            marryHearts.TryAddBounded(parts[0], parts.Length > 1 && int.TryParse(parts[1].Trim(), out var heart) ? heart : 0);
    }
}
