/*
 * Leads from an accepted talk at a gate to the map change. AskPortalChannels requests the channel
 * list, OnPortalChannels receives it, and UsePortal sends the move after the player's yes, or at
 * once without a HUD or with AutoConfirmPortal. No portal is remembered between request and reply:
 * the reply's own number is looked up again. An unknown gate, a refusal or a No ends the deal that
 * the talk opened.
 */
using VQ.Game.Hud;
using VQ.Net;

namespace VQ.Game.Sync;

// Through a gate: first on which channel, then whether the player really means it.
public sealed partial class WorldSync
{
    private const int GateClosed = 1699, ChannelsRefused = 1700, ChangeFailed = 292;

    /// <summary>
    /// Counts requests, not arrivals: a move that fails afterwards stays counted.
    /// </summary>
    public int MapMovesSent { get; private set; }

    /// <summary>Passes gates without asking, on the channel that the hero is on. For tests.</summary>
    public bool AutoConfirmPortal { get; set; }

    /// <summary>Talks to the gate of this number on the map.</summary>
    public bool TalkToPortal(int unique)
    {
        RefreshStatics();
        // The map's own NPCs are searched before the server's, the reverse of NpcByUnique.
        var gate = statics.Find(a => a.UniqueIdx == unique && IsPortalKind(a.NpcKind)) ?? list.Find(a => a.UniqueIdx == unique && IsPortalKind(a.NpcKind));
        if (gate == null) return false;
        Select(gate);
        StartTalk(gate);
        return true;
    }

    public void UsePortal(int kind, int? channel = null)
    {
        // Checked again here because the player may answer long after the question appeared, and
        // the hero may have died by then.
        if (game == null || !Ready || HeroDead) return;
        HeroMoveStop();
        MapMovesSent++;
        game.ChangeMap(kind, 0, 0, 0, channel);
    }

    private void AskPortalChannels(NpcTalkTarget gate)
    {
        if (GameTables.Portal(gate.Unique) is not { } portal)
        {
            Say(Txt.PortalUnknown);
            EndDeal();
            return;
        }
        // The gate's number only finds the table row; the server is sent the row's Kind.
        game!.Send(MP.USERCONN, P.MP_USERCONN_CHANGEMAP_CHANNELINFO_SYN, new MSG_DWORD2 { dwObjectID = session!.HeroId, dwData1 = (uint)portal.Kind });
    }

    private void OnPortalChannels(MSG_CHANNEL_INFO info)
    {
        if (info.dwChangeMapState != 0) return;     // a scroll's, and none was used
        if (GameTables.Portal(info.wMoveMapNum) is not { } portal)
        {
            Say(Msg(GateClosed, Txt.PortalUnknown));
            EndDeal();
            return;
        }
        // The smaller of the two, so that no channel beyond the array is offered.
        var channels = Math.Min((int)info.Count, info.PlayerNum.Length);
        if (channels == 0)
        {
            OnPortalChannelsRefused();
            return;
        }
        // Channels are numbered from 0, so the last is channels - 1: from channel 5 to a gate with
        // 2 channels the preset is 1.
        var (map, channel) = (GameTables.MapName(portal.ToMap), Math.Min(session!.Channel, channels - 1));
        // With a single channel there is nothing to pick, so the question comes directly. A HUD
        // other than HudUxel also goes straight to it, with the preset channel.
        if (hud == null || AutoConfirmPortal) UsePortal(portal.Kind, channel);
        else if (channels > 1 && hud is HudUxel window) window.PortalChannels(info, map, channel, chosen => ConfirmPortal(portal.Kind, map, chosen), EndDeal);
        else ConfirmPortal(portal.Kind, map, channel);
    }

    /// <summary>
    /// Only the text adds 1; the request keeps the number from 0.
    /// </summary>
    private void ConfirmPortal(int kind, string map, int channel) =>
        AskNpc($"{string.Format(Txt.PortalAsk, map)}  ·  {string.Format(Txt.PortalChannel, channel + 1)}", () => UsePortal(kind, channel), EndDeal);

    private void OnPortalChannelsRefused()
    {
        Say(Msg(ChannelsRefused, Txt.PortalUnknown));
        EndDeal();
    }

    private void HandleMapChangeFailed()
    {
        Say(Msg(ChangeFailed, Txt.MapChangeFailed));
        EndDeal();
        NpcWindowsClose?.Invoke();
    }
}
