namespace VQ.Net;

// What the parts of the client offer, by the names that the game uses. Events are raised inside Poll.
public sealed partial class GameClient
{
    // The character screen
    public SEND_CHARSELECT_INFO? Characters => account.Characters;
    /// <summary>Lists received since <see cref="Connect"/>.</summary>
    public int CharacterListCount => account.ListCount;
    public void RequestCharacterList() => account.RequestCharacterList();
    public void CheckName(string name) => account.CheckName(name);
    public void CreateCharacter(CHARACTERMAKEINFO info) => account.CreateCharacter(info);
    public void CreateCharacter(string name, byte sex, byte hair, byte face, ushort weapon, ushort dress, ushort shoes) =>
        account.CreateCharacter(name, sex, hair, face, weapon, dress, shoes);
    public void DeleteCharacter(uint characterId) => account.DeleteCharacter(characterId);
    public void RequestChannels(uint characterId) => account.RequestChannels(characterId);
    /// <param name="channel">Channel number, counted from 0.</param>
    public void SelectCharacter(uint characterId, int channel) => maps.SelectCharacter(characterId, channel);

    public event Action<SEND_CHARSELECT_INFO>? CharacterListReceived { add => account.Listed += value; remove => account.Listed -= value; }
    public event Action<bool, int>? NameCheckCompleted { add => account.NameChecked += value; remove => account.NameChecked -= value; }
    /// <summary>The first character list after a creation, just before <see cref="CharacterListReceived"/>.</summary>
    public event Action<SEND_CHARSELECT_INFO>? CharacterCreated { add => account.Created += value; remove => account.Created -= value; }
    public event Action? CharacterCreateFailed { add => account.CreateRefused += value; remove => account.CreateRefused -= value; }
    /// <summary>True and the character's id, or false and the server's code.</summary>
    public event Action<bool, uint>? CharacterDeleteCompleted { add => account.Deleted += value; remove => account.Deleted -= value; }
    public event Action<MSG_CHANNEL_INFO>? ChannelListReceived { add => account.Channels += value; remove => account.Channels -= value; }
    public event Action<int>? ChannelListFailed { add => account.ChannelsRefused += value; remove => account.ChannelsRefused -= value; }
    public event Action? CharacterSelectFailed { add => maps.SelectRefused += value; remove => maps.SelectRefused -= value; }

    /// <summary>A player of this name is the hero, in sight, or in the hero's party, guild or list of friends.</summary>
    public bool KnowsPlayer(string name)
    {
        if (World is not { } world) return false;
        if (world.HeroName == name) return true;
        foreach (var other in world.Objects.Values)
            if (other.Kind == WorldObjectKind.Player && other.Name == name) return true;
        return Dungeon.PartyMembers.ContainsValue(name) || Guild.Members.Any(member => member.Name == name)
            || Friend.List.Any(friend => friend.Name == name);
    }

    // Into the world, from map to map, and out
    public int MapNum => maps.MapNum;
    /// <inheritdoc cref="MapSession.ChangeMap"/>
    public void ChangeMap(int mapNum, uint itemIdx, uint itemPos, uint state, int? channel = null, uint itemPoint = 0) =>
        maps.ChangeMap(mapNum, itemIdx, itemPos, state, channel, itemPoint);
    /// <summary>For sessions that receive the refusal in another message: ends the wait for the map change.</summary>
    public void MapChangeRefused() => maps.StopWaiting();
    /// <inheritdoc cref="MapSession.AskChannels"/>
    public bool AskMapChannels(uint map, uint state) => maps.AskChannels(map, state);
    public void BeginExit() => exit.BeginExit();
    public void FinishExit() => exit.FinishExit();
    public bool BackToCharacterSelect() => exit.BackToCharacterSelect();
    /// <summary>Returns to character selection that the server has granted.</summary>
    public int BackToSelectAcks => exit.BackToSelectAcks;

    public event Action<WorldSession>? EnteredWorld { add => maps.Entered += value; remove => maps.Entered -= value; }
    public event Action? EnterWorldFailed { add => maps.EntryRefused += value; remove => maps.EntryRefused -= value; }
    public event Action? GridReady { add => maps.GridReady += value; remove => maps.GridReady -= value; }
    public event Action? MapChangeFailed { add => maps.ChangeRefused += value; remove => maps.ChangeRefused -= value; }
    /// <summary>The channels of another map were requested, and no answer came.</summary>
    public event Action? MapChannelsTimedOut { add => maps.ChannelsTimedOut += value; remove => maps.ChannelsTimedOut -= value; }
    public event Action<bool, ExitCode>? ExitStartCompleted { add => exit.Started += value; remove => exit.Started -= value; }
    public event Action<bool, ExitCode>? ExitCompleted { add => exit.Completed += value; remove => exit.Completed -= value; }
    public event Action? BackToSelectRefused { add => exit.BackRefused += value; remove => exit.BackRefused -= value; }

    // The objects in sight, and their skills
    /// <inheritdoc cref="ObjectSession.SetPosition"/>
    public void SetPosition(uint id, COMPRESSEDPOS pos, COMPRESSEDPOS[]? path, MoveKind kind) => objects.SetPosition(id, pos, path, kind);

    public event Action<WorldObject>? ObjectAdded { add => objects.Added += value; remove => objects.Added -= value; }
    public event Action<uint>? ObjectRemoved { add => objects.Removed += value; remove => objects.Removed -= value; }
    public event Action<uint, MoveKind>? ObjectMoved { add => objects.Moved += value; remove => objects.Moved -= value; }
    /// <summary>Who died, and by whom.</summary>
    public event Action<uint, uint>? ObjectDied { add => objects.Died += value; remove => objects.Died -= value; }
    public event Action<MSG_SKILLOBJECT_ADD, List<TargetEntry>>? SkillStarted
    {
        add => casts.Started += value;
        remove => casts.Started -= value;
    }
    public event Action<MSG_SKILL_SINGLE_RESULT, List<TargetEntry>>? SkillTick
    {
        add => casts.Tick += value;
        remove => casts.Tick -= value;
    }
    public event Action<uint>? SkillEnded { add => casts.Ended += value; remove => casts.Ended -= value; }
    public event Action<SkillError>? SkillRefused { add => casts.Refused += value; remove => casts.Refused -= value; }

    // The hero's values
    /// <summary>Mana values and life synchronisations received.</summary>
    public int ManaAcks => hero.ManaAcks;
    public int LifeSyncs => hero.LifeSyncs;

    public event Action? HeroChanged { add => hero.Changed += value; remove => hero.Changed -= value; }

    // Game masters
    /// <summary>The game-master tool asks for nothing while this is off.</summary>
    public static bool GmToolEnabled;
    /// <summary>The server allows this account the tool's commands.</summary>
    public bool WebGmCommandsReady => gm.CommandsReady;
    /// <summary>Asks where a player is or, without one, for the tool's commands.</summary>
    public bool RequestWebGm(string? target = null) => gm.Request(target);
    public void Cheat(int cls, int msg, params object[] args) => cheats.Cheat(cls, msg, args);
    public void CheatText(int cls, string text) => cheats.CheatText(cls, text);
    /// <inheritdoc cref="BobusangReport.Lines"/>
    public void BobusangPrint(string title, uint map, uint channel, uint apr, uint dsapr, uint pos, uint sell, int state) =>
        cheats.BobusangPrint(title, map, channel, apr, dsapr, pos, sell, state);
    /// <inheritdoc cref="BobusangReport.Lines"/>
    public static string[] BobusangLines(string title, uint map, uint channel, uint apr, uint dsapr, uint pos, uint sell, int state) =>
        BobusangReport.Lines(title, map, channel, apr, dsapr, pos, sell, state);
    public static string[] BobusangState => BobusangReport.States;
    /// <inheritdoc cref="BobusangReport.Time"/>
    public static string StTime(uint v) => BobusangReport.Time(v);

    public event Action<bool>? WebGmCommandsChanged { add => gm.CommandsChanged += value; remove => gm.CommandsChanged -= value; }
    public event Action<byte>? WebGmAccess { add => gm.AccessAnswered += value; remove => gm.AccessAnswered -= value; }
    public event Action<string>? WebGmLocation { add => gm.Located += value; remove => gm.Located -= value; }
    public event Action<string, byte>? WebGmGrantResult { add => gm.Granted += value; remove => gm.Granted -= value; }
    /// <summary>For an NPC or not, its id, and whether it shows.</summary>
    public event Action<bool, uint, bool>? GmVisibility { add => gm.VisibilityChanged += value; remove => gm.VisibilityChanged -= value; }
    public event Action<string>? GmCommandResult { add => gm.CommandAnswered += value; remove => gm.CommandAnswered -= value; }
    /// <summary>A console line: its class, and a numbered message with arguments or, with number 0, a text.</summary>
    public event Action<int, int, string?, object[]>? CheatLine { add => cheats.Line += value; remove => cheats.Line -= value; }
}
