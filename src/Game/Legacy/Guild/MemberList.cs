using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The order in which the main window lists the members.</summary>
internal sealed class MemberList
{
    private uint[] shown = [];
    private bool ranksFall = true, levelsFall = true; // in the next sort

    public int Count => shown.Length;

    public void Fill(IEnumerable<GuildMember> members) => shown = [.. members.Select(member => member.Id)];

    /// <summary>Without those who have left meanwhile.</summary>
    public List<GuildMember> Members(GuildSession guild) => [.. shown.Select(guild.Find).OfType<GuildMember>()];

    public void SortByRank(GuildSession guild) => Sort(guild, member => member.Rank, ref ranksFall);

    public void SortByLevel(GuildSession guild) => Sort(guild, member => member.Level, ref levelsFall);

    // Equals keep their order.
    private void Sort(GuildSession guild, Func<GuildMember, int> key, ref bool falling)
    {
        Fill(falling ? Members(guild).OrderByDescending(key) : Members(guild).OrderBy(key));
        falling = !falling;
    }
}
