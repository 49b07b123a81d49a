/*
 * Keeps which battle and team a hero belongs to, judges blows between two heroes by their teams,
 * and copies both values into the record that describes the hero.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A hero's side in the battle on the current map.</summary>
public sealed class BattleSide
{
    public const int Watching = SiegeWarSession.Observers;

    public uint Battle { get; private set; }

    public int Team { get; private set; } = Watching;

    public static int Of(Hero hero) => hero.States.Of<BattleSide>().Team;

    /// <summary>
    /// Watchers neither strike nor are struck, and team mates are spared, so only two different
    /// fighting teams may contest.
    /// </summary>
    public static Verdict Judge(Hero striker, Hero target) =>
        Of(striker) != Watching && Of(target) != Watching && Of(striker) != Of(target) ? Verdict.AllowedInContest : Verdict.Forbidden;

    public static void FillCharacterRecord(Hero hero, SEND_CHARACTER_TOTALINFO record)
    {
        if (hero.States.Of<BattleSide>() is not { Battle: not 0 } side) return;
        record.BaseObjectInfo.BattleID = side.Battle;
        record.BaseObjectInfo.BattleTeam = (byte)side.Team;
    }

    public void Take(uint battle, int team)
    {
        Battle = battle;
        Team = team;
    }
}
