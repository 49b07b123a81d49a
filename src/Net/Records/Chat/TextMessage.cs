namespace VQ.Net;

/// <summary>A message whose last field is a line of text. Players' lines travel trimmed: they end at their terminator.</summary>
public abstract class TextMessage : MSGBASE
{
    public string Msg = "";

    public bool Trim { get; set; }

    protected void Text(WireFields f) => f.StrTail(ref Msg, 128, Trim);
}
