using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>
/// Every button that costs something: a player who clicks it three times pays once, and what they have read. Each subject lists
/// its buttons in a file beside this one.
/// </summary>
[Plays("paid", Limit = 300)]
internal sealed partial class PaidScenario : PeopleScenario
{
    private const int Clicks = 3;
    private const float BetweenClicks = 0.12f; // s: the local server has answered by then
    private const float SlowestClick = 0.3f; // s: a click that comes later than this after the last one is meant

    /// <param name="Name">What is bought or done.</param>
    /// <param name="Show">Opens the window with the button, and gives the hero what it takes.</param>
    /// <param name="Button">Path of the button.</param>
    /// <param name="Owned">Returns what is paid with: money, points, coins or pieces.</param>
    /// <param name="Price">What the player reads beside the button; asked before the clicks.</param>
    private sealed record PaidButton(string Name, Func<IEnumerator> Show, string Button, Func<long> Owned, Func<long> Price)
    {
        /// <summary>The yes of the question that the button asks; null for none.</summary>
        public string? Yes { get; init; }

        /// <summary>Closes what <see cref="Show"/> has opened.</summary>
        public Func<IEnumerator>? Leave { get; init; }
    }

    protected override IEnumerator Play()
    {
        CharName = TestAccount.Numbered("MixQA");
        yield return EnterForNpc();
        var failures = new List<string>();
        foreach (var button in (PaidButton[])[.. Deals(), .. Crafts(), .. People()])
        {
            Step(button.Name);
            yield return button.Show();
            var (price, before) = (button.Price(), button.Owned());
            yield return ClickImpatiently(button.Button);
            if (button.Yes != null) yield return ClickImpatiently(button.Yes);
            yield return WaitAWhile(() => button.Owned() != before, 5);
            yield return Pause(1); // for whatever the other clicks have bought
            var paid = before - button.Owned();
            Log($"{button.Name}: read {price}, paid {paid}");
            if (paid != price) failures.Add($"{button.Name} costs {price}, and took {paid}");
            yield return Shot(button.Name.Replace(' ', '-'));
            if (button.Leave != null) yield return button.Leave();
        }
        Check(failures.Count == 0, string.Join("; ", failures));
    }

    // Unlike the hand, which waits until a place takes clicks again.
    private IEnumerator ClickImpatiently(string path)
    {
        yield return Wait(() => Find(path) != null, 10, path);
        yield return Wait(() => Hand.Reaches(Need(path)), 10, $"{path} to take clicks");
        yield return Hand.Hover(Need(path));
        var pressed = Clock.Unscaled;
        var made = 0;
        while (made < Clicks && Clock.Unscaled - pressed < SlowestClick)
        {
            pressed = Clock.Unscaled;
            Input.FeedButton(0, true);
            yield return null;
            Input.FeedButton(0, false);
            made++;
            do yield return null;
            while (Clock.Unscaled - pressed < BetweenClicks);
        }
        Log($"{made} clicks on {path}");
    }
}
