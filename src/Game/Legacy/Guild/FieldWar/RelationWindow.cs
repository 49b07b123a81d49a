/*
 * Shows the field war record with the lists of enemies and allies. Nothing is kept here: Build
 * reads the session at each drawing, so a change appears only after Redraw, which
 * LegacyGuildWar.ListsChanged calls.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The guild's record in field wars, its enemies and its allies.</summary>
internal sealed class RelationWindow(LegacyKit kit) : GuildWindow(kit, Name)
{
    public const string Name = "GuildWarInfo";

    private const int NoEnemies = 851, NoAllies = 852;

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win, skip: ["GW_INFOSTATIC"]);
        Value(layout, win, "GW_INFOSTATIC", Client.FieldWar.Record);
        List("GW_BLACKLIST", Client.FieldWar.Enemies.Select(enemy => enemy.Name), NoEnemies);
        List("GW_WHITELIST", Client.Union.OtherGuildNames(), NoAllies);
        Btn(layout, win, "GW_INFOCLOSEBTN", Hide);
        return win;

        // The message numbered none is passed along as the text for an empty list.
        void List(string id, IEnumerable<string> names, int none) => Names(layout, win, id, [.. names], ItemDb.Msg(none));
    }
}
