using System.Collections;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The pets' page of the systems window: the status of a summoned pet with its bag, or else a list of all.</summary>
internal sealed class PetsPage(HudUxel hud) : SystemsPage("สัตว์เลี้ยง", MenuSymbol.Shape.Paw)
{
    private const string Table = "PetList";
    private const float TallScale = 1.3f, TallTop = 396; // below the shortcuts
    private const float PartyWidth = 132;

    private bool onlyForSheet, tableLoading;
    private uint focused; // by its summon item
    private int testPages;

    public PetBag Bag => field ??= new(hud, this);

    public bool Mini { get; private set; }

    public int Sheet { get; private set; }

    private bool IsShown => hud.Systems is { IsOpen: true, Current: HudUxel.SystemPage.Pets };

    public bool BagOpen => IsShown && Bag.Open;

    /// <summary>A document's frame at its own place. Where that belongs to the stick, the row begins beside the party's panel.</summary>
    public static RectNode Frame(Node layer, Ui.Root root, LegacyLayout layout, string name, float footerHeight = 0)
    {
        if (!SystemSheet.NeedsEnlarging(root)) return SystemSheet.LegacySystemFrame(layer, root, layout, name, footerHeight);
        var place = layout.Point(0);
        var scale = root.Portrait ? TallScale : SystemSheet.PcScale(root);
        var row = root.Portrait ? new Vector2(0, TallTop) : PartyPanel.BesideStick + new Vector2(PartyWidth * scale, 0);
        var x = Math.Max(0, Math.Min(row.X + place.X * scale, root.Width - place.Width * scale));
        return SystemSheet.FrameAt(layer, layout, name, row with { X = x }, scale, footerHeight);
    }

    public override int Version(GameClient game) =>
        game.Pets.Version + game.Items.Version + ItemIcons.Version + (game.Pets.IsSummoned(focused) ? 1 << 30 : 0);

    public override void Open(PageRequest request)
    {
        onlyForSheet = request.AutomaticPet;
        if (Db.Get(Table) == null && !tableLoading) GameSystems.I?.Start(LoadTable());
    }

    public override void Leave() => Bag.Reset();

    /// <summary>For a pet that has just been summoned.</summary>
    public void OpenStatus(uint pet)
    {
        focused = pet;
        Sheet = 0;
        Bag.Reset();
        HudPanel.Game?.Pets.OpenBag(pet);
        hud.OpenSystem(HudUxel.SystemPage.Pets, automaticPet: true);
    }

    /// <summary>The bag alone, whether a pet is out or not; it lasts until the page is drawn again.</summary>
    public void TestBagLayout(int pages)
    {
        testPages = Math.Clamp(pages, 1, PetBag.MostPages);
        Bag.Reset();
        Bag.Selected = PetBag.Nothing;
        Bag.Open = true;
        hud.OpenSystem(HudUxel.SystemPage.Pets);
        testPages = 0;
    }

    public void Focus(uint pet)
    {
        focused = pet;
        Bag.Reset();
        hud.DrawSystems();
    }

    public void ShowSheet(int sheet)
    {
        Sheet = sheet;
        hud.DrawSystems();
    }

    public void ToggleMini()
    {
        Mini = !Mini;
        hud.DrawSystems();
    }

    public void ToggleBag()
    {
        if (!Bag.Open && HudPanel.Game is { } game && Focused(game) is { } pet && PetBag.Pages(pet) == 0)
        {
            hud.AddSystemMessage("สัตว์เลี้ยงตัวนี้ไม่มีกระเป๋า");
            return;
        }
        Bag.Open = !Bag.Open;
        if (Bag.Open) HudPanel.Game?.Pets.OpenBag(focused);
        hud.DrawSystems();
    }

    /// <summary>Reports a request. The sheet shows the result itself, so the player is only told when nothing was sent.</summary>
    public void Report(bool sent)
    {
        if (sent) hud.Systems.Invalidate();
        else hud.Systems.SocialAction(false);
    }

    public override SheetAnswer DrawSheet(RectNode layer, GameClient? game)
    {
        if (game != null && testPages > 0) return DrawBag(layer, game, testPages);
        if (game == null || Focused(game) is not { } pet || LegacyLayout.Load(Mini ? "PetStateMini" : "PetState") is not { } layout)
        {
            Bag.Reset();
            return onlyForSheet ? SheetAnswer.CloseWindow : SheetAnswer.UseList;
        }
        var win = Frame(layer, hud.Root, layout, "pet status", PetFooter.Height);
        new PetSheet(this, game, pet, layout, win).Draw();
        new PetFooter(hud, this, layout, win).Draw(game, pet);
        return DrawBag(layer, game, PetBag.Pages(pet));
    }

    private SheetAnswer DrawBag(RectNode layer, GameClient game, int pages)
    {
        // An open bag takes every click in the hero's own, so one that isn't drawn is closed.
        if (!Bag.Open || pages == 0 || LegacyLayout.Load(PetBagSheet.Document) is not { } bag) Bag.Reset();
        else new PetBagSheet(hud, Bag, game, bag, layer).Draw(pages);
        return SheetAnswer.Drawn;
    }

    public override void Draw(SystemsWindow window, RectNode panel, GameClient game)
    {
        if (hud.World is { } world)
        {
            var caption = world.PetNamesVisible ? "ซ่อนชื่อสัตว์เลี้ยง" : "แสดงชื่อสัตว์เลี้ยง";
            HudKit.Tab(panel, caption, false, 17, new Rect(346, 12, 193, 40),
                (Action)world.TogglePetNames + window.Draw).Rt.Name = "pet names";
        }
        base.Draw(window, panel, game);
    }

    protected override void DrawRows(SystemRows rows, GameClient game) => new PetList(hud.Systems, rows, game).Draw(focused);

    private PET_TOTALINFO? Focused(GameClient game)
    {
        if (game.Pets.IsSummoned(focused)) return game.Pets.Owned.GetValueOrDefault(focused);
        // Without one, the list begins with the pet that was shown last.
        var summoned = game.Pets.Owned.Values.FirstOrDefault(pet => game.Pets.IsSummoned(pet.PetSummonItemDBIdx));
        if (summoned != null) focused = summoned.PetSummonItemDBIdx;
        return summoned;
    }

    private IEnumerator LoadTable()
    {
        tableLoading = true;
        yield return Db.Load(Table);
        tableLoading = false;
        if (IsShown) hud.DrawSystems();
    }
}
