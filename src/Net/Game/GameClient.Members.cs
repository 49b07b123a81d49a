namespace VQ.Net;

// What the parts of the client offer, by the names that the game uses. Events are raised inside Poll.
public sealed partial class GameClient
{
    // The character screen
    public SEND_CHARSELECT_INFO? Characters => _account.Characters;
    /// <summary>Lists received since <see cref="Connect"/>.</summary>
    public int CharacterListCount => _account.ListCount;
    public void RequestCharacterList() => _account.RequestCharacterList();
    public void CheckName(string name) => _account.CheckName(name);
    public void CreateCharacter(CHARACTERMAKEINFO info) => _account.CreateCharacter(info);
    public void CreateCharacter(string name, byte sex, byte hair, byte face, ushort weapon, ushort dress, ushort shoes) =>
        _account.CreateCharacter(name, sex, hair, face, weapon, dress, shoes);
    public void DeleteCharacter(uint characterId) => _account.DeleteCharacter(characterId);
    public void RequestChannels(uint characterId) => _account.RequestChannels(characterId);
    /// <param name="channel">From 0.</param>
    public void SelectCharacter(uint characterId, int channel) => _maps.SelectCharacter(characterId, channel);

    public event Action<SEND_CHARSELECT_INFO>? CharacterListReceived { add => _account.Listed += value; remove => _account.Listed -= value; }
    public event Action<bool, int>? NameCheckCompleted { add => _account.NameChecked += value; remove => _account.NameChecked -= value; }
    /// <summary>The first character list after a creation, just before <see cref="CharacterListReceived"/>.</summary>
    public event Action<SEND_CHARSELECT_INFO>? CharacterCreated { add => _account.Created += value; remove => _account.Created -= value; }
    public event Action? CharacterCreateFailed { add => _account.CreateRefused += value; remove => _account.CreateRefused -= value; }
    /// <summary>True and the character's id, or false and the server's code.</summary>
    public event Action<bool, uint>? CharacterDeleteCompleted { add => _account.Deleted += value; remove => _account.Deleted -= value; }
    public event Action<MSG_CHANNEL_INFO>? ChannelListReceived { add => _account.Channels += value; remove => _account.Channels -= value; }
    public event Action<int>? ChannelListFailed { add => _account.ChannelsRefused += value; remove => _account.ChannelsRefused -= value; }
    public event Action? CharacterSelectFailed { add => _maps.SelectRefused += value; remove => _maps.SelectRefused -= value; }

    // Into the world, from map to map, and out
    public int MapNum => _maps.MapNum;
    /// <inheritdoc cref="MapSession.ChangeMap"/>
    public void ChangeMap(int mapNum, uint itemIdx, uint itemPos, uint state, int? channel = null, uint itemPoint = 0) =>
        _maps.ChangeMap(mapNum, itemIdx, itemPos, state, channel, itemPoint);
    /// <summary>For sessions that receive a refusal of their own: ends the wait for the map change.</summary>
    public void MapChangeRefused() => _maps.StopWaiting();
    /// <inheritdoc cref="MapSession.AskChannels"/>
    public bool AskMapChannels(uint map, uint state) => _maps.AskChannels(map, state);
    public void BeginExit() => _exit.BeginExit();
    public void FinishExit() => _exit.FinishExit();
    public void BackToCharacterSelect() => _exit.BackToCharacterSelect();
    /// <summary>Returns to character selection that the server has granted.</summary>
    public int BackToSelectAcks => _exit.BackToSelectAcks;

    public event Action<WorldSession>? EnteredWorld { add => _maps.Entered += value; remove => _maps.Entered -= value; }
    public event Action? EnterWorldFailed { add => _maps.EntryRefused += value; remove => _maps.EntryRefused -= value; }
    public event Action? GridReady { add => _maps.GridReady += value; remove => _maps.GridReady -= value; }
    public event Action? MapChangeFailed { add => _maps.ChangeRefused += value; remove => _maps.ChangeRefused -= value; }
    /// <summary>The channels of another map were asked for, and nobody answered.</summary>
    public event Action? MapChannelsLapsed { add => _maps.ChannelsLapsed += value; remove => _maps.ChannelsLapsed -= value; }
    public event Action<bool, ExitCode>? ExitStartCompleted { add => _exit.Started += value; remove => _exit.Started -= value; }
    public event Action<bool, ExitCode>? ExitCompleted { add => _exit.Completed += value; remove => _exit.Completed -= value; }
    public event Action? BackToSelectRefused { add => _exit.BackRefused += value; remove => _exit.BackRefused -= value; }

    // The objects in sight, and their skills
    /// <inheritdoc cref="ObjectSession.SetPosition"/>
    public void SetPosition(uint id, COMPRESSEDPOS pos, COMPRESSEDPOS[]? path, MoveKind kind) => _objects.SetPosition(id, pos, path, kind);

    public event Action<WorldObject>? ObjectAdded { add => _objects.Added += value; remove => _objects.Added -= value; }
    public event Action<uint>? ObjectRemoved { add => _objects.Removed += value; remove => _objects.Removed -= value; }
    public event Action<uint, MoveKind>? ObjectMoved { add => _objects.Moved += value; remove => _objects.Moved -= value; }
    /// <summary>Who died, and by whom.</summary>
    public event Action<uint, uint>? ObjectDied { add => _objects.Died += value; remove => _objects.Died -= value; }
    public event Action<MSG_SKILLOBJECT_ADD, List<TargetEntry>>? SkillStarted
    {
        add => _casts.Started += value;
        remove => _casts.Started -= value;
    }
    public event Action<MSG_SKILL_SINGLE_RESULT, List<TargetEntry>>? SkillTick
    {
        add => _casts.Tick += value;
        remove => _casts.Tick -= value;
    }
    public event Action<uint>? SkillEnded { add => _casts.Ended += value; remove => _casts.Ended -= value; }
    public event Action<SkillError>? SkillRefused { add => _casts.Refused += value; remove => _casts.Refused -= value; }

    // The hero's values
    /// <summary>Mana values and life synchronisations received.</summary>
    public int ManaAcks => _hero.ManaAcks;
    public int LifeSyncs => _hero.LifeSyncs;

    public event Action? HeroChanged { add => _hero.Changed += value; remove => _hero.Changed -= value; }

    // Game masters
    /// <summary>The game-master tool asks for nothing while this is off.</summary>
    public static bool GmToolEnabled;
    /// <summary>The server allows this account the tool's commands.</summary>
    public bool WebGmCommandsReady => _gm.CommandsReady;
    /// <summary>Asks where a player is or, without one, for the tool's commands.</summary>
    public bool RequestWebGm(string? target = null) => _gm.Request(target);
    public void Cheat(int cls, int msg, params object[] args) => _cheats.Cheat(cls, msg, args);
    public void CheatText(int cls, string text) => _cheats.CheatText(cls, text);
    /// <inheritdoc cref="BobusangReport.Lines"/>
    public void BobusangPrint(string title, uint map, uint channel, uint apr, uint dsapr, uint pos, uint sell, int state) =>
        _cheats.BobusangPrint(title, map, channel, apr, dsapr, pos, sell, state);
    /// <inheritdoc cref="BobusangReport.Lines"/>
    public static string[] BobusangLines(string title, uint map, uint channel, uint apr, uint dsapr, uint pos, uint sell, int state) =>
        BobusangReport.Lines(title, map, channel, apr, dsapr, pos, sell, state);
    public static string[] BobusangState => BobusangReport.States;
    /// <inheritdoc cref="BobusangReport.Time"/>
    public static string StTime(uint v) => BobusangReport.Time(v);

    public event Action<bool>? WebGmCommandsChanged { add => _gm.CommandsChanged += value; remove => _gm.CommandsChanged -= value; }
    public event Action<byte>? WebGmAccess { add => _gm.AccessAnswered += value; remove => _gm.AccessAnswered -= value; }
    public event Action<string>? WebGmLocation { add => _gm.Located += value; remove => _gm.Located -= value; }
    public event Action<string, byte>? WebGmGrantResult { add => _gm.Granted += value; remove => _gm.Granted -= value; }
    /// <summary>For an NPC or not, its id, and whether it shows.</summary>
    public event Action<bool, uint, bool>? GmVisibility { add => _gm.VisibilityChanged += value; remove => _gm.VisibilityChanged -= value; }
    public event Action<string>? GmCommandResult { add => _gm.CommandAnswered += value; remove => _gm.CommandAnswered -= value; }
    /// <summary>A console line: its class, and a numbered message with arguments or, with number 0, a text.</summary>
    public event Action<int, int, string?, object[]>? CheatLine { add => _cheats.Line += value; remove => _cheats.Line -= value; }
}
