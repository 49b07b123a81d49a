using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Sync;

namespace VQ.Game.AutoTests;

/// <summary>
/// Plays as people do, in bursts, and proves after each that the hero can still walk, strike, talk, chat, use an item and leave.
/// "-vqseed N" plays other bursts.
/// </summary>
[Plays("roam", Limit = 480)]
internal sealed class RoamScenario : RoamingScenario
{
    private const int Bursts = 4, HabitsInABurst = 22;
    private const int Potion = 8000;
    private const string ToAll = "ทั่วไป", ToCharacters = "EXT_BTN_SELECTCHAR";
    private const float Patience = 15; // s until nothing blocks the hero any more: no request has a longer timeout
    private const int Remembered = 12; // steps
    private const int MostTries = 5;

    private static readonly int seed = int.TryParse(Boot.ArgValue("-vqseed"), out var named) ? named : 1;

    private readonly Queue<string> steps = [];

    private HeroFreedomCheck FreedomCheck => field ??= With<HeroFreedomCheck>();

    protected override IEnumerator Play()
    {
        yield return ToLogin(shots: false);
        FaultyTransport.Install();
        yield return EnterForNpc();
        var (width, height) = (Screen.Width, Screen.Height);
        var proven = false;
        try
        {
            for (var burst = 1; burst <= Bursts; burst++)
            {
                Step($"seed {seed}, burst {burst}");
                Mock("calm 600");
                for (var i = 0; i < HabitsInABurst; i++) yield return Act(new Random(HashOf(burst, i)));
                yield return Prove("come to rest", Settle(width, height));
                yield return ProveFree(burst);
            }
            proven = true;
        }
        finally
        {
            if (!proven)
            {
                Record.Capture("failed.png", listed: true);
                Log($"-vqseed {seed} has failed after: {string.Join("; ", steps)}");
            }
        }
        Pass($"{Bursts * HabitsInABurst} habits of seed {seed}");
    }

    // Each habit has a separate random seed, so that what one finds on the screen doesn't change the later ones.
    private static int HashOf(int burst, int habit) => (seed * 1000 + burst) * 1000 + habit;

    private void Note(string what)
    {
        if (steps.Count == Remembered) steps.Dequeue();
        steps.Enqueue(what);
        Log(what);
    }

    private IEnumerator Act(Random random)
    {
        yield return WaitAWhile(() => InWorld, 2);
        if (!InWorld) yield return BackToWorld();
        var left = random.Next(Habits.Sum(habit => habit.Weight));
        var habit = Habits.First(habit => (left -= habit.Weight) < 0);
        Chosen = "";
        yield return habit.Do(random);
        Note($"{habit.Name} {Chosen}".TrimEnd());
        yield return Pause(0.4f * random.NextSingle());
    }

    private IEnumerator Prove(string what, IEnumerator proof)
    {
        var begun = Clock.Real;
        yield return proof;
        Note(FormattableString.Invariant($"can {what} after {Clock.Real - begun:0.0} s"));
    }

    /// <summary>Brings the hero back into the world, alive and with no window open.</summary>
    private IEnumerator Settle(int width, int height)
    {
        ResizeWindow(width, height);
        yield return HearServer();
        if (Sys.AutoHunt.Hunting) yield return Hand.Press(Key.E);
        yield return FreedomCheck.CloseAll();
        yield return FreedomCheck.CloseRest();
        if (Sync.HeroDead) yield return Revive();
        if (Sys.Keys.Walk.On) yield return Hand.Press(Key.Tab);
        yield return Wait(() => Sync.Current is { Combat.InSkill: false }, 12, "the end of a blow that the server hasn't heard");
    }

    /// <summary>Waits until the server answers again. By then the client also knows all that happened before, such as a death.</summary>
    private IEnumerator HearServer()
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            yield return BackToWorld();
            MockSnap.ListenForNext(Game);
            Mock("snapshot");
            yield return WaitAWhile(() => MockSnap.Text != null, 3);
            if (MockSnap.Text != null && InWorld) yield break;
        }
        throw new TestFailure("the server doesn't answer");
    }

    private IEnumerator BackToWorld()
    {
        yield return Wait(Arrived, 90, "a place to go on from");
        if (Flow.State == FlowState.Login) yield return Login();
        if (Flow.State != FlowState.CharacterSelect) yield break;
        yield return EnterWorld(shots: false);
        yield return Wait(() => InWorld, 15, "the windows");

        static bool Arrived() => InWorld && !Flow.Exit.Running
            || Flow is { State: FlowState.CharacterSelect or FlowState.Login, Resuming: false };
    }

    private IEnumerator Revive()
    {
        yield return Click(() => NodePath.All<Button>(Find("revive")).FirstOrDefault()?.Node, "the choice where to rise again");
        yield return Wait(() => !Sync.HeroDead, 15, "the hero to rise again");
    }

    private IEnumerator ProveFree(int burst)
    {
        yield return Prove("walk", Free(HeroActions.Walk, FreedomCheck.Walk(mayBeCovered: true)));
        yield return Prove("strike", Free(HeroActions.Strike, Strike()));
        yield return Prove("chat", Free(HeroActions.Chat, Chat($"seed {seed} burst {burst}")));
        yield return Prove("use an item", Free(HeroActions.UseItem, Drink()));
        yield return Prove("talk", Free(HeroActions.Talk, TalkToSomebody()));
        yield return Prove("leave", Free(HeroActions.Leave, LeaveAndReturn()));
    }

    private static IEnumerator Free(HeroActions action, IEnumerator proof)
    {
        var begun = Clock.Real;
        while (Sync.Blocks.ReasonFor(action) is { } why)
        {
            Check(Clock.Real - begun < Patience, $"the hero is still held from this: {action}, because \"{why}\"");
            yield return null;
        }
        yield return proof;
    }

    private IEnumerator Strike()
    {
        if (Sync.MapNum is not (Town or Field)) yield return ToMap(Town); // not every map has monsters
        var hits = Sync.HitsDealt;
        for (var tries = 0; Sync.HitsDealt == hits; tries++)
        {
            Check(tries < MostTries, "no blow has hit");
            Mock("gather 1");
            yield return Pause(0.3f);
            Sync.Current!.Selection.Select(null); // the hero would run after a selected monster that is far away
            yield return Hand.Press(Key.A);
            yield return WaitAWhile(() => Sync.HitsDealt > hits, 3);
        }
        Sync.Current!.Selection.Select(null);
        Sync.HeroMoveStop();
    }

    private IEnumerator Chat(string line)
    {
        yield return ClickIfThere($"tabs/button {ToAll}", pause: 0.1f); // the last line may have gone to the party
        if (!Sys.ChatUi.Typing) yield return Hand.Press(Key.Return);
        yield return Hand.Type(line);
        yield return Hand.Press(Key.Return);
        yield return Until(() => Sys.Lines.ChatLog.Any(said => said.Text.Contains(line, StringComparison.Ordinal)), "the line in the chat");
    }

    private IEnumerator Drink()
    {
        if (ItemCount(Potion) == 0) yield return Obtain(Potion);
        yield return Wait(() => Bag.Cooldowns.Fraction(Potion) == 0, 10, "the end of the cooldown");
        Mock("hurt 50"); // who lacks nothing is given nothing
        yield return Until(() => Hero.Life < Hero.MaxLife, "a wound");
        var potions = ItemCount(Potion);
        Bag.OnItemActivate(PosOf(Potion));
        yield return ItemOp(() => ItemCount(Potion) < potions, "the potion to be drunk");
    }

    private IEnumerator TalkToSomebody()
    {
        if (Sync.MapNum != Town) yield return ToMap(Town);
        yield return TalkToKeeper();
        yield return FreedomCheck.CloseAll();
        yield return Until(() => !Sync.InDeal, "the end of the talk");
    }

    private IEnumerator LeaveAndReturn()
    {
        for (var tries = 0; Find(ToCharacters) == null; tries++)
        {
            Check(tries < MostTries, "Escape doesn't offer to leave");
            yield return Hand.Press(Key.Escape); // the first Escape may only refuse another player's question
            yield return WaitAWhile(() => Find(ToCharacters) != null, 1);
        }
        yield return Click(ToCharacters);
        yield return Wait(FlowState.CharacterSelect, 20, "the list of characters");
        yield return BackToWorld();
    }
}
