/*
 * Fills the window's labels from the TotalInfo of one player in sight. ShowPlayer must set the
 * player before Show, because Build reads it without a null check. Build turns the figures into
 * text once, so they change only when the window is built again. OnHidden drops the player, which
 * also stops HideIfGone from acting on a closed window.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Another player's figures, as they were when the window was built.</summary>
internal sealed class OtherInfoDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private static readonly string[] elements = ["HWA", "SU", "MOK", "KUM", "TO"];
    private static readonly Color straw = Color.Bytes(221, 217, 158);

    private WorldObject? player;

    protected override string Document => "OtherCharacterInfo";

    public void ShowPlayer(uint id)
    {
        // An id out of sight, or an object without a Character, leaves the window as it is.
        if (LegacyKit.Game?.World?.Find(id) is not { Character: not null } found) return;
        player = found;
        Show();
    }

    /// <summary>The player may have gone out of sight since the window was last built.</summary>
    public void HideIfGone()
    {
        if (player != null && LegacyKit.Game?.World?.Find(player.Id) == null) Hide();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameCentred(layout, Document, Hide);
        Statics(layout, win);
        var record = player!.Character!.TotalInfo;
        Name("CHARMUNPA", record.GuildName);
        // A MunpaID of 0 means no guild, so the rank stays blank instead of naming position 0.
        Put("CHARJIKWE", record.MunpaID == 0 ? "" : LegacyGuild.RankName(record.PositionInMunpa));
        Name("CHARNAME", player.Name);
        Put("CHARLEVEL", record.Level);
        Put("CHARLIFE", record.Life);
        Put("HOSINDEFENSE", record.Shield);
        Put("CHARNAERYUK", record.naeryuk);
        Put("CHARGENGOAL", record.genGoal, straw);
        Put("CHARDEX", record.minchub, straw);
        Put("CHARSTA", record.cheryuk, straw);
        Put("CHARSIMMAK", record.simmak, straw);
        Put("CHARRESTAGE", record.ReStage);
        Put("CHARIDX", player.Id);
        Put("CRITICAL", record.critical, straw);
        Put("CHARFAME", record.Fame);
        Put("CHARBADFAME", record.BadFame);
        Put("CHARSTAGE", GameText.StageText(record.Stage));
        Put("CHARATTACK", $"{record.minAttack} ~ {record.maxAttack}");
        Put("CHARDEFENSE", record.defenseRate, straw);
        foreach (var element in elements)
        {
            Put("CHAR" + element, "0%", straw); // the record has no resistances
            layout.Basic(win, layout.Find("CI_TARGET_DEFENCE_" + element));
        }
        Kit.ToFront();
        return win;

        void Name(string id, string name) => LocalizedLabel.Preserve(Value(layout, win, "CI_TARGET" + id, name));

        // The shared prefix is added here: "CHARLIFE" fills the control CI_TARGETCHARLIFE. Without
        // a colour, Value gets null.
        void Put(string id, object value, Color? color = null) => Value(layout, win, "CI_TARGET" + id, $"{value}", color);
    }

    protected override void OnHidden() => player = null;
}
