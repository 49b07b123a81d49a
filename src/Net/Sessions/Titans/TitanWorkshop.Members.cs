/*
 * Gives callers one surface over the workshop's helpers. Queries about rides, recall and repairs
 * are passed on to the helper that holds the state, while the crafting calls build a message and
 * hand it to Request. Request stamps the hero's id on the message and answers false outside the
 * world, so the methods here need neither step. What the server replies arrives later through
 * Receive.
 */
namespace VQ.Net;

// What the workshop's parts offer. A request answers whether it was sent.
public sealed partial class TitanWorkshop
{
    /// <summary>Players in a titan.</summary>
    public HashSet<uint> Riders => rides.Riders;

    /// <summary>What the riders' titans look like, as far as it is known.</summary>
    public Dictionary<uint, TitanLook> Looks => rides.Looks;

    /// <summary>
    /// Either sign is enough: the hero's id among the riders, or the riding flag on the registered
    /// titan. The second covers a titan loaded as ridden before any ride message has named the
    /// hero.
    /// </summary>
    public bool HeroRiding => Riders.Contains(HeroId) || Registered is { bRiding: not 0 };
    public long RideStart => rides.Start;
    public uint RideMaintainMs => rides.MaintainMs;
    /// <summary>
    /// The hero takes the wider test of HeroRiding; for others the set of riders alone decides.
    /// </summary>
    public bool Rides(uint id) => id == HeroId ? HeroRiding : Riders.Contains(id);
    public void PlayerSeen(uint id, bool inTitan, TitanLook? look) => rides.PlayerSeen(id, inTitan, look);
    public void LookChanged(uint id, TitanLook look) => rides.LookChanged(id, look);
    public static TitanLook ReadLook(ByteReader r) => TitanLook.Read(r);

    public bool Recalling => recall.Running;
    public long RecallStart => recall.Start;
    public int RecallMs => recall.LengthMs;
    public bool RecallTimeOver => RecallWaitMs == 0;

    /// <summary>What is left of the cooldown.</summary>
    public long RecallWaitMs => recall.WaitMs;

    /// <returns>The message that forbids it now; 0 when it is allowed.</returns>
    public int RecallRefusal(TITAN_TOTALINFO? titan, out long waitMs) => recall.Refusal(titan, out waitMs);
    public bool Recall(TITAN_TOTALINFO? titan) => recall.Begin(titan);
    /// <summary>
    /// Changes no recall state here; it just sends the request.
    /// </summary>
    public bool CancelRecall() => Request(P.MP_TITAN_RECALL_CANCEL_SYN, new MSGBASE());
    public static long RemainingTime(SYSTEMTIME server, uint packed) => TitanRecall.RemainingTime(server, packed);

    /// <summary>How worn a piece of titan equipment is, by its database index.</summary>
    public TITAN_ENDURANCE_ITEMINFO? Endurance(uint itemDb) => repairs.Endurance(itemDb);
    public void AddEndurance(TITAN_ENDURANCE_ITEMINFO? part) => repairs.Add(part);
    public List<ITEMBASE> Damaged() => repairs.Damaged();
    public bool Repair(uint id) => repairs.Repair(id);
    public bool RepairAll(List<ITEMBASE> quoted) => repairs.RepairAll(quoted);
    public bool Refuel() => repairs.Refuel();

    /// <summary>
    /// Each craft below has the same three steps: add an item, release a slot, and a Syn call that
    /// asks for the craft itself. They differ in protocol number and in the message of the last
    /// step.
    /// </summary>
    public bool RegisterAddItem(ITEMBASE paper) => AddItem(P.MP_ITEM_TITAN_REGISTER_ADDITEM_SYN, paper);
    public bool RegisterRelease(int pos) => ReleaseItem(P.MP_ITEM_TITAN_REGISTER_RELEASEITEM, pos);
    public bool RegisterSyn(ITEMBASE paper) => Request(P.MP_ITEM_TITAN_REGISTER_SYN, About(paper.wIconIdx, paper.Position));

    public bool MixAddItem(ITEMBASE it) => AddItem(P.MP_ITEM_TITANMIX_ADDITEM_SYN, it);
    public bool MixRelease(int pos) => ReleaseItem(P.MP_ITEM_TITANMIX_RELEASEITEM, pos);
    /// <summary>
    /// The parts keep the order of the array, and their number sets the length of the message.
    /// </summary>
    public bool MixSyn(ushort scale, ITEMBASE[] parts) =>
        Request(P.MP_ITEM_TITANMIX_SYN, new MixMsg { Scale = scale, Parts = PartAt.Of(parts) });

    public bool UpgradeAddItem(ITEMBASE it) => AddItem(P.MP_ITEM_TITANUPGRADE_ADDITEM_SYN, it);
    public bool UpgradeRelease(int pos) => ReleaseItem(P.MP_ITEM_TITANUPGRADE_RELEASEITEM, pos);
    /// <summary>
    /// The spread copies the list into a new array, so adding to or clearing the list later does
    /// not alter the message. The Material objects themselves are shared.
    /// </summary>
    public bool UpgradeSyn(ushort idx, ushort pos, uint money, List<Material> mats) =>
        Request(P.MP_ITEM_TITANUPGRADE_SYN, new UpgradeMsg { Idx = idx, Pos = pos, Money = money, Materials = [.. mats] });

    public bool BreakAddItem(ITEMBASE it) => AddItem(P.MP_ITEM_TITANBREAK_ADDITEM_SYN, it);
    public bool BreakRelease(int pos) => ReleaseItem(P.MP_ITEM_TITANBREAK_RELEASEITEM, pos);
    public bool BreakSyn(uint idx, int pos) => Request(P.MP_ITEM_TITANBREAK_SYN, About(idx, pos));

    public bool TpmAddItem(ITEMBASE it) => AddItem(P.MP_ITEM_TPM_ADDITEM_SYN, it);
    public bool TpmRelease(int pos) => ReleaseItem(P.MP_ITEM_TPM_RELEASEITEM, pos);
    /// <summary>
    /// Kind, slot and rare index are taken from the same basic item, so they cannot disagree with
    /// each other.
    /// </summary>
    public bool TpmSyn(ITEMBASE basic, ushort result, ushort index, List<Material> mats) => Request(P.MP_ITEM_TPM_SYN, new TpmMsg
    {
        BasicIdx = basic.wIconIdx,
        BasicPos = basic.Position,
        Result = result,
        Rare = basic.RareIdx,
        Index = index,
        Materials = [.. mats],
    });

    /// <summary>
    /// The three dissolution calls go out under the item category; the other crafts keep the
    /// default, MP.TITAN.
    /// </summary>
    public bool DissolutionAddItem(ITEMBASE paper) => AddItem(P.MP_ITEM_TITAN_DISSOLUTION_ADDITEM_SYN, paper, MP.ITEM);
    public bool DissolutionRelease(int pos) => ReleaseItem(P.MP_ITEM_TITAN_DISSOLUTION_RELEASEITEM, pos, MP.ITEM);
    public bool DissolutionSyn(ITEMBASE paper) => Request(P.MP_ITEM_TITAN_DISSOLUTION_SYN, About(paper.wIconIdx, paper.Position), MP.ITEM);

    /// <summary>
    /// The kind goes first and the slot second. TitanRepairs builds its single repair with it too.
    /// </summary>
    internal static MSG_DWORD2 About(uint idx, int pos) => new() { dwData1 = idx, dwData2 = pos };

    private bool AddItem(int protocol, ITEMBASE item, int category = MP.TITAN) =>
        Request(protocol, new SelectItem { Item = item }, category);

    /// <summary>
    /// The slot travels in 16 bits, so pos has to lie between 0 and 65535.
    /// </summary>
    private bool ReleaseItem(int protocol, int pos, int category = MP.TITAN) =>
        Request(protocol, new MSG_WORD { wData = (ushort)pos }, category);
}
