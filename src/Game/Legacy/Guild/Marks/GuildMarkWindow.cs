using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Registers the mark of the guild or of its union, from a BMP file in the player's picture folder.</summary>
internal sealed class GuildMarkWindow(LegacyKit kit) : GuildWindow(kit, "GuildMark")
{
    public const string GuildFolder = "munpamark", UnionFolder = "UnionMark";

    private const int FileNameLength = 30;
    private const int GuildHint = 303, UnionHint = 1114, Failed = 709;

    private string name = "";
    private bool forUnion;

    public override bool HoldsDeal => true;

    public static string Folder(string kind) => Path.Combine(AppFolders.Persistent, "Image", kind);

    public void Begin(bool union)
    {
        forUnion = union;
        name = "";
        if (Show()) ShowTheWay();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, CloseDeal);
        Statics(layout, win);
        Area(layout, win, "GDM_INFOTEXT", ItemDb.Msg(forUnion ? UnionHint : GuildHint));
        Edit(layout, win, "GDM_NAMEEDIT", name, FileNameLength, text => name = text)?.Accept = null; // the name of a file on this computer
        Btn(layout, win, forUnion ? "GUM_REGISTOKBTN" : "GDM_REGISTOKBTN", Confirm);
        return win;
    }

    // The hint names only the last folders of the way.
    private void ShowTheWay()
    {
        var folder = Folder(forUnion ? UnionFolder : GuildFolder);
        try
        {
            Directory.CreateDirectory(folder);
            GameMessages.Line($"โฟลเดอร์ของภาพ: {folder}", keep: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[VQ] {folder} for guild marks can't be made: {e.Message}");
        }
    }

    // A name that would lead out of the folder names no file.
    private static byte[]? Read(string kind, string file, int rows) =>
        file.ContainsAny('/', '\\', ':') ? null : MarkPixels.ReadMarkBitmap(Path.Combine(Folder(kind), file), rows);

    private void Confirm()
    {
        if (name == "") GameMessages.Line(Txt.TypeNameFirst, keep: true);
        if (name == "" || forUnion && !Client.Union.Check(GuildUnionSession.Cond.Mark)) return;
        if (!(forUnion ? SendUnionMark() : SendGuildMark())) GuildText.Chat(Failed);
        CloseDeal();
    }

    private bool SendGuildMark() =>
        (Read(GuildFolder, name, MarkPixels.GuildRows) ?? Read(GuildFolder, name + ".bmp", MarkPixels.GuildRows)) is { } pixels
        && Guild.Offices.SendMarkUpdate(pixels);

    private bool SendUnionMark() => Client.Union.RegistMark(Read(UnionFolder, name + ".bmp", MarkPixels.UnionRows));
}
