/*
 * Builds up the merchant's next visit from several commands and sends it as one message; the other
 * words here send a message of their own at once. Begin empties visit, sets ready and stores the
 * channel, then Choose, SetTime and FillIn supply the remaining values, and Order sends them once
 * none is missing. Set stores a value and prints the whole visit, so the user sees the state after
 * each step.
 */
using VQ.Net;
using static VQ.Game.Systems.CheatCall;

namespace VQ.Game.Systems;

/// <summary>Commands for the travelling merchant. The next visit is defined by several of them, from BOBUREADY to BOBUGOGO.</summary>
internal sealed class MerchantCheats
{
    /// <summary>
    /// Indices into visit, which is sent in this order; moving one changes the message.
    /// </summary>
    private const int Map = 0, Channel = 1, Comes = 2, Goes = 3, Position = 4, Goods = 5; // the values, as they are sent
    private const int Positions = 4, GoodsLists = 7;

    /// <summary>
    /// Null means not given yet, which keeps a real 0, such as the first channel, apart from a
    /// missing value.
    /// </summary>
    private readonly uint?[] visit = new uint?[6];
    private bool ready;

    /// <summary>
    /// The arm with !ready stands before the commands that it names, so the arms below it can rely
    /// on a visit having been begun.
    /// </summary>
    public bool Run(CheatCall c) => c.Word switch
    {
        "BOBU" => c.SendNumbers(P.MP_CHEAT_BOBUSANGINFO_REQUEST_SYN, c.Arg(1) - 1),
        "BOBUEND" => c.SendNumbers(P.MP_CHEAT_BOBUSANG_LEAVE_SYN, c.Arg(1) - 1),
        "BOBUON" => c.SendNumbers(P.MP_CHEAT_BOBUSANG_ONOFF_SYN, 0),
        "BOBUOFF" => c.SendNumbers(P.MP_CHEAT_BOBUSANG_ONOFF_SYN, 1),
        "CLEARBOBU" => Do(Forget),
        "BOBUREADY" => Begin(c),
        "BOBUMAP" or "BOBUPOS" or "BOBUSELL" or "BOBUAPR" or "BOBUDSAPR" or "BOBUAUTO" or "BOBUGOGO" when !ready =>
            c.Warn("Warning : A new Bobusang is not ready TYPE BOBUREADY.."),
        "BOBUMAP" => Set(c, Map, (uint)c.Arg(1)),
        "BOBUPOS" => Choose(c, Position, Positions),
        "BOBUSELL" => Choose(c, Goods, GoodsLists),
        "BOBUAPR" => SetTime(c, Comes, leastMinutes: 5),
        "BOBUDSAPR" => SetTime(c, Goes, leastMinutes: 8),
        "BOBUAUTO" => FillIn(c),
        "BOBUGOGO" => Order(c),
        _ => false,
    };

    // Packed, so that a later time is a larger number.
    private static uint StNow(int minutes) => PackedDate.Pack(DateTime.Now.AddMinutes(minutes));

    private void Forget()
    {
        ready = false;
        Array.Clear(visit);
    }

    /// <summary>
    /// Forgets first, so a bad channel number also discards the visit that was being prepared.
    /// </summary>
    private bool Begin(CheatCall c)
    {
        Forget();
        ready = c.Arg(1) >= 1;
        return ready ? Set(c, Channel, (uint)c.Arg(1) - 1) : c.Warn(BadNumber);
    }

    /// <summary>
    /// Choices are typed from 1 and stored from 0: of 4 positions, 4 is stored as 3, and 5 is
    /// refused.
    /// </summary>
    private bool Choose(CheatCall c, int value, int choices) =>
        c.Arg(1) >= 1 && c.Arg(1) <= choices ? Set(c, value, (uint)c.Arg(1) - 1) : c.Warn(BadNumber);

    private bool SetTime(CheatCall c, int value, int leastMinutes)
    {
        var time = PackedDate.Pack(c.Arg(1), c.Arg(2), c.Arg(3), c.Arg(4), c.Arg(5));
        if (time < StNow(leastMinutes)) return c.Warn($"{BadNumber} And Need more than {leastMinutes} min");
        // While no arrival is set, the comparison with null is false and the departure is
        // accepted. Equal times pass too.
        if (value == Goes && time < visit[Comes]) return c.Warn($"{BadNumber} Appearance must be faster than Disappearance");
        return Set(c, value, time);
    }

    /// <summary>
    /// Replaces all six values, the channel from BOBUREADY included. The times are written
    /// directly, 1 and 10 minutes from now, so the least minutes of SetTime do not apply. Only the
    /// last value goes through Set, which prints the visit once.
    /// </summary>
    private bool FillIn(CheatCall c)
    {
        visit[Map] = (uint)c.World.MapNum;
        visit[Channel] = (uint)c.World.Channel;
        visit[Position] = (uint)Random.Shared.Next(Positions);
        visit[Goods] = (uint)Random.Shared.Next(GoodsLists);
        visit[Comes] = StNow(1);
        return Set(c, Goes, StNow(10));
    }

    private bool Order(CheatCall c)
    {
        if (visit.Contains(null)) return c.Warn("Warning : Not all info were set. Check your setting data");
        // Another BOBUGOGO needs a new BOBUREADY first.
        ready = false;
        return c.SendNumbers(P.MP_CHEAT_BOBUSANGINFO_CHANGE_SYN, Array.ConvertAll(visit, value => (int)value!.Value));
    }

    /// <summary>Stores a value, and shows all of them.</summary>
    private bool Set(CheatCall c, int value, uint to)
    {
        visit[value] = to;
        // Missing values are shown as 0.
        var v = Array.ConvertAll(visit, one => one ?? 0);
        foreach (var line in GameClient.BobusangLines("NEW", v[Map], v[Channel], v[Comes], v[Goes], v[Position], v[Goods], state: -1))
            c.Say(ChatClass.Jackpot, line);
        return true;
    }
}
