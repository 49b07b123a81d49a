/*
 * Handles a titan smith's links and supplies the icon of a rider. A link is checked against the
 * hero's titan state first; then the talk closes and either a LegacyTitan window opens or the deal
 * with the NPC ends. The icon is worked out anew from Game.Titan on each call, so no state is kept
 * here.
 */
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Shows the rider's status icon, and opens the workshop's windows.</summary>
public sealed class TitanServices(GameSystems hub) : Feature(hub)
{
    /// <summary>What the links of a titan smith stand for.</summary>
    public const int TitanBuyItem = 0, TitanMix = 1, TitanUpgrade = 2, TitanPartsMake = 3, TitanPartsChange = 4, TitanBreak = 5,
        TitanRegister = 6, TitanDissolution = 7;

    public const int IconTimedRide = 165, IconTitanMap = 166;

    private const int NotRegistered = 1510, GetOffFirst = 1557; // messages
    /// <summary>
    /// The largest value that still shows as four digits: 9,998,999 / 1000 + 1 = 9999.
    /// </summary>
    private const long LongestShownMs = 9_998_999;

    /// <summary>Titans are closed, so no talk leads here. False for a link that a smith doesn't have.</summary>
    public bool TitanNpc(int data)
    {
        if (Game is not { } game || data is < TitanBuyItem or > TitanDissolution) return false;
        if (data == TitanBuyItem)
        {
            // The talk stays open if there is no target or the dealer doesn't open; the link
            // counts as handled in both cases.
            if (Hub.Talk.Target is { } npc && game.Npc.OpenDealer(npc.Unique)) Hub.Talk.Close();
            return true;
        }
        // The first match wins, so changing parts without a registered titan gives NotRegistered
        // even to a rider. Making parts and breaking are open to riders; the other links ask them
        // to get off.
        var refusal = data == TitanPartsChange && game.Titan.Registered == null ? NotRegistered
            : data is not (TitanPartsMake or TitanBreak) && game.Titan.HeroRiding ? GetOffFirst
            : 0;
        if (refusal != 0) TitanNpcNotice(refusal);
        Hub.Talk.Close();
        // After a refusal no window follows that could carry on the deal, so it is ended here.
        if (refusal != 0) game.Npc.EndDeal();
        else Open(data);
        return true;
    }

    public void TitanNpcNotice(int msg) => Hub.Talk.Refuse(ItemDb.Msg(msg));

    /// <returns>0 on foot.</returns>
    public int TitanStatusIcon(out long leftMs)
    {
        leftMs = 0;
        if (Game?.Titan is not { HeroRiding: true } workshop) return 0;
        // The map comes before the timer: on a titan map leftMs stays 0 even if the ride is
        // limited.
        if (OnTitanMap()) return IconTitanMap;
        // Can fall to 0 or below once the time has run out; AddIcon then shows no time.
        if (workshop.RideMaintainMs > 0) leftMs = workshop.RideStart + workshop.RideMaintainMs - NetClock.Now();
        return IconTimedRide;
    }

    internal void AddIcon(SkillWindowModel model)
    {
        var icon = TitanStatusIcon(out var ms);
        // 4500 ms shows as 5 seconds. Outside the range the icon gets 0 instead of a wrong or too
        // long number.
        if (icon != 0) model.AddBuff(icon, ms is >= 1 and <= LongestShownMs ? ms / 1000 + 1 : 0);
    }

    // The tables may not have been in reach when the windows were made.
    protected internal override void Attach(GameClient game, WorldSync world) => LegacyTitan.Attach();

    private static void Open(int data)
    {
        switch (data)
        {
            case TitanMix: LegacyTitan.OpenMix(); break;
            case TitanUpgrade: LegacyTitan.OpenUpgrade(); break;
            case TitanPartsMake: LegacyTitan.OpenPartsMake(); break;
            case TitanPartsChange: LegacyTitan.OpenPartsChange(); break;
            case TitanBreak: LegacyTitan.OpenBreak(); break;
            case TitanRegister: LegacyTitan.OpenRegister(); break;
            case TitanDissolution: LegacyTitan.OpenDissolution(); break;
        }
    }

    private bool OnTitanMap() => World != null && Game is { } game && GameTables.IsTitanMap(game.MapNum);
}
