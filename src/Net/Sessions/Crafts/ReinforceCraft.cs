namespace VQ.Net;

/// <summary>Gems give equipment an option.</summary>
internal sealed class ReinforceCraft(CraftSession session, ITEMBASE target, CraftSession.Ingredient[] gems, ITEMBASE? stone)
    : Craft(session, CraftSession.Mode.Reinforce, target)
{
    private const string Refused = "เซิร์ฟเวอร์ปฏิเสธการตีบวก";

    public override bool Start()
    {
        var protocol = stone != null ? P.MP_ITEM_REINFORCE_WITHSHOPITEM_SYN : P.MP_ITEM_REINFORCE_SYN;
        return CommitRecipe(protocol, new RecipeRequest(protocol), gems, stone);
    }

    public override bool Receive(Packet p)
    {
        if (p.Category != MP.ITEM) return false;
        switch (p.Protocol)
        {
            case P.MP_ITEM_REINFORCE_NACK: Session.Finish(Refused, always: true); return true;
            case P.MP_ITEM_REINFORCE_WITHSHOPITEM_NACK: OnStoneRefusal(p.AfterObject().I32()); return true;
            case P.MP_ITEM_REINFORCE_SUCCESS_ACK: OnResult(p, success: true); return true;
            case P.MP_ITEM_REINFORCE_FAILED_ACK: OnResult(p, success: false); return true;
            default: return false;
        }
    }

    private void OnStoneRefusal(int code)
    {
        if (code == ReinforceAnswer.Protected) Resolve(false, "ตีบวกไม่สำเร็จ แต่หินแห่งการเสริมป้องกันไอเทมไว้");
        else Session.Finish($"{Refused} ({code})");
    }

    private void OnResult(Packet p, bool success)
    {
        if (p.Length < (success ? ReinforceAnswer.SuccessLength : ReinforceAnswer.FailureLength)) return;
        var answer = p.Read(new ReinforceAnswer());
        if (!IsTarget(answer.TargetIdx, answer.TargetPos)) return;
        if (success && Items.Held(Target) is { } held)
        {
            Items.Options[answer.Option.dwOptionIdx] = answer.Option;
            held.Durability = answer.Option.dwOptionIdx;
            Store(held);
        }
        Resolve(success, success ? "ตีบวกสำเร็จ" : "ตีบวกไม่สำเร็จ");
    }

    private void Resolve(bool success, string message)
    {
        foreach (var gem in gems) Consume(gem.Item, gem.Count);
        Session.Finish(message, always: true);
        Session.RaiseReinforceResolved(success);
    }
}
