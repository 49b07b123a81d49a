/*
 * Draws the eyes and brows of the face, each around an origin of its own, so that the paths stay
 * small and near zero. The first DrawEye moves the canvas to the eye's place and settles which
 * look this frame shows; its overload then draws that look with the shared shape helpers. DrawBrow
 * moves the canvas too, but mirrors it for the right side. Both put the canvas back, because the
 * next part counts from the face's own corner again.
 */
namespace VQ.SampleContent;

internal sealed partial class EmojiFace
{
    private void DrawEye(float x, bool left)
    {
        canvas.Save();
        canvas.Translate(x, 29);
        // A blink shuts the eye in frame 2 only. The four looks left out are drawn as bare lines
        // with no open eye, so they stay as they are.
        DrawEye(emoji.Move == Move.Blink && frame == 2 && emoji.Eyes is not (Eyes.Happy or Eyes.Squeezed or Eyes.Crossed or Eyes.Dizzy)
            ? Eyes.Closed
            : emoji.Eyes, left);
        canvas.Restore();
    }

    private void DrawEye(Eyes look, bool left)
    {
        // A look without a case leaves the eye empty.
        switch (look)
        {
            case Eyes.Open:
            // A wink keeps the left eye open; the right one fails this test and gets the happy arc
            // below.
            case Eyes.Wink when left:
                Oval(ink, 0, 0, 3.3f, 4.4f);
                Spark(-1, -1.6f);
                break;
            case Eyes.Happy:
            case Eyes.Wink:
                Line("M-5.2 2.4 Q0 -6.4 5.2 2.4", 2.8f);
                break;
            case Eyes.Closed:
                Line("M-5.2 -0.6 Q0 4.6 5.2 -0.6", 2.6f);
                break;
            case Eyes.Wide:
                Disc(ink, 0, 0, 6.9f);
                Disc(white, 0, 0, 5.9f);
                Disc(ink, 0, 0, 2.3f);
                break;
            case Eyes.Hearts:
                // The heart beats by growing with the frame: 6.4, 7.1, then 7.8.
                Heart(0, 0, 6.4f + frame * 0.7f);
                break;
            case Eyes.Stars:
                Star(0, 0, 6.6f + frame * 0.7f);
                break;
            case Eyes.Crossed:
                Line("M-4 -4 L4 4 M4 -4 L-4 4", 2.8f);
                break;
            case Eyes.Dizzy:
                Line("M0 0 q2 -2.4 3.2 0.2 q0 4 -3.8 3.6 q-5.2 -0.8 -4.6 -5.4 q1.2 -5 6.6 -4.4", 1.9f);
                break;
            case Eyes.Squeezed:
                // The tip of the angle points to the nose on both sides, so the path is turned
                // round for the right eye.
                Line(left ? "M-4 -4 L4 0 L-4 4" : "M4 -4 L-4 0 L4 4", 2.7f);
                break;
            case Eyes.Aside:
                Oval(white, 0, 0, 5.6f, 4.8f);
                Line("M-5.6 -1.6 Q0 -6.4 5.6 -1.6", 1.7f);
                // The pupil sits right of the middle in both eyes, not mirrored, so that they look
                // the same way.
                Disc(ink, 2.4f, 0, 2.9f);
                break;
            case Eyes.Down:
                Oval(ink, 0, 2, 3, 2.8f);
                Line("M-4.8 -0.8 Q0 -2.4 4.8 -0.8", 1.8f);
                break;
            case Eyes.Sleepy:
                Oval(ink, 0, 1.6f, 3, 2.6f);
                Line("M-5 0 L5 0", 2.2f);
                break;
            case Eyes.Teary:
                Disc(ink, 0, 0, 5);
                Spark(-1.6f, -1.8f, 1.7f);
                Spark(1.5f, 1.8f, 1.1f);
                Oval(water, 0, 4.6f, 4, 1.5f);
                break;
            case Eyes.Coins:
                WindowPieces.Coin(canvas, 0, 0, 6.4f, Palette.Gold);
                break;
            case Eyes.Narrow:
                Oval(ink, 0, 0.6f, 3.4f, 2.2f);
                Line(left ? "M-5 -2.4 L5 -0.6" : "M-5 -0.6 L5 -2.4", 1.9f);
                break;
        }
    }

    private void DrawBrow(float x, bool left)
    {
        if (emoji.Brows == Brows.None) return;
        canvas.Save();
        // Wide eyes reach 6.9 up from their middle, more than the others, so the brow moves up by
        // 2.1 to clear them.
        canvas.Translate(x, emoji.Eyes == Eyes.Wide ? 18.4f : 20.5f);
        // The paths are written for the left brow, where positive x is the end at the nose. An
        // angry brow thus drops to 3 at the nose on either side.
        if (!left) canvas.Scale(-1, 1);
        Line(emoji.Brows switch
        {
            Brows.Raised => "M5.4 -2 Q0 -3.1 -5.4 -1.4",
            Brows.Angry => "M5.4 3 Q0 -1 -5.4 -2.2",
            Brows.Worried => "M5.4 -2.8 Q0 -2 -5.4 1.6",
            Brows.OneUp when !left => "M5.4 -3.2 Q0 -4.1 -5.4 -2.2",
            _ => "M5.4 0 Q0 -1.2 -5.4 0.4",
        }, 2.3f);
        canvas.Restore();
    }
}
