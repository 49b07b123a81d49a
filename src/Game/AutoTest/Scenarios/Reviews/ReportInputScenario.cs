/*
 * Checks two ways of input that other things on the screen could block. PickByName warps next to a
 * named NPC and hovers over it until a press on a visible name selects its owner, which
 * SelectedByName tries. ChatBesidePet then borrows a pet, waits for its status to open by itself,
 * and types in the chat beside it.
 */
using System.Collections;
using VQ.Actors;
using VQ.Game.Sync;

namespace VQ.Game.AutoTests;

/// <summary>A press on an NPC's name selects the NPC, and the chat accepts typing while the pet's status is open.</summary>
[Plays("reportinput")]
internal sealed class ReportInputScenario : PetScenario
{
    private const float Beside = 180;       // cm on each axis
    private const float IntoLabel = 5;      // pixels
    private const float SweepSeconds = 10;
    private const string Line = "ทดสอบ";

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return PickByName();
        yield return ChatBesidePet();
    }

    /// <param name="height">In metres above the actor's feet.</param>
    private static Vector2 Over(ActorBase actor, float height) => Hand.ScreenOf(actor.Root.WorldPosition + height * Vector3.UnitY);

    /// <summary>
    /// Presses as well as tests. It returns false without a press when the actor isn't there, the
    /// point is off the screen, the label isn't hit or the interface covers it, so the caller can
    /// go on trying.
    /// </summary>
    private static bool SelectedByName(NetActor npc)
    {
        if (npc.Actor is not { } actor) return false;
        var point = Over(actor, actor.LabelHeightM) + new Vector2(0, IntoLabel);
        if (!new Rect(0, 0, Screen.Width, Screen.Height).Contains(point)) return false;
        if (!Hud.HitsNameLabel(actor, point) || Hud.IsPointerOverUi(point)) return false;
        Sync.PressGroundOrActor(point);
        return Sync.SelectedId == npc.Id;
    }

    private IEnumerator PickByName()
    {
        Step("press an NPC's name");
        yield return Wait(() => Sync.MapStaticActors.Count > 0, 8, "static NPC registry");
        var named = Sync.MapStaticActors.FirstOrDefault(npc => npc.Actor is { DisplayName.Length: > 0 });
        Check(named != null, "no named NPC in fixture");
        // Both axes are offset, so the character lands about 255 cm away, not on top of the NPC.
        yield return Warp(named.Pos.X + Beside, named.Pos.Z + Beside);
        var end = Clock.Real + SweepSeconds;
        // Any NPC of the map may pass, not just the one hovered over, and the search stops at the
        // first that is selected. The deadline is looked at before each new hover.
        while (!Sync.MapStaticActors.Any(SelectedByName))
        {
            Check(Clock.Real < end, "visible NPC name could not select its owner");
            // An NPC's name shows only while the mouse is over the NPC.
            yield return Hand.Hover(Over(named.Actor!, named.Actor!.LabelHeightM / 2));
        }
    }

    private IEnumerator ChatBesidePet()
    {
        Step("type with the pet's status open");
        Borrow(Horse);
        yield return Wait(() => Find("HUD/hud/" + Status) != null, 6, "automatic pet status");
        var field = NodePath.All<TextField>(Need("Chat")).FirstOrDefault();
        Check(field != null && !Hud.MenuOpen, "chat unavailable while pet status open");
        yield return Hand.Click(field.Node);
        yield return Wait(() => Sys.ChatUi.Typing, 4, "chat focus with pet status open");
        // The text is set directly, so the click above is what proves that the field can take the
        // focus.
        Sys.ChatUi.SetInput(MarkTyped(Line), open: true);
        Check(Sys.ChatUi.InputText == Line, "chat lost text");
        Sys.ChatUi.CloseInput();
    }
}
