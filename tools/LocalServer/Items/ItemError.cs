using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Why a request about an item is refused. Clients have words for each.</summary>
public enum ItemError
{
    None = 0,
    NotPossible = 1,
    KeeperTooFar = 2,
    NotDiscarded = 5,
    MayNotWear = 9,
    InUseAlready = 10,
    NotNow = 11,
    LevelTooLow = 12,
    BagFull = 17,
    TooSoon = 19,
}

public static class ItemErrors
{
    public static void Refuse(this Hero hero, int protocol, ItemError why = ItemError.NotPossible) =>
        hero.Send(MP.ITEM, protocol, new MSG_ITEM_ERROR { dwObjectID = hero.Id, ECode = (int)why });
}
