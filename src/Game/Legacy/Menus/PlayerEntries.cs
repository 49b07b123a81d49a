/*
 * Builds the menu entries for another player and carries them out. OfName needs only a name, while
 * All works from the id and looks the player up again at the click, since they may have left after
 * the menu opened. Refusals appear as numbered messages through Say, and requests go out through
 * the sessions of Game. The equipment entry only sends a query; OtherPlayerWindows.Tick opens that
 * window once the answer has raised its counter.
 */
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The menu entries for another player: one in sight whom the menu was opened for, or one known only by name.</summary>
internal sealed class PlayerEntries(GameSystems hub, OtherPlayerWindows windows, uint id)
{
    // Texts of the menu's document
    private const int EquipText = 1141, InfoText = 1142, TradeText = 71, PartyText = 371, GuildText = 392, DuelText = 70, FriendText = 342;
    private const int NoteText = 248, WhisperText = 504, FollowText = 1451, CopyText = 1237, AmuletText = 1323;
    private const int MarryText = 1467, DivorceText = 1468;

    // Numbered messages
    private const int NobodySelected = 18, TooFar = 789, AskedTooSoon = 1950, NameCopied = 2302;
    private const int RequestPending = 1726, InPartyWar = 885, Invisible = 1329, RankTooLow = 297, HasGuild = 38, NotLearned = 139;

    /// <summary>
    /// Measured against DistanceToCm, so 18 metres; exactly 1800 is still near enough.
    /// </summary>
    private const float FollowReach = 1800; // cm
    private const string FollowSignal = "83689";
    private const int DuelAbility = 402, AbilityNotice = 22, Hiding = 1;

    /// <summary>
    /// Read from the hub at each use and not checked for null, so a game must be running when an
    /// entry is built or clicked.
    /// </summary>
    private GameClient Game => hub.Game!;

    private WorldSync World => hub.WorldView!;

    // The player for whom the menu was opened. The selection may change while it is open, by the hunt or by an attack.
    private WorldObject? Target => Game.World?.Player(id);

    /// <param name="recall">The hero's own line, or null for another player's.</param>
    public static IEnumerable<MenuEntry> OfName(GameSystems hub, string name, string? recall)
    {
        // The hero's own line gets the recall entry alone; the entries below would address the
        // hero.
        if (recall != null) return [new("Recall Message", () => Recall(hub, recall))];
        return
        [
            Entry(WhisperText, () => Whisper(hub, name)),
            Entry(FriendText, () => LegacyFriend.OpenAddWith(name)),
            Entry(NoteText, () => LegacyNote.OpenWrite(name)),
            Entry(CopyText, () => Copy(name)),
        ];
    }

    /// <summary>
    /// An iterator, so the conditions for the last entry are read while the menu is being filled,
    /// not when All is called.
    /// </summary>
    public IEnumerable<MenuEntry> All()
    {
        yield return Entry(EquipText, ToggleEquipment);
        yield return Entry(InfoText, ToggleInfo);
        yield return Entry(TradeText, Trade);
        yield return Entry(PartyText, InviteToParty);
        yield return Entry(GuildText, InviteToGuild);
        yield return Entry(DuelText, AskForDuel);
        yield return Entry(FriendText, WithName(name => Game.Friend.AddFriendSyn(name)));
        yield return Entry(NoteText, WithName(LegacyNote.MenuWrite));
        yield return Entry(WhisperText, WithName(name => Whisper(hub, name)));
        yield return Entry(FollowText, Follow);
        yield return Entry(CopyText, WithName(name => Copy(name)));
        yield return Entry(AmuletText, ToggleAmulets);
        // The label is settled here, but Marry reads HeroMarried again at the click and follows
        // the newer state.
        if (Game.Marry.HeroGender == 0) yield return Entry(Game.Marry.HeroMarried ? DivorceText : MarryText, Marry);
    }

    /// <summary>
    /// A missing document or text gives an empty label, not a missing entry.
    /// </summary>
    private static MenuEntry Entry(int text, Action run) => new(LegacyLayout.Load(ContextMenu.Name)?.Text(text) ?? "", run);

    private static void Recall(GameSystems hub, string line)
    {
        // An empty line, or one that TryPack can't turn into wire form, is dropped without a
        // message.
        if (line != "" && PlayerChatText.TryPack(line, out var wire)) hub.Chat!.Recall(wire);
    }

    private static void Whisper(GameSystems hub, string name) => hub.ChatUi.SetInput($"/{name} ", open: true);

    private static void Copy(string name)
    {
        Window.Clipboard = name;
        GameMessages.Line(ItemDb.Msg(NameCopied));
    }

    private void Trade()
    {
        if (!hub.SafeLocked()) hub.Trade.ApplyExchange(id);
    }

    /// <summary>
    /// Wraps an action so that the name is looked up at the click. A player out of sight gives a
    /// message, an empty name does nothing.
    /// </summary>
    private Action WithName(Action<string> run) => () =>
    {
        if (Target is not { } player) Say(NobodySelected);
        else if (player.Name != "") run(player.Name);
    };

    // The window opens when the answer arrives.
    private void ToggleEquipment()
    {
        // Closing comes first, so it works even when the player is gone.
        if (windows.Equip.Open) windows.Equip.Hide();
        else if (Target != null) Game.Items.QueryEquipSyn(id);
    }

    private void ToggleInfo()
    {
        if (windows.Info.Open) windows.Info.Hide();
        else windows.Info.ShowPlayer(id);
    }

    private void ToggleAmulets()
    {
        // The order matters: an open window closes without a query, and a recent request is
        // refused before the target is looked up.
        if (windows.Amulets.Open) windows.Amulets.Hide();
        else if (windows.Amulets.RecentlyRequested) Say(AskedTooSoon);
        else if (Target != null) windows.Amulets.Ask(Game.Items, id);
    }

    private void InviteToParty()
    {
        var party = Game.Dungeon;
        // A hero who leads no party is sent to party creation with this id, so the checks below
        // concern leaders only.
        if (!party.LeadsParty) hub.Party.Commands.OpenPartyCreate(id);
        else if (party.PartyPending) Say(RequestPending);
        else if (party.War != WarPhase.None) Say(InPartyWar);
        else if (Target is not { } player) Say(NobodySelected);
        else if (player.Character?.BaseObjectInfo.SingleSpecialState[Hiding] == true) Say(Invisible);
        else party.InviteMember(id);
    }

    private void AskForDuel()
    {
        if (hub.Skills.Abilities.AbilityLevelAtLeast(DuelAbility, 1)) hub.Party.Commands.ApplyVimu(id);
        else GameMessages.Line(AbilityNotice, ItemDb.Msg(NotLearned));
    }

    private void InviteToGuild()
    {
        // The hero's rank is tested before the target. A player out of sight fails both later
        // tests, so nothing is sent and no message appears.
        if (Game.Guild.HeroRank < GuildSession.ViceMaster) Say(RankTooLow);
        else if (Target?.Character is { TotalInfo.MunpaID: not 0 }) Say(HasGuild);
        else if (Target != null) Game.Guild.AddMemberSyn(id);
    }

    private void Marry()
    {
        World.HeroMoveStop();
        // Divorce doesn't need the other player in sight; a proposal does, because it takes their
        // name from the target.
        if (Game.Marry.HeroMarried) LegacyMarry.DivorceLink();
        else if (Target is { } player) Game.Marry.ProposeOrAskDivorce(player.Name);
    }

    private void Follow()
    {
        if (Target is not { } player) return;
        if (World.DistanceToCm(id) > FollowReach)
        {
            Say(TooFar);
            return;
        }
        // Following starts on this side first; the whisper then carries the signal to the followed
        // player.
        World.FollowPlayer = id;
        Game.Chat.Whisper(player.Name, FollowSignal);
    }

    private void Say(int message) => GameMessages.Line(ItemDb.Msg(message));
}
