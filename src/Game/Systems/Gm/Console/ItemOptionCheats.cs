/*
 * Collects the options of one item over several commands and sends them as a single message. Begin
 * chooses the item and the kind and sets ready, Opt stores one value per call in option through
 * the two Set methods, and Wish writes all of it out and ends the round. The fields carry the
 * state from one command to the next, so one instance has to live through the whole sequence.
 * Steps taken out of turn are answered with a warning.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>An item with options of the game master's choice: ITEMREADY, then OPT for each value, then WISHITEM.</summary>
internal sealed class ItemOptionCheats
{
    private const int MostValue = 1000;

    /// <summary>
    /// Sent as its number, Rare as 1 and Reinforce as 2, so the order of the names is part of the
    /// message.
    /// </summary>
    private enum Kind : ushort { None, Rare, Reinforce }

    /// <summary>
    /// Replaced by a new object in Begin and Clear, so that values set before do not carry over.
    /// </summary>
    private ITEM_OPTION_INFO option = new();
    private Kind kind;
    private ushort targetItem;
    /// <summary>
    /// Counts accepted OPT commands, not different options: giving CR twice counts 2, though the
    /// later value replaces the first.
    /// </summary>
    private int count;
    private bool ready;

    public bool Run(CheatCall c) => c.Word switch
    {
        "ITEMREADY" => Begin(c),
        "OPT" => Opt(c),
        "WISHITEM" => Wish(c),
        "CLEAROPTION" => Clear(c),
        _ => false,
    };

    private bool Begin(CheatCall c)
    {
        var inDialog = c.Up(1) == "THIS";
        if (!inDialog) targetItem = (ushort)c.Arg(1);
        // The lookup uses the number after its cast to ushort, the same one that Wish writes.
        if (!inDialog && ItemDb.Get(targetItem) == null) return c.Warn("Your ItemIndex Number is Not Using, Check it Again");
        kind = inDialog ? Kind.Reinforce : Kind.Rare;
        option = new();
        ready = true;
        return c.Warn(inDialog
            ? "Now Open ReinforceDialog And Drop The Target Item in The Dialog, Keep Going"
            : $"TargetItem's Name is [{ItemDb.Name(targetItem)}]");
    }

    /// <summary>
    /// The checks run before anything is stored, so a refused OPT leaves option and count as they
    /// were. The range check also makes the cast to ushort below lossless.
    /// </summary>
    private bool Opt(CheatCall c)
    {
        if (!ready) return c.Warn("Warning : Invalid Input On ITEMREADY !!");
        if (kind == Kind.Reinforce && targetItem == 0) return c.Warn("Warning : Open ReinforceDialog And Then Drop The Target Item in It");
        if (c.Arg(2) is < 0 or > MostValue) return c.Warn("Warning : Value Limit is 1000");
        if (c.Up(1) == "CT" && kind == Kind.Rare) return c.Warn("Warning : RareItem Do not have Critical Option");
        if (!Set(c.Up(1), (ushort)c.Arg(2))) return c.Warn("Warning : Option is Invalid");
        count++;
        return true;
    }

    private bool Wish(CheatCall c)
    {
        if (count == 0) return c.Warn("Warning : There is no Selected Option, Cheat OPTION Again");
        if (!ready) return c.Warn("Warning : Not Enough Progress, Type CLEAR And Try Again");
        // The body is built before the fields are reset below, because the lambda reads targetItem
        // and kind from them.
        var body = GmBody.Of(w =>
        {
            w.U16(0); // the item's place in the bag, which nothing tells the console
            w.U16(targetItem);
            w.U16((ushort)kind);
            option.Write(w);
        });
        ready = false;
        targetItem = 0;
        kind = Kind.None;
        return c.Send(P.MP_CHEAT_ITEM_OPTION_SYN, body);
    }

    /// <summary>
    /// Drops the values only. The item, its kind and ready stay, so OPT can go on without a new
    /// ITEMREADY.
    /// </summary>
    private bool Clear(CheatCall c)
    {
        if (!ready) return c.Warn("Warning : Nothing to Clear, Do it Step by Step");
        option = new();
        count = 0;
        return true;
    }

    private bool Set(string code, ushort value)
    {
        // PA and PD have to come before the two-letter patterns, which would take P for an element
        // and refuse it. Elements are stored as shares: FA with 250 sets the fire attack to 2.5.
        switch (code)
        {
            case "CR": option.Life = value; break;
            case "CT": option.CriticalPercent = value; break;
            case "HS": option.Shield = value; break;
            case "NR": option.NaeRyuk = value; break;
            case "PA": option.PhyAttack = value; break;
            case "PD": option.PhyDefense = value; break;
            case "C": option.CheRyuk = value; break;
            case "G": option.GenGol = value; break;
            case "M": option.MinChub = value; break;
            case "S": option.SimMek = value; break;
            case [var element, 'A']: return Set(option.AttrAttack, element, value / 100f);
            case [var element, 'D']: return Set(option.AttrRegist, element, value / 100f);
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// Writes into the object that it is given; for the value to reach option, ATTRIBUTE_VAL has to
    /// be a class.
    /// </summary>
    private static bool Set(ATTRIBUTE_VAL values, char element, float share)
    {
        switch (element)
        {
            case 'F': values.FireElement = share; break;
            case 'W': values.WaterElement = share; break;
            case 'T': values.TreeElement = share; break;
            case 'I': values.GoldElement = share; break;
            case 'E': values.EarthElement = share; break;
            default: return false;
        }
        return true;
    }
}
