using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>The small round buttons of a touch screen that is held sideways.</summary>
internal static class TouchShortcuts
{
    private const float Size = 46, CheckInX = 284;

    /// <summary>Where the controls of the left thumb end, in units of the root.</summary>
    public static float LeftPartEnd(Ui.Root root) => (CheckInX + Size / 2) * HudLayout.TouchScale(root);

    public static void Build(Node controls, HudUxel hud)
    {
        Add("lightfoot shortcut", "วิ่งเร็ว", 96, 355, () => GameSystems.I?.Skills.Abilities.UseHudLightfoot());
        Add("check-in shortcut", "เช็กอิน", CheckInX, 410, () => hud.Activities.OpenAt(HudUxel.Activity.CheckIn));
        Add("pet shortcut", "สัตว์เลี้ยง", 776, 109, () => hud.OpenSystem(HudUxel.SystemPage.Pets));
        Add("HP potion", "HP", 800, 198, () => GameSystems.I?.Bag.UseHudPotion(mana: false));
        Add("MP potion", "MP", 875, 198, () => GameSystems.I?.Bag.UseHudPotion(mana: true));
        Add("target monster", "◎", 903, 369, () => hud.World?.SelectNearestMonster());

        // x and y are a point of the touch design: its left half keeps to the left edge.
        void Add(string key, string caption, float x, float y, Action? click)
        {
            var scale = HudLayout.TouchScale(hud.Root);
            var node = Ui.Node(controls, key);
            if (x < HudLayout.TouchWidth / 2)
                HudKit.Spot(node, Vector2.Zero, new Vector2(x, HudLayout.TouchHeight - y) * scale, Size * scale);
            else HudKit.Spot(node, HudKit.BottomRight, HudLayout.TouchOffset(hud.Root, x, y), Size * scale);
            RoundButton.Make(node, caption, RoundButton.Blue, click).UsableWith(click);
            WindowMover.Control(node, key);
        }
    }
}
