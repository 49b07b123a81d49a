/*
 * Gives a visit its parts and lets them reach each other through it. Most are made when first read
 * and then kept, so the order of declaration does not matter and repeated reads return the same
 * object with its state. A part's constructor must not read a part whose constructor reads it
 * back: neither would be stored yet, and the two would create each other without end.
 */
namespace VQ.Game.Sync;

// The parts of a visit. Each owns its state; the others call its methods.
internal sealed partial class Visit
{
    public HeroVitals Vitals => field ??= new(this);
    public HeroTraining Training => field ??= new(this);
    public HeroRest Rest => field ??= new(this);
    public HeroView View => field ??= new(this);
    public HeroFigure Hero => field ??= new(this);

    public HeroWalk Walk => field ??= new(this);
    public HeroSpeedRules HeroSpeed => field ??= new(this);
    public Lightfoot Lightfoot => field ??= new(this);
    public ActorMotion Motion => field ??= new(this);
    public ActorSpeeds Speeds => field ??= new(this);
    public WarBoundary Boundary => field ??= new(this);
    public Following Following => field ??= new(this);

    public HeroBuffs Buffs => field ??= new(this);
    public Deaths Deaths => field ??= new(this);
    public HeroLife Life => field ??= new(this);
    public Hits Hits => field ??= new(this);
    public SkillAreaPreview Preview => field ??= new(this);
    public SkillChecks Checks => field ??= new(this);
    public SkillObjects SkillObjects => field ??= new(this);
    public BossGauges Bosses => field ??= new(this);
    public HeroCombat Combat => field ??= new(this);
    public SkillCasting Casting => field ??= new(this);
    public BuffModifiers BuffModifiers => field ??= new(this);
    public HuntTargets Hunt => field ??= new(this);
    public HuntBounty Bounty => field ??= new(this);
    public SkillReach Reach => field ??= new(this);

    public HeroTalk Talk => field ??= new(this);
    public TalkAnswers Answers => field ??= new(this);
    public Portals Portals => field ??= new(this);
    public TownScroll Scroll => field ??= new(this);
    public SwapNpc Exchanger => field ??= new(this);

    /// <summary>
    /// Must stay one object for the whole visit, because it remembers a press and the last click
    /// between calls of Read.
    /// </summary>
    public WorldPointer Pointer => field ??= new(this);
    public Picking Picking => field ??= new(this);
    /// <summary>
    /// Reading this to call Dispose creates the selection if nothing has used it before; that does
    /// no harm, as its ring is then still null.
    /// </summary>
    public Selection Selection => field ??= new(this);

    public ActorSpawner Spawner => field ??= new(this);
    /// <summary>
    /// Needs no visit, so an initializer can make it together with the visit.
    /// </summary>
    public MonsterPool Pool { get; } = new();
    public StaticPeople Statics => field ??= new(this);
    public PlayerLooks Looks => field ??= new(this);
    public PetActors Pets => field ??= new(this);
    /// <summary>
    /// Selection.AttackById asks the gates only when Actors does not know the id, so an id known to
    /// both means the actor.
    /// </summary>
    public CastleGates Gates => field ??= new(this);
    /// <summary>
    /// Made with the visit, like Pool, and so exists before any part that looks up actors.
    /// </summary>
    public ActorTable Actors { get; } = new();

    public Enemies Enemies => field ??= new(this);
    public ActorHiding Hiding => field ??= new(this);
    public NameTagFiller NameTags => field ??= new(this);
    public NameColors Names => field ??= new(this);
    public StallPoses Poses => field ??= new(this);

    public RiderSeating Seating => field ??= new(this);
    public TitanRiders Titans => field ??= new(this);

    public ScriptEffects Effects => field ??= new(this);
    public ItemFlashes ItemFlashes => field ??= new(this);
    public PersistentEffects PersistentEffects => field ??= new(this);
    public SetAuras Auras => field ??= new(this);
    public EffectVisuals Visuals => field ??= new(this);
    public Weather Weather => field ??= new(this);
    public EffectRequests EffectRequests => field ??= new(this);

    public WorldMessages Messages => field ??= new(this);
}
