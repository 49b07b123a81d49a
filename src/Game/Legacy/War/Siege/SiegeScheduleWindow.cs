/*
 * Shows the hour of the next siege and the two periods that lead up to it. Build works the periods
 * out from the session's RegistTime, and Start and End put the times into words.
 */
using static VQ.Net.SiegeTimes;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>When the next siege is fought, and the two periods before it.</summary>
internal sealed class SiegeScheduleWindow(LegacyKit kit) : GuildWindow(kit, "SWStartTime")
{
    private const int Fought = 1174, Opens = 1175, Closes = 1176;

    public override bool HoldsDeal => true;

    protected override RectNode Build(LegacyLayout layout)
    {
        var first = Client.Siege.RegistTime;
        // Ends the first period and starts the second, so the two follow each other without a gap.
        // The ADMITTIME controls show the first period, the REGTIME controls the second.
        var second = StTimeAdd(first, StTime(0, 0, 2, 0, 0, 0));
        var win = Framed(layout, CloseDeal);
        Statics(layout, win, skip: ["SW_STARTTIME", "SW_REGTIMESTART", "SW_REGTIMEEND", "SW_ADMITTIMESTART", "SW_ADMITTIMEEND"]);
        Value(layout, win, "SW_STARTTIME", Start(Fought, Client.Siege.SiegeTime));
        Value(layout, win, "SW_ADMITTIMESTART", Start(Opens, first));
        Value(layout, win, "SW_ADMITTIMEEND", End(second));
        Value(layout, win, "SW_REGTIMESTART", Start(Opens, second));
        Value(layout, win, "SW_REGTIMEEND", End(StTimeAdd(second, StTime(0, 0, 3, 0, 0, 0))));
        Btn(layout, win, "SW_STARTTIME_OKBTN", CloseDeal);
        return win;
    }

    private static string Start(int msg, uint time) => GameText.Format(msg, TMonth(time), TDay(time), THour(time));

    /// <summary>
    /// Takes its parts from AsEnd, not from TMonth, TDay and THour as Start does, so the same
    /// moment may read differently as an end.
    /// </summary>
    private static string End(uint time)
    {
        var (month, day, hour) = AsEnd(time);
        return GameText.Format(Closes, month, day, hour);
    }
}
