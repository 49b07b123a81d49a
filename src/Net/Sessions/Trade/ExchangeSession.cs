/*
 * Runs the hero's side of a trade with another player. The public calls check State first and then
 * go through Send, which stamps the hero's id, sends the request and begins the shared answer
 * wait. While that wait runs Pending is true, so CanLock and all that builds on it refuse further
 * steps. Apply moves State from Idle to Applying, and Reset ends a trade by clearing both offers,
 * the waits and the partner together. Version grows with the changes made here, so a reader can
 * compare it to notice them.
 */
namespace VQ.Net;

/// <summary>Trade between two players: both offer, both lock, both confirm. Only the server's messages change the bag.</summary>
public sealed partial class ExchangeSession(GameClient game) : GameSession(game)
{
    public const int WonToVq = 210, VqToWon = 211, CoinOffered = 212, CoinRequested = 213, CoinFilled = 214, CoinRejected = 215;
    public const int LockWaitMs = 5000;
    public const int Slots = 10;
    public const int DoneMsg = 325;

    /// <summary>
    /// Commit compares against this as a long. A total of exactly 4,200,000,000 still passes.
    /// </summary>
    private const uint MostMoney = 4_200_000_000;
    private const int NoRoomMsg = 354, TooRichMsg = 339;

    private readonly ExchangeOffer own = new(), theirs = new();
    private readonly PendingRequest<MSGBASE> answer = new(game.PendingRequests, "a step of a trade");
    private readonly PendingRequest<MSGBASE> invitation = new(game.PendingRequests, "the answer to an invitation to trade");
    private readonly PendingRequest<LockRequest> lockRequest = new(game.PendingRequests, "a trade's lock");
    private readonly PendingRequest<Withdrawal> withdrawal = new(game.PendingRequests, "the end of an invitation to trade");
    private bool dropStart; // the hero left while accepting: the trade that may still start is ignored

    /// <summary>With the id of the player who invites.</summary>
    public event Action<uint>? Invited;
    public event Action? Started;

    public enum Phase { Idle, Applying, Invited, Trading }

    public Phase State { get; private set; }
    public uint Partner { get; private set; }
    public IReadOnlyList<ITEMBASE> Own => own.Items;
    public IReadOnlyList<ITEMBASE> Theirs => theirs.Items;
    public uint OwnMoney => own.Money;
    public uint TheirMoney => theirs.Money;
    public bool OwnLock => own.Locked;
    public bool TheirLock => theirs.Locked;
    /// <summary>The hero has confirmed the locked trade.</summary>
    public bool Submitted { get; private set; }
    public bool Pending => answer.Waiting;
    public string Notice { get; private set; } = "";
    /// <summary>A message that waits to be shown; the code that shows it sets it to 0.</summary>
    public int NoticeMsg { get; set; }
    /// <summary>The last answer about a coin exchange; 0 for none.</summary>
    public int CoinStatus { get; private set; }
    public uint CoinVq { get; private set; }
    public uint CoinWon { get; private set; }
    public int Version { get; private set; }

    public bool CanLock => State == Phase.Trading && !Pending && !Submitted;
    public bool Editable => CanLock && !OwnLock;
    public bool CanCommit => CanLock && OwnLock && TheirLock;
    /// <summary>
    /// A coin exchange needs a bare table: one offer or one lock on either side rules it out.
    /// </summary>
    public bool CanOfferCurrency => Editable && !TheirLock && own.IsEmpty && theirs.IsEmpty;

    public static bool Tradable(int pos) => ItemTable.Of(pos) is ItemTable.Inventory or ItemTable.ShopInven;

    /// <summary>
    /// A db of 0 never counts as offered.
    /// </summary>
    public bool IsOffered(uint db) => State == Phase.Trading && db != 0 && own.Has(db);

    public bool Apply(uint target)
    {
        // The target must be a character that the world knows now; without a world the lookup
        // gives null and the call refuses.
        if (State != Phase.Idle || target == HeroId || Game.World?.Find(target)?.Character == null) return false;
        var request = new MSG_DWORD { dwData = target };
        if (!Send(P.MP_EXCHANGE_APPLY_SYN, request)) return false;
        // This wait is for the other player's decision and is separate from the answer wait that
        // Send has just begun.
        invitation.Begin(request, DecisionTimes.Trade, _ =>
        {
            if (!Withdraw(timedOut: true)) Reset(); // nothing can be sent between two maps
        });
        State = Phase.Applying;
        Partner = target;
        return true;
    }

    public bool Answer(bool accept)
    {
        // After an acceptance State stays Invited with the answer pending, so the Pending test
        // stops a second answer.
        if (State != Phase.Invited || Pending) return false;
        if (!Send(accept ? P.MP_EXCHANGE_ACCEPT_SYN : P.MP_EXCHANGE_REJECT_SYN, new MSGBASE())) return false;
        // A refusal needs no reply: Reset also ends the wait that Send has just begun.
        if (!accept) Reset();
        return true;
    }

    public bool Cancel()
    {
        // An invitation isn't dropped at once: Withdraw leaves State at Applying until its own
        // wait is over.
        if (State == Phase.Applying) return Withdraw(timedOut: false);
        if (State != Phase.Trading || !Send(P.MP_EXCHANGE_CANCEL_SYN, new MSGBASE())) return false;
        Reset();
        return true;
    }

    /// <summary>
    /// The bag must still hold this very item at its position, so an outdated reference is refused.
    /// Slots count from 1: with three items offered the next goes to slot 4. Nothing is added to
    /// own here.
    /// </summary>
    public bool Add(ITEMBASE item) =>
        Editable && Tradable(item.Position) && Game.Items.At(item.Position) == item && Own.Count < Slots && !own.Has(item.dwDBIdx)
        && Game.Lookups.Hero.CanAdd(item)
        && Send(P.MP_EXCHANGE_ADDITEM_SYN, new LinkItem { Item = item, Slot = (ushort)(Own.Count + 1) });

    /// <summary>
    /// The list counts from 0 and the message from 1, so index 2 is sent as 3.
    /// </summary>
    public bool Remove(int index) =>
        Editable && index >= 0 && index < Own.Count && Send(P.MP_EXCHANGE_DELITEM_SYN, new MSG_WORD { wData = (ushort)(index + 1) });

    /// <summary>At most all that the hero has.</summary>
    public bool OfferMoney(uint amount) =>
        Editable && InWorld
        && (amount == OwnMoney || Send(P.MP_EXCHANGE_INPUTMONEY_SYN, new MSG_DWORD { dwData = Math.Min(amount, Game.World!.Money) }));

    public bool ToggleLock()
    {
        if (!CanLock || !Send(OwnLock ? P.MP_EXCHANGE_UNLOCK_SYN : P.MP_EXCHANGE_LOCK_SYN, new MSGBASE())) return false;
        // Must run before own.Locked changes, because it records the state to which OnLockTimeout
        // returns.
        lockRequest.Begin(new(OwnLock), LockWaitMs, OnLockTimeout);
        // Set for an unlock request too, so the offer stays frozen while the request is open.
        own.Locked = true;
        return true;
    }

    public bool Commit()
    {
        if (!CanCommit || !InWorld) return false;
        var free = ItemTable.InventoryEnd - Game.Items.All.Count(item => ItemTable.Of(item.Position) == ItemTable.Inventory);
        // Items given away count as room: with 3 free slots, 6 coming and 2 going, 4 are needed
        // and the trade is refused. The cast to long keeps the sum from wrapping; as uint,
        // 4,000,000,000 + 500,000,000 would come out as 205,032,704 and pass.
        var refusal = free < Theirs.Count - Own.Count ? NoRoomMsg : (long)Game.World!.Money + TheirMoney > MostMoney ? TooRichMsg : 0;
        if (refusal != 0)
        {
            NoticeMsg = refusal;
            Version++;
            return false;
        }
        if (!Send(P.MP_EXCHANGE_EXCHANGE_SYN, new MSGBASE())) return false;
        // Ends the wait that Send has begun, so a confirmed trade doesn't run into the answer
        // timeout. From here Submitted, not Pending, blocks further changes.
        answer.Complete();
        Submitted = true;
        return true;
    }

    /// <summary>Offers won for coins, or coins for won, at the pool's rate.</summary>
    public bool OfferCurrency(bool payWon, uint amount) =>
        CanOfferCurrency && amount > 0 && Send(payWon ? WonToVq : VqToWon, new MSG_DWORD { dwData = amount });

    /// <summary>Ends whatever is under way.</summary>
    public void Leave()
    {
        // Pending here means that an acceptance is already on its way, which takes a cancel
        // instead of a reject.
        if (State == Phase.Invited) Decline(accepting: Pending);
        else if (State != Phase.Idle && !Cancel()) Reset();
    }

    /// <summary>
    /// NoticeMsg is left as it is, so a message about how the trade ended survives the reset.
    /// </summary>
    public void Reset()
    {
        ClearTable();
        State = Phase.Idle;
        Partner = 0;
        Notice = "";
        dropStart = false;
        Version++;
    }

    public void TestInvite(uint partner) => OnInvited(partner);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();

    private bool Withdraw(bool timedOut)
    {
        if (!Send(P.MP_EXCHANGE_WAITING_CANCEL_SYN, new MSGBASE())) return false;
        // Stops the invitation's own timeout, which would otherwise call Withdraw a second time.
        invitation.Complete();
        // If nothing ends this wait within 5 seconds, OnWithdrawn resets the session.
        withdrawal.Begin(new(timedOut), LockWaitMs, OnWithdrawn);
        return true;
    }

    private void OnWithdrawn(Withdrawal withdrawn)
    {
        Reset();
        if (withdrawn.TimedOut) NoticeMsg = EndedMsg;
    }

    private void OnLockTimeout(LockRequest request)
    {
        // If the answer wait is already over, the lock has been settled and must not be set back.
        if (State != Phase.Trading || !Pending) return;
        answer.Complete();
        own.Locked = request.WasLocked;
        Version++;
    }

    private void ClearTable()
    {
        own.Clear();
        theirs.Clear();
        answer.Complete();
        invitation.Complete();
        lockRequest.Complete();
        withdrawal.Complete();
        Submitted = false;
        CoinStatus = 0;
        CoinVq = CoinWon = 0;
    }

    /// <summary>
    /// Returns false before any wait begins if the hero isn't in the world or the packet can't be
    /// sent, so callers change their state only after a true result.
    /// </summary>
    private bool Send(int protocol, MSGBASE request)
    {
        request.dwObjectID = HeroId;
        if (!InWorld || !Game.Send(MP.EXCHANGE, protocol, request)) return false;
        Notice = "";
        answer.Begin(request, PendingRequests.AnswerMs, _ => OnAnswerTimeout());
        Version++;
        return true;
    }

    // What is on the table stays there: a late answer still changes it.
    private void OnAnswerTimeout()
    {
        Version++;
        // In this state the open request is an acceptance, since a refusal resets at once. It is
        // taken back with a cancel.
        if (State == Phase.Invited) Decline(accepting: true);
    }

    /// <summary>
    /// The session is reset even if the message can't be sent.
    /// </summary>
    private void Decline(bool accepting)
    {
        Send(accepting ? P.MP_EXCHANGE_CANCEL_SYN : P.MP_EXCHANGE_REJECT_SYN, new MSGBASE());
        Reset();
        // Must follow Reset, which sets dropStart to false.
        dropStart = accepting;
    }

    private sealed record LockRequest(bool WasLocked);

    /// <param name="TimedOut">The partner hasn't answered in time. Otherwise the player has taken the invitation back.</param>
    private sealed record Withdrawal(bool TimedOut);
}
