/*
 * Maps each kind of guild plus time to a buff icon numbered from IconGuildPlus, adds the running
 * ones to the skill window and writes their tips.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The buff icons of the plus times that the hero's guild has bought.</summary>
internal static class GuildPlusIcons
{
    public const int IconGuildPlus = 140;

    private const int Heading = 1381, EndsAt = 766;

    public static bool Has(int icon) => icon is >= IconGuildPlus and < IconGuildPlus + GuildPoints.Kinds;

    public static void Add(SkillWindowModel model, GuildSession guild)
    {
        for (var kind = 0; kind < GuildPoints.Kinds; kind++)
            if (guild.IsUsingPlusTime(kind) && guild.Points.PlusTimeIdx[kind] != 0) model.AddBuff(IconGuildPlus + kind);
    }

    /// <summary>
    /// Check the icon with Has first: the difference is an array index, so icon 142 reads kind 2.
    /// </summary>
    public static TipLine[] Lines(int icon, GuildSession? guild) => guild == null ? [] :
    [
        new(GuildText.Format(Heading, new PlusTimeName(icon - IconGuildPlus)), TipColor.Quest),
        new(ItemDb.Msg(EndsAt), TipColor.Default),
        new(GameText.EndTimeText(guild.Points.PlusTimeEnd[icon - IconGuildPlus]), TipColor.Quest),
    ];
}
