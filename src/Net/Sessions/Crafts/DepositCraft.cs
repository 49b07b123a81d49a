/*
 * Sends the item's slot and database id, takes the item out of the bag only when the answer names
 * the same id with code 0, and reports the outcome through the session's NFT notice rather than
 * the status line.
 */
namespace VQ.Net;

/// <summary>Hands an NFT item over to the coin market.</summary>
internal sealed class DepositCraft(CraftSession session, ITEMBASE target) : Craft(session, CraftSession.Mode.NftDeposit, target)
{
    private const int Request = 238, Acknowledgement = 239, AnswerLength = 121;

    public override bool Start() => Send(MP.ITEMEXT, Request, new MSG_DWORD2 { dwData1 = Target.Position, dwData2 = Target.dwDBIdx });

    public override Answer Receive(Packet p)
    {
        if (!p.Is(MP.ITEMEXT, Acknowledgement) || p.Length != AnswerLength) return Answer.None;
        var answer = p.Read(new MSG_DWORD2());
        if (answer.dwData1 != Target.dwDBIdx) return Answer.Foreign;
        var taken = answer.dwData2 == 0;
        if (taken) Consume(Target);
        // Finishing comes first, so this craft no longer counts as running when the notice
        // handlers are called.
        Finish("");
        Session.RaiseNftNotice(taken ? "ฝากไอเทมแล้ว เปิดตลาด NFT เพื่อตั้งราคา" : "ฝากไอเทมไม่สำเร็จ กรุณาลองอีกครั้ง");
        return Answer.Own;
    }

    public override void OnTimeout() => Session.RaiseNftNotice(CraftSession.Unanswered);
}
