namespace VQ.Game.Systems;

/// <summary>Brings a text into the tool: the clipboard's, or that of a file which the host lets the user pick.</summary>
internal sealed class GmImport
{
    private Action<string>? receiver;
    private int sequence;

    public void PickGmText(Action<string> into)
    {
        receiver = into;
        sequence++;
        into(Window.Clipboard);
    }

    public void Cancel()
    {
        receiver = null;
        sequence++;
    }

    /// <summary>
    /// Receives the text of a picked file. Its first line is the number of the pick; the answer to an earlier pick is ignored.
    /// </summary>
    public void Deliver(string text)
    {
        if (text.Split('\n', 2) is not [var head, var file] || !int.TryParse(head, out var number) || number != sequence) return;
        var into = receiver;
        receiver = null;
        into?.Invoke(file);
    }
}
