using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Guides a new character from the first fight to the first skills, then around the screen. A small tab starts it again.</summary>
internal sealed class NewPlayerGuide(HudUxel hud) : HudPanel(hud)
{
    private const double CheckInterval = 0.3, WalkPause = 1;        // seconds
    private const double DumpOpensAt = 12, DumpDelay = 1.5;
    private const int SellerMap = 17, Leader = 250;
    private const float InSight = 3000, AtSeller = 100;             // cm

    private static readonly string[] actionButton = ["HUD:action"];
    private static readonly Vector3 seller = new(9331, 0, 13032);

    private RectNode layer = null!;
    private GuideProgress? progress;
    private GuidePointer? pointer;
    private GuideCard? card;
    private string[] targets = [];
    private NetActor? talkTo; // the NPC whom the step asks to talk to, once in sight
    private NetActor? firstMonster; // one that a new character can defeat; null while there is someone to talk to
    private GuidePage? closeFirst; // shown instead of the step's page while an open window would take the book
    private int? bookCell; // where the book to read lies on the bag's first page
    private (GuideStep, GuideBook, int Goal, int Icon, GuidePage? CloseFirst, int? BookCell,
        bool ShopOpen, NetActor? PointsAt, bool TabClosed, bool InParty, bool CanPay, int Level)? drawn;
    private bool aboveWindows, tabClosed, dumping;
    private double checkAt, walkAt;

    public GuideStep Step => progress?.Step ?? GuideStep.Off;

    /// <summary>The place of the card, in pixels. Null while there is none.</summary>
    public Rect? CardRect => card is { Rt.ActiveInHierarchy: true } ? card.Rt.ScreenRect : null;

    private static GameSystems Hub => GameSystems.I!;

    // The party's panel is in the same place as the tab and the card.
    private bool InParty => Game?.Dungeon.PartyIdx is > 0;

    private bool CanPay => Game!.World!.Money >= GuideProgress.BookPrice;

    private GuideBooks Books => new(Game!, Hud.World!.HeroWeaponType);

    // The guide gives no advice about books while another shop is open.
    private static bool SellsBooks => Hub.Shop.IsOpen && GuideBooks.All.Any(book => Hub.Shop.ShopCellOf(book) >= 0);

    public override void Build()
    {
        layer = HudKit.Overlay(Layer, "guide", HudOrder.Dialog);
        layer.Active = false;
        drawn = null;
    }

    public override void Tick()
    {
        layer.Active = Game?.World != null && GameSystems.I is { Visible: true } && !(Ui.HandheldLayout && Hud.HuntWindowOpen);
        if (!layer.Active || Game is not { World: { } hero } game) return;
        if (progress?.Owner != HeroIdentity.Of(hero.HeroId)) progress = new(game, hero);
        if (Clock.Unscaled >= checkAt) Advance(progress, hero);
        if (progress.Dumps && !dumping) Hub.Start(Dump());

        var wanted = (progress.Step, progress.Book, progress.Goal, progress.Icon, closeFirst, bookCell,
            Hub.Shop.IsOpen, talkTo ?? firstMonster, tabClosed, InParty, CanPay, hero.Level);
        if (drawn != wanted) Draw(progress);
        drawn = wanted;
        card?.ShowValues(hero);
        // Only a card that points into a window stays above open windows and the party's panel: any other would cover buttons.
        // No target is in a window that darkens the screen, nor in what asks where to revive, whether to leave or how to pay.
        var asked = Hud.ReviveShown || LegacyMacroWindows.ExitOpen;
        var above = aboveWindows && !Hud.MenuOpen && !Hud.DialogOpen && !asked;
        layer.Get<Canvas>()!.Order = above || !(Hub.AnythingOpen || asked || InParty) ? HudOrder.Dialog : HudOrder.Card;
        if (pointer != null) Point(pointer);
    }

    // References to the actors would keep a whole map in memory.
    public override void Hide()
    {
        talkTo = firstMonster = null;
        drawn = null;
        checkAt = 0;
    }

    // Points at the NPC first, then at the button that starts the talk; on the field, at the first monster until one is selected.
    private void Point(GuidePointer at)
    {
        var world = Hud.World!;
        if (talkTo == null && firstMonster != null && world.MonsterKindOf(world.SelectedId) == 0) at.PointAt(world.HeadOf(firstMonster));
        else if (talkTo == null) at.PointAt(GuideTargets.Find(targets));
        else if (world.SelectedId != talkTo.Id) at.PointAt(world.HeadOf(talkTo));
        else at.PointAt(Hub.Talk.TalkOpen ? null : GuideTargets.Find(actionButton));
    }

    private void Advance(GuideProgress at, WorldSession hero)
    {
        checkAt = Clock.Unscaled + CheckInterval;
        if (at.Step is GuideStep.Attack or GuideStep.Books or GuideStep.Quick) at.Advance(hero, Books, SellsBooks);
        talkTo = Hud.World is { MapNum: SellerMap, Ready: true } town ? FindNpc(town, at) : null;
        firstMonster = at.Step == GuideStep.Attack && talkTo == null ? FindFirstMonster(Hud.World!, hero.Level) : null;
        ITEMBASE[] held = at is { Step: GuideStep.Books, Book: GuideBook.Use } ? [.. Books.Held(at.Goal)] : [];
        closeFirst = held.Length > 0 ? CloseFirst(held) : null;
        bookCell = Array.Find(held, static book => book.Position < ItemTable.TabCells)?.Position;
    }

    private static GuidePage? CloseFirst(IEnumerable<ITEMBASE> books) =>
        Hub.Shop.IsOpen ? GuidePage.CloseShop
        : Hub.Store.IsOpen || books.Any(book => Hub.Bag.Takers.Takes(book.Position)) ? GuidePage.CloseWindow
        : null;

    // In the town where new characters arrive: the NPC who takes them to the monsters, and later the book seller.
    private static NetActor? FindNpc(WorldSync town, GuideProgress at)
    {
        var npc = at switch
        {
            { Step: GuideStep.Attack } => town.NpcByUnique(Leader),
            { Step: GuideStep.Books, Book: GuideBook.GoShop } =>
                town.MapStaticActors.FirstOrDefault(actor => MapPoints.FlatDistance(actor.Pos, seller) < AtSeller),
            _ => null,
        };
        return npc != null && MapPoints.FlatDistance(npc.Pos, town.HeroPositionCm) < InSight ? npc : null;
    }

    // The nearest monster that isn't stronger than the hero, if possible one that can be clicked. It changes only for a better one,
    // because each change redraws the card, and a click on it could be lost.
    private NetActor? FindFirstMonster(WorldSync world, int heroLevel)
    {
        var lasts = firstMonster is { Living: true } && world.Find(firstMonster.Id) == firstMonster;
        if (lasts && InView(firstMonster!)) return firstMonster;
        var nearest = world.MapActors
            .Where(actor => actor is { IsMonster: true, Living: true } && actor.Level <= heroLevel && actor.Row?.Run > 0)
            .MinBy(actor => (!InView(actor), MapPoints.FlatDistance(actor.Pos, world.HeroPositionCm)));
        return lasts && (nearest == null || !InView(nearest)) ? firstMonster : nearest;
    }

    private bool InView(NetActor actor)
    {
        var at = Camera.Main?.ToScreen(Hud.World!.HeadOf(actor)) ?? default;
        return at.Z > 0 && new Rect(0, 0, Screen.Width, Screen.Height).Contains(at.AsVector2()) && !Ui.PointerOverUi(at.AsVector2());
    }

    private void Go(GuideStep step, int icon = 0) => progress?.Go(step, Game?.World, icon);

    private void Draw(GuideProgress at)
    {
        layer.DestroyChildren();
        var page = PageOf(at);
        targets = page?.Targets ?? [];
        // Upright, an open shop would cover the card.
        aboveWindows = page?.PointsIntoWindow == true || Root.Portrait && Hub.Shop.IsOpen;
        pointer = targets.Length > 0 || talkTo != null || firstMonster != null ? new(layer) : null;
        var taken = InParty ? PartyPanel.EdgeTaken(Root) : 0;
        card = page == null ? null : new(layer, Root, taken, aboveWindows, page, Confirm, () => Go(GuideStep.Training), () => Go(GuideStep.Done));
        if (page == null && !tabClosed && !InParty) AddTab();
    }

    private void AddTab()
    {
        var left = HudLayout.WindowsHud || Root.Portrait ? 2 : 190; // on a wide touch screen, beside the spirit gauge
        var button = Ui.ClassicButton(layer, "ไกด์", () => Go(GuideStep.Welcome), 21);
        var tab = HudKit.Hang(button.Rt, new(0, 0.5f), left, 96 + (Root.Height - Root.LayoutHeight) / 2, 68, 44);
        Ui.Stretch(button.Text!.Rt, 6, 0, 6, 0);
        FitText.On(button.Text, 21, 12);
        tab.Name = "guide tab";
        HudKit.Spot(Ui.ClassicButton(tab, "×", () => tabClosed = true, 20).Rt, HudKit.TopRight, new(2), 30).Name = "guide tab close";
    }

    private GuidePage? PageOf(GuideProgress at) => at.Step switch
    {
        GuideStep.Welcome => GuidePage.Welcome,
        GuideStep.Attack => (Game!.World!.IsVillage && firstMonster == null ? GuidePage.LeaveTown : GuidePage.Attack) with
        {
            Extra = FirstGoal(),
            Targets = HudLayout.WindowsHud ? [] : actionButton,
        },
        GuideStep.Books => closeFirst ?? BookPage(at.Book, at.Goal) with { Goals = Books.Reached },
        GuideStep.Quick => GuidePage.Quick,
        GuideStep.Training => GuidePage.Training with { Extra = AbilitiesToTrain(Game!.World!.Level, Hud.World!.HeroWeaponType) },
        GuideStep.Icons => GuideTour.At(at.Icon),
        _ => null,
    };

    private GuidePage BookPage(GuideBook state, int goal) => state switch
    {
        GuideBook.Earn => GuidePage.Earn,
        GuideBook.GoShop => Hud.World!.MapNum == SellerMap ? GuidePage.GoShop : GuidePage.GoTown,
        GuideBook.Poor when CanPay => GuidePage.Poor with { Title = "เลเวลยังไม่ถึงขั้นต่ำ" },
        GuideBook.Poor => GuidePage.Poor,
        GuideBook.Buy when goal == 0 => ToBuy(GuidePage.BuyWeaponArt, Books.Readable(goal), 5),
        GuideBook.Buy => ToBuy(goal == 1 ? GuidePage.BuyBuff : GuidePage.BuyHealing, Books.Readable(goal), 1),
        _ => UsePage(Books.Held(goal)),
    };

    private string? FirstGoal()
    {
        if (talkTo != null) return GameLanguage.Translate(GameLanguage.Fill(
            "คุยกับ{0}ที่อยู่ใกล้ ๆ แล้วถามว่าควรเริ่มจากตรงไหน เขาจะพาเจ้าไปถึงที่", GameTables.StaticNpcName(SellerMap, Leader)));
        if (firstMonster == null) return null;
        var (x, y) = ((int)(firstMonster.Pos.X / 100), (int)(firstMonster.Pos.Z / 100)); // metres, as the minimap counts them
        return GameLanguage.Translate(GameLanguage.Fill("เริ่มจาก{0}ที่ ({1}, {2})", firstMonster.Name, $"{x}", $"{y}"));
    }

    // The weapon's ability first, then those for life and defence. A level stands behind those that the hero can't train yet.
    private static string AbilitiesToTrain(int heroLevel, int weapon)
    {
        var all = TrainingEntry.All;
        TrainingEntry?[] order =
        [
            all.FirstOrDefault(ability => ability.EffectKind == TrainingEntry.Attack && ability.Effect == weapon),
            all.FirstOrDefault(ability => ability.EffectKind == TrainingEntry.Life),
            all.FirstOrDefault(ability => ability.EffectKind == TrainingEntry.Defence),
        ];
        return string.Join("  ·  ", order.OfType<TrainingEntry>().Select(ability =>
            GameLanguage.Name(ability.Name) + (ability.RequiredLevel > heroLevel ? $" (Lv. {ability.RequiredLevel})" : "")));
    }

    // Points at the book itself; before that, at the shop's tab with it.
    private static GuidePage ToBuy(GuidePage page, IEnumerable<int> books, int most)
    {
        var cell = Hub.Shop.ShopCellOf(books.FirstOrDefault());
        return page with
        {
            Extra = Names(books, most),
            Targets = [$"Items:cell {cell}", $"Items:shop tab {ShopPos.Tab(cell)}", .. page.Targets],
        };
    }

    private GuidePage UsePage(IEnumerable<ITEMBASE> held) => GuidePage.Use with
    {
        Extra = Names(held.Select(book => (int)book.InfoIdx).Distinct(), 5),
        Targets = [$"Items:cell {bookCell?.ToString() ?? "none"}", "Items:window bag*", "Items:button กระเป๋า"],
    };

    private static string Names(IEnumerable<int> books, int most) =>
        string.Join("  ·  ", books.Take(most).Select(book => GameLanguage.Name(ItemDb.Name(book))));

    private void Confirm()
    {
        if (progress is not { } at) return;
        switch (at.Step, at.Book)
        {
            case (GuideStep.Welcome, _): Go(GuideStep.Attack); break;
            case (GuideStep.Books, GuideBook.GoShop): WalkToSeller(); break;
            case (GuideStep.Books, GuideBook.Poor): at.EarnFirst(); break;
            case (GuideStep.Books, GuideBook.Use): OpenBag(); break;
            case (GuideStep.Quick, _): Hub.Skills.OpenSkillWindowForTraining(); break;
            case (GuideStep.Training, _): BeginTour(); break;
            case (GuideStep.Icons, _) when at.Icon + 1 < GuideTour.Entries.Length: Go(GuideStep.Icons, at.Icon + 1); break;
            case (GuideStep.Icons, _): Go(GuideStep.Done); break;
        }
        checkAt = 0;
    }

    // The tour's cards are below open windows, and on a narrow screen the book of skills would hide them.
    private void BeginTour()
    {
        if (Hub.SkillUi.Book.Frame is { } book && CardRect?.Intersect(book.ScreenRect) is { Width: > 0, Height: > 0 })
            Hub.SkillUi.CloseWindow();
        Go(GuideStep.Icons);
    }

    private static void OpenBag()
    {
        if (Hub.Shop.IsOpen) Hub.Shop.OnShopClose();
        if (!Hub.ItemUi.InventoryOpen) Hub.ItemUi.ToggleInventory();
    }

    private void WalkToSeller()
    {
        if (Hud.World is not { MapNum: SellerMap } world)
        {
            Hud.ShowSystemLine("คนขายตำราอยู่ในเมืองนันจู");
            Hud.Travel.Show(SellerMap);
            return;
        }
        if (Clock.Unscaled < walkAt || world.Blocks.RefuseIfBlocked(HeroActions.Walk)) return;
        walkAt = Clock.Unscaled + WalkPause;
        Hub.AutoHunt.StopHunt(); // it would lead the hero back
        world.MoveHeroToPerson(seller);
    }

    private IEnumerator Dump()
    {
        dumping = true;
        while (Clock.Unscaled < DumpOpensAt) yield return null;
        OpenBag();
        Hub.Skills.OpenSkillWindowForTraining();
        var until = Clock.Unscaled + DumpDelay;
        while (Clock.Unscaled < until) yield return null;
        Log.Info(GuideTargets.Dump());
    }
}
