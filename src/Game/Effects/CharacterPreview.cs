using VQ.Actors;
using VQ.World;

namespace VQ.Game.Effects;

/// <summary>
/// Shows a character on the front screens: far below the world, with a separate camera that draws over the screens'
/// background. The player turns the character; it sways a little by itself.
/// </summary>
public sealed partial class CharacterPreview
{
    private const float FigureHeightM = 1.42f;              // the height that fills the space on the screen
    private const float WithHatM = 1.95f;                   // the height that must always fit on the screen
    private const float StageView = 22, UsualView = 26, NarrowView = 30;    // degrees
    private const float TurnRate = 12;                      // a second
    private static readonly Vector3 origin = new(0, -2000, 0);

    private Node? root;
    private Camera? cam;
    private PlayerAvatar? avatar;
    private bool woman;
    private string? key;
    private float angle = 20, smoothTurn;

    /// <summary>How far the player has turned the character, in degrees. The screens' turn controls add to it.</summary>
    public static float TurnDeg { get; set; }

    public PlayerAvatar? Avatar => avatar;

    public bool Visible => cam is { Enabled: true };

    /// <param name="items">Numbers of the worn items.</param>
    public void Show(bool isWoman, int hair, int face, IReadOnlyList<int>? items)
    {
        var look = $"{(isWoman ? 'w' : 'm')}:{hair}:{face}{string.Concat((items ?? []).Select(item => $":{item}"))}";
        if (look == key && avatar != null) return;
        key = look;
        if (avatar == null || woman != isWoman) Spawn(isWoman);
        avatar!.SetLookFromItems(items ?? [], hair, face, null);
    }

    public void Clear()
    {
        avatar?.Node.Destroy();
        avatar = null;
        key = null;
    }

    /// <summary>Shows the character in a part of the screen, on a plain background colour.</summary>
    /// <param name="area">Fractions of the screen; an empty one hides the character.</param>
    public void SetViewport(Rect area)
    {
        TakeHeadshots(false);
        if (!UpdateVisibility(area.Width > 0, area.Width > 0.01f && area.Height > 0.01f)) return;
        var shape = area.Width * Screen.Width / Math.Max(area.Height * Screen.Height, 1);
        cam!.Viewport = area;
        cam.Clear = CameraClear.Color;
        cam.FieldOfView = shape < 0.7f ? NarrowView : UsualView;
        cam.Far = 30;
        cam.Node.Place(new Vector3(0, 1.02f, -4.6f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.Atan(0.02f)));
        avatar!.AngleDeg = Sway() + TurnDeg;
    }

    /// <summary>Shows the character on the screens' own background.</summary>
    /// <param name="stage">The feet as fractions of the screen from the lower left, and the height as a fraction.</param>
    public void SetStage(Vector3 stage, bool creating)
    {
        TakeHeadshots(creating);
        if (creating) AimAtHead();
        if (!UpdateVisibility(stage.Z > 0, stage.Z > 0.001f)) return;
        // Metres from the screen's lower to its upper edge.
        var screen = Math.Max(FigureHeightM / stage.Z, WithHatM / Math.Max(1 - stage.Y, 0.1f));
        var away = screen / 2 / MathF.Tan(float.DegreesToRadians(StageView / 2));
        var shape = Screen.Height < 2 ? Screen.Width : (float)Screen.Width / Screen.Height;
        cam!.Viewport = new Rect(0, 0, 1, 1);
        cam.Clear = CameraClear.Depth;
        cam.FieldOfView = StageView;
        cam.Far = away + 20;
        cam.Node.Place(new Vector3((0.5f - stage.X) * screen * shape, screen * (0.5f - stage.Y), -away), Quaternion.Identity);

        if (!creating) smoothTurn = TurnDeg;
        else smoothTurn += GameAngle.Turn(smoothTurn, TurnDeg) * Math.Clamp(1 - MathF.Exp(-TurnRate * Clock.UnscaledDelta), 0, 1);
        avatar!.AngleDeg = smoothTurn + Sway();
        var breath = creating ? 0.004f * MathF.Sin((float)(1.65 * Clock.Unscaled)) : 0;
        avatar.Node.Scale = new Vector3(1 + 0.4f * breath, 1 + breath, 1 + breath);
    }

    public void Destroy()
    {
        headshot?.Dispose();
        root?.Destroy();
        root = null;
        cam = null;
        headCamera = null;
        headshot = null;
        avatar = null;
        key = null;
    }

    private void Spawn(bool isWoman)
    {
        avatar?.Node.Destroy();
        woman = isWoman;
        avatar = ActorFactory.SpawnPlayer(isWoman, Ensure());
        avatar.Node.Name = "Preview avatar";
        avatar.PositionCm = Vector3.Zero;
        avatar.AngleDeg = angle;
        avatar.Ready += ready =>
        {
            if (ready.Animator != null) ready.Animator.AlwaysUpdate = true;
        };
    }

    /// <param name="wanted">Whether there is a character to show.</param>
    private bool UpdateVisibility(bool wanted, bool visible)
    {
        if (wanted) Ensure();
        if (cam == null) return false;
        return cam.Enabled = visible && avatar != null;
    }

    private float Sway() => angle = 18 * MathF.Sin((float)(0.5 * Clock.Unscaled)) + 20;

    private Node Ensure()
    {
        if (root is { Alive: true }) return root;
        root = new Node("Character Preview", Boot.Root) { Position = origin };
        cam = NewCamera("Preview Camera", Color.Bytes(20, 24, 34));
        cam.Near = 0.1f;
        cam.Depth = 5;
        cam.Enabled = false;
        return root;
    }

    private Camera NewCamera(string name, Color background)
    {
        var made = new Node(name, root).Add<Camera>();
        made.Clear = CameraClear.Color;
        made.Background = background;
        made.Layers = ~(1u << UiLayer);
        return made;
    }
}
