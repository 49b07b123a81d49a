/*
 * Builds round buttons from a hoop, a tinted disc and either a caption or a drawn picture. Make
 * does the common part, and Attack starts from its result, hides the caption and adds two mirrored
 * swords. The button stretches over its parent, so the parent decides place and size.
 */
namespace VQ.Game.Hud;

/// <summary>The round buttons for thumbs. Each fills its parent.</summary>
public static class RoundButton
{
    public static readonly Color Blue = Color.Bytes(23, 42, 72), Green = Color.Bytes(38, 98, 76);

    private const int TextSize = 22;

    public static Ui.Btn Make(RectNode parent, string text, Color disc, Action? click)
    {
        var button = Ui.BareButton(parent, text, Ui.TextMain, TextSize, click);
        Ui.Stretch(button.Rt);
        button.Image.Sprite = Ui.Hoop;
        button.Image.Color = Color.Bytes(214, 182, 118, 235);
        var face = Ui.Img(button.Rt, "face", disc.WithAlpha(0.55f));
        face.Sprite = Ui.Circle;
        // The tint goes to the disc, so the hoop keeps its colour.
        button.Button.Target = face;
        button.Button.Tints = true;
        // An inset of 1.5 leaves the hoop visible around the disc, which goes to the back so that
        // it doesn't cover the caption.
        Ui.Stretch(face.Rt, 1.5f, 1.5f, 1.5f, 1.5f).ToBack();
        Ui.Stretch(Ui.Outline(button.Text!, 1).Rt, 6, 0, 6, 0);
        FitText.On(button.Text!, TextSize, 10);
        return button;
    }

    /// <summary>Shows two crossed swords in place of its caption.</summary>
    public static Ui.Btn Attack(RectNode parent, Action click)
    {
        var button = Make(parent, "โจมตี", Blue, click);
        button.Text!.Node.Active = false;
        button.Image.Color = Color.Bytes(194, 167, 115, 190);
        // Found by the name that Make gives it, so both must change together.
        var face = button.Rt.Find("face")!.Get<Image>()!;
        face.Color = Blue.WithAlpha(140 / 255f);
        Ui.Stretch(face.Rt, 1, 1, 1, 1);
        AddSword(button.Rt, -43);
        AddSword(button.Rt, 43);
        return button;
    }

    private static void AddSword(RectNode button, float degrees)
    {
        // The size is computed once, so the parent needs its final size before Attack is called:
        // 82 gives swords of about 52.
        var sword = Ui.Place(Ui.Node(button, "sword"), HudKit.Centre, HudKit.Centre, Vector2.Zero, button.Size * 0.63f);
        sword.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
        Bar("blade", new Vector2(0.46f, 0.30f), new Vector2(0.54f, 0.96f));
        Bar("guard", new Vector2(0.34f, 0.24f), new Vector2(0.66f, 0.31f));
        Bar("grip", new Vector2(0.47f, 0.04f), new Vector2(0.53f, 0.24f));

        void Bar(string name, Vector2 from, Vector2 to) => Ui.Img(sword, name, Ui.Gold).Rt.Set(from, to, HudKit.Centre, default, default);
    }
}
