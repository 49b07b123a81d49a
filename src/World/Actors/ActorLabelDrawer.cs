/*
 * Writes the names of the actors listed in ActorLabels onto the screen, once a frame after the
 * world camera has moved. OnLate asks FindPlace for each actor's screen position and hands the
 * visible ones to Show, which fills labels from a reused list. ActorSystem.Ensure puts this
 * component on its own node when the first actor is added.
 */
namespace VQ.Actors;

/// <summary>Draws the actors' names where there is no other display: in the offline viewer.</summary>
public sealed class ActorLabelDrawer : Component
{
    private const int UnderAllWindows = -40;
    private const float Width = 300, Height = 24;
    private const float Beside = 100, Above = 50;       // how far outside the screen, in pixels, a name may begin

    /// <summary>
    /// Grows to the largest number of names shown at once and is never shortened. A label belongs
    /// to no actor: its index is only the count of names shown before it in this frame.
    /// </summary>
    private readonly List<Label> labels = [];
    private Ui.Root? root;

    /// <summary>After the world camera.</summary>
    public override int LateOrder => -4;

    protected override void OnLate()
    {
        var shown = 0;
        if (ActorLabels.Enabled && Camera.Main is { } camera)
        {
            for (var i = ActorLabels.Actors.Count - 1; i >= 0; i--)
                if (FindPlace(ActorLabels.Actors[i], camera) is { } place) Show(shown++, ActorLabels.Actors[i].DisplayName, place);
        }
        // Switches off what the last frame used and this one doesn't: after 5 names and now 3,
        // labels 3 and 4 go. With names disabled, shown stays 0 and all go.
        for (var i = shown; i < labels.Count; i++) labels[i].Node.Active = false;
    }

    /// <summary>On the screen, in pixels; null when the name can't be seen.</summary>
    private static Vector2? FindPlace(ActorBase actor, Camera camera)
    {
        if (!actor.Alive || actor.DisplayName == "" || !actor.Node.ActiveInHierarchy) return null;
        var anchor = actor.LabelPlace;
        if (Vector3.DistanceSquared(anchor, camera.Node.WorldPosition) > ActorLabels.MaxDistanceM * ActorLabels.MaxDistanceM) return null;
        var place = camera.ToScreen(anchor);
        // A point behind the camera can still project into the screen's area, hence the test of Z.
        var visible = place.Z > 0 && place.X > -Beside && place.X < Screen.Width + Beside && place.Y > -Above
            && place.Y < Screen.Height + Above;
        return visible ? place.AsVector2() : null;
    }

    private void Show(int number, string name, Vector2 place)
    {
        root ??= Ui.CreateRoot("Actor labels", UnderAllWindows);
        root.FitPixels();
        // The number is at most labels.Count, because OnLate counts up by one, so one new label is
        // enough.
        if (number == labels.Count) labels.Add(NewLabel(root.Rt));
        var label = labels[number];
        label.Node.Active = true;
        label.Text = name;
        label.Color = ActorLabels.Color;
        // The place is in screen pixels and the canvas has its own units: 800 pixels at a factor
        // of 2 become 400.
        label.Rt.Set(Vector2.Zero, Vector2.Zero, new Vector2(0.5f, 0), place / root.Canvas.Factor, new Vector2(Width, Height));
    }

    private static Label NewLabel(Node parent)
    {
        var node = new RectNode("name", parent);
        var label = node.Add<Label>();
        label.Font = ActorLabels.Font;
        label.Size = ActorLabels.FontSize;
        label.Align = TextAlign.LowerCenter;
        label.TakesHits = false;
        label.LiftsMarks = true;
        var shadow = node.Add<Shadow>();
        shadow.Color = new Color(0, 0, 0, 0.85f);
        shadow.Distance = new Vector2(1, -1);
        return label;
    }
}
