/*
 * Routes each ticket to the dialog it needs: a name prompt, the look editor, or a list of targets.
 * Open picks the route by the ticket's index. For lists, a query yields Target objects that carry
 * their own request; ChooseTarget shows them, asks, and passes the chosen one to Send. Conditions
 * are checked before a dialog opens, and some again before sending, since the hero's state may
 * change meanwhile.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The tickets that change the hero's name, title or look, an ability, a skill's option, or a piece of gear.</summary>
internal sealed class TicketDialogs(GameSystems hub) : ItemServicePart(hub)
{
    private const int CostumeSlots = 10; // of the avatar's
    private const int GuildAbility = 411, GuildMaster = 50; // a guild's master must keep it
    private const int CurseColumn = 5;

    /// <summary>
    /// Request returns whether the request went out.
    /// </summary>
    private sealed record Target(string Name, Func<bool> Request);

    public void Open(ITEMBASE scroll, ItemInfo info)
    {
        if (info.Idx == ItemIds.TitleTicket) AskName(scroll, "ฉายาใหม่");
        else if (ItemIds.IsNameTicket(info.Idx)) AskName(scroll, "ชื่อตัวละครใหม่");
        else if (ItemIds.IsLookTicket(info.Idx)) EditLook(scroll);
        else if (info.Idx == ItemIds.TrainingTicket) ChooseTarget(scroll, Abilities(scroll));
        else if (info.Idx == ItemIds.SkillOptionTicket) ChooseTarget(scroll, SkillsWithOption(scroll));
        else if (info.Idx == ItemIds.CurseTicket) ChooseTarget(scroll, Gear(scroll, IsCursed));
        else ChooseTarget(scroll, Gear(scroll, gear => InLevelBand(gear, info)));
    }

    private bool MayRename() => !Blocked() && Hero is { ChrTotalInfo.bPKMode: false } && !HeroOccupied;

    private void AskName(ITEMBASE scroll, string hint)
    {
        if (MayRename()) Ui.AskShout(ProtoConst.MAX_NAME_LENGTH, Send, NameOf(scroll.InfoIdx), hint, Txt.Yes);
        else Notice("ยังเปลี่ยนชื่อในสถานะนี้ไม่ได้");

        // The name rules come first, and the chat filter is asked only about a name that passes
        // them. MayRename is repeated because the hero may have begun to move or deal while
        // typing.
        bool Send(string name)
        {
            var refusal = CharMakeRules.CheckName(name) ?? (ItemDb.ChatFiltered(name) ? Txt.ChatFiltered : null);
            if (refusal != null) Notice(refusal);
            return refusal == null && MayRename() && Items.ChangeName(scroll, name);
        }
    }

    private void EditLook(ITEMBASE scroll)
    {
        // All of the first ten avatar slots must be 0. A missing hero also ends in the notice.
        if (Hero is { ChrTotalInfo.MarryName: "" or "0" } hero && !GameTables.IsTitanMap(Game.MapNum)
            && !hero.ShopItemOption.Avatar.AsSpan(0, CostumeSlots).ContainsAnyExcept((ushort)0))
            new LookEditor(Hub, scroll, hero.ChrTotalInfo).Draw();
        else
            Notice("กรุณาตรวจสถานะสมรส แผนที่ และถอดชุดอวตารก่อน");
    }

    private void ChooseTarget(ITEMBASE scroll, IEnumerable<Target> candidates)
    {
        var ticket = NameOf(scroll.InfoIdx);
        List<Target> targets = [.. candidates];
        // Uses Ask and not AskToUse, because Send counts the use itself and also tells the player
        // when it fails.
        if (targets.Count == 0) Notice("ไม่มีเป้าหมายที่ตรงเงื่อนไขของ " + ticket);
        else Choose(ticket, targets, target => target.Name, target => Ask($"{ticket} · {target.Name}?", () => Send(target)));
    }

    private void Send(Target target)
    {
        if (!CountUse(!Blocked() && target.Request())) Notice(NotNow);
    }

    /// <summary>
    /// The refund is worked out for the level at listing time. The request therefore goes out only
    /// if the ability still has that level; otherwise Send reports a failure.
    /// </summary>
    private IEnumerable<Target> Abilities(ITEMBASE scroll) =>
        from ability in TrainingEntry.All
        let level = Game.Skills.AbilityLevel(ability.Id)
        where level > 0 && ability.Resettable && (ability.Id != GuildAbility || Hero?.ChrTotalInfo.PositionInMunpa != GuildMaster)
        select new Target(
            $"{GameLanguage.Translate(ability.Name)} Lv.{level} · +{ability.Refund(level)}",
            () => Game.Skills.AbilityLevel(ability.Id) == level && Items.ResetTraining(scroll, ability.Id, ability.Refund(level)));

    private IEnumerable<Target> SkillsWithOption(ITEMBASE scroll) =>
        from skill in Game.Skills.All
        where skill.OptionIndex != 0
        orderby skill.Position
        select new Target($"{GameLanguage.Translate(SkillDb.Name(skill.wIconIdx))} · {skill.OptionIndex}",
            () => Items.ResetSkillOption(scroll, skill));

    /// <summary>
    /// Only the ordinary bag is searched, and the cell in the name tells equal pieces apart.
    /// </summary>
    private IEnumerable<Target> Gear(ITEMBASE scroll, Predicate<ItemInfo> fits) =>
        from x in BagItems()
        where fits(x.Info)
        select new Target(NameWithCell(x.Item), () => Items.TransformGear(scroll, x.Item));

    private static bool IsCursed(ItemInfo gear)
    {
        // Without the option table no piece counts as cursed, so the list stays empty.
        if (gear.Kind != ItemKind.Unique || Db.Get("UniqueItemOptionList") is not { } table) return false;
        foreach (var row in table.Rows)
            if (row.Int(0) == gear.Idx && row.Int(CurseColumn) > 0) return true;
        return false;
    }

    // These two columns of the ticket hold its band.
    private static bool InLevelBand(ItemInfo gear, ItemInfo ticket) =>
        gear is { IsEquip: true, Kind: >= ItemKind.Weapon and <= ItemKind.Unique } && !ItemRules.EventWeapon(gear.WeaponType)
        && gear.LimitLevel >= ticket.GenGol && gear.LimitLevel <= ticket.MinChub;
}
