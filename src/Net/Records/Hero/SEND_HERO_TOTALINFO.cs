namespace VQ.Net;

/// <summary>Everything the server tells the hero about itself when it enters a map.</summary>
public sealed class SEND_HERO_TOTALINFO : MSGBASE
{
    /// <summary>The whole message without the addable list.</summary>
    public const int FixedSize = 18538;

    public BASEOBJECT_INFO BaseObjectInfo = new(); // its object id is the hero's
    public CHARACTER_TOTALINFO ChrTotalInfo = new(); // as others see it
    public HERO_TOTALINFO HeroTotalInfo = new(); // what only the hero's client receives
    public SEND_MOVEINFO SendMoveInfo = new();
    public uint UniqueIDinAgent;
    public SHOPITEMOPTION ShopItemOption = new();
    public MUGONG_TOTALINFO MugongTotalInfo = new();
    public ABILITY_TOTALINFO AbilityInfo = new();
    public ITEM_TOTALINFO ItemTotalInfo = new();
    public ushort OptionNum; // how many records the addable list holds of each kind
    public ushort RareOptionNum, StoneOptionNum, PetNum, TitanNum, TitanEndrncNum;
    public SYSTEMTIME ServerTime = new();
    public CAddableInfoList AddableInfo = new();

    /// <summary>The record contains it twice: the sheet shows one, and the bonus of fame is calculated from the other.</summary>
    public uint Fame
    {
        get => ChrTotalInfo.Fame;
        set => ChrTotalInfo.Fame = HeroTotalInfo.Fame = value;
    }

    public List<ITEM_OPTION_INFO> ItemOptions() =>
        AddableInfo.ReadAddable(AddableInfoKind.ItemOption, OptionNum, () => new ITEM_OPTION_INFO());

    public List<ITEM_RARE_OPTION_INFO> ItemRareOptions() =>
        AddableInfo.ReadAddable(AddableInfoKind.ItemRareOption, RareOptionNum, () => new ITEM_RARE_OPTION_INFO());

    public List<ITEM_STONE_OPTION_INFO> ItemStoneOptions() =>
        AddableInfo.ReadAddable(AddableInfoKind.ItemStoneOption, StoneOptionNum, () => new ITEM_STONE_OPTION_INFO());

    public List<PET_TOTALINFO> Pets() =>
        AddableInfo.ReadAddable(AddableInfoKind.PetTotalInfo, PetNum, () => new PET_TOTALINFO());

    public List<TITAN_TOTALINFO> Titans() =>
        AddableInfo.ReadAddable(AddableInfoKind.TitanTotalInfo, TitanNum, () => new TITAN_TOTALINFO());

    public List<TITAN_ENDURANCE_ITEMINFO> TitanEndurances() =>
        AddableInfo.ReadAddable(AddableInfoKind.TitanEndrncInfo, TitanEndrncNum, () => new TITAN_ENDURANCE_ITEMINFO());

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(BaseObjectInfo);
        f.Record(ChrTotalInfo);
        f.Record(HeroTotalInfo);
        f.Record(SendMoveInfo);
        f.U32(ref UniqueIDinAgent);
        f.Record(ShopItemOption);
        f.Record(MugongTotalInfo);
        f.Record(AbilityInfo);
        f.Record(ItemTotalInfo);
        f.U16(ref OptionNum);
        f.U16(ref RareOptionNum);
        f.U16(ref StoneOptionNum);
        f.U16(ref PetNum);
        f.U16(ref TitanNum);
        f.U16(ref TitanEndrncNum);
        f.Record(ServerTime);
        f.Record(AddableInfo);
    }
}
