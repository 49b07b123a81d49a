using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What tickets have changed about how a character looks.</summary>
public sealed class Looks
{
    public float Height { get; set; } = 1;
    public float Width { get; set; } = 1;
    public string Title { get; set; } = "";
    public ushort[] Skins { get; set; } = new ushort[ProtoConst.eSkinItem_Max];
}
