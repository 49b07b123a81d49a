using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The three windows that show another player. Two of them open when the server's answer arrives.</summary>
internal sealed class OtherPlayerWindows(LegacyKit kit)
{
    private ItemSession? session;
    private int equipVersion, amuletVersion;

    public OtherEquipDialog Equip { get; } = new(kit);

    public OtherAmuletDialog Amulets { get; } = new(kit);

    public OtherInfoDialog Info { get; } = new(kit);

    public void Tick(ItemSession items)
    {
        // A new connection has new counters, so a difference to the old ones does not mean an answer.
        if (items == session && items.QueryEquipVersion != equipVersion) Equip.Show();
        if (items == session && items.QueryAmuletVersion != amuletVersion) Amulets.ShowPage(0);
        session = items;
        equipVersion = items.QueryEquipVersion;
        amuletVersion = items.QueryAmuletVersion;
    }
}
