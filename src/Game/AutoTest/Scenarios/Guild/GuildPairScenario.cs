using System.Collections;
using VQ.Actors;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;
using static VQ.Game.AutoTests.GuildHall;

namespace VQ.Game.AutoTests;

/// <summary>Two clients on one server: as master and member of a guild, as enemies in a war, and as killer and victim.</summary>
[Plays("guildhost", Limit = 400)]
[Plays("guildguest", Limit = 400)]
internal sealed class GuildPairScenario : PeopleScenario
{
    private const string HostName = "GuildHost", GuestName = "GuildGuest", Rivals = "SunMoonSect", Nickname = "WineSword";
    private const int Field = 19, Potion = 8000, StoreLink = 2, MarkLink = 3, MarkRegistered = 705, Deposit = 12_345;
    private const uint Purse = 1_000_000, Stake = 200_000, Prize = 20_000;
    private const float Patience = 60; // s for what the other client has to do
    private const float CallEvery = 1.5f; // s

    private uint other;
    private double nextCall;

    private bool Host => Name == "guildhost";

    private string OtherName => Host ? GuestName : HostName;

    private CHARACTER_TOTALINFO? Other => Game.World!.CharacterOf(other);

    private static GuildFieldWarSession War => Game.FieldWar;

    private GuildHall Hall => field ??= With<GuildHall>();

    protected override IEnumerator Play()
    {
        CharName = Host ? HostName : GuestName;
        yield return EnterForNpc();
        yield return SetMoney(Purse);
        yield return Meet("here");
        yield return Wait(() => (other = Hero.Objects.Values.FirstOrDefault(seen => seen.Name == OtherName)?.Id ?? 0) != 0,
            Patience, "the other player");

        Step("invitation, rank, nickname and mark");
        yield return Host ? Recruit() : Join();
        yield return SeeHeads("heads");
        yield return LogInAgain();
        yield return SeeHeads("heads-again");
        yield return ShareWarehouse();
        yield return BeginWar();
        yield return FightWar();

        Step("a murder, the loot and the bounty");
        if (!Host) Mock("hurt 1");
        yield return Meet("wounded");
        yield return Host ? Murder() : SetBounty();
        yield return Meet("done");
    }

    /// <summary>
    /// Waits until both clients have reached a point. The whisper is repeated, because it is lost while the other is outside the world.
    /// </summary>
    private IEnumerator Meet(string point)
    {
        bool Said(string by) => Sys.Lines.ChatLog.Any(line => line.Text.EndsWith($"{by} {point}", StringComparison.Ordinal));
        bool Met() => Said(OtherName) && Said(CharName); // a player's own line appears once the server has sent it back

        for (var end = Clock.Real + Patience; !Met();)
        {
            Check(Clock.Real < end, $"the other client has not come to \"{point}\"");
            yield return Call(point);
            yield return WaitAWhile(Met, CallEvery);
        }
        yield return Call(point); // a new login may have cleared the earlier ones from the other player's chat
    }

    // The server drops a line that follows the last one too soon.
    private IEnumerator Call(string point)
    {
        while (Clock.Real < nextCall) yield return null;
        nextCall = Clock.Real + CallEvery;
        Game.Chat.Whisper(OtherName, $"{CharName} {point}");
    }

    private IEnumerator Recruit()
    {
        Mock("guild JadeHall 5");
        yield return Until(() => Guild.HeroGuild != 0 && Sync.SelectById(other), "the guild");
        yield return Hall.OpenFunctions();
        yield return Click("Guild/GD_INVITEMEMBER");
        yield return Click("JoinOption/JO_MEMBERBTN");
        yield return Wait(() => Guild.MemberCount == 2, Patience, "the new member");
        yield return Click("GD_MEMBERLIST/row 1");
        yield return Click("Guild/GD_GIVEMEMBERRANK");
        yield return Click("GuildRank/GDR_RANKCOMBOBOX");
        yield return Click("GuildRank/combo option 0");
        yield return Click("GuildRank/GDR_OKBTN");
        yield return Click("Guild/GD_GIVEMEMBERNICK");
        yield return Write("GuildNickName", Nickname);
        yield return Click("GuildNickName/GD_NREGISTOKBTN");
        yield return Hand.Press(Key.G);
        SaveBitmap(GuildMarkWindow.GuildFolder, "jade.bmp", 12);
        yield return AskClerk(MarkLink, GuildPage);
        yield return Write("GuildMark", "jade");
        yield return Click("GuildMark/GDM_REGISTOKBTN");
        yield return WaitForMessage(MarkRegistered);
    }

    private IEnumerator Join()
    {
        yield return Wait(() => Find("GuildInvite") != null, Patience, "the invitation");
        yield return Click("GuildInvite/GD_IOKBTN");
        yield return Wait(() => Guild.HeroRank == GuildSession.ViceMaster, Patience, "the rank");
    }

    private IEnumerator SeeHeads(string shot)
    {
        yield return Warp(Host ? 15_100 : 15_300, 37_400);
        yield return Meet(shot);
        yield return Until(() => Other is { MarkName: not 0 } seen && LegacyGuild.MarkTexture(seen.MarkName) != null, "the other's mark");
        Check((Host ? Other! : HeroRecord).NickName == Nickname, "the guest has no nickname");
        Check(Guild.Find(Host ? other : Hero.HeroId)?.Rank == GuildSession.ViceMaster, "the guest has no rank");
        yield return Shot(shot, after: 0.5f);
        yield return Meet($"{shot} seen");
    }

    private IEnumerator ShareWarehouse()
    {
        Step("what the host puts into the warehouse, the guest sees arrive and takes out");
        var potions = ItemCount(Potion);
        yield return TalkToKeeper();
        ClickLink(NpcLinkType.Open, StoreLink);
        yield return Until(() => Guild.Warehouse is { IsOpen: true, StorageLocked: false }, "the warehouse");
        yield return Meet("warehouse");
        if (Host)
        {
            yield return Wait(() => Find("GuildWarehouse/cell 3") is { } cell && Hand.Reaches(cell), 5, "the warehouse's cells");
            yield return Hand.Drag(BagCell(0), Need("GuildWarehouse/cell 3"));
            yield return Until(() => Items.At(0) == null, "the potions to leave the bag");
            yield return Click("GuildWarehouse/GDW_PUTINMONEYBTN");
            SubmitAmount(Deposit);
        }
        else
        {
            yield return Wait(() => Guild.Warehouse is { Storage.Count: 1, Balance: Deposit }, Patience, "potions and money");
            yield return Shot("warehouse", after: 0.2f);
            yield return Click("GuildWarehouse/cell 3", button: 1);
            yield return Until(() => ItemCount(Potion) > potions, "the potions");
            yield return Click("GuildWarehouse/GDW_PUTOUTMONEYBTN");
            SubmitAmount(Deposit);
        }
        yield return Wait(() => Money == Purse + (Host ? -Deposit : Deposit) && Guild.Warehouse is { Storage.Count: 0, Balance: 0 },
            Patience, "an empty warehouse");
        yield return Click("GuildWarehouse/CMI_CLOSEBTN");
        ItemUi.ToggleInventory();
        yield return SetMoney(Purse);
    }

    private IEnumerator BeginWar()
    {
        Step("the guest founds another guild, and accepts a war with a stake");
        yield return Hall.OpenFunctions();
        if (!Host)
        {
            yield return Click("Guild/GD_SECEDE");
            yield return Answer(Txt.Yes);
            yield return Until(() => Guild.HeroGuild == 0, "the guest to leave");
            Mock($"guild {Rivals} 5");
        }
        Mock($"guildmembers {GuildFieldWarSession.MinMembers}");
        yield return Until(() => Guild.MemberCount > GuildFieldWarSession.MinMembers, "a guild that is fit for war");
        yield return Meet("fit");
        if (Host)
        {
            yield return Click("Guild/GD_DECLARE");
            yield return Write("GFWarDeclare", Rivals);
            yield return Click("GFWarDeclare/GFW_MONEY_CHK");
            yield return Write("GFWarDeclare", $"{Stake}", field: 1);
            yield return Click("GFWarDeclare/GFW_DECLARE_OKBTN");
        }
        else
        {
            yield return Wait(() => Find("GFWarResult") != null, Patience, "the declaration");
            yield return Click("GFWarResult/GFW_RESULT_OKBTN");
            yield return Answer(Txt.Yes);
        }
        yield return Wait(() => War.Enemies is [{ Money: Stake }] && Money == Purse - Stake, Patience, "the war");
        yield return Answer(Txt.Ok);
        if (LegacyGuild.MainOpen) yield return Hand.Press(Key.G);
        Check(Sync.Find(other) is { } enemy && !Sync.CanAttackPlayer(enemy), "the enemy may be struck in town");
        yield return Meet("at war");
    }

    private IEnumerator FightWar()
    {
        Step("in the field the enemy is red and can be struck; the guest surrenders");
        yield return ToMap(Field);
        if (Host) yield return Warp(Sync.HeroPositionCm.X + 250, Sync.HeroPositionCm.Z);
        yield return Meet("field");
        yield return Until(() => NameColor() == NameColors.NamePk, "a red name");
        if (Host) Sync.AttackPlayer(Sync.Find(other));
        yield return Wait(() => (Host ? Sync.HitsDealt : Sync.HitsTaken) > 0, Patience, "a blow");
        Sync.StopForDuel();
        yield return Shot("enemy");
        yield return Meet("struck");
        if (!Host)
        {
            yield return Hall.OpenFunctions();
            yield return Click("Guild/GD_SURRENDER");
            yield return Click("GFW_INFO_LIST/row 0");
            yield return Click("GFWarInfo/GFW_INFO_SURREND_OKBTN");
            yield return Answer(Txt.Yes);
        }
        yield return Wait(() => War.Enemies.Count == 0 && Money == (Host ? Purse + Stake : Purse - Stake), Patience, "the stake to move");
        yield return Answer(Txt.Ok);
        if (LegacyGuild.MainOpen) yield return Hand.Press(Key.G);
        Check(War.Record == (Host ? "1 - 0 - 0" : "0 - 0 - 1"), $"the record reads {War.Record}");
        Check(NameColor() != NameColors.NamePk, "the name has stayed red");
    }

    private Color? NameColor()
    {
        var styles = new Dictionary<ActorBase, NameStyle>();
        Sync.NameStyles(styles);
        return Sync.Find(other)?.Actor is { } actor && styles.TryGetValue(actor, out var style) ? style.Color : null;
    }

    private IEnumerator Murder()
    {
        var money = Money;
        yield return Click("world icon pk");
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(PkMessageIds.ModeOn);
        Sync.AttackPlayer(Sync.Find(other));
        yield return Wait(() => Find($"looting {other}") != null, Patience, "the loot window");
        yield return Click($"looting {other}/hit 1"); // in test runs the money lies here
        yield return Until(() => Money > money, "the victim's money");
        yield return Shot("loot");
    }

    private IEnumerator SetBounty()
    {
        var money = Money;
        yield return Wait(() => Sys.Incoming.Open, Patience, "the question whether to call the guild");
        yield return Answer(Txt.No);
        yield return Wait(() => Find("WantRegist") != null, Patience, "the offer of a bounty");
        yield return Wait(() => Money < money, Patience, "the looted money");
        yield return Write("WantRegist", $"{Prize}");
        yield return Shot("bounty");
        yield return Click("WantRegist/WANTREG_OK");
        yield return WaitForMessage(PkMessageIds.Registered);
    }
}
