using System.Collections;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Scrolls that take the hero somewhere, and those that revive.</summary>
[Plays("scrolls", Limit = 240)]
internal sealed class ScrollScenario : ItemDialogScenario
{
    private const int MemoryScroll = 55302, RevivalScroll = 55310, Field = 19;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Revive();
        yield return BeRevived();
        yield return Travel();
        yield return CheckKept();
        Pass("revivals and travel points work");
    }

    private IEnumerator Revive()
    {
        Step("a fallen player is revived with one scroll of two");
        yield return Obtain(RevivalScroll, 2);
        yield return Use(RevivalScroll);
        Check(Notice == ItemDb.Msg(763), $"without a player the scroll said {Notice}");
        Mock("fallen");
        yield return Wait(() => Sync.Find(Companion) is { Dead: true }, 10, "the fallen player");
        yield return Hand.Click(Hand.ScreenOf(Sync.Find(Companion)!.Actor!.Root.WorldPosition + 0.3f * Vector3.UnitY));
        Check(Sync.SelectedId == Companion, "a fallen player cannot be selected");
        yield return Use(RevivalScroll);
        yield return Answer(true, "revive");
        yield return ItemOp(() => ItemCount(RevivalScroll) == 1 && Sync.Find(Companion) is { Dead: false }, "the revival");
    }

    private IEnumerator BeRevived()
    {
        Step("the hero is revived");
        Mock("fall");
        yield return Wait(() => Sys.GameHud is { ReviveWindowOpen: true }, 15, "the choice of where to rise");
        Mock("offerrevival");
        yield return Answer(Txt.Yes);
        yield return Wait(() => !Sync.HeroDead && Sys.GameHud is { ReviveWindowOpen: false }, 5, "the revival");
    }

    private IEnumerator Travel()
    {
        Step("a place is saved, renamed and returned to");
        var (town, place) = (Sync.MapNum, Sync.HeroPositionCm);
        yield return Obtain(MemoryScroll, 2);
        yield return Use(ItemIds.MemoryStone);
        yield return Enter("Well", "save");
        yield return UsedUp(ItemIds.MemoryStone, () => true);
        yield return ToMap(Field);
        yield return Wait(() => Sys.Visible, 10, "the windows");

        yield return Use(MemoryScroll);
        yield return Choose(0);
        yield return Choose(1, "point");
        yield return Enter("Old well");
        yield return Pause(0.3f);
        yield return Use(MemoryScroll);
        yield return Choose(0, "points");
        yield return Choose(0);
        yield return Press("options", 1, "channels");
        yield return OnMap(town, 60, "the town");
        Check(MapPoints.FlatDistance(Sync.HeroPositionCm, place) < 100, $"the hero arrived at {Sync.HeroPositionCm}, not at {place}");
        yield return Wait(() => Sys.Visible, 10, "the windows");

        Step("the place is deleted");
        yield return Use(MemoryScroll);
        yield return Choose(0);
        yield return Choose(2);
        yield return Answer(true);
        yield return Pause(0.3f);
        yield return Use(MemoryScroll);
        yield return Wait(() => Notice == ItemDb.Msg(794), 5, "an empty list");
    }
}
