/*
 * Takes the hero through a gate in steps that wait on others: he walks up and talks, the server
 * lists the channels, the player picks and confirms, and then the map change is requested. The
 * talk's deal stays open meanwhile, so an unknown gate, a refusal or a No has to end it through
 * visit.Answers. Channel lists for town scrolls arrive at the same handler and are passed on to
 * visit.Scroll.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Travel through a gate: asks first for the channel, then for a confirmation.</summary>
internal sealed class Portals(Visit visit)
{
    private const int GateClosed = 1699, ChannelsRefused = 1700, ChangeFailed = 292;

    /// <summary>Talks to the gate of this number on the map.</summary>
    public bool TalkToPortal(int unique)
    {
        visit.Statics.Refresh();
        // The map's own NPCs come first, so they win over a server actor with the same number. The
        // kind test passes over NPCs that share the number but are no gates.
        var everybody = visit.Statics.All.Concat(visit.Actors.All);
        var gate = everybody.FirstOrDefault(a => a.UniqueIdx == unique && TalkAnswers.IsPortalKind(a.NpcKind));
        if (gate == null) return false;
        visit.Selection.Select(gate);
        visit.Talk.Start(gate);
        return true;
    }

    public void UsePortal(int kind, int? channel = null)
    {
        if (visit.Life.Dead) return;
        visit.Walk.Stop();
        visit.Sync.MapMovesSent++;
        // The zeros stand where TownScroll passes its item's number, its position and ByItem.
        visit.Game.ChangeMap(kind, 0, 0, 0, channel);
    }

    public void AskPortalChannels(NpcTalkTarget gate)
    {
        if (GameTables.Portal(gate.Unique) is not { } portal)
        {
            visit.Say(Txt.PortalUnknown);
            visit.Answers.EndDeal();
            return;
        }
        // State 0 marks the request as a gate's, and OnPortalChannels tells it from a scroll's by
        // that. If the request can't be sent, no list will come to carry the talk on, so the deal
        // ends here.
        if (!visit.Game.AskMapChannels((uint)portal.Kind, state: 0)) visit.Answers.EndDeal();
    }

    public void OnPortalChannels(MSG_CHANNEL_INFO info)
    {
        if (info.dwChangeMapState == TownScroll.ByItem)
        {
            visit.Scroll.OnChannels(info);
            return;
        }
        if (GameTables.Portal(info.wMoveMapNum) is not { } portal)
        {
            visit.Say(WorldSync.Msg(GateClosed, Txt.PortalUnknown));
            visit.Answers.EndDeal();
            return;
        }
        // Bounded by the array as well as by the count: a count of 12 with 10 entries gives 10.
        var channels = Math.Min((int)info.Count, info.PlayerNum.Length);
        if (channels == 0)
        {
            OnPortalChannelsRefused();
            return;
        }
        var map = GameTables.MapName(portal.ToMap);
        // Channels count from 0. A hero on channel 4 at a gate with 3 channels gets min(4, 2) = 2,
        // which the question shows as 3.
        var channel = Math.Min(visit.Session.Channel, channels - 1);
        if (visit.Hud == null || visit.Sync.AutoConfirmPortal) UsePortal(portal.Kind, channel);
        else if (channels > 1 && visit.GameHud is { } window)
            window.PortalChannels(info, map, channel, chosen => ConfirmPortal(portal.Kind, map, chosen), visit.Answers.EndDeal);
        else ConfirmPortal(portal.Kind, map, channel);
    }

    private void ConfirmPortal(int kind, string map, int channel) =>
        visit.Sync.AskNpc($"{GameLanguage.Fill(Txt.PortalAsk, map)}  ·  {GameLanguage.Fill(Txt.PortalChannel, channel + 1)}",
            () => UsePortal(kind, channel), visit.Answers.EndDeal);

    public void OnPortalChannelsRefused()
    {
        // The refusal doesn't say who asked, so a waiting scroll is dropped too.
        visit.Scroll.Forget();
        visit.Say(WorldSync.Msg(ChannelsRefused, Txt.PortalUnknown));
        visit.Answers.EndDeal();
    }

    /// <summary>Tells the player that a map change has failed, also when a war or an arena has called the hero.</summary>
    public void OnCallRefused() => visit.Say(WorldSync.Msg(ChangeFailed, Txt.MapChangeFailed));

    public void OnMapChangeFailed()
    {
        OnCallRefused();
        visit.Answers.EndDeal();
        visit.Sync.NpcWindowsClose?.Invoke();
    }
}
