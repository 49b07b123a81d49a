/*
 * Keeps the party's command window and member rows in step with the session. Tick decides how much
 * to redo: a new game, party or entry resets the panel, a new SteadyVersion redraws it through
 * Refresh, and otherwise the rows just update their gauges and labels. Clicks on commands pass
 * through Press, while Toggle and Select change a field and call Refresh themselves. The selection
 * and the two shown flags are fields, so they outlast a redraw.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The party's commands, and a row for each other member. Gauges, levels and maps change in place.</summary>
internal sealed class PartyPanel(HudUxel hud) : HudPanel(hud)
{
    private const string Document = "PartyBtnDialog", RowDocument = "partymember1dlg";
    private const int SurvivalMap = 42;
    private const int AskLeave = 60, OnlyLeader = 159, AskDisband = 301, InDungeon = 2535; // messages
    /// <summary>
    /// CommandsHeight is the room the command buttons take while shown; the members button and the
    /// first row both move down by it.
    /// </summary>
    private const float CommandsHeight = 80, FirstRow = 52, TallScale = 1.2f;
    private static readonly Color forbidden = Color.Bytes(255, 100, 100);

    // On a tall screen, the document's own place belongs to the hero's frame.
    private static readonly Vector2 belowTarget = new(6, 260);

    private readonly List<PartyMemberRow> rows = [];
    private RectNode? layer, frame;
    private bool askingToLeave;
    /// <summary>
    /// What the panel was last reset for. A new entry version resets it even if the game and the
    /// party's id are the same.
    /// </summary>
    private (GameClient? Game, uint Party, int Entry) displayed;
    private int drawnVersion;
    private bool commandsShown = true, membersShown = true;
    /// <summary>
    /// A member's id, or 0 for none. The transfer and removal commands act on it.
    /// </summary>
    private uint selected;

    private static PartyServices Services => GameSystems.I!.Party;

    /// <summary>On a wide screen with a stick: between that, the frames and the quick bar.</summary>
    public static Vector2 BesideStick => HudLayout.HandheldPc ? new(150, 115) : new(196, 108);

    /// <summary>How much of the screen's left edge it takes, until the player moves it.</summary>
    public static float EdgeTaken(Ui.Root root) => !SystemSheet.NeedsEnlarging(root) && LegacyLayout.Load(Document)?.Point(0) is { } place
        ? (place.X + place.Width) * SystemSheet.PcScale(root)
        : 0;

    /// <summary>
    /// Only clears; the next Tick finds no layer and draws if there is a party to show.
    /// </summary>
    public override void Build() => Hide();

    public override void Tick()
    {
        var game = Game;
        var wanted = (game, game?.Dungeon.PartyIdx ?? 0, game?.Dungeon.PartyEntryVersion ?? 0);
        if (wanted != displayed)
        {
            displayed = wanted;
            membersShown = true;
            selected = 0;
            // The open question concerned the former party. The flag keeps this from closing a
            // dialog that the panel didn't open.
            if (askingToLeave) Hud.Dialogs.Close();
            Hide();
        }
        // Nothing is shown without a world, a hero or a party, nor on map 42.
        if (game?.World is not { Hero: not null, MapNum: not SurvivalMap } || displayed.Party == 0)
        {
            Hide();
            return;
        }
        // The layer may have been destroyed from elsewhere; Hide drops the dead references so that
        // the next line draws anew.
        if (layer is { Alive: false }) Hide();
        if (layer == null || game.Dungeon.SteadyVersion != drawnVersion) Refresh();
        foreach (var row in rows) row.Tick(Services.Maps);
    }

    /// <summary>
    /// Leaves the selection and the shown flags alone. The null layer is what makes Tick draw
    /// again, and the rows go because their nodes were inside it.
    /// </summary>
    public override void Hide()
    {
        layer?.Destroy();
        layer = frame = null;
        rows.Clear();
    }

    private void Refresh()
    {
        if (Game?.Dungeon is not { } party) return;
        // Where they overlap, the chat and the windows are drawn over this panel.
        layer ??= HudKit.Overlay(Layer, "party commands", SystemSheet.NeedsEnlarging(Root) ? HudOrder.Hud : HudOrder.Party);
        // Recorded before the document is loaded, so a missing layout isn't tried again on every
        // Tick but at the next version.
        drawnVersion = party.SteadyVersion;
        frame?.Destroy();
        // Must be empty before DrawMembers, which places a row by the number already in the list.
        rows.Clear();
        if (LegacyLayout.Load(Document) is not { } layout) return;

        WindowMover.NotAutoClose.Add(Document);
        frame = DrawFrame(layer, layout);
        SystemSheet.DrawStatics(layout, frame, collapsed: !commandsShown);
        // Forgets a selected member who has left, before the commands and rows are drawn with it.
        if (!party.PartyMembers.ContainsKey(selected)) selected = 0;
        DrawCommands(layout, frame, party);
        if (membersShown) DrawMembers(frame, party);
    }

    /// <summary>
    /// Picks the corner and scale for three cases: a fixed place in portrait, BesideStick where the
    /// sheets need enlarging, and otherwise the document's own corner, pushed down if it would
    /// overlap the hero's frame. With that frame ending at 150, a corner at 120 moves to 150.
    /// </summary>
    private RectNode DrawFrame(RectNode parent, LegacyLayout layout)
    {
        if (Root.Portrait) return SystemSheet.FrameAt(parent, layout, Document, belowTarget, TallScale);
        var scale = SystemSheet.PcScale(Root);
        var corner = layout.Point(0).Min * scale;
        if (SystemSheet.NeedsEnlarging(Root)) corner = BesideStick;
        else corner.Y = Math.Max(corner.Y, HeroFrame.PcBottomEdge(Root));
        return SystemSheet.FrameAt(parent, layout, Document, corner, scale);
    }

    private void DrawCommands(LegacyLayout layout, RectNode win, DungeonSession party)
    {
        var leads = party.LeadsParty;
        Command("PA_OPTIONBTN", true, () => Toggle(ref commandsShown))?.Pushed = commandsShown;
        if (Command("PA_MEMBERBTN", true, () => Toggle(ref membersShown)) is { } members)
        {
            // Sits 20 below the options button, or 100 below while the commands are shown.
            var above = layout.Point(layout.Find("PA_OPTIONBTN"));
            Ui.Box(members.Rt, above.X, above.Y + 20 + (commandsShown ? CommandsHeight : 0), above.Width, above.Height);
            members.Pushed = membersShown;
        }
        // The two toggles above are drawn even when collapsed, so that the commands can be brought
        // back.
        if (!commandsShown) return;
        Command("PA_ADDPARTYMEMBERBTN", leads, () => Services.Commands.InviteSelected());
        Command("PA_TRANSFERBTN", leads, () => Services.Commands.Manage(selected, transfer: true));
        Command("PA_FORCEDSECEDEBTN", leads, () => Services.Commands.Manage(selected, transfer: false));
        Command("PA_BREAKUPBTN", leads, () => AskToLeave(party, AskDisband));
        Command("PA_SECEDEBTN", !leads, () => AskToLeave(party, AskLeave));
        Command("PA_WARSUGGESTBTN", leads, () => Services.Commands.ChallengeParty());

        LegacyButton? Command(string id, bool allowed, Action action)
        {
            // A command that isn't allowed stays clickable but tinted, and explains itself with a
            // message. The permission is the one from drawing time, so a change of leader takes
            // effect with the next Refresh.
            var button = LegacyKit.Btn(layout, win, id, () => Press(allowed ? action : Forbidden));
            button?.Tint = allowed ? Color.White : forbidden;
            button?.Refresh();
            return button;
        }

        // For a leader the one forbidden command is leaving; for the others it is the leader's
        // commands.
        void Forbidden() => Hud.AddSystemMessage(leads ? Txt.PartyLeaderStays : ItemDb.Msg(OnlyLeader));
    }

    private void DrawMembers(RectNode win, DungeonSession party)
    {
        if (LegacyLayout.Load(RowDocument) is not { } layout) return;
        var top = FirstRow + (commandsShown ? CommandsHeight : 0);
        foreach (var member in party.PartyRoster.Values.Where(member => member.Id != party.HeroId).Take(PartyMember.Slots - 1))
        {
            var place = top + rows.Count * PartyMemberRow.Height;
            var row = new PartyMemberRow(layout, win, member, place, first: rows.Count == 0, member.Id == selected, Select);
            // Toggle and Select redraw outside Tick, so the row is filled here rather than left
            // blank until the next one.
            row.Tick(Services.Maps);
            rows.Add(row);
        }
    }

    /// <summary>
    /// On a map listed in DungeonDb a message replaces the action, for the two toggles as well.
    /// </summary>
    private void Press(Action action)
    {
        if (Game?.World is { } world && DungeonDb.Info(world.MapNum) != null) Hud.AddSystemMessage(ItemDb.Msg(InDungeon));
        else action();
    }

    private void Toggle(ref bool shown)
    {
        shown = !shown;
        Refresh();
    }

    private void Select(uint member)
    {
        selected = member;
        // If the world can't select the member, the old target is cleared so that it doesn't
        // disagree with the highlighted row. The row stays selected either way.
        if (Hud.World is { } world && !world.SelectById(member)) world.OnClearTarget();
        Refresh();
    }

    private void AskToLeave(DungeonSession party, int question)
    {
        if (!Services.Commands.CheckCanManage()) return;
        // Kept from the moment of asking, because the wording was chosen for that role; a yes
        // given in another role sends nothing.
        var leads = party.LeadsParty;
        Hud.Dialogs.Confirm(ItemDb.Msg(question), "ยืนยัน", Txt.Cancel, () => Answer(true), () => Answer(false), name: "party confirmation");
        // Lets Tick close the question if the party changes before the player answers.
        askingToLeave = true;

        // The question closes when the party ends, but the leader may have changed in the meantime.
        void Answer(bool yes)
        {
            askingToLeave = false;
            if (yes && party.LeadsParty == leads) party.LeaveParty();
        }
    }
}
