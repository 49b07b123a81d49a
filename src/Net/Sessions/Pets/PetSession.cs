/*
 * Keeps the hero's pets, sends requests about them and changes them as the server's packets
 * arrive. `Load` fills `owned` on entering the world, and `Receive` updates those same objects in
 * place; `BagPacket` deals with the pet's bag. Whether a pet is out is looked up among the world's
 * objects, by its master and its summoning item. Resting, riding and sealing only send a request
 * here, and the state follows with the answer. Upgrades and revivals go through `PetImprovement`,
 * which shares the pets by `Owned`.
 */
namespace VQ.Net;

/// <summary>The hero's pets. Each is known by the database index of the item that summons it.</summary>
public sealed class PetSession : GameSession
{
    public const int MountHorse = 231, DismountHorse = 232, Mounted = 233, Dismounted = 234;
    public const int WhiteDragonHorse = 53;
    /// <summary>
    /// `FriendshipPoints` divides by this and drops the remainder: 250,000 gives 2 points, while
    /// 40,000 would give 0 and is lifted to 1.
    /// </summary>
    public const int FriendshipPerPoint = 100_000; // what servers count for one of the points that players read

    /// <summary>
    /// Packet sizes with the header included. `ValuesLength` must match exactly; the others are the
    /// least that is accepted.
    /// </summary>
    private const int FriendshipLength = 121, ValuesLength = 125, StateInfoLength = 129, PetLength = 136,
        BagLength = 5273;
    private const int SummonEffect = 3151, SealEffect = 3152;
    private const int KindWithoutDelay = 8; // it may be summoned again at once
    private const int Exhausted = 1264, TooTired = 1272, SummonFailed = 1255; // message numbers
    private const string RefusedText = "เซิร์ฟเวอร์ปฏิเสธคำขอสัตว์เลี้ยง";

    /// <summary>
    /// Keyed by `PetSummonItemDBIdx`, not by the id of the pet's object in the world; `OwnedOf`
    /// leads from the one to the other.
    /// </summary>
    private readonly Dictionary<uint, PET_TOTALINFO> owned = [];
    private readonly PetImprovement improvement;

    public PetSession(GameClient game) : base(game) => improvement = new(game, this);

    /// <summary>The hero's pet has come (true) or gone.</summary>
    public event Action<bool>? SummonConfirmed;
    /// <summary>How an upgrade or a revival has ended, in words.</summary>
    public event Action<string>? ImprovementNotice;
    /// <summary>A pet moves or speaks: its master, the pet, the motion, the line it says. 0 for neither.</summary>
    public event Action<uint, uint, int, int>? StateInfo;

    public IReadOnlyDictionary<uint, PET_TOTALINFO> Owned => owned;
    /// <summary>The most stamina that the summoned pet can have, and which pet that was.</summary>
    public uint MaxStamina { get; private set; }
    public uint MaxStaminaPet { get; private set; }
    /// <summary>ms on the network clock; 0 before the first seal.</summary>
    public long LastSealTime { get; private set; }
    public string Notice { get; private set; } = "";
    public bool BagLoaded { get; private set; }
    /// <summary>
    /// Rises once for each `Load`, so a changed count means that the pets have been replaced as a
    /// whole.
    /// </summary>
    public int LoadCount { get; private set; }
    /// <summary>
    /// Rises whenever `Receive` gets past its switch, and also on a load, a bag answer or an
    /// improvement's notice. A reader can compare it with the value seen last.
    /// </summary>
    public int Version { get; private set; }

    /// <summary>One of them is out.</summary>
    public bool PetSummoned => Game.World is { } world && world.Objects.Values.Any(seen => seen.Pet?.MasterID == HeroId);

    /// <summary>Whether pets of this kind can be ridden.</summary>
    public static bool CanMount(int kind) => kind is WhiteDragonHorse or 217 or 218 or 219;

    /// <summary>Friendship as players read it, from 0 to 100. Any friendship at all is at least one point.</summary>
    public static uint FriendshipPoints(uint friendship) => friendship == 0 ? 0 : Math.Max(1, friendship / FriendshipPerPoint);

    public ITEMBASE? FindItem(uint dbId) => Game.Items.Find(dbId);

    public bool IsSummoned(uint id) => Summoned(id) != null;

    public bool HorseMounted(uint itemId) => Summoned(itemId)?.Pet?.HorseMounted == true;

    /// <summary>Whether the hero can mount this summoned pet now, or get off it.</summary>
    public bool CanRideNow(PET_TOTALINFO pet) => HorseMounted(pet.PetSummonItemDBIdx) || pet is { bAlive: not 0, bRest: 0 };

    public bool CanImprove(PET_TOTALINFO? pet, ITEMBASE? material) => improvement.Allows(pet, material);

    public void AddOwned(PET_TOTALINFO pet) => owned.TryAddBounded(pet.PetSummonItemDBIdx, pet);

    /// <summary>
    /// Starts the pets afresh from the hero's data. `LastSealTime` is not reset, so a seal from
    /// before the load still counts.
    /// </summary>
    public void Load(SEND_HERO_TOTALINFO h)
    {
        // Ends the wait for an improvement before the pets it refers to are replaced.
        improvement.Clear();
        owned.Clear();
        foreach (var pet in h.Pets()) AddOwned(pet);
        MaxStamina = 0;
        MaxStaminaPet = 0;
        Notice = "";
        BagLoaded = false;
        LoadCount++;
        Version++;
    }

    public bool UseOwnedItem(uint id) => InWorld && FindItem(id) is { } item && Game.Lookups.Hero.ActivateSummonItem(item);

    /// <summary>
    /// Takes the item's id, but the kind is checked on the object in the world and that object's id
    /// is what gets sent.
    /// </summary>
    public bool RequestHorse(uint itemId, bool mount) =>
        Summoned(itemId) is { } pet && CanMount(pet.KindIndex) && AskAbout(pet, MP.PET, mount ? MountHorse : DismountHorse);

    public bool OpenBag(uint id) => Summoned(id) is { } pet && AskAbout(pet, MP.ITEM, P.MP_ITEM_PETINVEN_INFO_SYN);

    public bool Improve(uint id, uint pos, uint materialId) => InWorld && improvement.Ask(id, (ushort)pos, materialId);

    /// <summary>Lets the summoned pet rest, get up, use its skill, or go back into its item.</summary>
    public bool Command(uint id, int protocol)
    {
        // The pet must be out, in the list and alive. `id` serves these checks only, for the
        // message sent below carries just the hero's id.
        if (!InWorld || !IsSummoned(id) || owned.GetValueOrDefault(id) is not { bAlive: > 0 } pet) return false;
        if (protocol is P.MP_PET_REST_ON or P.MP_PET_REST_OFF)
        {
            if (pet.PetStamina == 0) Say(TooTired);
            // Without stamina neither rest nor getting up is asked for. Otherwise a request for
            // the present state is dropped: with `bRest` 1, REST_ON compares true with true and
            // stops, while REST_OFF goes on.
            if (pet.PetStamina == 0 || (pet.bRest != 0) == (protocol == P.MP_PET_REST_ON)) return false;
        }
        else if (protocol is not (P.MP_PET_USE_SKILL_SYN or P.MP_PET_SEAL_SYN))
        {
            return false;
        }
        return Game.Send(MP.PET, protocol, new MSGBASE(HeroId));
    }

    /// <summary>
    /// False means only that the packet is of another kind. A refusal clears `BagLoaded` and sets a
    /// notice.
    /// </summary>
    public bool BagPacket(Packet p)
    {
        if (p.Protocol is not (P.MP_ITEM_PETINVEN_INFO_ACK or P.MP_ITEM_PETINVEN_INFO_NACK)) return false;
        var granted = p.Protocol == P.MP_ITEM_PETINVEN_INFO_ACK;
        // A grant that is cut short is used up without touching the bag, the notice or `Version`.
        if (granted && p.Length < BagLength) return true;
        if (granted)
        {
            var r = new ByteReader(p.Data, Framing.BaseSize, p.Length);
            Game.Items.LoadPetBag(Wire.ReadArray(r, ItemTable.PetInvenEnd - ItemTable.PetInvenStart, ITEM_TOTALINFO.NewItem));
        }
        Notice = granted ? "" : "เปิดกระเป๋าสัตว์เลี้ยงไม่ได้";
        BagLoaded = granted;
        Version++;
        return true;
    }

    /// <summary>
    /// False leaves the packet to others: there is no world, the header is incomplete or the
    /// protocol is unknown. A case that breaks raises `Version`; one that returns true has handled
    /// the packet without doing so.
    /// </summary>
    public bool Receive(Packet p)
    {
        if (Game.World is not { } world || p.Length < Framing.BaseSize) return false;
        var r = new ByteReader(p.Data, Framing.BaseSize, p.Length);
        var own = p.ObjectId == HeroId;
        switch (p.Protocol)
        {
            case P.MP_PET_STATEINFO:
                // Arguments are evaluated from left to right, so the reads must stay in the
                // packet's order: pet, motion, line.
                if (p.Length >= StateInfoLength) StateInfo?.Invoke(p.ObjectId, r.U32(), r.I32(), r.I32());
                return true;
            case P.MP_PET_VALUEINFO:
                if (p.Length != ValuesLength) return true;
                OnValues(world, p.Read(new MSG_DWORD4()));
                break;
            case P.MP_PET_REST_ON_ACK or P.MP_PET_REST_OFF_ACK:
                // The answer's pet is not read; the new state goes to the hero's pets that are
                // out.
                foreach (var pet in Summoned()) pet.bRest = Flag(p.Protocol == P.MP_PET_REST_ON_ACK);
                break;
            case P.MP_PET_REST_ON_NACK:
                Say(TooTired);
                Notice = RefusedText;
                break;
            case P.MP_PET_REST_NACK or P.MP_PET_USE_SKILL_NACK: Notice = RefusedText; break;
            case P.MP_PET_UPGRADE_NACK or P.MP_PET_REVIVAL_NACK:
                if (own) improvement.OnRefused();
                TellImprovement(RefusedText);
                break;
            case P.MP_PET_UPGRADE_ACK or P.MP_PET_REVIVAL_ACK:
                var upgrade = p.Protocol == P.MP_PET_UPGRADE_ACK;
                // Another player's answer, or one that matches no request, changes nothing here
                // and gives no notice.
                if (!own || !improvement.ApplyResult(upgrade)) return true;
                TellImprovement(upgrade ? "อัปเกรดสัตว์เลี้ยงแล้ว" : "ชุบชีวิตสัตว์เลี้ยงแล้ว");
                break;
            case P.MP_PET_USE_SKILL_ACK: Notice = "สัตว์เลี้ยงใช้สกิลแล้ว"; break;
            case P.MP_PET_SEAL_ACK or P.MP_PET_SUMMON_ACK:
                if (p.Length < MSG_DWORD.Length) return true;
                var petId = r.U32();
                // Played before the check for the hero, so that other players' pets show the
                // effect too.
                FxQueue.Play(petId, p.Protocol == P.MP_PET_SUMMON_ACK ? SummonEffect : SealEffect);
                if (!own) return true;
                // The pet's object may not be in the world. `OwnedOf` then gives null, and
                // `OnSummoned` still sends its notice and event.
                OnSummoned(OwnedOf(world.Find(petId)), p.Protocol == P.MP_PET_SUMMON_ACK);
                break;
            case P.MP_PET_UPDATE_FRIENDSHIP:
                if (p.Length < FriendshipLength) return true;
                // The amount is sent in 64 bits and kept in 32. For an unknown pet the right side
                // is not evaluated, so the amount isn't even read.
                owned.GetValueOrDefault(r.U32())?.PetFriendly = (uint)r.I64();
                break;
            case P.MP_PET_SUMMON_RESULT: Say(SummonFailed); break;
            case P.MP_PET_MAXSTAMINA_NOTIFY:
                // The packet names no pet, so the value is credited to the first of the hero's
                // pets found to be out.
                if (p.Length != MSG_DWORD.Length || Summoned().FirstOrDefault() is not { } summoned) break;
                MaxStaminaPet = summoned.PetSummonItemDBIdx;
                MaxStamina = r.U32();
                break;
            case P.MP_PET_ADDNEW_FROMITEM or P.MP_PET_ADDINFO:
                if (p.Length < PetLength) return true;
                var added = r.Record<PET_TOTALINFO>();
                // The record names its master; only the hero's own pets enter the list.
                if (added.PetMasterUserID == HeroId) AddOwned(added);
                break;
            case Mounted or Dismounted:
                if (p.Length != MSG_DWORD.Length || world.Find(r.U32())?.Pet is not { } horse) return true;
                // The packet's object is the rider, who must be this animal's master, and the kind
                // must be one that can be ridden.
                if (horse.MasterID != p.ObjectId || !CanMount(horse.TotalInfo.PetKind)) return true;
                horse.HorseMounted = p.Protocol == Mounted;
                break;
            default: return false;
        }
        Version++;
        return true;
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    /// <summary>A pet that makes room for another one disappears without being sealed.</summary>
    internal void OnGone(WorldObject seen) => OwnedOf(seen)?.bSummonning = 0;

    /// <summary>
    /// The notice and `Version` are set before the event, so its handlers already see the new text.
    /// </summary>
    internal void TellImprovement(string text)
    {
        Notice = text;
        Version++;
        ImprovementNotice?.Invoke(text);
    }

    private static byte Flag(bool on) => on ? (byte)1 : (byte)0;

    /// <summary>
    /// Searches the world's objects anew on each call. Id 0 gives null without a search, so a pet
    /// whose item index is 0 is never taken for the one asked about.
    /// </summary>
    private WorldObject? Summoned(uint id)
    {
        if (id == 0 || Game.World is not { } world) return null;
        foreach (var seen in world.Objects.Values)
            if (seen.Pet is { } pet && pet.MasterID == HeroId && pet.TotalInfo.PetSummonItemDBIdx == id) return seen;
        return null;
    }

    /// <summary>
    /// Leads from an object in the world to the hero's own record; null for no object, one that
    /// isn't a pet, or another player's pet.
    /// </summary>
    private PET_TOTALINFO? OwnedOf(WorldObject? seen) =>
        seen?.Pet is { } pet && pet.MasterID == HeroId ? owned.GetValueOrDefault(pet.TotalInfo.PetSummonItemDBIdx) : null;

    /// <summary>
    /// Evaluated lazily: each pet is looked up in the world only when the loop reaches it.
    /// </summary>
    private IEnumerable<PET_TOTALINFO> Summoned() => owned.Values.Where(pet => IsSummoned(pet.PetSummonItemDBIdx));

    private bool AskAbout(WorldObject pet, int category, int protocol) =>
        InWorld && Game.Send(category, protocol, new MSG_DWORD { dwObjectID = HeroId, dwData = pet.Id });

    private void Say(int message) => Game.LiveMisc.SayChat(ChatClass.SysMsg, message);

    /// <summary>
    /// `dwData4` is the pet's object id, `dwData1` its stamina and `dwData2` its friendship.
    /// </summary>
    private void OnValues(WorldSession world, MSG_DWORD4 m)
    {
        if (OwnedOf(world.Find(m.dwData4)) is not { } pet) return;
        // Compared before the old stamina is overwritten, so the line comes once: a step from 5 to
        // 0 tells it, from 0 to 0 doesn't.
        if (pet.PetStamina != 0 && m.dwData1 == 0) Say(Exhausted);
        pet.PetStamina = m.dwData1;
        pet.PetFriendly = m.dwData2;
    }

    private void OnSummoned(PET_TOTALINFO? pet, bool summoned)
    {
        pet?.bSummonning = Flag(summoned);
        // An unknown pet doesn't match this pattern, so its sealing leaves the time as it was.
        if (!summoned && pet is { PetKind: not KindWithoutDelay }) LastSealTime = NetClock.Now();
        Notice = summoned ? "เรียกสัตว์เลี้ยงสำเร็จ" : "เก็บสัตว์เลี้ยงแล้ว";
        SummonConfirmed?.Invoke(summoned);
    }
}
