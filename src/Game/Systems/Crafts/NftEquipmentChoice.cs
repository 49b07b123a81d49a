/*
 * Handles two actions with one dialogue, told apart by the stone: null deposits an NFT, and
 * anything else uses that stone on a piece of equipment. The bag is filtered into a list, the
 * chosen item goes to Confirm, and the request is sent only from the callback of its question.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Asks which equipment gets an NFT stone's mark, or goes into the coin market.</summary>
public sealed class NftEquipmentChoice(GameSystems hub) : ItemServicePart(hub)
{
    private const int BestQuality = 4;

    /// <param name="stone">Null for a deposit.</param>
    public void ChooseNftEquipment(ITEMBASE? stone)
    {
        if (Blocked()) return;
        // Locked, sealed, stall-linked and trade-offered items are left out. A deposit takes only
        // NFTs; a stone takes everything else that is left, except an NFT already at BestQuality.
        ITEMBASE[] candidates =
        [
            .. from held in BagItems()
               let item = held.Item
               where held.Info.IsEquip && !item.IsLocked && !item.IsSealed
               where !Game.Stall.IsLinked(item.Id) && !Game.Trade.IsOffered(item.Id)
               where stone == null ? item.IsNft : !(item.IsNft && item.ItemQuality == BestQuality)
               select item,
        ];
        if (candidates.Length == 0) Notice("ไม่มีอุปกรณ์ที่ใช้ได้ในกระเป๋า กรุณาถอดอุปกรณ์ก่อน");
        else Choose(stone == null ? "เลือก NFT ที่จะฝาก" : "เลือกอุปกรณ์ที่จะใช้หิน", candidates, Entry, item => Confirm(item, stone));
    }

    private static string Entry(ITEMBASE item) => $"{NameOf(item.InfoIdx)} · ช่อง {item.Position + 1} · #{item.Id}";

    private void Confirm(ITEMBASE item, ITEMBASE? stone)
    {
        var action = stone == null ? "ฝากไว้ในตลาด NFT"
            : item.ItemQuality == BestQuality ? "ใช้หิน 1 ก้อน ประทับตราและคงระดับพระเจ้า"
            : "ใช้หิน 1 ก้อน สุ่มระดับใหม่ ระดับอาจลดลง";
        Ask($"{action} · {Entry(item)}?", () =>
        {
            // Checked again, since things may have changed while the question was open.
            if (Blocked()) return;
            var sent = stone == null ? Game.Craft.NftDeposit(item) : Game.Craft.Quality(stone, item, null);
            if (!sent) Notice("ไอเทมเปลี่ยนแล้ว กรุณาเลือกใหม่");
        });
    }
}
