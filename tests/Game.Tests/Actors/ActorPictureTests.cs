/*
 * Draws the figure in an invisible window and checks the colour of pixels where given points of
 * its body must appear, which ties the axes, the camera and the skinning together.
 */
namespace VQ.Game.Tests.Actors;

public sealed class ActorPictureTests
{
    [GpuFact]
    public void A_figure_faces_minus_z_with_its_right_arm_at_minus_x_and_moves_as_its_bones_do()
    {
        using var stage = new ActorStage(window: true);
        var model = stage.Model();
        // Textures arrive after the model, and the colours mean nothing before that.
        ActorStage.Until(() => model.TexturesPending == 0);
        Vector3 nose = new(0.02f, 1.64f, -0.255f), arm = new(-0.225f, 1.1f, -0.05f);     // beside the letters on them

        var front = stage.Shoot(new(0, 1.2f, -3), new(0, 1.2f, 0), "front");
        Assert.True(IsBlue(front, nose));
        Assert.True(IsBlue(front, arm));
        Assert.False(IsBlue(front, arm with { X = 0.15f }));
        Assert.True(stage.Camera.ToScreen(arm).X < stage.Camera.ToScreen(nose).X);
        var behind = stage.Shoot(new(0, 1.2f, 3), new(0, 1.2f, 0), "behind");
        Assert.False(IsBlue(behind, nose));

        // Shoot runs three more frames before its picture, so the motion is held for a comparison
        // with frame 10.
        model.Animator.PlayOneShot(model.Base.Data.GetMotion(Puppet.Nod), Puppet.Nod, OneShotEnd.Hold, fade: 0);
        model.Animator.SetFrame(10);
        var nod = stage.Shoot(new(-3, 1.2f, 0), new(0, 1.2f, 0), "nod");
        // The second matrix of 16 is the head's, whose joint rests at height 1.5; the nose is
        // taken relative to it and then turned. Seen from the side, x hardly matters and is left
        // at 0.
        var head = VqcmPose.World(model.Base.Data, model.Animator.Clip, 10).AsSpan(16, 16);
        Vector3 local = nose - new Vector3(0, 1.5f, 0);
        var lowered = new Vector3(0, (float)(head[5] * local.Y + head[9] * local.Z + head[13]),
            (float)(head[6] * local.Y + head[10] * local.Z + head[14]));
        Assert.True(lowered.Y < 1.5f);
        Assert.True(IsBlue(nod, lowered));
        Assert.False(IsBlue(nod, nose));
        Assert.Empty(stage.Warnings);

        // The camera is asked where it stands now, so a picture must be checked before the next
        // Shoot.
        bool IsBlue(Picture picture, Vector3 place)
        {
            var at = stage.Camera.ToScreen(place);
            var pixel = picture.Pixels.AsSpan(((int)at.Y * picture.Width + (int)at.X) * 4, 4);
            return pixel[2] > pixel[0] + 40 && pixel[2] > 120;      // the background is darker
        }
    }
}
