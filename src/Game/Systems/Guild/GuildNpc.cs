/*
 * Turns a service number chosen at the guild clerk into a refusal, a window, a question or a
 * request to the server. Serve holds the rules in the order of its cases; the private methods
 * carry out the longer services. A deal with the NPC stays open behind windows and questions, and
 * ends through EndTalk or the answer in Ask. OpenWarehouse is a separate entry with its own
 * checks.
 */
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.Legacy.GuildText;

namespace VQ.Game.Systems;

/// <summary>The services of the guild clerk, and the keeper's way into the guild's warehouse.</summary>
public sealed class GuildNpc : Feature
{
    private const int Found = 0, Disband = 1, LevelUp = 2, GuildMark = 3, FoundUnion = 4, DissolveUnion = 5, UnionMark = 6;
    private const int FirstHome = GuildCharter.FirstHomeEntry, LastHome = 19;
    private const int Recruit = 21, Introduce = 22, Catalogue = 23, StopRecruiting = 24, FirstTitan = 25, LastTitan = 26;
    private const int MarkLevel = 2, WarehouseLevel = 3;
    /// <summary>
    /// Index into the hero's ability data. Leadership subtracts 'A' (65) from the value there: 67
    /// gives 2, while 65, anything lower or a missing entry gives 0.
    /// </summary>
    private const int LeadershipByte = 134;
    private const int MayNotFound = 41, MayNotMark = 113, NotAtHome = 725;
    private const int AskDisband = 302, AskDissolve = 1126, AskMove = 1200, AskStopRecruiting = 1493, Farewell = 1494;

    private readonly OpenQuestion question = new();

    /// <summary>
    /// An open question holds the deal, since Ask has already closed the talk that belonged to it.
    /// </summary>
    public GuildNpc(GameSystems hub) : base(hub) =>
        hub.Deals.HoldWhile(() => question.Open);

    private GuildSession Guild => Game!.Guild;

    private GuildUnionSession Union => Game!.Union;

    /// <summary>
    /// The rank alone isn't enough: the hero must also have a guild number.
    /// </summary>
    private bool IsMaster => Guild is { HeroGuild: not 0, HeroRank: GuildSession.Master };

    /// <summary>The level of the ability that is required to found a guild or to raise its level.</summary>
    public static int Leadership(SEND_HERO_TOTALINFO? hero) =>
        Math.Max(0, (hero?.AbilityInfo.AbilityDataArray.ElementAtOrDefault(LeadershipByte) ?? 0) - 'A');

    /// <summary>A refusal, in the chat and in the open talk.</summary>
    public void Notice(int msg, params object[] args) => Hub.Talk.Refuse(Format(msg, args));

    /// <summary>Closes the talk and opens a window. The deal goes on.</summary>
    public void Window(Action open)
    {
        Hub.Talk.Close();
        open();
    }

    /// <summary>Closes the talk and asks a question, during which the deal goes on. A no ends the deal.</summary>
    public void Ask(string text, Action yes, bool endOnYes)
    {
        Hub.Talk.Close();
        question.Ask(text, agreed =>
        {
            // The action runs before the deal ends. With endOnYes false, as for a move, a yes
            // leaves the deal open and the watchdog waits for the server's answer.
            if (agreed) yes();
            if (!agreed || endOnYes) Game?.Npc.EndDeal();
            else Hub.Deals.Watchdog.AwaitAnswer();
        });
    }

    /// <summary>Closes the talk, and tells the player why the hero is about to be moved, or can't be.</summary>
    public void MoveNotice(string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        Hub.ResetNpc();
        // Both the "^n" marks and real line breaks become spaces, so the notice is one line.
        Hub.Talk.Notice(text.Replace("^n", " ").ReplaceLineEndings(" "));
    }

    /// <returns>False for a service that isn't offered.</returns>
    public bool Serve(int service)
    {
        // The first case that matches wins, so the guarded refusals must stay above the plain
        // cases. A hero without a guild is also no master, and hears NoGuild for a level-up only
        // because that case comes first.
        switch (service)
        {
            case Found: OfferFounding(); break;
            case Disband or LevelUp or (>= FirstHome and <= LastHome) when Guild.HeroGuild == 0: Notice(NoGuild); break;
            case Disband or LevelUp or (>= FirstHome and <= LastHome) or Recruit or Introduce or StopRecruiting when !IsMaster:
                Notice(NotMaster);
                break;
            case Disband: Ask(Format(AskDisband), BreakUp, endOnYes: true); break;
            case LevelUp: Window(LegacyGuild.OpenLevelUp); break;
            // The level is tested before the rank, so a member of a level 1 guild hears about the
            // level.
            case GuildMark when Guild.Level < MarkLevel: Notice(LevelTooLow); break;
            case GuildMark when !IsMaster: Notice(MayNotMark); break;
            case GuildMark: Window(LegacyGuild.OpenMark); break;
            // While unions aren't available this case doesn't match, and the number goes on to the
            // default case. When NpcCreate returns false the talk stays open.
            case FoundUnion when LegacyGuildUnion.Available:
                if (LegacyGuildUnion.NpcCreate()) Hub.Talk.Close();
                break;
            case DissolveUnion:
                // A failed check still leads to true below: the result says that the service is
                // known, not that it succeeded.
                if (Union.Check(GuildUnionSession.Cond.Destroy)) Ask(Format(AskDissolve), () => Union.DestroySyn(), endOnYes: true);
                break;
            case UnionMark:
                if (Union.Check(GuildUnionSession.Cond.Mark)) Window(LegacyGuild.OpenUnionMark);
                break;
            // Only a guild master gets here, because the guards above have caught everyone else.
            case >= FirstHome and <= LastHome: OfferMove(service); break;
            case Recruit when Guild.Level < GuildSession.MaxLevel: Notice(LevelTooLow); break;
            case Recruit:
                Guild.Trainees.MunpaRegist();
                EndTalk();
                break;
            case Introduce: Window(LegacyGuild.OpenCreate); break;
            case Catalogue: Window(LegacyGuild.AskTraineePage); break;
            case StopRecruiting:
                // Unlike Ask, this ends the deal before the question, so neither answer has a deal
                // left to close.
                EndTalk();
                Hub.AskYesNo(Format(AskStopRecruiting), () => Guild.Trainees.MunpaDelete(Format(Farewell)));
                break;
            case FirstTitan or LastTitan:
                EndTalk();
                Hub.Talk.Notice(Txt.ChatTitansOff);
                break;
            // Numbers without a case here may belong to the siege services, whose answer becomes
            // the result.
            default: return Hub.WarNpcs.SiegeNpc(service);
        }
        return true;
    }

    /// <summary>
    /// Refuses for the first condition that fails: a guild, level 3, then standing on the map where
    /// the guild has its home.
    /// </summary>
    public void OpenWarehouse()
    {
        if (Guild.HeroGuild == 0) Notice(NoGuild);
        else if (Guild.Level < WarehouseLevel) Notice(LevelTooLow);
        else if (Game!.MapNum != Guild.Location) Notice(NotAtHome);
        else Window(LegacyGuild.OpenWarehouse);
    }

    private void OfferFounding()
    {
        // Needs CreateLevel and a leadership of at least 1. A missing world fails the pattern and
        // ends in MayNotFound.
        if (Guild.HeroGuild != 0) Notice(AlreadyInGuild);
        else if (Game!.World is { Level: >= GuildSession.CreateLevel } world && Leadership(world.Hero) > 0) Window(LegacyGuild.OpenCreate);
        else Notice(MayNotFound);
    }

    private void OfferMove(int entry)
    {
        var charter = Guild.Charter;
        if (!charter.CheckChangeLocation(entry, Game!.MapNum, Game.World?.Money ?? 0)) return;
        // The destination is read only after the check has passed. The deal outlasts a yes, since
        // the move still awaits an answer.
        Ask(Format(AskMove, new MapNameArg(charter.TempLocation)), () => charter.SendChangeLocation(), endOnYes: false);
    }

    private void BreakUp()
    {
        // When this is false nothing is sent, but Ask ends the deal all the same.
        if (LegacyGuildFieldWar.CanBreakUp()) Guild.Membership.BreakUpGuildSyn(Format(Farewell));
    }

    private void EndTalk()
    {
        Hub.Talk.Close();
        Game!.Npc.EndDeal();
    }
}
