namespace VQ.Net;

/// <summary>A number, usually a character's id, and the character's name.</summary>
public sealed class MemberMsg : MSGBASE
{
    public uint PlayerID;
    public string Name = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref PlayerID);
        f.Str(ref Name, 17);
    }
}

/// <summary>A note on its way to the server.</summary>
public sealed class SendNoteMsg : MSGBASE
{
    public uint FromId;
    public string From = "", To = "", Text = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref FromId);
        f.Str(ref From, 17);
        f.Str(ref To, 17);
        f.StrTail(ref Text, NoteSession.MaxLength + 1, trim: true);
    }
}

/// <summary>Asks to delete a note, and confirms it.</summary>
public sealed class DelNoteMsg : MSGBASE
{
    public uint Id;
    public int Last; // 1 for the last of several: its answer reloads the page

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Id);
        f.I32(ref Last);
    }
}
