using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The items that have to do with pets: the one that summons, their gear, and what upgrades or revives them.</summary>
public sealed class PetItems(GameSystems hub) : ItemServicePart(hub)
{
    private const string CannotSummon = "ยังเรียกสัตว์เลี้ยงไม่ได้";
    private const int Spectators = 2; // a battle's team
    private const int WearStart = 530, WearEnd = 533;

    private const double NoticeSeconds = 1; // until the player has seen a pet come or go

    private (uint Item, double Time) lastUse;

    private PetSession Pets => Game.Pets;

    /// <summary>Summons the item's pet, or seals it when it is out.</summary>
    public bool UseSummonItem(ITEMBASE item)
    {
        if (Blocked() || Hero is not { } hero || ItemDb.Get(item.InfoIdx) is not { } info) return false;
        var table = ItemTable.Of(item.Position);
        var fromMall = table == ItemTable.ShopInven;
        if (fromMall ? info.Kind != ItemKind.ShopPet : info.Kind != ItemKind.QuestPet || table != ItemTable.Inventory) return false;
        if (Refusal(item, info, hero) is { } refusal)
        {
            Notice(refusal);
            return false;
        }
        // A second double click is impatience: it would put away the pet that the first one has called.
        if (Items.AwaitsUse(item.Position) || lastUse.Item == item.Id && Clock.Unscaled - lastUse.Time < NoticeSeconds) return false;
        World?.HeroMoveStop();
        lastUse = (item.Id, Clock.Unscaled);
        return fromMall ? Items.UseMallPet(item) : Items.Use(item.Position);
    }

    /// <summary>How long no pet may be summoned after one was sealed.</summary>
    public long ResummonWaitMs() => Pets.LastSealTime == 0 ? 0 : Pets.LastSealTime + ItemDb.PetResummonDelayMs - NetClock.Now();

    public void PutOn(ITEMBASE gear)
    {
        var cell = Items.FirstFree(WearStart, WearEnd);
        if (!Pets.Owned.Values.Any(pet => pet.bSummonning != 0)) SaySummonFirst();
        else if (Enumerable.Range(WearStart, WearEnd - WearStart).Any(pos => At(pos)?.InfoIdx == gear.InfoIdx))
            Notice("สัตว์เลี้ยงสวมไอเทมนี้อยู่แล้ว");
        else if (cell < 0) Notice(ItemTexts.PetGearFull, Txt.BagFull);
        else CountMove(Items.Move(gear.Position, cell));
    }

    public void SaySummonFirst() => Notice(ItemTexts.SummonPetFirst, "ต้องเรียกสัตว์เลี้ยงก่อน");

    public void OpenImprove(ITEMBASE material)
    {
        List<PET_TOTALINFO> fitting = [.. Pets.Owned.Values.Where(pet => Pets.CanImprove(pet, material))];
        if (fitting.Count == 0) Notice("ไม่มีสัตว์เลี้ยงที่ใช้ไอเทมนี้ได้");
        else Choose(NameOf(material.InfoIdx), fitting, Describe, pet => AskToImprove(pet, material));
    }

    private void AskToImprove(PET_TOTALINFO pet, ITEMBASE material)
    {
        var id = pet.PetSummonItemDBIdx;
        var offer = Offer.Of(
            () => (Offer.Piece(Game, material), Pets.Owned.GetValueOrDefault(id) is { } own ? Describe(own) : ""),
            _ => CountUse(!Blocked() && Pets.Improve(id, material.Position, material.Id)));
        var name = NameOf(material.InfoIdx);
        var question = pet.bAlive != 0
            ? GameText.Sentence($"อัปเกรด {Describe(pet)} ด้วย {name}?")
            : GameText.Sentence($"ชุบชีวิต {Describe(pet)} ด้วย {name}?");
        Ask(question, offer.Accept);
    }

    /// <summary>A pet among others of its kind: with grade and friendship, and where its summon item lies.</summary>
    private string Describe(PET_TOTALINFO pet)
    {
        var name = Pets.FindItem(pet.PetSummonItemDBIdx) is { } item ? NameWithCell(item) : $"#{pet.PetDBIdx}";
        return $"{name} · ขั้น {pet.PetGrade} · ความสนิท {PetSession.FriendshipPoints(pet.PetFriendly)}";
    }

    private string? Refusal(ITEMBASE item, ItemInfo info, SEND_HERO_TOTALINFO hero)
    {
        var tooLow = info.Kind == ItemKind.ShopPet
            ? hero.HeroTotalInfo.MaxLevel < info.EquipKind || Facts.Level < info.NaeRyukRecoverRate
            : hero.HeroTotalInfo.MaxLevel < info.LimitLevel;
        if (hero.BaseObjectInfo.BattleTeam == Spectators) return GameText.Msg(ItemTexts.PetInBattle, CannotSummon);
        if (World is { HeroHidden: true }) return GameText.Msg(ItemTexts.WhileHidden, CannotSummon);
        if (Pets.Owned.GetValueOrDefault(item.Id) is { bAlive: 0 }) return GameText.Msg(ItemTexts.PetDead, CannotSummon);
        if (tooLow) return GameText.Msg(ItemTexts.PetLevel, CannotSummon);
        var wait = ResummonWaitMs();
        return wait > 0 ? GameText.Fmt(ItemTexts.PetTooSoon, "รอ {0} วินาทีก่อนเรียกอีกครั้ง", Math.Max(1, wait / 1000)) : null;
    }
}
