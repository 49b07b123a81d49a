using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>
/// Shows the server's world: it turns the objects that the server reports into actors on the map, keeps them in step with the
/// server, and sends what the player does. The server decides everything; the client changes nothing by itself. This object is kept
/// when the map changes; the work is done by the parts of the current <see cref="Visit"/>. Main thread only. Positions are in cm on
/// the map, directions are <see cref="GameAngle"/>s, speeds are in cm a second.
/// </summary>
/// <remarks>
/// Three clocks: fights run on <see cref="Clock.Time"/>, what the player reads or waits for on <see cref="Clock.Unscaled"/>,
/// and the start of a cast on <see cref="Clock.Real"/>.
/// </remarks>
public sealed partial class WorldSync : Component, IHudEvents
{
    public const uint StaticNpcIdStart = 0xA0000000;

    private const string PetNamesKey = "vq.pet.names";
    private const int LeaveInPkMode = 552, LeaveInDeal = 554; // messages

    private IFrontUi? front;
    private NpcQuestion question = null!;
    private GameClient? subscribedGame;
    private MapEntry? entry;
    private Routine? entering;
    private bool capWarned;
    private HeroIdentity lastHero;

    /// <summary>Null before the first entry into the world.</summary>
    public static WorldSync? I { get; private set; }

    /// <summary>How many actors there may be at once.</summary>
    public static int MaxActors { get; set; } = AppInfo.Mobile ? 80 : 200;

    /// <summary>Whether the hero keeps striking a target without further orders.</summary>
    public static bool AutoAttackMode { get; private set; } = true;

    /// <summary>Opens the menu of what one can do with another player, at a point of the screen. Set by its window.</summary>
    public static Action<uint, Vector2>? PlayerMenu { get; set; }

    /// <summary>The map has loaded, with the hero and all known objects. Until then, most events of the server are ignored.</summary>
    public bool Ready => Shown != null;

    public bool Loading => entry != null && Error == null && !Ready;

    /// <summary>Why the last entry failed. An entry that ended without a map and without a reason counts as a failed map change.</summary>
    public string? Error => entry?.Error ?? (entering is { IsDone: true } && !Ready ? Txt.MapChangeFailed : null);

    /// <summary>Progress of the current entry, from 0 to 1.</summary>
    public float Progress => entry?.Progress ?? 0;

    public string ProgressText => entry?.ProgressText ?? "";

    /// <summary>Number of the map that was entered last.</summary>
    public int MapNum { get; private set; }

    public bool ShowFps { get; set; }

    /// <summary>Whether pets have names above them.</summary>
    public bool PetNamesVisible { get; private set; } = Settings.Int(PetNamesKey, 1) != 0;

    /// <summary>The NPC that accepted a talk last.</summary>
    public NpcTalkTarget? LastTalk { get; set; }

    public Action? BackToSelectRequested { get; set; }

    public Action? LogoutRequested { get; set; }

    /// <summary>Whether the player has asked to leave the world and waits for the count-down.</summary>
    public Func<bool>? ExitRequested { get; set; }

    /// <summary>Whether a window that the HUD doesn't know of has the player's attention.</summary>
    public Func<bool>? ExtraModal { get; set; }

    /// <summary>Opens an NPC's script. Like the next two, it returns whether it has taken over the talk.</summary>
    public Func<NpcTalkTarget, bool>? NpcScriptStart { get; set; }

    public Func<NpcTalkTarget, bool>? DungeonEntranceStart { get; set; }

    public Func<NpcTalkTarget, bool>? SymbolStart { get; set; }

    public Action? NpcWindowsClose { get; set; }

    /// <summary>Why the player can't walk, strike, talk, chat, use an item or leave.</summary>
    public ActionBlocks Blocks { get; }

    /// <summary>Null outside the world.</summary>
    internal Visit? Current { get; private set; }

    /// <summary>Null also while the map loads.</summary>
    internal Visit? Shown => Current is { Ready: true } ? Current : null;

    internal IHud? Hud { get; private set; }

    internal StickWalk Stick { get; } = new();

    internal bool Typing => front?.IsTyping == true || ExtraModal?.Invoke() == true;

    /// <summary>The player is typing, arranging the HUD or busy with a window, so the world takes no input.</summary>
    internal bool Modal => WindowMover.EditingHud || Typing;

    public WorldSync()
    {
        Blocks = new(Say);
        Blocks.Add(HeroActions.Walk | HeroActions.Strike | HeroActions.Talk | HeroActions.UseItem, Txt.BlockedDead, () => HeroDead);
        Blocks.Add(HeroActions.Walk | HeroActions.Strike | HeroActions.Talk, Txt.BlockedTalking, () => InDeal);
        Blocks.Add(HeroActions.Walk | HeroActions.Strike, Txt.BlockedStunned, () => HeroStunned);
        Blocks.Add(HeroActions.Walk | HeroActions.Strike, Txt.BlockedEngraving, () => HeroEngraving);
        Blocks.Add(HeroActions.Walk, Txt.BlockedStall, () => Current?.Game.Stall.Mine == true);
        Blocks.Add(HeroActions.Walk, Txt.BlockedTrading, () => HeroTradeState);
        Blocks.Add(HeroActions.Walk, Txt.BlockedWalking, () => HeroCannotMove);
        Blocks.Add(HeroActions.Strike, Txt.BlockedAttacking, () => HeroCannotAct);
        Blocks.Add(HeroActions.Strike, Txt.BlockedPeaceful, static () => !AutoAttackMode);
        Blocks.Add(HeroActions.Talk, static () => Msg(HeroFigure.HiddenMessage, Txt.SkillHidden), () => HeroHidden);
        Blocks.Add(HeroActions.Chat, Txt.BlockedMenu, () => Hud?.MenuOpen == true && !HeroTradeState); // trading partners may talk
        Blocks.Add(HeroActions.UseItem, Txt.BlockedItem, () => Current?.Game.Items.Busy == true);
        Blocks.Add(HeroActions.Leave, static () => ItemDb.Msg(LeaveInPkMode),
            () => Current?.Session.Hero?.ChrTotalInfo.bPKMode == true);
        Blocks.Add(HeroActions.Leave, static () => ItemDb.Msg(LeaveInDeal), () => InDeal);
    }

    /// <summary>Creates the mirror and connects it to the HUD's events.</summary>
    public static WorldSync Create(IHud? hud, IFrontUi? front)
    {
        var sync = I = new Node("World Sync", Boot.Root).Add<WorldSync>();
        sync.Hud = hud;
        sync.front = front;
        sync.question = new(hud);
        hud?.SetEvents(sync);
        return sync;
    }

    /// <inheritdoc cref="GameText.Msg"/>
    public static string Msg(int number, string fallback) => GameText.Msg(number, fallback);

    /// <summary>Starts loading the map of this world. Ready becomes true when the hero can act.</summary>
    public void Enter(GameClient client, WorldSession world)
    {
        Unload();
        if (client != subscribedGame) Listen(client);
        var hero = HeroIdentity.Of(world.HeroId);
        if (hero != lastHero) AutoAttackMode = true; // the choice of another hero
        lastHero = hero;
        MapNum = world.MapNum;
        Current = new Visit(this, client, world);
        entry = new MapEntry(Current);
        entering = Start(entry.Run());
    }

    /// <summary>Leaves the world. The next entry may use another connection.</summary>
    public void Leave()
    {
        Current?.Scene.Cam?.Enabled = false;
        Unload();
        Stick.Push(default, null);
        Hud?.Show(false);
    }

    /// <summary>Shows the player a system message.</summary>
    public void Say(string text)
    {
        if (text != "") Hud?.AddSystemMessage(Txt.SystemPrefix + text);
    }

    public void ToggleAutoAttackMode()
    {
        AutoAttackMode = !AutoAttackMode;
        if (!AutoAttackMode) Current?.Combat.DropTarget();
    }

    public void TogglePetNames()
    {
        PetNamesVisible = !PetNamesVisible;
        Settings.Set(PetNamesKey, PetNamesVisible ? 1 : 0);
        Settings.Save();
        Current?.Pets.ShowNames();
    }

    /// <summary>Called when an object is not shown because the limit of actors is reached. The player is told once.</summary>
    internal void WarnActorLimit()
    {
        if (!capWarned) Hud?.AddSystemMessage(GameLanguage.Fill(Txt.ActorCap, MaxActors));
        capWarned = true;
    }

    internal void Step()
    {
        if (Shown is not { } visit) return;
        visit.Step();
        Hud?.SetFps(ShowFps, ShowFps ? visit.Scene.OverlayText() : "");
    }

    internal void LateStep() => Shown?.LateStep();

    protected override void OnFrame() => Step();

    protected override void OnLate() => LateStep();

    protected override void OnDestroyed()
    {
        Leave();
        if (I == this) I = null;
    }

    // Once for each connection. Outside the world its events find no visit, and one that was replaced raises none.
    private void Listen(GameClient game)
    {
        subscribedGame = game;
        game.ObjectAdded += o => Shown?.Spawner.Spawn(o);
        game.ObjectRemoved += id => Current?.Spawner.Remove(id);
        game.ObjectMoved += (id, kind) => Shown?.Motion.OnMoved(id, kind);
        game.ObjectDied += (dead, attacker) => Shown?.Deaths.OnDied(dead, attacker);
        game.GmVisibility += (npc, id, show) => Shown?.Looks.OnGmVisibility(npc, id, show);
        game.HeroChanged += () => Shown?.Vitals.OnHeroChanged();
        game.SkillStarted += (message, targets) =>
        {
            if (Shown is { } visit) visit.SkillObjects.OnStarted(message, targets);
            else Current?.Hits.ApplyWithoutShowing(targets);
        };
        game.SkillTick += (message, targets) =>
        {
            if (Shown is { } visit) visit.SkillObjects.OnTick(message, targets);
            else Current?.Hits.ApplyWithoutShowing(targets);
        };
        game.SkillEnded += id => Shown?.SkillObjects.OnEnded(id);
        game.SkillRefused += code => Shown?.Combat.OnRefused(code);
        game.Skills.SpecialStateChanged += (id, state, on, forced, ack) => Shown?.Buffs.OnSpecialState(id, state, on, forced, ack);
        game.Skills.SpecialStateRefused += (state, code) => Shown?.Buffs.OnSpecialStateRefused(state, code);
        game.Skills.StartEffectSeen += (caster, skill) => Shown?.Buffs.RemoteCastStart(caster, skill);
        game.Titan.RiderChanged += id => Shown?.Titans.OnRiderChanged(id);
        game.Pets.StateInfo += (master, pet, motion, speech) => Shown?.Pets.OnState(master, pet, motion, speech);
        game.Items.Used += FxItemUsed;
        game.Items.DropEffect += FxItemDrop;
        game.Npc.SpeechAccepted += (id, unique) => Current?.Answers.OnSpeechAccepted(id, unique);
        game.Npc.SpeechRefused += result => Current?.Answers.OnSpeechRefused(result);
        game.Pk.ModeChanged += (id, on) => Current?.Hunt.OnPkMode(id, on);
        game.Pk.AllowChanged += () => Current?.Hunt.ForgetAttacker();
        game.MapChannelsTimedOut += () => Current?.Portals.OnPortalChannelsRefused();
        game.MapChangeFailed += () => Current?.Portals.OnMapChangeFailed();
        game.EnterWorldFailed += () => Shown?.Portals.OnMapChangeFailed(); // the hero can't enter the other map
        game.Chat.FeatureSignal += NameTagFiller.MarryHeartSignal;
        game.UnhandledPacket = packet => Current?.Messages.Take(packet) == true;
    }

    private void Unload()
    {
        entering?.Stop();
        entering = null;
        entry = null;
        Current?.Dispose();
        Current = null;
        question.Close();       // its answers belong to the map that was left
        Hud?.SetTarget(null);
        Hud?.SetRevive(0);
        Hud?.SetBanner(null);
    }
}
