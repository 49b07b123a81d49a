/*
 * Turns a clicked link of a talk into the action it stands for. NpcTalk calls Follow with the NPC,
 * the link and its label; Follow chooses by link type, and for Open links StartNpcBusiness chooses
 * again by the NPC's job and the link's number. The outcome decides what becomes of the talk:
 * CloseIf closes only the window and keeps the deal, EndIf ends both, and a link that can't be
 * served reports its label through NotAvailable.
 */
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What the links of a talk lead to. One that leads nowhere in this client says so.</summary>
internal sealed class NpcLinks(GameSystems hub)
{
    /// <summary>
    /// These numbers only have a meaning together with a job: 0 is Trade at a dealer, Contents at a
    /// warehouse keeper and Trial at a trainer.
    /// </summary>
    private const int Trade = 0, UniqueMix = 1; // at a dealer
    private const int Contents = 0, PageList = 1, GuildStore = 2, MallStorage = 3; // at a warehouse keeper
    private const int Bail = 1; // at a bailiff
    private const int Trial = 0, SkillOptions = 7; // at a trainer

    /// <summary>
    /// NpcTalk creates this object while it is itself being constructed, so the talk is looked up
    /// on use and not stored at that time.
    /// </summary>
    private NpcTalk Talk => hub.Talk;

    public void Follow(NpcTalkTarget npc, NpcLink link, string label)
    {
        switch (link.Type)
        {
            case NpcLinkType.Page:
                // ShowPage accepts null and then shows an empty talk, so the deal stays open.
                Talk.ShowPage(NpcDb.Page(npc.Unique, link.Data));
                break;
            case NpcLinkType.End:
                Talk.OnNpcClose();
                break;
            case NpcLinkType.Open:
                StartNpcBusiness(npc, link.Data, label);
                break;
            case NpcLinkType.NpcCode:
                CloseIf(LegacyNpcSmall.OpenCode(), label);
                break;
            case NpcLinkType.MaryDlg:
                EndIf(LegacyMarry.ToggleMarry(), label);
                break;
            case NpcLinkType.Baishi:
                EndIf(LegacyMarry.ToggleShiTu(), label);
                break;
            case NpcLinkType.MaryDelDlg:
                LegacyMarry.DivorceLink();
                break;
            case NpcLinkType.JiechuBaishi:
                LegacyMarry.LeaveMasterLink();
                break;
            case NpcLinkType.Quest:
                hub.Quests.Pages.ShowQuestList(link.Data);
                break;
            // When the guard fails, no other case takes the link and it ends in the default, which
            // tells the player that it is not available.
            case NpcLinkType.QuestLink when DungeonSession.IsKeyQuest(link.Data):
                hub.Quests.Pages.OpenKeyQuest(link.Data);
                break;
            case NpcLinkType.QuestStart:
                if (!hub.Quests.Pages.KeyQuestStart(link)) Talk.NotAvailable(label);
                break;
            case >= NpcLinkType.ChangeState1 and <= NpcLinkType.ChangeState4:
                // The subtraction makes the number count from 1: ChangeState1 gives 1, and the
                // value after it gives 2. The four values must stay consecutive in the enum.
                hub.Quests.Stage.StageLink(link.Type - NpcLinkType.ChangeState1 + 1);
                break;
            case NpcLinkType.MapChange:
                // Closing the talk makes the watchdog wait for an answer, so a deal that is still
                // open isn't ended at once while the hero changes maps.
                Talk.Close();
                hub.WorldView?.UsePortal(link.Data, 0);
                break;
            default:
                Talk.NotAvailable(label);
                break;
        }
    }

    /// <param name="service">Its meaning depends on the NPC's job.</param>
    private void StartNpcBusiness(NpcTalkTarget npc, int service, string label)
    {
        // The order of the cases matters: those with a fixed service or a guard stand before the
        // one that takes the rest of the same job.
        switch (npc.Job, service)
        {
            case (NpcJob.Dealer, Trade):
                // The deal goes on while the dealer's answer is awaited; NpcShop.OnDealerOpened
                // then shows the goods for the same target.
                if (hub.Game!.Npc.OpenDealer(npc.Unique)) Talk.Close();
                break;
            case (NpcJob.Dealer, UniqueMix):
                CloseIf(LegacyItem2.OpenUniqueMix(), label);
                break;
            case (NpcJob.Suryun, Trial):
                CloseIf(LegacySuryun.NpcEntry(), label);
                break;
            case (NpcJob.Wanted, Bail):
                CloseIf(LegacyNpcSmall.OpenBail(), label);
                break;
            case (NpcJob.Wanted, _):
                CloseIf(LegacyWanted.NpcEntry(service), label);
                break;
            // Without shop storage this case is passed over, and service 3 reaches WarehouseEntry
            // through the last case for this job.
            case (NpcJob.Changgo, MallStorage) when LegacyItem2.HasShopStorage:
                if (LegacyItem2.RequestShopStorage()) Talk.Close();
                break;
            // The talk stays open here. NpcShop closes it once the merchant's shop has opened.
            case (NpcJob.Bobusang, _) when hub.Game!.Bobusang.TicketPos() >= 0:
                hub.Game.Bobusang.AddGuest(npc.Unique);
                break;
            case (NpcJob.Bobusang, _):
                Talk.Notice(TravellingMerchant.NoTicket);
                hub.Deals.End();
                break;
            case (NpcJob.Changgo, Contents):
                hub.Store.Open(remote: false);
                break;
            case (NpcJob.Changgo, PageList):
                hub.Store.ShowStore(list: true);
                break;
            case (NpcJob.Changgo, GuildStore):
                hub.GuildNpc.OpenWarehouse();
                break;
            case (NpcJob.Munpa, _):
                if (!hub.GuildNpc.Serve(service)) Talk.NotAvailable(label);
                break;
            case (NpcJob.Suryun, SkillOptions):
                Talk.Close();
                // Only the deal is ended, without the reset that Deals.End would add, so the hero
                // isn't held while the options window is open.
                hub.Game!.Npc.EndDeal();
                hub.Skills.Options.OpenSkillOptionChange();
                break;
            case (NpcJob.Changgo, _):
                CloseIf(LegacyWarFort.WarehouseEntry(service), label);
                break;
            case (NpcJob.Suryun, _):
                if (!hub.WarNpcs.GuildTourNpc(service)) Talk.NotAvailable(label);
                break;
            case (NpcJob.Symbol, _):
                if (!hub.WarNpcs.SealLink()) Talk.NotAvailable(label);
                break;
            case (NpcJob.Castle, _):
                if (!hub.WarNpcs.CastleNpc(service)) Talk.NotAvailable(label);
                break;
            case (NpcJob.Titan, _):
                Talk.Notice(Txt.ChatTitansOff);
                break;
            default:
                Talk.NotAvailable(label);
                break;
        }
    }

    /// <summary>Closes the talk when a window has opened in its place. The deal with the NPC goes on.</summary>
    private void CloseIf(bool opened, string label)
    {
        // Close also tells the watchdog to wait, which gives the new window time to appear before
        // the deal counts as abandoned.
        if (opened) Talk.Close();
        else Talk.NotAvailable(label);
    }

    /// <summary>Ends the talk, which would cover the window that has opened.</summary>
    private void EndIf(bool opened, string label)
    {
        if (opened) Talk.OnNpcClose();
        else Talk.NotAvailable(label);
    }
}
