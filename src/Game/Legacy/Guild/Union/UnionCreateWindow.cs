/*
 * Asks for the name of a new union and sends it to the union's session. Begin empties the field
 * and shows the window; Confirm sends but leaves it open, and LegacyGuildUnion closes it when the
 * session reports so.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Names a new union.</summary>
internal sealed class UnionCreateWindow(LegacyKit kit) : GuildWindow(kit, Name)
{
    public const string Name = "GuildUnionCreate";

    private const int About = 1125;

    private string name = "";

    public override bool HoldsDeal => true;

    public bool Begin()
    {
        name = "";
        return Show();
    }

    public void Close() => CloseDeal();

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Close);
        Statics(layout, win);
        Edit(layout, win, "GDU_NAME", name, NameLength, text => name = text);
        Area(layout, win, "GDU_TEXT", ItemDb.Msg(About));
        Btn(layout, win, "GDU_OKBTN", Confirm);
        return win;
    }

    private void Confirm()
    {
        // The limit counts TIS-620 bytes, in which a Thai letter takes one byte.
        if (name == "") GameMessages.Line(Txt.TypeNameFirst, keep: true);
        else if (Tis620.ByteCount(name) is > 0 and <= NameLength) Client.Union.CreateSyn(name);
    }
}
