/*
 * Applies the server's trade messages to the hero's session: invitation, start, both offers,
 * locks, coins and the end. For items, money and locks, the protocol ending in ACK speaks of the
 * hero's own side and the plain one of the partner's. An answer to the hero also completes the
 * pending request, so that its timeout does not fire. Receive returns false for a message that is
 * not its own, and raises Version after one it has applied so that readers notice the change.
 */
namespace VQ.Net;

public sealed partial class ExchangeSession
{
    private const int CoinLength = 121, ItemLength = 195, LinkLength = 197;
    private const int OptionCounts = 14; // bytes between a partner's item and its records
    private const int NotWithdrawnMsg = 316, DeclinedMsg = 326, EndedMsg = 329, UnlockedMsg = 332, NotNowMsg = 336;
    private const string EndedText = "การแลกเปลี่ยนสิ้นสุด", DoneText = "แลกเปลี่ยนสำเร็จ";
    private const string RefusedText = "เซิร์ฟเวอร์ปฏิเสธคำขอแลกเปลี่ยน";

    /// <summary>The messages that tell why a trade has ended, by <see cref="ExchangeEnd"/>.</summary>
    public static readonly int[] CancelMsg = [EndedMsg, 326, 314, 313, 312, 311, 310, 309];

    public bool Receive(Packet p)
    {
        // False leaves the packet unclaimed. The early returns of true further down claim a
        // message but drop it, and most of them leave Version alone.
        if (!InWorld || p.Length < Framing.BaseSize) return false;
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_EXCHANGE_APPLY:
                // An invitation that arrives while another trade or request is under way is
                // swallowed.
                if (p.Length < MSG_DWORD.Length || State != Phase.Idle) return true;
                OnInvited(r.U32());
                break;
            case P.MP_EXCHANGE_APPLY_NACK or P.MP_EXCHANGE_ACCEPT_NACK or P.MP_EXCHANGE_CANTAPPLY or P.MP_EXCHANGE_REJECT
                or P.MP_EXCHANGE_WAITING_CANCEL or P.MP_EXCHANGE_WAITING_CANCEL_ACK:
                var refusal = State == Phase.Applying ? RefusalMsg(p.Protocol) : 0;
                // The refusal has to be worked out before this call, since it depends on the state
                // and on the pending withdrawal. The notices are set after it.
                Reset();
                Notice = EndedText;
                if (refusal != 0) NoticeMsg = refusal;
                break;
            case P.MP_EXCHANGE_APPLY_ACK or P.MP_EXCHANGE_ACCEPT: answer.Complete(); break;
            case P.MP_EXCHANGE_ACCEPT_ACK:
                // The server has accepted, but the trade opens with MP_EXCHANGE_START. The wait
                // begun below declines if that does not come in time.
                answer.Complete();
                // The trade begins by itself.
                if (State == Phase.Invited) invitation.Begin(new(), PendingRequests.AnswerMs, _ => Decline(accepting: true));
                break;
            case P.MP_EXCHANGE_WAITING_CANCEL_NACK:
                // The withdrawal failed, so the request still stands. If one was pending, the wait
                // for the partner starts again, and running out of time resets the session.
                if (withdrawal.Complete() != null) invitation.Begin(new(), PendingRequests.AnswerMs, _ => Reset());
                NoticeMsg = NotWithdrawnMsg;
                answer.Complete();
                break;
            case P.MP_EXCHANGE_START:
                OnStart();
                return true;
            case P.MP_EXCHANGE_ADDITEM or P.MP_EXCHANGE_ADDITEM_ACK:
                // OnAdded answers false when the item's slot is not the next free one; Version
                // then stays as it is.
                if (p.Length < LinkLength || State != Phase.Trading || !OnAdded(p)) return true;
                break;
            case P.MP_EXCHANGE_ADDITEM_NACK or P.MP_EXCHANGE_DELITEM_NACK or P.MP_EXCHANGE_INPUTMONEY_NACK or P.MP_EXCHANGE_EXCHANGE_NACK:
                // A refused change or exchange ends the wait and takes back Submitted, while the
                // offers stay as they were.
                answer.Complete();
                Submitted = false;
                break;
            case P.MP_EXCHANGE_DELITEM or P.MP_EXCHANGE_DELITEM_ACK:
                if (p.Length < MSG_WORD.Length) return true;
                // The slot in the message counts from 1, as Remove expects.
                UnlockForChange(own: p.Protocol == P.MP_EXCHANGE_DELITEM_ACK).Remove(r.U16());
                break;
            case P.MP_EXCHANGE_INPUTMONEY or P.MP_EXCHANGE_INPUTMONEY_ACK:
                if (p.Length < MSG_DWORD.Length) return true;
                UnlockForChange(own: p.Protocol == P.MP_EXCHANGE_INPUTMONEY_ACK).Money = r.U32();
                break;
            case P.MP_EXCHANGE_LOCK: theirs.Locked = true; break;
            case P.MP_EXCHANGE_LOCK_ACK:
                lockRequest.Complete();
                CompleteAnswer(own: true).Locked = true;
                Submitted = false;
                break;
            // The lock stays on unless the pending request recorded WasLocked as false, as
            // UnlockForChange does after opening the lock itself. With no pending request the
            // hero's side counts as locked.
            case P.MP_EXCHANGE_UNLOCK_NACK:
                // The server may have opened the lock before the client asked for it.
                CompleteAnswer(own: true).Locked = lockRequest.Complete() is not { WasLocked: false };
                break;
            case P.MP_EXCHANGE_UNLOCK or P.MP_EXCHANGE_LOCK_NACK or P.MP_EXCHANGE_UNLOCK_ACK:
                if (p.Protocol == P.MP_EXCHANGE_UNLOCK) NoticeMsg = UnlockedMsg;
                lockRequest.Complete();
                answer.Complete();
                // Opening one lock opens both, whichever side began it, and an exchange already
                // submitted no longer counts.
                own.Locked = theirs.Locked = Submitted = false;
                break;
            case P.MP_EXCHANGE_EXCHANGE:
                Reset();
                Tell(DoneText, DoneMsg);
                break;
            case P.MP_EXCHANGE_EXCHANGE_ACK:
                answer.Complete();
                Submitted = true;
                break;
            case P.MP_EXCHANGE_CANCEL:
                // A missing reason counts as 0. Reason 3 gives message 313; 8 and above lie past
                // the table and give 329.
                var reason = r.Remaining > 0 ? r.U8() : 0;
                Reset();
                Tell(EndedText, reason < CancelMsg.Length ? CancelMsg[reason] : EndedMsg);
                break;
            case P.MP_EXCHANGE_CANCEL_ACK:
                dropStart = false;
                if (State == Phase.Idle) Tell(EndedText, EndedMsg);
                break;
            case P.MP_EXCHANGE_INSERT:
                if (p.Length < ItemLength) return true;
                OnInsert(r.Record<ITEMBASE>());
                break;
            case P.MP_EXCHANGE_REMOVE:
                if (p.Length < MSG_WORD.Length) return true;
                int pos = r.U16();
                // A slot outside the tradable range, or an empty one, is ignored.
                if (Tradable(pos) && Game.Items.At(pos) is { } given) Game.Items.ApplyInventoryTransfer(given, pos, deposit: true);
                break;
            case P.MP_EXCHANGE_SETMONEY:
                // The message carries the new total, not a difference.
                if (p.Length >= MSG_DWORD.Length) Game.World!.Money = r.U32();
                break;
            // The coin statuses are matched as a range, so the constants from CoinOffered to
            // CoinRejected must stay in one unbroken run.
            case >= CoinOffered and <= CoinRejected:
                if (p.Length != CoinLength || State != Phase.Trading) return true;
                OnCoins(p.Protocol, p.Read(new CoinOffer()));
                break;
            default:
                // Any other refusal still ends the wait, so that the trade does not hang on an
                // answer that has already come. Other unknown messages are left to the caller.
                if (!p.Name.EndsWith("_NACK", StringComparison.Ordinal)) return false;
                Notice = RefusedText;
                answer.Complete();
                break;
        }
        Version++;
        return true;
    }

    /// <summary>The side that a message is about. A message about the hero's side answers the pending request.</summary>
    private ExchangeOffer CompleteAnswer(bool own)
    {
        if (own) answer.Complete();
        return own ? this.own : theirs;
    }

    /// <summary>The message to a player whose trade request has ended; 0 for none, when the player withdrew it.</summary>
    private int RefusalMsg(int protocol) => protocol switch
    {
        P.MP_EXCHANGE_REJECT => DeclinedMsg,
        P.MP_EXCHANGE_APPLY_NACK or P.MP_EXCHANGE_CANTAPPLY => NotNowMsg,
        _ => withdrawal.Request is { TimedOut: false } ? 0 : EndedMsg,
    };

    private void Tell(string notice, int message)
    {
        Notice = notice;
        NoticeMsg = message;
    }

    private void OnInvited(uint partner)
    {
        // A fresh invitation ends the wait for a stale start; otherwise the flag could swallow the
        // start of this new trade.
        dropStart = false;
        Partner = partner;
        State = Phase.Invited;
        // If the player does not decide within the time for trades, the invitation is left as
        // though declined by hand.
        invitation.Begin(new(), DecisionTimes.Trade, _ => Leave());
        Invited?.Invoke(partner);
    }

    private void OnStart()
    {
        // A start may still arrive for a trade that the hero has already dropped. It is swallowed
        // once and the flag cleared, so the next start counts.
        if (dropStart && State == Phase.Idle)
        {
            dropStart = false;
            return;
        }
        // The table is cleared before the phase changes and Started is raised, so listeners see no
        // offers from an earlier trade.
        ClearTable();
        State = Phase.Trading;
        Version++;
        Started?.Invoke();
    }

    private bool OnAdded(Packet p)
    {
        var own = p.Protocol == P.MP_EXCHANGE_ADDITEM_ACK;
        var r = p.Body();
        var link = r.Record<LinkItem>();
        // Options are looked for behind the partner's items alone. At least 14 + 2 = 16 bytes must
        // follow the link; with fewer the item is taken as having none.
        if (!own && r.Remaining >= OptionCounts + sizeof(ushort))
        {
            r.Skip(OptionCounts);
            Game.Items.ReadLinkOptions(r.Record<CAddableInfoList>());
        }
        return UnlockForChange(own).Add(link);
    }

    /// <summary>The side whose offer changes. What the hero has locked is then no longer what the partner offers.</summary>
    private ExchangeOffer UnlockForChange(bool own)
    {
        // A change on the hero's side, or one made while nobody has locked, needs no unlocking.
        if (own || !(OwnLock || TheirLock)) return CompleteAnswer(own);
        // Kept before the next line clears the locks, because the server is asked to unlock just
        // when the hero had locked.
        var mustUnlock = OwnLock;
        this.own.Locked = theirs.Locked = Submitted = false;
        // The lock is already open here by the time the request goes out, hence WasLocked: false,
        // which the handler of MP_EXCHANGE_UNLOCK_NACK reads.
        if (mustUnlock && Send(P.MP_EXCHANGE_UNLOCK_SYN, new MSGBASE()))
            lockRequest.Begin(new(WasLocked: false), LockWaitMs, OnLockTimeout);
        NoticeMsg = UnlockedMsg;
        return theirs;
    }

    private void OnInsert(ITEMBASE item)
    {
        // An item for a slot that cannot be traded into is ignored, so the bag is changed just
        // within the tradable range.
        if (!Tradable(item.Position)) return;
        Game.Items.ApplyInventoryTransfer(item, item.Position, deposit: false);
        Game.Items.ClaimSeen(item.dwDBIdx);
    }

    private void OnCoins(int status, CoinOffer offer)
    {
        CoinVq = offer.Coins;
        CoinWon = (uint)offer.Won;
        CoinStatus = status;
        // Each coin status ends the pending request, whether it reports an offer or a rejection.
        answer.Complete();
    }
}
