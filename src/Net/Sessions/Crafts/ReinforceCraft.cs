/*
 * Sends gems and an optional protection stone in a single request, with no locking step before it.
 * Results and the stone's protection end in Resolve, which spends the gems whether or not the
 * attempt succeeded and raises ReinforceResolved. Other refusals go straight to Finish and leave
 * the gems in the bag.
 */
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

    public override Answer Receive(Packet p) => p.Category != MP.ITEM ? Answer.None : p.Protocol switch
    {
        P.MP_ITEM_REINFORCE_NACK => Finish(Refused, always: true),
        P.MP_ITEM_REINFORCE_WITHSHOPITEM_NACK => OnStoneRefusal(p.AfterObject().I32()),
        P.MP_ITEM_REINFORCE_SUCCESS_ACK => OnResult(p, success: true),
        P.MP_ITEM_REINFORCE_FAILED_ACK => OnResult(p, success: false),
        _ => Answer.None,
    };

    /// <summary>
    /// The Protected code arrives as a refusal but is a real outcome: the attempt failed, so the
    /// gems are spent and the event is raised. Any other code is shown in brackets after the
    /// refusal.
    /// </summary>
    private Answer OnStoneRefusal(int code) => code == ReinforceAnswer.Protected
        ? Resolve(false, "ตีบวกไม่สำเร็จ แต่หินแห่งการเสริมป้องกันไอเทมไว้")
        : Finish($"{Refused} ({code})");

    private Answer OnResult(Packet p, bool success)
    {
        if (p.Length < (success ? ReinforceAnswer.SuccessLength : ReinforceAnswer.FailureLength)) return Answer.Foreign;
        var answer = p.Read(new ReinforceAnswer());
        if (!IsTarget(answer.TargetIdx, answer.TargetPos)) return Answer.Foreign;
        if (success && Items.Held(Target) is { } held)
        {
            // The item refers to its option by keeping the option's index in Durability, so the
            // table entry and the item have to change together.
            Items.Options[answer.Option.dwOptionIdx] = answer.Option;
            held.Durability = answer.Option.dwOptionIdx;
            Store(held);
        }
        return Resolve(success, success ? "ตีบวกสำเร็จ" : "ตีบวกไม่สำเร็จ");
    }

    private Answer Resolve(bool success, string message)
    {
        foreach (var gem in gems) Consume(gem.Item, gem.Count);
        Finish(message, always: true);
        Session.RaiseReinforceResolved(success);
        return Answer.Own;
    }
}
