/*
 * Brings a character into the world: OnEnterWorld asks for the channels, EnterChannel sends the
 * choice, and OnEnteredWorld sets up the world and its systems. FollowLoading then has to be
 * called repeatedly until the world is ready or reports an error. The state goes from
 * CharacterSelect, through Channel if there is a choice, to Loading and InWorld. A resumed
 * connection takes the same path with the character and channel that EnterChannel last recorded,
 * and skips the channel screen.
 */
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Flow;

// From a character over its channel into the world.
public sealed partial class GameFlow
{
    private const int MaxChannelRows = 20;

    /// <summary>
    /// Set with the channel request and needed again in EnterChannel, once the list has come and
    /// perhaps the player has chosen.
    /// </summary>
    private uint enterCharId;
    private bool worldErrorShown;

    public void OnEnterWorld(int index)
    {
        if (State != FlowState.CharacterSelect || Net == null || !IsCard(index)) return;
        Characters.Selected = index;
        enterCharId = Characters.Cards[index].Id;
        Busy(Txt.ChannelAsking);
        Net.Game.RequestChannels(enterCharId);
    }

    // On the way back after a lost connection.
    private void EnterAgain()
    {
        // Searched by id, as the position may differ in the new list. If the character is gone,
        // the resume ends and the player stays at the selection.
        var index = Characters.Cards.FindIndex(card => card.Id == resumeCharId);
        if (index < 0)
        {
            ForgetResume();
            return;
        }
        OnEnterWorld(index);
        // Replaces the waiting text that OnEnterWorld has just set, so it must come second.
        Busy(Txt.Reconnecting);
    }

    private void OnChannelList(MSG_CHANNEL_INFO info)
    {
        if (State != FlowState.CharacterSelect) return;
        Busy(null);
        // The old channel may no longer exist: channel 5 of now 3 becomes 2. With a count of 0,
        // Max keeps the upper bound at 0; a bound of -1 would make Clamp throw.
        if (Resuming) EnterChannel(Math.Clamp(resumeChannel, 0, Math.Max(info.Count, (byte)1) - 1));
        else if (info.Count < 2) EnterChannel(0);
        else
        {
            // Channels beyond the limit are not offered: 25 give 20 rows.
            var rows = new ChannelRow[Math.Min((int)info.Count, MaxChannelRows)];
            for (var i = 0; i < rows.Length; i++) rows[i] = RowOf(info, i);
            State = FlowState.Channel;
            Front.ShowChannels(rows);
        }
    }

    private static ChannelRow RowOf(MSG_CHANNEL_INFO info, int i) => new()
    {
        Index = i,
        Players = info.PlayerNum[i],
        ExpRate = info.ExpRate[i],
        AbilityExpRate = info.AbilityExpRate[i],
        MoneyRate = info.MoneyRate[i],
        RegenRate = info.RegenRate[i],
        DropRate = info.DropRate[i],
        Pk = info.bPKAllowChannel[i],
        Battle = info.bBattleChannel[i],
    };

    private void OnChannelListRefused(int code)
    {
        OnStepRefused();
        Busy(null);
        Message(code == 1 ? Txt.ChannelNotYours : Txt.ChannelMapDown);
    }

    public void OnChannelChosen(int channel)
    {
        if (State == FlowState.Channel) EnterChannel(channel);
    }

    private void EnterChannel(int channel)
    {
        if (Net == null) return;
        // Recorded before the request is sent, so a connection lost while loading can already be
        // resumed.
        resumeCharId = enterCharId;
        resumeChannel = channel;
        State = FlowState.Loading;
        worldErrorShown = false;
        preview.Clear();
        Front.ShowLoading(Txt.Entering, "", 0);
        Net.Game.SelectCharacter(enterCharId, channel);
    }

    private void OnSelectRefused()
    {
        OnStepRefused();
        // EnterChannel has already moved the state to Loading and cleared the preview, so the
        // selection has to be set up again.
        GoCharacters();
        Message(Txt.SelectFailed);
    }

    private void OnEnteredWorld(WorldSession session)
    {
        State = FlowState.Loading;
        worldErrorShown = false;
        Busy(null);
        Front.CloseDialogs();
        Hud.Show(false);
        Front.ShowLoading(Txt.Entering, string.Format(Txt.LoadingMap, GameTables.MapName(session.MapNum)), 0);
        // An existing world is reused for the next map, so its callbacks are bound once, when it
        // is created.
        if (World == null)
        {
            World = WorldSync.Create(Hud, Front);
            World.BackToSelectRequested = () => StartExit(toTitle: false, quitApplication: false);
            World.ExitRequested = () => ExitRequested;
            World.LogoutRequested = () => StartExit(toTitle: true, quitApplication: false);
        }
        Systems ??= GameSystems.Create(Hud);
        // The systems are tied to this connection and world before the world starts to enter the
        // map.
        Systems.Attach(Net!.Game, World);
        World.Enter(Net.Game, session);
        LargePictures.Preload();
    }

    private void OnEntryRefused()
    {
        OnStepRefused();
        // If the connection is back at the selection, the screen can simply be shown. Otherwise
        // the player is still at the loading screen, and confirming the message starts the exit.
        if (AtCharacterSelect)
        {
            GoCharacters();
            Message(Txt.EnterFailed);
        }
        else if (State == FlowState.Loading) Message(Txt.EnterFailed, () => StartExit(toTitle: false, quitApplication: false));
    }

    private void FollowLoading()
    {
        if (World == null) return;
        if (World.Error is { } error)
        {
            // The error stays set from call to call; the flag keeps the message from opening again
            // each time.
            if (worldErrorShown) return;
            worldErrorShown = true;
            Front.ShowLoading(Txt.Entering, "", 0);
            Message(error, () => StartExit(toTitle: false, quitApplication: false));
        }
        else if (World.Ready) GoInWorld();
        else Front.ShowLoading(Txt.Entering, World.ProgressText, World.Progress);
    }

    private void GoInWorld()
    {
        State = FlowState.InWorld;
        if (Resuming)
        {
            EndResume();
            Resumes++;
            SystemLine(Txt.Reconnected);
        }
        Front.HideScreens();
        Busy(null);
        Hud.Show(true);
        // Told once, after the HUD is visible; later map loads come through here too and find
        // null.
        if (guestNoticeId == null) return;
        SystemLine(Txt.GuestIdIs + guestNoticeId + Txt.GuestKeptHere);
        guestNoticeId = null;
    }
}
