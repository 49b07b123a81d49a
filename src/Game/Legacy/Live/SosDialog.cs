/*
 * Asks a hero who was killed by a player whether to call for help, then lists the guild's members
 * and sends the hero's map, position and channel to the chosen one. Offer starts this, and a yes
 * opens the window; a no, a cancelled window or a death in a fair fight ends in SosCancel instead.
 * Call leaves the window open, and LegacyMisc4 closes it through Cancel when the session's
 * SosCloses count changes. The choice lives in selected, which Build fills, Select changes and
 * OnHidden clears.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Calls one member of the guild to where the hero is.</summary>
internal sealed class SosDialog(LegacyKit kit) : ItemDialog(kit)
{
    private const int CallsHimself = 1631, Offline = 1632, AskToCall = 1633;

    private static readonly Color offline = Color.Bytes(172, 182, 199);
    private static readonly int[] columns = [2, 126, -246];

    /// <summary>
    /// 0 means that nobody is chosen.
    /// </summary>
    private uint selected; // a member's id, since rows move up when somebody leaves the guild

    protected override string Document => "SOScall";

    /// <summary>The player is deciding whether to call for help, or whom to call.</summary>
    public bool Asks => Open || GameSystems.I?.Incoming.HasQuestionFrom(this) == true;

    private static IReadOnlyList<GuildMember> Members => LegacyKit.Game?.Guild.Members ?? [];

    /// <summary>A player has killed the hero.</summary>
    public void Offer(GameClient game, uint killer)
    {
        if (FoughtFairly(game, killer)) game.Guild.SosCancel();
        else
        {
            // The question is valid only while the world view says that the hero is dead, so a
            // revival ends it.
            GameMessages.Request(new(this, box => box.Ask(ItemDb.Msg(AskToCall)), Answer)
            {
                First = true, // the choice where to revive waits for it
                StillValid = static () => GameSystems.I?.WorldView?.HeroDead == true,
            });
        }

        void Answer(bool call)
        {
            if (call) Show();
            else game.Guild.SosCancel();
        }
    }

    public void Cancel()
    {
        // Without this check, a close count that changes while the window is shut would send a
        // needless SosCancel.
        if (!Open) return;
        Hide();
        LegacyKit.Game?.Guild.SosCancel();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, Document, Cancel);
        Statics(layout, win);
        foreach (var node in layout.Children(0, "TEXTAREA"))
            if (layout.Nums(node, "TEXT") is [var text, ..]) Area(layout, win, node, layout.Text((int)text));
        Btn(layout, win, "SOS_POSITION", null);
        Btn(layout, win, "SOS_RANK", null);
        // A copy, so that a row number from the list box still fits the member it was drawn for
        // when the guild has changed since.
        GuildMember[] shown = [.. Members];
        // Picks the first member only if nobody is chosen yet, because Select draws the window
        // again and its choice has to last.
        if (selected == 0) selected = shown.FirstOrDefault()?.Id ?? 0;
        Color[] colors = [.. shown.Select(member => member.Online ? Color.White : offline)];
        if (shown.Length == 0) Kit.ListBox(layout, win, "SOS_MEMBERLIST", [Txt.ChatNoGuild], Redraw, [offline]);
        else
        {
            // FindIndex gives -1 once the chosen member has left the guild. The id stays in
            // selected, and Call then answers with Offline.
            Kit.ListBox(layout, win, "SOS_MEMBERLIST", [.. shown.Select(Row)], Redraw, colors,
                Array.FindIndex(shown, member => member.Id == selected), row => Select(shown[row].Id), columns: columns, names: true);
        }
        Btn(layout, win, "SOS_OKBTN", Call);
        return win;
    }

    protected override void OnHidden() => selected = 0;

    // A death in a duel, a war or a contest calls for no help.
    private static bool FoughtFairly(GameClient game, uint killer)
    {
        var world = game.World!;
        var live = game.LiveMisc;
        var map = world.MapNum;
        // Matters only together with HeroInVimu below.
        var sameBattle = world.Find(killer)?.Character?.BaseObjectInfo.BattleID == world.Hero!.BaseObjectInfo.BattleID;
        // One true term is enough. The siege test passes the map's number in and looks for the
        // same number coming back.
        return world.Hero.ChrTotalInfo.bPKMode || (live.HeroInVimu && sameBattle)
            || game.Dungeon.IsWarEnemy(killer) || game.FieldWar.IsEnemy(killer)
            || GameTables.SiegeWarMapNum(map) == map
            || GameTables.IsBossMap(map) || GameTables.IsEventMap(map) || GameTables.IsSurvivalMap(map) || GameTables.IsTournamentMap(map)
            || game.FortWar.WarStart || LegacyGuildWarBig.OnWarMap;
    }

    private static string Row(GuildMember member) => $"{member.Name}\t{LegacyGuild.RankName(member.Rank)}\t{member.Level}";

    private void Select(uint member)
    {
        selected = member;
        Redraw();
    }

    private void Call()
    {
        if (LegacyKit.Game is not { World: { } world } game || selected == 0) return;
        // SosSend gets X in the upper 16 bits of one number and Z in the lower 16, so X 1 and Z 2
        // make 65538. Each has to fit into 0 to 65535.
        var at = GameSystems.I?.WorldView?.HeroPositionCm ?? default;
        if (selected == world.HeroId) Say(CallsHimself);
        else if (game.Guild.Find(selected) is not { Online: true }) Say(Offline);
        else game.Guild.SosSend(selected, (uint)world.MapNum, (uint)(ushort)at.X << 16 | (ushort)at.Z, (uint)world.Channel);
    }
}
