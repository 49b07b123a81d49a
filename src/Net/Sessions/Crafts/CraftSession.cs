namespace VQ.Net;

/// <summary>
/// Making and improving items, one craft at a time, which keeps the bag busy. A request is true when it was sent.
/// </summary>
public sealed class CraftSession(GameClient game) : GameSession(game)
{
    /// <summary>The bit of <see cref="ITEMBASE.ItemEntry3"/> that lets an item into the coin market.</summary>
    public const int NftMark = 0x4000;
    public const int MostIngredients = 80;

    internal const string Unanswered = "เซิร์ฟเวอร์ไม่ตอบ กรุณาลองใหม่";

    private const string Waiting = "กำลังรอผล";

    private readonly PendingRequest<Craft> running = new(game.PendingRequests, "the result of a craft");

    /// <summary>The result of a deposit or of an NFT stone, in words.</summary>
    public event Action<string>? NftNotice;
    /// <summary>With whether it succeeded. The session is idle again by then.</summary>
    public event Action<bool>? MixResolved, ReinforceResolved;
    /// <summary>With the number of the item.</summary>
    public event Action<int>? ReinforceStarted;

    public enum Mode { None, Reinforce, Mix, Quality, Dissolve, NftDeposit }

    /// <param name="Count">0 for an item that doesn't stack.</param>
    public readonly record struct Ingredient(ITEMBASE Item, uint Count);

    public Mode Running => running.Request?.Mode ?? Mode.None;
    public bool Busy => running.Waiting;

    /// <summary>The windows' status line: the last result, until the next craft. They put their own refusals here too.</summary>
    public string Notice { get; set; } = "";
    public int Version { get; private set; }

    internal GameClient Client => Game;

    /// <summary>Some crafts have timed out, and the server may still answer them.</summary>
    internal bool HasTimedOutCrafts => running.Abandoned.Count > 0;

    public static bool IsNftStone(int id) => id is >= 51513 and <= 51539 or >= 51547 and <= 51552;

    /// <summary>Whether a protection stone is of the craft's kind, ready for use, and made for this level. True for none.</summary>
    public static bool StoneFits(ITEMBASE? stone, int stoneGenGol, int stoneMinChub, int targetLimitLevel, bool mix) =>
        stone == null
        || (mix ? ItemIds.IsMixStone(stone.wIconIdx) : ItemIds.IsReinforceStone(stone.wIconIdx)) && IsOpenMallGood(stone)
        && stoneGenGol <= targetLimitLevel && targetLimitLevel <= stoneMinChub;

    /// <summary>Whether the item is still in its slot.</summary>
    public bool Current(ITEMBASE? item) => Game.Items.Held(item) != null;

    public bool Ready(ITEMBASE? item) => InWorld && !Game.Items.Busy && InBag(item);

    /// <param name="output">Number of the item that a mix makes; 0 for a reinforcement.</param>
    /// <param name="index">Index of the recipe among the recipes for this item.</param>
    public bool Recipe(ITEMBASE equipment, IReadOnlyList<Ingredient> selected, int output, int index, ITEMBASE? stone = null)
    {
        var mix = output != 0;
        if (!Ready(equipment) || (mix ? Game.Dungeon.InTrainingBattle : selected.Count == 0)) return false;
        if (selected.Count > MostIngredients || stone != null && !(Current(stone) && IsOpenMallGood(stone) && !Game.Items.IsPledged(stone))) return false;
        HashSet<uint> seen = [equipment.dwDBIdx];
        if (!selected.All(ingredient => InBag(ingredient.Item) && seen.Add(ingredient.Item.dwDBIdx))) return false;

        Craft craft = mix
            ? new MixCraft(this, equipment, [.. selected], stone, (ushort)output, (ushort)index)
            : new ReinforceCraft(this, equipment, [.. selected], stone);
        if (!Begin(craft, Waiting))
        {
            Show("");
            return false;
        }
        if (!mix) ReinforceStarted?.Invoke(equipment.wIconIdx);
        return true;
    }

    /// <param name="material">The three plain quality stones need one; an NFT stone takes none.</param>
    public bool Quality(ITEMBASE stone, ITEMBASE equipment, ITEMBASE? material)
    {
        if (!Ready(equipment) || !Current(stone) || stone == equipment) return false;
        if (Game.Items.IsPledged(stone) || Game.Items.IsPledged(material)) return false;
        var fits = ItemIds.IsQualityStone(stone.wIconIdx)
            ? Current(material) && material != stone && material != equipment
            : material == null && IsNftStone(stone.wIconIdx) && IsOpenMallGood(stone) && stone.Durability <= ushort.MaxValue;
        return fits && Begin(new QualityCraft(this, equipment, stone, material), Waiting);
    }

    public bool Dissolve(ITEMBASE item) => Ready(item) && item.Durability < 2 && Begin(new DissolveCraft(this, item), "กำลังแยกไอเทม");

    public bool NftDeposit(ITEMBASE item) => Ready(item) && item.IsNft && Begin(new DepositCraft(this, item), Notice);

    public void Reset()
    {
        running.Cancel();
        Show("");
    }

    /// <summary>
    /// Crafts that have timed out still receive messages, even while another craft runs, because the server may answer late.
    /// </summary>
    public bool Receive(Packet p)
    {
        if (p.Length < Framing.BaseSize || Game.World == null) return false;
        var taken = false;
        foreach (var craft in running.Unanswered())
        {
            var answer = craft.Receive(p);
            taken |= answer != Craft.Answer.None;
            if (answer == Craft.Answer.Own) break;
        }
        return taken;
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    /// <summary>The server has taken a step, and will take another.</summary>
    internal void OnStepAccepted(Craft craft)
    {
        if (running.Request == craft) StartTimeout(craft);
    }

    /// <summary>Ends a craft, and shows its result unless another one is running.</summary>
    /// <param name="always">Shows the message even when the item session has dealt with this answer already.</param>
    internal void Finish(Craft craft, string message, bool always)
    {
        running.CompleteMatching(asked => asked == craft);
        Show(Busy ? Notice : always || !Game.Items.OriginalSaid ? message : "");
    }

    internal void RaiseNftNotice(string text) => NftNotice?.Invoke(text);

    internal void RaiseMixResolved(bool success) => MixResolved?.Invoke(success);

    internal void RaiseReinforceResolved(bool success) => ReinforceResolved?.Invoke(success);

    private static bool IsOpenMallGood(ITEMBASE item) => !item.IsSealed && ItemTable.Of(item.Position) == ItemTable.ShopInven;

    private bool InBag(ITEMBASE? item) => Current(item) && item!.Position < ItemTable.InventoryEnd && !Game.Items.IsPledged(item);

    private bool Begin(Craft craft, string notice)
    {
        if (!craft.Start()) return false;
        StartTimeout(craft);
        Show(notice);
        return true;
    }

    private void StartTimeout(Craft craft) => running.Begin(craft, Game.Items.AnswerTimeoutMs, OnTimeout);

    private void OnTimeout(Craft craft)
    {
        craft.OnTimeout();
        Show(Unanswered);
    }

    private void Show(string notice)
    {
        Notice = notice;
        Version++;
    }
}
