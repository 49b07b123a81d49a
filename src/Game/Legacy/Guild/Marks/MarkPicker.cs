namespace VQ.Game.Legacy;

/// <summary>Receives a picture from a file chooser outside the client, which finds it by its node's name.</summary>
public sealed class MarkPicker : Component
{
    public const string NodeName = "VQ guild mark picker";

    private static MarkPicker? picker;

    private Action<string>? picked;

    /// <param name="done">Gets the next picture as a mark's pixels, or null.</param>
    public static void PickMarkImage(int rows, Action<byte[]?> done)
    {
        if (picker is not { Node.Alive: true }) picker = new Node(NodeName, Boot.Root).Add<MarkPicker>();
        picker.picked = value => done(MarkPixels.MarkFromImage(value, rows));
    }

    /// <param name="value">The file in Base64.</param>
    public void OnPicked(string value)
    {
        var once = picked;
        picked = null;
        once?.Invoke(value);
    }
}
