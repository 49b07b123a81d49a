namespace VQ.Net;

/// <summary>The widths of the guilds' texts and pictures, in bytes. A text's last byte is its NUL.</summary>
public static class GuildWire
{
    public const int Name = 17, Intro = 61, Letter = 128, Notice = 151, Note = 256;
    public const int Mark = 384, UnionMark = 480;
}

public sealed class GuildCreateRequest : MSGBASE
{
    public string Name = "", Intro = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, GuildWire.Name);
        f.Str(ref Intro, GuildWire.Intro);
    }
}

public sealed class GuildIntroUpdate : MSGBASE
{
    public uint Index;
    public string Intro = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Index);
        f.Str(ref Intro, GuildWire.Intro);
    }
}

/// <summary>A guild of the trainee registry, and a letter between it and its applicants.</summary>
public sealed class MunhaNote : MSGBASE
{
    public uint Data;
    public string Intro = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Data);
        f.Str(ref Intro, GuildWire.Letter);
    }
}

/// <summary>The request to give a nickname, and its answer.</summary>
public sealed class GuildNickname : MSGBASE
{
    public uint Target;
    public string Nick = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Target);
        f.Str(ref Nick, GuildWire.Name);
    }
}

/// <summary>The request to change the notice, and its answer.</summary>
public sealed class GuildNotice : MSGBASE
{
    public uint Guild;
    public string Text = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Guild);
        f.StrTail(ref Text, GuildWire.Notice, trim: true);
    }
}

/// <summary>A note to everybody in a guild or in a union.</summary>
public sealed class GuildSendNote : MSGBASE
{
    public uint FromId; // the guild or the union
    public string FromName = "", Note = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref FromId);
        f.Str(ref FromName, GuildWire.Name);
        f.StrTail(ref Note, GuildWire.Note, trim: true);
    }
}

/// <summary>16 x 12 pixels in RGB565, the top row first.</summary>
public sealed class GuildMarkImage : MSGBASE
{
    public uint Guild;
    public uint Mark; // 0 in a request: the server gives the number
    public byte[] Pixels = [];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Guild);
        f.U32(ref Mark);
        f.Bytes(ref Pixels, GuildWire.Mark);
    }
}

public sealed class UnionMarkImage : MSGBASE
{
    public uint Mark, Union;
    public byte[] Pixels = [];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Mark);
        f.U32(ref Union);
        f.Bytes(ref Pixels, GuildWire.UnionMark);
    }
}
