/*
 * Turns a character and its account into the records that describe it on the wire. Header and the
 * first form of Looks need only stored data, while Movement, Whole and the second Looks take a
 * hero on a map, because position, gait and stance come from there. Whole combines them all and
 * then fills in numbers, skills and items. Records are built afresh on each call, and the
 * character is only read.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A kept character in the records that clients read.</summary>
public static class Portrait
{
    private const int Worn = ProtoConst.TP_WEAR_START;
    private const byte AbilityLevelZero = 65;

    public static BASEOBJECT_INFO Header(Account account, Character c) => new()
    {
        dwObjectID = c.Id,
        dwUserID = account.Index,
        ObjectName = c.Name,
    };

    public static CHARACTER_TOTALINFO Looks(Character c)
    {
        // Life is the stored value, but its maximum is worked out from the level. Both map numbers
        // come from the character's stored map.
        var looks = new CHARACTER_TOTALINFO
        {
            Life = c.Life,
            MaxLife = Growth.MaxLife(c.Level),
            Gender = c.Gender,
            FaceType = c.Face,
            HairType = c.Hair,
            Stage = c.Stage,
            Level = c.Level,
            CurMapNum = c.Map,
            LoginMapNum = c.Map,
            bVisible = true,
            Height = 1,
            Width = 1,
        };
        // Worn items hold positions that count on from TP_WEAR_START, so the start is subtracted
        // to get an index from 0.
        foreach (var item in c.Worn()) looks.WearedItemIdx[item.Position - Worn] = item.Kind;
        return looks;
    }

    public static CHARACTER_TOTALINFO Looks(Hero hero)
    {
        var looks = Looks(hero.Character);
        looks.bPeace = hero.AtPeace;
        return looks;
    }

    /// <summary>
    /// The position is where the hero is at this moment of the walk, not where the walk ends.
    /// </summary>
    public static SEND_MOVEINFO Movement(Hero hero, long now) =>
        new() { CurPos = hero.Walk.At(now).ToWire(), MoveMode = hero.Walks, KyungGongIdx = hero.Lightfoot };

    public static SEND_HERO_TOTALINFO Whole(Hero hero, long now)
    {
        var c = hero.Character;
        var whole = new SEND_HERO_TOTALINFO
        {
            dwObjectID = c.Id,
            BaseObjectInfo = Header(hero.Player.Account, c),
            ChrTotalInfo = Looks(hero),
            SendMoveInfo = Movement(hero, now),
            ServerTime = Clock(DateTime.Now),
        };
        // The four attributes all get the same base value, whatever the character's level.
        var own = whole.HeroTotalInfo;
        (own.wGenGol, own.wMinChub, own.wCheRyuk, own.wSimMek) = (Growth.BaseValue, Growth.BaseValue, Growth.BaseValue, Growth.BaseValue);
        (own.wNaeRyuk, own.wMaxNaeRyuk) = (c.Mana, Growth.MaxMana(c.Level));
        (own.ExpPoint, own.MaxLevel, own.Money) = (c.Exp, c.Level, c.Money);

        Array.Fill(whole.AbilityInfo.AbilityDataArray, AbilityLevelZero);
        // Skills go in by their order in the list, and the place the player gave them travels
        // inside the record as Position.
        for (int i = 0; i < c.Skills.Count; i++) whole.MugongTotalInfo.mugong[i] = Wire(c.Skills[i]);
        foreach (var item in c.Items) Slot(whole.ItemTotalInfo, item.Position) = Wire(item);
        return whole;
    }

    private static MUGONGBASE Wire(Character.Skill s) => new() { dwDBIdx = s.Id, wIconIdx = s.Kind, Position = s.Position, Sung = s.Level };

    public static ITEMBASE Wire(Character.Item i) => new() { dwDBIdx = i.Id, wIconIdx = i.Kind, Position = i.Position, Durability = i.Count };

    /// <summary>
    /// Returns a reference, so that assigning to the result writes into the record's own array. A
    /// position from SLOT_INVENTORY_NUM up is taken as worn: TP_WEAR_START + 2 becomes
    /// WearedItem[2].
    /// </summary>
    private static ref ITEMBASE Slot(ITEM_TOTALINFO items, int position)
    {
        if (position < ProtoConst.SLOT_INVENTORY_NUM) return ref items.Inventory[position];
        return ref items.WearedItem[position - Worn];
    }

    private static SYSTEMTIME Clock(DateTime t) => new()
    {
        wYear = (ushort)t.Year,
        wMonth = (ushort)t.Month,
        wDayOfWeek = (ushort)t.DayOfWeek,
        wDay = (ushort)t.Day,
        wHour = (ushort)t.Hour,
        wMinute = (ushort)t.Minute,
        wSecond = (ushort)t.Second,
        wMilliseconds = (ushort)t.Millisecond,
    };
}
