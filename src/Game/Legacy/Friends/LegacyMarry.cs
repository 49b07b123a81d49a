/*
 * Runs two name windows, one for a marriage proposal and one for asking for a master, and turns
 * the events of both sessions into chat lines, questions and closed windows. Tick hides the
 * windows outside the world; otherwise UpdateFrom drains the marriage events, then the master
 * events, and then looks at the selected player. A confirmed name goes to the session's AddOk, and
 * the window is hidden when a CloseWindow event comes back. Divorce and leaving a master are
 * confirmed first through AskToLeave.
 */
using VQ.Game.Flow;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The windows for proposing marriage and for asking for a master, and the questions of players who ask the hero.</summary>
public sealed class LegacyMarry : LegacyKit
{
    private const int AskToDivorce = 2553;

    private static LegacyMarry? i;

    private readonly NameDialog marry, shiTu;
    /// <summary>
    /// Id of the selection seen at the last update. It lets a selection fill the name fields once
    /// instead of overwriting what the player types on every tick.
    /// </summary>
    private uint lastSelected;

    public LegacyMarry() : base("Legacy marry", WindowOrder)
    {
        // Game is read when the name is confirmed, not when the window is made, so the name goes
        // to the connection of that moment. With no game nothing is sent and the window stays
        // open.
        marry = new NameDialog(this, "MiniMarry", "MAR_", centred: true, name => Game?.Marry.AddOk(name));
        shiTu = new NameDialog(this, "MiniShiTu", "MAR_SHITU", centred: true, name => Game?.ShiTu.AddOk(name));
    }

    public static LegacyMarry? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged("MiniMarry");

    public static bool ShiTuAvailable => LegacyLayout.Packaged("MiniShiTu");

    public static bool MarryOpen => I is { marry.Open: true };

    public static bool ShiTuOpen => I is { shiTu.Open: true };

    public static LegacyMarry Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    /// <summary>False when the window can't be shown, here and below.</summary>
    public static bool ToggleMarry()
    {
        if (Available) Get().marry.Toggle();
        return Available;
    }

    public static bool ToggleShiTu()
    {
        // This window depends on its own layout, so the shared instance can be created here even
        // when the marriage layout is not packaged.
        if (ShiTuAvailable) Get().shiTu.Toggle();
        return ShiTuAvailable;
    }

    /// <summary>Asks a married hero before the divorce.</summary>
    public static void DivorceLink()
    {
        if (Game is not { } game) return;
        // The partner's name is passed as a function, so it can be read again later than the
        // moment the question is put.
        if (game.Marry.HeroMarried) AskToLeave(ItemDb.Msg(AskToDivorce), () => game.Marry.HeroMarryName, game.Marry.Divorce);
        else game.Marry.Divorce(); // it says why not
    }

    /// <summary>Asks a disciple before they leave their master.</summary>
    public static void LeaveMasterLink()
    {
        if (Game is not { } game) return;
        var question = GameText.Sentence($"เลิกเป็นศิษย์ของ {game.ShiTu.HeroMasterName}?");
        if (game.ShiTu.HeroHasMaster) AskToLeave(question, () => game.ShiTu.HeroMasterName, game.ShiTu.Leave);
        else game.ShiTu.Leave();
    }

    public static void TestOpenMarry()
    {
        if (Available) Get().marry.Show("");
    }

    public static void TestOpenShiTu()
    {
        if (ShiTuAvailable) Get().shiTu.Show("");
    }

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld()) HideAll();
        else if (Game is { } game) UpdateFrom(game);
    }

    private void UpdateFrom(GameClient game)
    {
        while (game.Marry.Events.TryDequeue(out var news)) Handle(game.Marry, news);
        while (game.ShiTu.Events.TryDequeue(out var news)) Handle(game.ShiTu, news);

        // No world counts as 0, the same as no selection. Going from 0 to player 7 fills the open
        // windows with the name; on the next tick 7 equals 7 and nothing happens. Deselecting
        // stores 0 but leaves the typed name, so selecting 7 again fills it anew.
        var selected = GameFlow.I?.World?.SelectedId ?? 0;
        if (selected == lastSelected) return;
        lastSelected = selected;
        if (NameDialog.SelectedPlayerName() is not { Length: > 0 } name) return;
        // Take ignores a closed window, which gets the selected name from its own Toggle instead.
        marry.Take(name);
        shiTu.Take(name);
    }

    private void Handle(MarrySession session, MarrySession.Event news)
    {
        switch (news.Kind)
        {
            case MarrySession.EventKind.Chat: Tell(news.Msg, news.Args); break;
            // The question is filed under session and inviter together. Two suitors therefore have
            // separate questions, and one player's marriage and master proposals don't replace
            // each other. The answer carries the id from this event, so it goes to the one who
            // asked.
            case MarrySession.EventKind.Invite: Ask((session, news.InviterId), news.Msg, news.Args, yes => session.Answer(yes, news.InviterId)); break;
            case MarrySession.EventKind.CloseWindow: marry.Hide(); break;
        }
    }

    private void Handle(ShiTuSession session, ShiTuSession.Event news)
    {
        switch (news.Kind)
        {
            case ShiTuSession.EventKind.Chat: Tell(news.Msg, news.Args); break;
            case ShiTuSession.EventKind.Invite: Ask((session, news.InviterId), news.Msg, news.Args, yes => session.Answer(yes, news.InviterId)); break;
            case ShiTuSession.EventKind.CloseWindow: shiTu.Hide(); break;
        }
    }

    /// <param name="other">The name of the one whom the hero leaves.</param>
    private static void AskToLeave(string question, Func<string> other, Action leave) =>
        GameMessages.Ask(question, Offer.Of(other, _ =>
        {
            leave();
            return true;
        }).Accept);

    private static void Tell(int msg, object[] args) => GameMessages.Line(GameText.Format(msg, args), keep: true);

    /// <param name="proposer">Their next proposal of this kind replaces the last one.</param>
    private static void Ask((GameSession Session, uint Id) proposer, int msg, object[] args, Action<bool> answer) =>
        GameMessages.Request(proposer, GameText.Format(msg, args), answer);
}
