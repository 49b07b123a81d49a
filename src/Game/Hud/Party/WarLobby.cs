/*
 * Shows the war lobby while the session is in that phase, and takes the remaining time from
 * WarClock. Tick redraws the whole window when the roster's or the war's version changes, and
 * otherwise rewrites only the time. Choices and commands go to the session, and show up here once
 * its versions change.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The lobby of a party war, in which both masters choose their fighters.</summary>
internal sealed class WarLobby(HudUxel hud, WarClock clock) : HudPanel(hud)
{
    private const string Document = "PartyWarDlg";
    private const int TitleText = 867, TimeText = 868;
    private static readonly Color offline = new(0.5f, 0.5f, 0.5f);

    private RectNode? layer;
    private LocalizedLabel? time;
    /// <summary>
    /// The versions of the latest drawing, or null outside the lobby.
    /// </summary>
    private (int Roster, int War)? drawn; // versions
    private int shownSeconds;

    public override void Build() => Hide();

    public override void Tick()
    {
        var session = Game?.Dungeon;
        (int, int)? wanted = session is { War: WarPhase.Lobby } ? (session.SteadyVersion, session.WarVersion) : null;
        if (wanted != drawn)
        {
            Hide();
            // Set after Hide, which clears it, and even if the layout is missing, so that loading
            // waits for the next version.
            drawn = wanted;
            if (wanted != null && LegacyLayout.Load(Document) is { } layout)
                Draw(layout, layer = HudKit.Overlay(Layer, "party war", HudOrder.Window), session!);
        }
        // There is no time label outside the lobby or without a layout.
        if (time == null || clock.SecondsLeft == shownSeconds) return;
        shownSeconds = clock.SecondsLeft;
        // Minutes and seconds: 95 left gives 1 and 35.
        time.Text = ItemDb.Msg(TimeText, shownSeconds / 60, shownSeconds % 60);
    }

    public override void Hide()
    {
        layer?.Destroy();
        layer = null;
        time = null;
        drawn = null;
    }

    private void Draw(LegacyLayout layout, RectNode into, DungeonSession session)
    {
        var win = SystemSheet.EnlargedFrame(into, Root, layout, Document);
        SystemSheet.DrawStatics(layout, win);
        for (var slot = 0; slot < PartyMember.Slots; slot++)
        {
            // Own fighters take the first controls, up to Slots, and the opponents the same number
            // after them. An id that isn't in the roster gives null, and DrawMember then draws
            // nothing.
            DrawMember(layout, win, session, slot, session.PartyRoster.GetValueOrDefault(session.PartySlots[slot]));
            DrawMember(layout, win, session, PartyMember.Slots + slot, session.WarOpponents[slot]);
        }
        var title = ItemDb.Msg(TitleText, session.MemberName(session.PartyMaster), session.WarOpponents[0]?.Name ?? "");
        LegacyKit.Value(layout, win, "PW_TITLE", title);
        time = LegacyKit.Value(layout, win, "PW_TIME", "");
        // Makes Tick fill the empty label right after this drawing.
        shownSeconds = -1;
        // The other members see the lobby without its command buttons.
        if (!session.LeadsParty) return;

        Command("PW_BTN_LOCK", P.MP_PARTYWAR_LOCK, !session.WarLocked);
        Command("PW_BTN_UNLOCK", P.MP_PARTYWAR_UNLOCK, session.WarLocked);
        // Start takes the place of cancel once both sides are locked.
        if (session is { WarLocked: true, EnemyLocked: true }) Command("PW_BTN_START", P.MP_PARTYWAR_START);
        else Command("PW_BTN_CANCEL", P.MP_PARTYWAR_CANCEL);

        void Command(string id, int protocol, bool fits = true) => LegacyKit.Btn(layout, win, id, () => session.WarCommand(protocol), fits);
    }

    private static void DrawMember(LegacyLayout layout, RectNode win, DungeonSession session, int slot, PartyMember? member)
    {
        // Rejects null as well as id 0, so an empty slot shows neither name nor check box.
        if (member is not { Id: not 0 }) return;
        var place = layout.Point(layout.Control($"PW_MEMBER{slot}"));
        LegacyLayout.Label(win, member.Name, place.X, place.Y, Math.Max(90, place.Width), Math.Max(18, place.Height),
            member.Online ? Color.White : offline).Verbatim();

        var check = layout.Control($"PW_CB_MEMBER{slot}");
        if (layout.Button(win, check, () => session.ToggleWarSlot(slot)) is not { } button) return;
        // The box is drawn for everyone, but takes clicks only from the leader, for online members
        // of their own side, and until the choice is locked.
        button.Image.TakesHits = session.LeadsParty && slot < PartyMember.Slots && member.Online && !session.WarLocked;
        // Indexed like the controls, so opponents' choices are read from the second half.
        if (session.WarSelected[slot]) layout.Picture(button.Node, layout.Get(check, "CHECKIMAGE"), 0, 0, "selected");
    }
}
