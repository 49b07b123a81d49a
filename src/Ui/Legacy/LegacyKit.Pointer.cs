namespace VQ.UiKit;

public abstract partial class LegacyKit
{
    /// <summary>An unseen place that takes clicks.</summary>
    public static Click HitArea(Node parent, string name, float x, float y, float w, float h)
    {
        var area = Ui.Img(parent, name, Color.Clear, raycast: true).Node.Add<Click>();
        Ui.Box(area.Rt, x, y, w, h);
        return area;
    }

    /// <summary>Tells of clicks, and of the pointer coming and going.</summary>
    public sealed class Click : Component, IPointerClick, IPointerEnter, IPointerExit
    {
        private bool inside;

        /// <summary>Takes 1 for a click, 2 for a double click.</summary>
        public Action<int>? OnClick { get; set; }

        /// <summary>Takes true when the pointer comes, false when it goes or the place vanishes.</summary>
        public Action<bool>? Hover { get; set; }

        public void PointerClick(PointerEvent e)
        {
            if (e.Button == 0) OnClick?.Invoke(e.ClickCount);
        }

        public void PointerEnter(PointerEvent e) => SetInside(true);

        public void PointerExit(PointerEvent e) => SetInside(false);

        protected override void OnDisabled() => SetInside(false);

        private void SetInside(bool value)
        {
            if (inside == value) return;
            inside = value;
            Hover?.Invoke(value);
        }
    }

    /// <summary>Turns the wheel into rows: up is negative.</summary>
    public sealed class Wheel : Component, IPointerScroll
    {
        private WheelSteps steps;

        public Action<int>? Scroll { get; set; }

        public void PointerScroll(PointerEvent e)
        {
            var rows = steps.Add(e.Wheel);
            if (rows != 0) Scroll?.Invoke(-rows);
        }
    }
}
