/*
 * Draws the frame, tint and name plate around one element of the layout being edited. Follow is
 * called with the element's current rectangle and restyles and places everything. FindNamePlace
 * compares areas and corners, so it has to run once all boxes have followed; its choice shows at
 * the next Follow.
 */
namespace VQ.UiKit;

public sealed partial class UiLayoutEdit
{
    /// <summary>The box around one element, with its name.</summary>
    private sealed class Box
    {
        public const float NameHeight = 18;
        private const float Smallest = 26;

        private readonly float handleRadius;
        private readonly Image fill;
        private readonly Image[] edges = new Image[4];
        private readonly RectNode plate;
        private readonly LocalizedLabel name;
        private readonly float nameWidth;
        private bool nameAtFoot;

        public Box(Node layer, string id, float handleRadius)
        {
            this.handleRadius = handleRadius;
            fill = Ui.Img(layer, id, Color.Clear, raycast: true);
            for (var i = 0; i < edges.Length; i++) edges[i] = Ui.Img(Rt, "edge", gold);
            plate = Ui.Img(Rt, "name", Color.Black.WithAlpha(0.72f)).Rt;
            name = Ui.Label(plate, UiLayoutNames.Of(id), 12, gold, TextAlign.MiddleCenter);
            Ui.Stretch(name.Rt);
            nameWidth = MathF.Min(name.PreferredWidth + 10, 220);
        }

        /// <summary>
        /// The fill is the root of the box: edges and name plate are its children, and it is the
        /// part that takes the pointer.
        /// </summary>
        public RectNode Rt => fill.Rt;

        public float Area { get; private set; }

        public bool NameBelow { get; private set; }

        /// <summary>
        /// Anchored is the lower left corner, because Follow places the box with zero anchor and
        /// pivot, and y grows upward.
        /// </summary>
        private Vector2 TopLeft => Rt.Anchored + new Vector2(0, Rt.Height);

        /// <summary>True when the box has another size than before.</summary>
        public bool Follow(Rect element, Vector2 screen, bool selected, bool hidden)
        {
            // Widens each side on its own and keeps the centre, so that a tiny element can still
            // be hit: 10 by 40 becomes 26 by 40, with 8 more at left and right.
            var size = Vector2.Max(new Vector2(Smallest), element.Size);
            var corner = element.Center - size / 2;
            Ui.Place(Rt, Vector2.Zero, Vector2.Zero, corner, size);

            var color = selected ? jade : gold;
            fill.Color = color.WithAlpha(selected ? 0.16f : hidden ? 0.04f : 0.09f);
            Frame(selected ? 3 : 2, color.WithAlpha(hidden && !selected ? 0.45f : 1));
            name.Color = color;
            PlaceName(corner, size, screen, selected);

            var area = size.X * size.Y;
            // Compares with the stored area, not with the last frame's, so slow growth adds up
            // until it is reported. Area starts at 0, so a new box returns true at its first call.
            if (MathF.Abs(area - Area) <= 1) return false;
            Area = area;
            return true;
        }

        /// <summary>Elements that are never seen together may share their upper left corner: the larger one has its name below.</summary>
        public void FindNamePlace(IEnumerable<Box> others)
        {
            nameAtFoot = false;
            // Only a strictly smaller neighbour counts, so a box never reacts to itself, and of
            // two equal boxes neither moves its name.
            foreach (var other in others) nameAtFoot |= other.Area < Area && IsNear(other);

            bool IsNear(Box other)
            {
                var apart = Vector2.Abs(TopLeft - other.TopLeft);
                return apart.X < MathF.Max(nameWidth, other.nameWidth) && apart.Y < NameHeight;
            }
        }

        private void Frame(float width, Color color)
        {
            foreach (var edge in edges) edge.Color = color;
            var (zero, one) = (Vector2.Zero, Vector2.One);
            // Top, bottom, left, right. Each edge is anchored along its whole side and stretches
            // with the box; only its thickness is set, and the pivot makes it grow inward.
            edges[0].Rt.Set(new Vector2(0, 1), one, new Vector2(0.5f, 1), zero, new Vector2(0, width));
            edges[1].Rt.Set(zero, new Vector2(1, 0), new Vector2(0.5f, 0), zero, new Vector2(0, width));
            edges[2].Rt.Set(zero, new Vector2(0, 1), new Vector2(0, 0.5f), zero, new Vector2(width, 0));
            edges[3].Rt.Set(new Vector2(1, 0), one, new Vector2(1, 0.5f), zero, new Vector2(width, 0));
        }

        /// <summary>Inside the box; the selected one's beside it when it has no room there.</summary>
        private void PlaceName(Vector2 corner, Vector2 size, Vector2 screen, bool selected)
        {
            // 24 is the plate's height of 18 with 3 above and below; the 6 is the same margin at
            // left and right.
            var fits = size.Y >= 24 && size.X >= nameWidth + 6;
            var above = corner.Y + size.Y + 2 + NameHeight <= screen.Y;
            plate.Active = fits || selected;
            NameBelow = !fits && !above;
            if (fits)
            {
                Ui.Box(plate, 3, nameAtFoot ? size.Y - NameHeight - 3 : 3, nameWidth, NameHeight);
                return;
            }
            // Keeps the plate on the screen, then makes x relative to the box: with the corner at
            // 950, a screen of 1000 and a name of 100, x is -50. Below the box, handleRadius
            // leaves room for the scale handle.
            var x = Math.Clamp(corner.X, 0, MathF.Max(0, screen.X - nameWidth)) - corner.X;
            Ui.Box(plate, x, above ? -2 - NameHeight : size.Y + handleRadius + 2, nameWidth, NameHeight);
        }
    }
}
