namespace VQ.Net;

// Books that add an option to an art.
public sealed partial class SkillSession
{
    private const int OptionRead = 1312; // message number
    private const int OptionLength = 117;

    /// <summary>An option was applied; the number of its message.</summary>
    public event Action<int>? OptionChanged;

    public int OptionApplied { get; private set; }

    /// <summary>Reads a book for an art. False when nothing was asked for.</summary>
    public bool ChangeOption(MUGONGBASE skill, ITEMBASE book) =>
        InWorld && At(skill.Position) == skill && Game.Items.At(book.Position) == book
        && Game.Send(MP.MUGONG, P.MP_MUGONG_OPTION_SYN, new MSG_WORD4
        {
            dwObjectID = HeroId,
            wData1 = skill.wIconIdx,
            wData2 = skill.Position,
            wData3 = book.wIconIdx,
            wData4 = book.Position,
        });

    public void ClearOption(MUGONGBASE skill)
    {
        skill.OptionIndex = 0;
        Touch();
    }

    private bool OnOption(Packet p)
    {
        if (p.Length != OptionLength) return true;
        var m = p.Read(new MSG_WORD4());
        var option = Game.Lookups.Items.OptionIndexByItem(m.wData3);
        if (option <= 0 || Find(m.wData1) is not { } art) return true;
        Game.Items.DeleteAt(m.wData4);
        art.OptionIndex = (ushort)option;
        OptionApplied++;
        Touch();
        OptionChanged?.Invoke(OptionRead);
        return true;
    }
}
