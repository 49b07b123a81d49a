/*
 * Takes a character from the selection into the world by a chain of requests and answers. Begin
 * asks for channels, OnChannelList picks one or lets the player choose, EnterChannel selects the
 * character, OnEnteredWorld starts the map, and FollowLoading watches it until GoInWorld. The
 * flow's state decides which step may run, so a late channel list or click is dropped. A
 * reconnection takes the same path, but its channel comes from Flow.Reconnection.
 */
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>Enters the world: first the character is chosen, then its channel, then the map loads.</summary>
internal sealed class WorldEntry(GameFlow flow) : FlowPart(flow)
{
    private const int MaxChannelRows = 20;

    /// <summary>
    /// The id that Begin stored; EnterChannel needs it after the channel answer or the player's
    /// choice.
    /// </summary>
    private uint character;

    /// <summary>Both are made at the first entry, and stay.</summary>
    public WorldSync? World { get; private set; }

    public GameSystems? Systems { get; private set; }

    /// <summary>The map could not be loaded, and the player has been told so.</summary>
    public bool Failed { get; private set; }

    public void Begin(int index)
    {
        if (State != FlowState.CharacterSelect || Net == null || Flow.Choice.Card(index) is not { } card) return;
        Flow.Characters.Selected = index;
        character = card.Id;
        Busy(Txt.ChannelAsking);
        Net.Game.RequestChannels(character);
    }

    /// <summary>Continues a reconnection: enters the world with the same character as before.</summary>
    public void EnterAgain()
    {
        // Searched by id, because the character's place in the new list may differ. If it is gone,
        // the reconnection is forgotten and the player stays at the selection.
        var index = Flow.Characters.Cards.FindIndex(card => card.Id == Flow.Reconnection.Character);
        if (index < 0)
        {
            Flow.Reconnection.Forget();
            return;
        }
        Begin(index);
        // Set after Begin, whose own busy text it replaces.
        Busy(Txt.Reconnecting);
    }

    public void OnChannelList(MSG_CHANNEL_INFO info)
    {
        if (State != FlowState.CharacterSelect) return;
        Busy(null);
        // A reconnection goes first, so the player is not asked again. Otherwise 0 or 1 channels
        // lead straight to channel 0, and 2 or more to the choice.
        if (Flow.Resuming) EnterChannel(Flow.Reconnection.ChannelOf(Flow.Choice.ChosenMap, info.Count));
        else if (info.Count < 2) EnterChannel(0);
        else
        {
            // With 25 channels, rows 0 to 19 are shown.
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

    public void OnChannelListRefused(int code)
    {
        Flow.Reconnection.OnStepRefused();
        Busy(null);
        Message(code == 1 ? Txt.ChannelNotYours : Txt.ChannelMapDown);
    }

    public void ChooseChannel(int channel)
    {
        if (State == FlowState.Channel) EnterChannel(channel);
    }

    private void EnterChannel(int channel)
    {
        if (Net == null) return;
        // While resuming, the remembered character and channel are the source of this call, so
        // they are not written again.
        if (!Flow.Resuming) Flow.Reconnection.RememberCharacter(character, channel);
        State = FlowState.Loading;
        Failed = false;
        Flow.Preview.Clear();
        Front.ShowLoading(Txt.Entering, "", 0);
        Net.Game.SelectCharacter(character, channel);
    }

    public void OnSelectRefused()
    {
        Flow.Reconnection.OnStepRefused();
        // Show returns the state from Loading to CharacterSelect and ends the busy sign, so the
        // message appears over a usable screen.
        Flow.Choice.Show();
        Message(Txt.SelectFailed);
    }

    public void OnEnteredWorld(WorldSession session)
    {
        State = FlowState.Loading;
        Failed = false;
        Flow.Reconnection.SettleChannel(session);
        Busy(null);
        Front.CloseDialogs();
        Hud.Show(false);
        Front.ShowLoading(Txt.Entering, GameLanguage.Fill(Txt.LoadingMap, GameTables.MapName(session.MapNum)), 0);
        // The callbacks are attached once, with the object, and serve later entries too.
        if (World == null)
        {
            World = WorldSync.Create(Hud, Front);
            World.BackToSelectRequested = () => Flow.StartExit(toTitle: false, quitApplication: false);
            World.ExitRequested = () => Flow.ExitRequested;
            World.LogoutRequested = () => Flow.StartExit(toTitle: true, quitApplication: false);
        }
        Systems ??= GameSystems.Create(Hud);
        // World and Systems outlive an entry, so each time they are given the current connection.
        // Systems also needs World, which therefore has to exist by now.
        Systems.Attach(Net!.Game, World);
        World.Enter(Net.Game, session);
        LargePictures.Preload(session.MapNum);
        Flow.Exit.OnMapChanged();
    }

    public void OnEntryRefused()
    {
        Flow.Reconnection.OnStepRefused();
        // At the selection the player simply stays there. During loading there is no such screen
        // to return to, so the message leads on to GoBack.
        if (Flow.AtCharacterSelect)
        {
            Flow.Choice.Show();
            Message(Txt.EnterFailed);
        }
        else if (State == FlowState.Loading) Message(Txt.EnterFailed, GoBack);
    }

    private void GoBack() => Flow.StartExit(toTitle: false, quitApplication: false);

    /// <summary>Once a frame, until the world is ready.</summary>
    public void FollowLoading()
    {
        // World can still be null here: EnterChannel sets Loading before the first OnEnteredWorld
        // creates it.
        if (State != FlowState.Loading || World == null) return;
        if (World.Error is { } error)
        {
            // This runs each frame and the error remains, so Failed keeps the message from being
            // shown again. The next entry or Unload resets it.
            if (Failed) return;
            Failed = true;
            Flow.Reconnection.End(); // another attempt would fail in the same way
            Front.ShowLoading(Txt.Entering, "", 0);
            Message(error, GoBack);
        }
        else if (World.Ready) GoInWorld();
        else Front.ShowLoading(Txt.Entering, World.ProgressText, World.Progress);
    }

    private void GoInWorld()
    {
        State = FlowState.InWorld;
        Flow.Reconnection.OnBackInWorld();
        Front.HideScreens();
        Busy(null);
        Hud.Show(true);
        Flow.Guest.TellId();
    }

    /// <summary>
    /// Unlike Destroy, this keeps the nodes of World and Systems for the next entry.
    /// </summary>
    public void Unload()
    {
        World?.Leave();
        Hud.Show(false);
        Failed = false;
    }

    /// <summary>
    /// Leaves the world before its node goes. If no world was ever entered, both are null and
    /// nothing happens.
    /// </summary>
    public void Destroy()
    {
        World?.Leave();
        World?.Node.Destroy();
        Systems?.Node.Destroy();
    }
}
