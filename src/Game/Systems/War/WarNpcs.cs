/*
 * Answers the links of guild clerks, castle stewards, tournament trainers and seals. A service
 * number is tested for range and availability, then for a refusal by the siege session, and at
 * last leads to a window, a question or a request. True means that the link was dealt with, which
 * includes a refusal that the player was told about. Seals come in two ways: by a link in a talk,
 * or through the handler that Attach puts into the world.
 */
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// The services of NPCs and seals for sieges, forts and the guild tournament. Each method returns false when the service isn't
/// offered.
/// </summary>
public sealed class WarNpcs(GameSystems hub) : Feature(hub)
{
    /// <summary>
    /// FirstEntry and LastEntry must stay neighbours, because MoveIn gets the difference to
    /// FirstEntry.
    /// </summary>
    private const int SetTime = 7, Proposals = 8, Watch = 9, GuildList = 10, FirstEntry = 11, LastEntry = 12; // at the guild clerk
    private const int Defend = 13, Attack = 14, Schedule = 20;
    private const int Profit = 0, LastGate = 6; // at the castle's steward
    private const int Farewell = 1, Register = 2, Withdraw = 3, Standings = 4, Enter = 5, Battles = 6; // at the trainer
    private const int CastleSeal = 16;
    private const int AskWatch = 1146, AskDefend = 1058, AskAttack = 1059, AskEngrave = 1046;

    /// <summary>
    /// Needs a game; without one, reading it throws.
    /// </summary>
    private SiegeWarSession Siege => Game!.Siege;

    private GuildNpc Clerk => Hub.GuildNpc;

    public bool SiegeNpc(int service)
    {
        if (!LegacyWarSiege.Available) return false;
        switch (service)
        {
            // The guarded cases must stand before the plain ones for the same services, or the
            // checks would be passed over. Watching, the guild list and the schedule don't need
            // the master check.
            case SetTime or Proposals or Defend or Attack when Siege.MasterCheck() != 0: Clerk.Notice(Siege.MasterCheck()); break;
            case SetTime: Clerk.Window(LegacyWarSiege.OpenTimeReg); break;
            case Proposals: Clerk.Window(() => Siege.AskProposals()); break;
            case GuildList: Clerk.Window(() => Siege.AskGuildList()); break;
            case Schedule: Clerk.Window(() => Siege.AskTimeInfo()); break;
            case Watch: Hub.AskYesNo(ItemDb.Msg(AskWatch), () => Siege.Observe()); break;
            case Defend: Hub.AskYesNo(ItemDb.Msg(AskDefend), () => Siege.DefenceRegist()); break;
            case Attack: Hub.AskYesNo(ItemDb.Msg(AskAttack), () => Siege.AttackRegist()); break;
            case FirstEntry or LastEntry when Siege.HeroGuild == 0: Clerk.Notice(GuildText.NoGuild); break;
            // Gives 0 for service 11 and 1 for service 12.
            case FirstEntry or LastEntry: Siege.MoveIn(service - FirstEntry); break;
            default: return false;
        }
        return true;
    }

    public bool CastleNpc(int service)
    {
        if (service is < Profit or > LastGate || !LegacyWarSiege.Available) return false;
        // Without a world the money counts as 0. Services 1 to 6 double as the gate's index, which
        // also picks the price.
        var refusal = Siege.CastleCheck(service, Game!.World?.Money ?? 0);
        if (refusal != 0) Clerk.Notice(refusal);
        else if (service == Profit) Clerk.Window(() => Siege.ProfitInfoSyn());
        else AskToUpgradeGate(service);
        return true;
    }

    private void AskToUpgradeGate(int entry)
    {
        // The check is handed over as a function, so it reads the hero's money when it runs and
        // not when the question is put together.
        var offer = Offer.Of(() => Siege.CastleCheck(entry, Game!.World?.Money ?? 0), _ => Siege.UpgradeGate(entry));
        var price = GameText.Num(SiegeWarSession.GatePrice[entry]);
        Hub.AskYesNo(GameText.Sentence($"เสริมประตูปราสาทในราคา {price} ตำลึงหรือไม่?"), offer.Accept);
    }

    public bool GuildTourNpc(int service)
    {
        if (service is < Farewell or > Battles || !LegacyGuildTour.Available) return false;
        // Closed after the range and availability tests, so a link that isn't offered leaves the
        // talk open. The switch covers the whole range from 1 to 6.
        Hub.Talk.Close();
        switch (service)
        {
            case Farewell: Game!.Npc.EndDeal(); break;
            case Register: Game!.GTour.AskRegistCount(); break;
            case Withdraw: LegacyGuildTour.OpenCancel(); break;
            case Standings: Game!.GTour.AskStanding(); break;
            case Enter: Game!.GTour.AskEnter(); break;
            case Battles: Game!.GTour.AskBattles(); break;
        }
        return true;
    }

    /// <summary>The link of a seal that talks from a script, as people do.</summary>
    public bool SealLink()
    {
        if (!LegacyWarSiege.Available) return false;
        var refusal = Siege.SealCheck(Game!.Guild.Level);
        if (refusal != 0) Clerk.Notice(refusal);
        else Siege.EngraveSyn();
        return true;
    }

    /// <summary>
    /// Fort symbols are passed on before the siege is looked at, so they work without it. A castle
    /// seal asks the player before engraving starts, whereas SealLink starts it at once.
    /// </summary>
    public bool SymbolNpc(NpcTalkTarget seal)
    {
        if (seal.Kind == FortWarSession.SymbolKind) return LegacyWarFort.SymbolTalk(seal);
        if (seal.Kind != CastleSeal || !LegacyWarSiege.Available) return false;
        var refusal = Siege.EngraveCheck(Game!.Guild.Level);
        if (refusal == 0) Clerk.Ask(ItemDb.Msg(AskEngrave), () => Siege.EngraveSyn(), endOnYes: false);
        else
        {
            // No question opens after a refusal, so the reason goes to the chat and the deal with
            // the seal is ended.
            GuildText.Chat(refusal);
            Game.Npc.EndDeal();
        }
        return true;
    }

    /// <summary>
    /// Set by assignment, so this replaces a handler that the world already had.
    /// </summary>
    protected internal override void Attach(GameClient game, WorldSync world) => world.SymbolStart = SymbolNpc;
}
