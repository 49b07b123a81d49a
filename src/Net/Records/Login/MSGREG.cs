namespace VQ.Net;

/// <summary>Registers an account or changes its password. The one message body without an object id.</summary>
public sealed class MSGREG : WireRecord
{
    public string ID = "";
    public string pwd = ""; // the old one when it is being changed
    public string tel = ""; // telephone number
    public string email = "";
    public string NewPwd = ""; // empty in a registration
    public byte[] temp = new byte[512]; // always zero
    public string Mac = ""; // this device, as in a login

    protected override void Fields(WireFields f)
    {
        f.Str(ref ID, 20);
        f.Str(ref pwd, 20);
        f.Str(ref tel, 20);
        f.Str(ref email, 50);
        f.Str(ref NewPwd, 20);
        f.Bytes(ref temp, 512);
        f.Str(ref Mac, 18);
    }
}
