using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Finds the actor under a point of the screen.</summary>
internal sealed class Picking(Visit visit)
{
    public const float MouseInflation = 1.15f, TouchInflation = 1.7f;
    private const float LeastRadius = 0.32f, NpcRadius = 0.6f, NpcHeight = 1.6f, PersonHeight = 1.75f;    // metres
    private const float BehindOthers = 10_000;     // metres

    public NetActor? Hovered { get; private set; }

    public uint HoveredId => Hovered?.Id ?? 0;

    /// <summary>Every player's name shows, as long as Shift is held.</summary>
    public bool AllNameShow { get; private set; }

    public bool OverHud(Vector2 point) => visit.Hud?.IsPointerOverUi(point) == true;

    /// <param name="inflation">Factor that enlarges the radius of every actor; larger for touches, which are less precise.</param>
    public NetActor? Pick(Vector2 screen, float inflation)
    {
        if (visit.Scene.Cam?.Cam is not { } camera) return null;
        var ray = camera.ScreenRay(screen);
        NetActor? hit = null;
        var nearest = float.MaxValue;
        PickFrom(visit.Actors.All, ray, inflation, ref hit, ref nearest);
        PickFrom(visit.Statics.All, ray, inflation, ref hit, ref nearest);
        PickFrom(visit.Gates.All, ray, inflation, ref hit, ref nearest);
        return hit is null or { Kind: WorldObjectKind.Pet } ? PickByName(screen, ray) ?? hit : hit;
    }

    // Of the NPCs whose names lie under the point, the nearest.
    private NetActor? PickByName(Vector2 screen, Ray ray)
    {
        if (visit.GameHud is not { } hud) return null;
        NetActor? hit = null;
        var nearest = float.MaxValue;
        Search(visit.Actors.All);
        Search(visit.Statics.All);
        return hit;

        void Search(List<NetActor> some)
        {
            foreach (var a in some)
            {
                if (a is not { Npc: { Node.ActiveInHierarchy: true } npc, Living: true } || !hud.HitsNameLabel(npc, screen)) continue;
                var depth = Vector3.Dot(ray.Direction, npc.Root.WorldPosition - ray.Origin);
                if (depth > 0 && depth < nearest)
                {
                    hit = a;
                    nearest = depth;
                }
            }
        }
    }

    private void PickFrom(List<NetActor> some, Ray ray, float inflation, ref NetActor? hit, ref float nearest)
    {
        foreach (var a in some)
        {
            if (a.Actor is not { Node.ActiveInHierarchy: true } actor || a.Static && actor.DisplayName == "") continue;
            // A horse hides most of its rider, so a click on it means the rider. The hero's own can't be clicked: it hides others.
            var meant = a.Obj?.Pet is { HorseMounted: true } ? visit.Seating.RiderOf(a) : a;
            if (meant == null || !Pickable(meant)) continue;
            var height = Selection.HeightOf(a) * 0.01f;
            var radius = MathF.Max(a.RadiusCm * 0.01f, LeastRadius) * inflation;
            if (a.Player is { InTitan: true }) radius *= height / PersonHeight;
            if (a.Npc != null)
            {
                height = MathF.Max(height, NpcHeight);
                radius = MathF.Max(radius, NpcRadius * inflation);
            }
            var feet = actor.Root.WorldPosition + new Vector3(0, actor.SeatHeightM, 0);
            var low = feet + new Vector3(0, MathF.Min(radius, height / 2), 0);
            var high = feet + new Vector3(0, MathF.Max(height - radius, height / 2), 0);
            if (RaySegmentDistance(ray, low, high, out var away) > radius) continue;
            // A pet is always near its master. It would hide the people with whom there is something to do.
            if (meant.Kind == WorldObjectKind.Pet) away += BehindOthers;
            if (away < nearest)
            {
                hit = meant;
                nearest = away;
            }
        }
    }

    // Dead actors cannot be selected, except dead players when the hero carries a revival scroll.
    private bool Pickable(NetActor a) => (a.Living || (a.Kind == WorldObjectKind.Player && HasRevivalScroll())) && !visit.Hiding.Hidden(a);

    private bool HasRevivalScroll()
    {
        foreach (var item in visit.Game.Items.All)
            if (ItemDb.Get(item.InfoIdx) is { IsRevivalScroll: true }) return true;
        return false;
    }

    /// <summary>How near a ray comes to a segment.</summary>
    /// <param name="t">Position of that point on the ray, in multiples of the ray's direction.</param>
    public static float RaySegmentDistance(Ray ray, Vector3 p0, Vector3 p1, out float t)
    {
        var way = p1 - p0;
        var back = ray.Origin - p0;
        float length = way.LengthSquared(), dir = ray.Direction.LengthSquared();
        float along = Vector3.Dot(way, ray.Direction), w = Vector3.Dot(way, back), b = Vector3.Dot(ray.Direction, back);
        var s = 0f;
        var spread = length * dir - along * along;
        if (length >= 1e-8f && spread >= 1e-8f) s = Math.Clamp((dir * w - along * b) / spread, 0, 1);
        t = (along * s - b) / dir;
        if (t < 0)
        {
            // The nearest point lies behind the eye: what counts is how far the eye itself is.
            t = 0;
            s = length < 1e-8f ? 0 : Math.Clamp(w / length, 0, 1);
        }
        return Vector3.Distance(ray.Origin + ray.Direction * t, p0 + way * s);
    }

    public void UpdateHover(bool modal)
    {
        AllNameShow = visit.Sync.TestAllNames || !modal && Input.AnyShift;
        if (visit.Sync.TestHoverId != 0)
        {
            Hovered = visit.Talk.FindNpc(visit.Sync.TestHoverId);
            return;
        }
        var free = !modal && Input.Touches.Count == 0 && Input.MousePresent && WorldCamera.OnScreen(Input.MousePosition);
        Hovered = free && !OverHud(Input.MousePosition) ? Pick(Input.MousePosition, MouseInflation) : null;
    }
}
