/*
 * Handles tickets that change the hero: name, title, look, an ability's training and a skill's
 * option. Each class checks its ticket or input in Ask before sending, and in Receive returns None
 * for packets that are not its answer, Refused for a refusal and Granted after applying the change
 * locally. Several answers carry little or no data, so the values given to the constructor are
 * kept and applied when the grant arrives.
 */
namespace VQ.Net;

/// <summary>Gives the hero a new name.</summary>
internal sealed class NameTicketUse(ItemSession items, ITEMBASE scroll, string name) : TicketUse(items, scroll)
{
    /// <summary>
    /// One more than the longest name; the title ticket uses the same field size.
    /// </summary>
    public const int NameSize = ProtoConst.MAX_NAME_LENGTH + 1;

    public override bool Ask() =>
        ItemIds.IsNameTicket(Scroll.wIconIdx) && FitsField(name, NameSize)
        && Send(P.MP_ITEM_SHOPITEM_NCHANGE_SYN, new NameRequest { Name = name, Ticket = Scroll.dwDBIdx });

    public override Answer Receive(Packet p)
    {
        if (p.Is(MP.ITEM, P.MP_ITEM_SHOPITEM_NCHANGE_NACK)) return Answer.Refused;
        if (!p.Is(MP.ITEM, P.MP_ITEM_SHOPITEM_NCHANGE_ACK) || p.ObjectId != HeroId || p.Length != MSG_DWORD.Length) return Answer.None;

        // This answer carries its text in the header.
        var granted = new ByteReader(p.Data, MsgHeader.AesText2, p.Length).Str(NameSize);
        // When the answer holds no text, the name that was asked for is taken as granted.
        if (granted.Length == 0) granted = name;
        // The name is kept both in the world session and in the hero's object data, so both must
        // change together.
        Game.World?.HeroName = granted;
        Hero?.BaseObjectInfo.ObjectName = granted;
        Items.RaiseAppearanceChanged(HeroId);
        return Answer.Granted;
    }
}

/// <summary>Gives the hero a title of the player's choice.</summary>
internal sealed class TitleTicketUse(ItemSession items, ITEMBASE scroll, string title) : TicketUse(items, scroll)
{
    private const int GrantedLength = 135, TitleAt = MsgHeader.Size + 13;

    public override bool Ask() =>
        FitsField(title, NameTicketUse.NameSize)
        && Send(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CUSTOMIZING_SYN, new NameRequest { Name = title, Ticket = Scroll.dwDBIdx });

    public override Answer Receive(Packet p)
    {
        if (p.Is(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CUSTOMIZING_NACK)) return Answer.Refused;
        if (!p.Is(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CUSTOMIZING_ACK) || p.ObjectId != HeroId || p.Length != GrantedLength)
            return Answer.None;
        // The title comes from the answer, not from the text that was requested.
        Hero?.ChrTotalInfo.CustomizingName = new ByteReader(p.Data, TitleAt, p.Length).Str(NameTicketUse.NameSize);
        return Answer.Granted;
    }
}

/// <summary>Gives the hero a new face or body.</summary>
internal sealed class LookTicketUse(ItemSession items, ITEMBASE scroll, AppearanceRequest look) : TicketUse(items, scroll)
{
    public override bool Ask()
    {
        if (!ItemIds.IsLookTicket(Scroll.wIconIdx) || !look.IsValid) return false;
        // In this request Slot carries the scroll's position. When PlayerLooks reads the same type
        // from the server, the field is used as a player's id.
        look.Slot = Scroll.Position;
        return Send(P.MP_ITEM_SHOPITEM_CHARCHANGE_SYN, look);
    }

    public override Answer Receive(Packet p)
    {
        if (p.Is(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE_NACK)) return Answer.Refused;
        if (!p.Is(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE_ACK) || p.Length != Framing.BaseSize) return Answer.None;
        // The acknowledgement has only the base size and no look in it, so the requested look is
        // applied.
        Items.ApplyAppearance(HeroId, look);
        return Answer.Granted;
    }
}

/// <summary>Unlearns an ability and gives its training points back.</summary>
internal sealed class TrainingTicketUse(ItemSession items, ITEMBASE scroll, int ability, uint refund) : TicketUse(items, scroll)
{
    /// <summary>
    /// Read when the ticket use is created, so the reset works from the balance before the request,
    /// whatever happens to AbilityExp while waiting.
    /// </summary>
    private readonly uint balance = items.Client.Skills.AbilityExp;

    public override bool Ask() =>
        Scroll.wIconIdx == ItemIds.TrainingTicket
        && Send(MP.CHAR, P.MP_CHAR_ABILITY_RESET_SKPOINT_SYN, new MSG_WORD2 { wData1 = (ushort)ability, wData2 = Scroll.Position });

    public override Answer Receive(Packet p)
    {
        var granted = p.Is(MP.CHAR, P.MP_CHAR_ABILITY_RESET_SKPOINT_ACK);
        if (!granted && !p.Is(MP.CHAR, P.MP_CHAR_ABILITY_RESET_SKPOINT_NACK)) return Answer.None;
        // The answer repeats the ability's number. An answer about another ability is not ours,
        // even if it is a refusal.
        if (p.Length != MSG_WORD.Length || p.Read(new MSG_WORD()).wData != ability) return Answer.None;
        if (!granted) return Answer.Refused;
        Game.Skills.ApplyTrainingReset(ability, balance, refund);
        return Answer.Granted;
    }
}

/// <summary>Takes the option off a skill.</summary>
internal sealed class SkillOptionTicketUse(ItemSession items, ITEMBASE scroll, MUGONGBASE skill) : TicketUse(items, scroll)
{
    private const int AnswerLength = 117;

    /// <summary>
    /// True while the skill list still has this skill at its recorded position.
    /// </summary>
    private bool SkillKnown => Game.Skills.At(skill.Position) == skill;

    /// <summary>
    /// A skill without an option is turned away here, so no request is sent for it.
    /// </summary>
    public override bool Ask() =>
        Scroll.wIconIdx == ItemIds.SkillOptionTicket && skill.OptionIndex != 0 && SkillKnown
        && Send(MP.MUGONG, P.MP_MUGONG_OPTION_CLEAR_SYN, new MSG_WORD4
        {
            wData1 = skill.wIconIdx,
            wData2 = skill.Position,
            wData3 = Scroll.wIconIdx,
            wData4 = Scroll.Position,
        });

    public override Answer Receive(Packet p)
    {
        var granted = p.Is(MP.MUGONG, P.MP_MUGONG_OPTION_CLEAR_ACK);
        if ((!granted && !p.Is(MP.MUGONG, P.MP_MUGONG_OPTION_CLEAR_NACK)) || p.Length != AnswerLength) return Answer.None;
        var m = p.Read(new MSG_WORD4());
        // The answer echoes the four words of the request. Skill and scroll must both match before
        // it is taken as a grant or a refusal.
        if (m.wData1 != skill.wIconIdx || m.wData2 != skill.Position) return Answer.None;
        if (m.wData3 != Scroll.wIconIdx || m.wData4 != Scroll.Position) return Answer.None;
        if (!granted) return Answer.Refused;
        // The server's grant stands even if the skill has since moved or gone; only the local
        // clearing is skipped.
        if (SkillKnown) Game.Skills.ClearOption(skill);
        return Answer.Granted;
    }
}
