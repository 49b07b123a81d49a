/*
 * Sends one of two requests, depending on whether a material was given, and ends with a refusal or
 * with the changed item. With a material the server may first confirm its use: OnMaterialUsed then
 * takes it from the bag and restarts the wait for the verdict. OnChanged stores the item as the
 * answer describes it and, for an NFT stone, updates what is left of the stone.
 */
namespace VQ.Net;

/// <summary>A stone gives equipment another quality: a plain stone with a material, an NFT stone by itself.</summary>
internal sealed class QualityCraft(CraftSession session, ITEMBASE target, ITEMBASE stone, ITEMBASE? material)
    : Craft(session, CraftSession.Mode.Quality, target)
{
    private const int RefusalLength = 121, MaterialLostCode = 10;

    private bool Nft => material == null;

    /// <summary>
    /// Without a material, its two fields carry the stone's own database id and Durability.
    /// CraftSession.Quality has limited that Durability to 65535, so the cast loses nothing.
    /// </summary>
    public override bool Start() => Send(MP.ITEMEXT, Nft ? P.MP_ITEMEXT_QUALITYCHANGE_SYN : P.MP_ITEMEXT_QUALITY_SYN, new QualityRequest
    {
        Item = Nft ? Target : new(),
        StoneIdx = stone.wIconIdx,
        StonePos = stone.Position,
        TargetIdx = Target.wIconIdx,
        TargetPos = Target.Position,
        MaterialIdx = material?.wIconIdx ?? stone.dwDBIdx,
        MaterialPos = material?.Position ?? (ushort)stone.Durability,
    });

    public override Answer Receive(Packet p) => p.Category != MP.ITEMEXT ? Answer.None : p.Protocol switch
    {
        P.MP_ITEMEXT_QUALITY_NACK or P.MP_ITEMEXT_QUALITYCHANGE_NACK => OnRefusal(p),
        P.MP_ITEMEXT_QUALITY_ACK => OnMaterialUsed(p.AfterObject()),
        P.MP_ITEMEXT_QUALITY_SUCCESS_ACK or P.MP_ITEMEXT_QUALITYCHANGE_ACK => OnChanged(p),
        _ => Answer.None,
    };

    public override void OnTimeout()
    {
        if (Nft) Session.RaiseNftNotice(CraftSession.Unanswered);
    }

    private Answer OnRefusal(Packet p)
    {
        if (material != null && p.Protocol == P.MP_ITEMEXT_QUALITY_NACK && p.Length >= RefusalLength)
        {
            var refusal = p.Read(new MSG_DWORD3());
            // A refusal costs the material only when it has this code and names the material's
            // slot.
            if (refusal.dwData3 == MaterialLostCode && refusal.dwData2 == material.Position) Consume(material);
        }
        if (Nft) Session.RaiseNftNotice("ยังใช้หินไม่ได้ กรุณาตรวจอุปกรณ์แล้วลองอีกครั้ง");
        return Finish("ปรับคุณภาพไม่สำเร็จ");
    }

    // The verdict is still to come.
    private Answer OnMaterialUsed(ByteReader r)
    {
        if (material != null && r.U32() == material.Position && !r.Overrun) Consume(material);
        Session.OnStepAccepted(this);
        return Answer.Own;
    }

    private Answer OnChanged(Packet p)
    {
        if (p.Length < QualityAnswer.Length) return Answer.Foreign;
        var answer = p.Read(new QualityAnswer());
        if (!IsTarget(answer.Item)) return Answer.Foreign;
        Store(answer.Item);
        if (Nft && Items.Held(stone) is { } held)
        {
            // StonesLeft replaces the stone's Durability: 3 leaves a stone with 3, and 0 removes
            // it.
            if (answer.StonesLeft == 0) Consume(held);
            else held.Durability = answer.StonesLeft;
            Session.RaiseNftNotice($"สร้าง NFT สำเร็จ · Token #{answer.Item.dwDBIdx}");
        }
        return Finish("ปรับคุณภาพสำเร็จ");
    }
}
