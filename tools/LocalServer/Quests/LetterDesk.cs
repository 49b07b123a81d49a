using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Quests that a letter starts, each once: to kill monsters of one kind, alone or in a party, or to talk to an NPC.
/// Outside test runs, a hero who has completed one gets the next letter.
/// </summary>
public sealed class LetterDesk(World world)
{
    private const string Waiting = "มีจดหมายถึงเจ้าในกระเป๋า (I) คลิกหรือแตะสองครั้งเพื่ออ่าน";
    private const string PrizeWaits = "รางวัลจากจดหมายรอจนกว่ากระเป๋าจะมีที่ว่าง";
    private const string InMallBag = "รางวัลอยู่ในกระเป๋า (I) ใต้ปุ่มมอลล์ 1 หรือ 2 คลิกหรือแตะสองครั้งเพื่อใช้";

    private readonly List<Letter> letters = [];

    public void Open()
    {
        foreach (var row in world.GameData.Rows("QuestLetters")) letters.Add(Letter.From(row));
        world.Uses.On(kind => kind.Kind == ItemKind.QuestStarter, Read);
        world.Events.Killed += (killer, monster) =>
        {
            foreach (var hero in KillRewards.Sharers(killer))
                Count(hero, letter => letter.Monster == monster.Kind.Number, monster.Kind.Name);
        };
        world.Events.Spoken += (hero, person) => Count(hero, letter => letter.Person == person.Unique, "");
        world.Events.Ticked += _ =>
        {
            foreach (var hero in world.Heroes) GiveWhatWaits(hero);
        };
        if (world.TestRuns) return; // they count the things in the bag
        FirstSteps.OnFirstMove(world, Remind);
        world.Events.LevelChanged += (hero, _) => Deliver(hero);
    }

    private void Read(ItemUse use)
    {
        var quest = use.Kind.ItemType;
        if (letters.Find(letter => letter.Quest == quest) is { } letter && MayBegin(use.Hero, quest))
        {
            use.Accept();
            QuestLog.Begin(use.Hero, letter.Quest, letter.Step);
            use.Hero.Signal(letter.Task);
        }
        else use.Refuse();
    }

    private bool MayBegin(Hero hero, int quest)
    {
        var log = QuestLog.Of(hero);
        return world.GameData.Row("item_quest_limits", quest) is { } limits
            && hero.Level >= limits.Int(1) && hero.Level <= limits.Int(2)
            && log.Find(quest) == null && (limits.Int(3) == 0 || log.Find(limits.Int(3)) is { Completed: true });
    }

    private void Count(Hero hero, Predicate<Letter> asksFor, string name)
    {
        foreach (var entry in QuestLog.Of(hero).Quests.ToArray())
        {
            if (LetterOf(entry) is not { } letter || entry.Progress >= letter.Count || !asksFor(letter)) continue;
            if (++entry.Progress < letter.Count)
            {
                hero.Signal($"{name} {entry.Progress} / {letter.Count}");
                continue;
            }
            hero.Signal($"[{TitleOf(letter)}] เสร็จสิ้นแล้ว");
            if (!TryFinish(hero, entry, letter)) hero.Signal(PrizeWaits);
        }
    }

    /// <returns>False while the bag has no room for the prize.</returns>
    private bool TryFinish(Hero hero, QuestLog.Entry entry, Letter letter)
    {
        if (letter.Prize != 0 && !QuestLog.TryReward(hero, letter.Prize, letter.Pieces)) return false;
        if (world.GameData.Item(letter.Prize) is { } prize && Slots.BagFor(prize) == Slots.MallBag) hero.Signal(InMallBag);
        entry.Complete(hero, letter.Exp, letter.Money);
        if (!world.TestRuns) Deliver(hero);
        return true;
    }

    // What didn't fit into the bag: the prize of a completed task, and the next letter.
    private void GiveWhatWaits(Hero hero)
    {
        foreach (var entry in QuestLog.Of(hero).Quests)
            if (LetterOf(entry) is { } letter && entry.Progress >= letter.Count && TryFinish(hero, entry, letter)) break;
        if (hero.Player.States.Of<Post>().Waits) Deliver(hero);
    }

    /// <summary>The letter whose task the quest is; null when it is completed, or began without a letter.</summary>
    private Letter? LetterOf(QuestLog.Entry entry) => entry.Completed ? null : letters.Find(letter => letter.Quest == entry.Quest);

    private string TitleOf(Letter letter) => world.GameData.Item(letter.Item)?.Name ?? "";

    private void Remind(Hero hero)
    {
        foreach (var letter in letters)
            if (QuestLog.Of(hero).Find(letter.Quest) is { Completed: false } entry)
                world.Hints.Tell(hero, entry.Progress < letter.Count ? letter.Task : PrizeWaits, _ => !entry.Completed);
        if (HasUnread(hero)) world.Hints.Tell(hero, Waiting, HasUnread);
        else Deliver(hero);
    }

    /// <summary>Gives the hero the next letter, unless there is still one to read or to complete.</summary>
    private void Deliver(Hero hero)
    {
        var log = QuestLog.Of(hero);
        if (letters.Find(letter => log.Find(letter.Quest) is not { Completed: true }) is not { } next) return;
        var post = hero.Player.States.Of<Post>();
        var waited = post.Waits;
        post.Waits = false;
        if (!MayBegin(hero, next.Quest) || Holds(hero, next)) return;
        if (QuestLog.TryReward(hero, next.Item, 1)) world.Hints.Tell(hero, Waiting, HasUnread);
        else
        {
            post.Waits = true;
            if (!waited) hero.Reply(MP.ITEM, P.MP_ITEM_FULLINVEN_ALERT);
        }
    }

    private bool HasUnread(Hero hero) => letters.Exists(letter => Holds(hero, letter) && MayBegin(hero, letter.Quest));

    private static bool Holds(Hero hero, Letter letter) => hero.Items.All.Any(item => item.Kind == letter.Item);

    private sealed class Post
    {
        /// <summary>The next letter waits for room in the bag.</summary>
        public bool Waits { get; set; }
    }

    /// <param name="Monster">The kind to kill; 0 where the letter asks to talk to an NPC.</param>
    private sealed record Letter(ushort Quest, ushort Step, ushort Item, int Monster, int Count, int Person, uint Exp, uint Money,
        ushort Prize, uint Pieces, string Task)
    {
        public static Letter From(TableRow row) => new((ushort)row.Int(0), (ushort)row.Int(1), (ushort)row.Int(2), row.Int(3), row.Int(4),
            row.Int(5), (uint)row.Int(6), (uint)row.Int(7), (ushort)row.Int(8), (uint)row.Int(9), row[10]);
    }
}
