/*
 * Builds the character records from small to large: Header and Looks need only stored data, while
 * Movement and Whole need a hero on a map. Whole joins the other three and adds the values that it
 * sends as the hero's own, such as attributes, money, skills and items. Looks and Whole each end
 * by raising a world event, through which other code can add to the record.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Describes a character in the records that clients read.</summary>
public static class CharacterRecords
{
    private const int NoSafe = -5; // 0 would be a locked one

    public static BASEOBJECT_INFO Header(Account account, Character c) => new()
    {
        dwObjectID = c.Id,
        dwUserID = account.Index,
        ObjectName = c.Name,
    };

    /// <summary>
    /// Needs no hero, so it also serves a character that is on no map; that is why maximum life is
    /// worked out here from new Powers.
    /// </summary>
    public static CHARACTER_TOTALINFO Looks(Character c, World world)
    {
        var looks = new CHARACTER_TOTALINFO
        {
            Life = c.Life,
            MaxLife = new Powers(c, world.GameData).MaxLife,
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
            SafeStatic = NoSafe,
            MarryName = MarrySession.Unmarried,
        };
        // The record counts worn slots from 0: an item at Slots.Worn.Start goes to index 0, the
        // next position to index 1. Items elsewhere are left out.
        foreach (var item in c.Items)
            if (Slots.Worn.Has(item.Position)) looks.WearedItemIdx[item.Position - Slots.Worn.Start] = item.Kind;
        // Raised last, so that handlers find the basic fields filled and what they set isn't
        // overwritten.
        world.Events.OnFillingAppearance(c, looks);
        return looks;
    }

    public static CHARACTER_TOTALINFO Looks(Hero hero)
    {
        var looks = Looks(hero.Character, hero.World);
        // The stored map can differ from the current one, because a hero's spot isn't remembered
        // while in an instance.
        looks.CurMapNum = hero.Map.Number;
        looks.bPeace = hero.AtPeace;
        return looks;
    }

    /// <summary>
    /// The position is worked out for the given moment, so a walking hero appears where the way has
    /// led by then, not where it began.
    /// </summary>
    public static SEND_MOVEINFO Movement(Hero hero, long now) =>
        new()
        {
            CurPos = hero.Walk.At(now).ToWire(),
            MoveMode = hero.Walks,
            KyungGongIdx = hero.Lightfoot,
            AbilityKyungGongLevel = (ushort)hero.Powers.LightfootLevel,
        };

    public static SEND_HERO_TOTALINFO Whole(Hero hero)
    {
        var c = hero.Character;
        var whole = new SEND_HERO_TOTALINFO
        {
            dwObjectID = c.Id,
            BaseObjectInfo = Header(hero.Player.Account, c),
            ChrTotalInfo = Looks(hero),
            SendMoveInfo = Movement(hero, hero.World.Now),
            ServerTime = Clock(DateTime.Now),
        };
        var own = whole.HeroTotalInfo;
        var attributes = c.Attributes();
        own.wGenGol = (ushort)attributes.GenGol;
        own.wMinChub = (ushort)attributes.MinChub;
        own.wCheRyuk = (ushort)attributes.CheRyuk;
        own.wSimMek = (ushort)attributes.SimMek;
        own.LevelUpPoint = (ushort)c.FreePoints();
        own.wNaeRyuk = c.Mana;
        own.wMaxNaeRyuk = hero.MaxMana;
        own.ExpPoint = c.Exp;
        own.MaxLevel = c.Level;
        own.Money = c.Money;
        own.MallMoney = c.MallMoney;
        own.GoldMoney = c.Gold;

        for (var i = 0; i < c.Skills.Count; i++) whole.MugongTotalInfo.mugong[i] = c.Skills[i].ToWire();
        ItemWire.Describe(c, whole);
        // By now the appearance event has also been raised, through Looks; handlers of this one
        // see the complete record.
        hero.World.Events.OnFillingHeroRecord(hero, whole);
        return whole;
    }

    /// <summary>
    /// DayOfWeek needs no conversion, as both types count from Sunday as 0.
    /// </summary>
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
