/*
 * Gathers the icons of lasting effects into the skill window's model and writes the tooltip for
 * one of them. Fill clears the model's buffs and adds them again, source by source. Tip is given
 * just an icon number, so it picks the source from that number and reads the remaining time anew
 * from the hub. No state is kept here between calls.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The icons of all that lasts on the hero, and their tooltips.</summary>
public sealed class BuffIcons(GameSystems hub)
{
    private static string Minutes => GameText.Msg(1363, "%d:%d");

    private static string Seconds => GameText.Msg(581, Txt.BossSeconds);

    public List<TipLine> Tip(int icon) =>
        icon == SpiritMode.IconMussang ? [Title(icon, SpiritMode.MussangLabel), .. TimeLeft(hub.Skills.Spirit.MussangLeft())]
        : icon is TitanServices.IconTimedRide or TitanServices.IconTitanMap ? TitanTip(icon)
        : GuildPlusIcons.Has(icon) ? [.. GuildPlusIcons.Lines(icon, hub.Game?.Guild)]
        : icon == PartyBonus.Icon ? PartyTip()
        : [Title(icon, $"#{icon}"), .. SkillLines(icon)];

    internal void Fill(SkillWindowModel model, GameClient game, WorldSync world)
    {
        model.Buffs.Clear();
        // A time left of 12.4 becomes 13 and 0 becomes 1, while a negative one becomes 0;
        // SkillLines writes no time for a negative one.
        foreach (var buff in world.BuffViews) model.AddBuff(buff.Icon, buff.Left >= 0 ? (int)buff.Left + 1 : 0, buff.SkillIdx);
        if (PartyBonus.PartyEventBonus(game.Dungeon)) model.AddBuff(PartyBonus.Icon);
        // Runs after the world's buffs are in, because a mall item joins a view that already has
        // its icon.
        hub.Skills.MallBuffs.AddIcons(model, game.Items);
        hub.Skills.Spirit.AddIcon(model);
        hub.Titans.AddIcon(model);
        GuildPlusIcons.Add(model, game.Guild);
        model.Buffs.Sort(static (a, b) => a.Icon.CompareTo(b.Icon));
    }

    private static TipLine Title(int icon, string unnamed)
    {
        var name = icon switch
        {
            133 => ItemDb.Msg(1358),
            134 => ItemDb.Msg(1356),
            135 => ItemDb.Msg(1357),
            TitanServices.IconTimedRide or TitanServices.IconTitanMap => ItemDb.Msg(1675),
            _ => SkillDb.BuffName(icon),
        };
        return new(name != "" ? name : unnamed, TipColor.Default, Title: true);
    }

    /// <summary>
    /// Under one millisecond gives no line, so the title stands alone. 500 ms shows 1 second, and
    /// 90500 ms shows 1 minute and 31 seconds.
    /// </summary>
    private static TipLine[] TimeLeft(long ms) => ms switch
    {
        < 1 => [],
        < 60000 => [new(ItemDb.Printf(Seconds, ms / 1000 + 1), TipColor.Quest)],
        _ => [new(ItemDb.Printf(Minutes, ms / 60000, ms % 60000 / 1000 + 1), TipColor.Quest)],
    };

    private List<TipLine> PartyTip()
    {
        List<TipLine> lines = [Title(PartyBonus.NameOfIcon, "")];
        if (hub.Game is { } game) PartyBonus.PartyEventBonus(game.Dungeon, lines);
        return lines;
    }

    /// <summary>
    /// The time counts just while the titan status shows this very icon; otherwise 0 is passed and
    /// the time line drops out.
    /// </summary>
    private List<TipLine> TitanTip(int icon) =>
        [Title(icon, $"#{icon}"), .. TimeLeft(hub.Titans.TitanStatusIcon(out var ms) == icon ? ms : 0)];

    private IEnumerable<TipLine> SkillLines(int icon)
    {
        foreach (var buff in hub.WorldView?.BuffViews ?? [])
        {
            // Several buffs can share an icon, and each adds its own lines under the one title.
            if (buff.Icon != icon) continue;
            var seconds = (int)buff.Left;
            if (buff.SkillIdx != 0) yield return new(SkillDb.Name(buff.SkillIdx), TipColor.ExtraAttr);
            if (seconds >= 60) yield return new(ItemDb.Printf(Minutes, seconds / 60, seconds % 60), TipColor.Description);
            else if (buff.Left >= 0) yield return new(ItemDb.Printf(Seconds, seconds + 1), TipColor.Description);
        }
    }
}
