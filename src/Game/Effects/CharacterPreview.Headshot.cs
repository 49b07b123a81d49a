using VQ.Actors;

namespace VQ.Game.Effects;

// The character's head, live: a second camera keeps a texture filled with it while a character is made.
public sealed partial class CharacterPreview
{
    /// <summary>In metres. In a picture of a face, what is further before it, such as a weapon, is not drawn.</summary>
    public const float BeforeFace = 0.2f;

    private const int HeadshotPixels = 112, Samples = 4;
    private const int UiLayer = 5;
    private const float JointToFace = 0.08f;        // metres; the head's joint lies at its lower end
    private const float Away = 2;                   // metres

    private Camera? headCamera;
    private RenderTarget? headshot;

    /// <summary>The character's head, for as long as the stage stands.</summary>
    public Texture CreateHeadshot()
    {
        Ensure();
        if (headCamera == null)
        {
            headshot = new RenderTarget(HeadshotPixels, HeadshotPixels, samples: Samples) { Name = "headshot" };
            headCamera = NewCamera("Creation headshot", Color.Bytes(24, 34, 35));
            headCamera.Target = headshot;
            headCamera.Depth = 3;
            headCamera.Orthographic = true;
            headCamera.Size = 0.19f;
            headCamera.Near = Away - BeforeFace;
            headCamera.Far = 4;
            headCamera.Node.Position = new Vector3(0, 1.59f, -Away);
        }
        headCamera.Enabled = true;
        smoothTurn = TurnDeg;
        return headshot!;
    }

    private void TakeHeadshots(bool on)
    {
        if (headCamera != null) headCamera.Enabled = on;
    }

    /// <summary>Not everybody is equally tall.</summary>
    private void AimAtHead()
    {
        if (headCamera == null || avatar?.Body?.FindNode(PlayerAvatar.NodeHead) is not { } head) return;
        headCamera.Node.Position = headCamera.Node.Position with { Y = head.WorldPosition.Y - origin.Y + JointToFace };
    }
}
