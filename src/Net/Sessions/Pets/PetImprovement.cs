/*
 * Checks that a material fits a pet, asks the server to upgrade or revive that pet, and applies
 * the outcome to the pet in the session's list. `Ask` keeps what was sent in the single wait
 * `pending`. The answer reaches `ApplyResult` only as upgrade or revival, so the pet and the way
 * of reviving come from that kept request. `PetSession` passes on the answers and tells the
 * player.
 */
namespace VQ.Net;

/// <summary>Upgrading a pet or bringing it back to life, one request at a time.</summary>
internal sealed class PetImprovement(GameClient game, PetSession pets)
{
    private const int TopGrade = 3;

    private readonly PendingRequest<Request> pending = new(game.PendingRequests, "a pet's improvement");

    private sealed record Request(uint Pet, bool Upgrade, bool ByMallItem);

    public void Clear() => pending.Cancel();

    /// <summary>The refusal may come after the wait has ended.</summary>
    public void OnRefused() => pending.CompleteMatching(static _ => true);

    /// <summary>Each material is for one grade, but for the mall's revival.</summary>
    public bool Allows(PET_TOTALINFO? pet, ITEMBASE? material)
    {
        if (pet == null || material == null || pets.IsSummoned(pet.PetSummonItemDBIdx)) return false;
        if (pets.FindItem(pet.PetSummonItemDBIdx) is not { } summon) return false;
        if (ItemTable.Of(summon.Position) is not (ItemTable.Inventory or ItemTable.ShopInven)) return false;

        // Counted from 0 to fit the runs of item ids: a pet of grade 2 gives 1, so its stone is
        // `FirstPetStone + 1`.
        int id = material.wIconIdx, grade = pet.PetGrade - 1;
        var inBag = ItemTable.Of(material.Position) == ItemTable.Inventory;
        var inMallBag = ItemTable.Of(material.Position) == ItemTable.ShopInven && !material.IsSealed;
        var dead = pet is { bAlive: 0, PetFriendly: 0 };
        return id switch
        {
            >= ItemIds.FirstPetStone and < ItemIds.FirstRevivalStone => inBag && pet.bAlive != 0 && id == ItemIds.FirstPetStone + grade,
            >= ItemIds.FirstRevivalStone and <= ItemIds.LastPetStone => inBag && dead && id == ItemIds.FirstRevivalStone + grade,
            ItemIds.PetRevival => inMallBag && dead,
            ItemIds.FirstPetUpgrade or ItemIds.LastPetUpgrade =>
                inMallBag && pet.PetFriendly != 0 && pet.PetFriendly == game.Lookups.Items.PetRule("#MAX_FRIENDSHIP")
                    && id == ItemIds.FirstPetUpgrade + grade,
            _ => false,
        };
    }

    public bool Ask(uint id, int pos, uint materialId)
    {
        if (pets.Owned.GetValueOrDefault(id) is not { } pet || game.Items.At(pos) is not { } material) return false;
        // The id must match the item now in that slot, or a bag that changed meanwhile would spend
        // another item.
        if (material.dwDBIdx != materialId || !Allows(pet, material) || pending.Waiting) return false;

        uint kind = material.wIconIdx;
        // This split holds only because `Allows` has already limited the kinds; by itself it would
        // call an unrelated item an upgrade.
        var request = new Request(id, kind is < ItemIds.FirstRevivalStone or >= ItemIds.FirstPetUpgrade, kind == ItemIds.PetRevival);
        MSGBASE message = request.Upgrade
            ? new MSG_DWORD3 { dwData1 = id, dwData2 = (uint)pos, dwData3 = kind }
            : new MSG_DWORD4 { dwData1 = id, dwData2 = (uint)pos, dwData3 = kind, dwData4 = request.ByMallItem ? 0u : pet.PetGrade };
        message.dwObjectID = pets.HeroId;
        if (!game.Send(MP.PET, request.Upgrade ? P.MP_PET_UPGRADE_SYN : P.MP_PET_REVIVAL_SYN, message)) return false;
        // The wait begins only after a successful send, so a failed one leaves the next request
        // free.
        pending.Begin(request, PendingRequests.AnswerMs, _ => pets.TellImprovement("เซิร์ฟเวอร์ไม่ตอบ กรุณาลองใหม่"));
        return true;
    }

    /// <summary>False when that is not what was asked for. The answer may come after the wait has ended.</summary>
    public bool ApplyResult(bool upgrade)
    {
        if (pending.CompleteMatching(asked => asked.Upgrade == upgrade) is not { } request) return false;
        // The answer did match the request, so it counts as handled even if the pet has left the
        // list.
        if (pets.Owned.GetValueOrDefault(request.Pet) is not { } pet) return true;

        if (!upgrade) pet.bAlive = 1;
        else if (pet.PetGrade < TopGrade) pet.PetGrade++;
        var friendship = upgrade ? "#DEFAULT_FRIENDSHIP" : request.ByMallItem ? "#REVIVAL_FRIENDSHIP_SHOP" : "#REVIVAL_FRIENDSHIP";
        pet.PetFriendly = game.Lookups.Items.PetRule(friendship);
        // Looked up after the grade has risen, because the stamina depends on the new grade.
        pet.PetStamina = game.Lookups.Items.PetStamina(pet.PetKind, pet.PetGrade);
        return true;
    }
}
