namespace VQ.Net;

/// <summary>Logs an account in at the login server.</summary>
public sealed class MSG_LOGIN_SYN : MSGBASE
{
    public uint AuthKey; // the key from the server's hello
    public string id = ""; // account name
    public string pw = ""; // password
    public string pn = ""; // protection number
    public string Mac = ""; // this device: 12 hexadecimal digits in the form of a hardware address
    public string Version = ""; // of the client
    public string IP = "";
    public ushort ServerNum;
    public byte gate;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref AuthKey);
        f.Str(ref id, 17);
        f.Str(ref pw, 17);
        f.Str(ref pn, 17);
        f.Str(ref Mac, 18);
        f.Str(ref Version, 256);
        f.Str(ref IP, 18);
        f.U16(ref ServerNum);
        f.U8(ref gate);
    }
}
