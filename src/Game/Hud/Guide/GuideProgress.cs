using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

internal enum GuideStep { Off = -1, Welcome, Attack, Books, Quick, Training, Icons, Done }

/// <summary>What the player must do next to learn the missing book.</summary>
internal enum GuideBook { Earn, GoShop, Buy, Poor, Use }

/// <summary>How far one character has come in the guide. It is kept with the player's settings.</summary>
internal sealed class GuideProgress
{
    public const int BookPrice = 1500, BookLevel = 5;

    private const string SettingsName = "vq.guide.";
    private const int LastNewLevel = 10;

    // Switches for those who tune the guide: a step, a state of the book step, a goal.
    private readonly string? stepOption = Boot.ArgValue("-vqguide"), bookOption = Boot.ArgValue("-vqguidebook");
    private readonly string? goalOption = Boot.ArgValue("-vqguidegoal");

    // The hero when this step began.
    private long exp;
    private uint money;
    private int level;

    /// <summary>The player had too little money at the shop, and has chosen to earn some first.</summary>
    private bool earnFirst;

    public GuideProgress(GameClient game, WorldSession hero)
    {
        Owner = HeroIdentity.Of(hero.HeroId);
        var stored = HeroSettings.Read(SettingsName, hero.HeroId).Split(',');
        if (stepOption != null && !Dumps) Step = Parse<GuideStep>(stepOption) ?? GuideStep.Welcome;
        else if (stored is not [""])
        {
            Step = int.TryParse(stored[0], out var step) && Enum.IsDefined((GuideStep)step) ? (GuideStep)step : GuideStep.Done;
            Icon = int.TryParse(stored.ElementAtOrDefault(1), out var icon) ? Math.Clamp(icon, 0, GuideTour.Entries.Length - 1) : 0;
        }
        else if (hero.Level <= LastNewLevel && game.Skills.Count == 0) Go(GuideStep.Welcome, hero);
        else Step = GuideStep.Done;
        Remember(hero);
    }

    public HeroIdentity Owner { get; }

    public GuideStep Step { get; private set; }

    public GuideBook Book { get; private set; }

    /// <summary>The goal that the missing book belongs to, as in <see cref="GuideBooks"/>.</summary>
    public int Goal { get; private set; }

    /// <summary>The entry of the tour.</summary>
    public int Icon { get; private set; }

    /// <summary>Whether to write the names of all elements on the screen to the log.</summary>
    public bool Dumps => stepOption == "dump";

    public void Go(GuideStep step, WorldSession? hero, int icon = 0)
    {
        Step = step;
        Icon = icon;
        earnFirst = false;
        if (hero != null) Remember(hero);
        if (stepOption != null) return;
        Settings.Set(HeroSettings.Key(SettingsName, Owner.Hero), $"{(int)step},{icon}");
        Settings.Save();
    }

    public void EarnFirst() => earnFirst = true;

    /// <summary>Goes to the next step when the player has done what the current one asks for.</summary>
    public void Advance(WorldSession hero, GuideBooks books, bool shopOpen)
    {
        if (Step == GuideStep.Attack && (hero.Exp != exp || hero.Money > money || hero.Level > level)) Go(GuideStep.Books, hero);
        if (Step == GuideStep.Books && books.OpenGoal == GuideBooks.Goals && bookOption == null) Go(GuideStep.Quick, hero);
        if (Step == GuideStep.Quick && books.SkillOnBar) Go(GuideStep.Training, hero);
        if (Step != GuideStep.Books) return;

        var ready = hero.Money >= BookPrice && hero.Level >= BookLevel;
        if (ready) earnFirst = false;
        Goal = Math.Clamp(int.TryParse(goalOption, out var goal) ? goal : books.OpenGoal, 0, GuideBooks.Goals - 1);
        Book = Parse<GuideBook>(bookOption) ?? Next(hero.Level >= BookLevel && books.Held(Goal).Any(), ready, shopOpen);
    }

    private static T? Parse<T>(string? text) where T : struct, Enum =>
        Enum.TryParse<T>(text, ignoreCase: true, out var value) && Enum.IsDefined(value) ? value : null;

    /// <param name="held">The hero has the book, and can read it.</param>
    /// <param name="ready">The hero can afford the book, and read it.</param>
    private GuideBook Next(bool held, bool ready, bool shopOpen)
    {
        if (held) return GuideBook.Use;
        if (ready) return shopOpen ? GuideBook.Buy : GuideBook.GoShop;
        return shopOpen && !earnFirst ? GuideBook.Poor : GuideBook.Earn;
    }

    private void Remember(WorldSession hero)
    {
        exp = hero.Exp;
        money = hero.Money;
        level = hero.Level;
    }
}
