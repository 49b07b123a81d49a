/*
 * Answers what other features ask about the guild by passing the question on to the part that owns
 * the state, such as the charter, the roster, the offices or the warehouse. Nothing is stored
 * here, so an answer changes as soon as its part does. Only the limits on members and students are
 * worked out in place, from the level and the roster's counts.
 */
namespace VQ.Net;

// What other features ask of the guild most often.
public sealed partial class GuildSession
{
    /// <summary>0 while the guild is unknown.</summary>
    public uint Id => Charter.Id;
    public string Name => Charter.Name;
    public uint MasterId => Charter.MasterId;
    public string MasterName => Charter.MasterName;
    public uint UnionIdx => Charter.UnionIdx;
    public string Notice => Charter.Notice;
    public byte Level => Charter.Level;
    public ushort Location => Charter.Location;
    public int Point => Points.Point;

    public IReadOnlyList<GuildMember> Members => Roster.Members;
    public int MemberCount => Roster.Members.Count;
    public int StudentCount => Roster.StudentCount;
    /// <summary>
    /// Ten members for each level, so level 3 allows 30 and level 5 allows 50. An unknown level 0
    /// gives 0, and so does a level above the highest, which leaves no room for anyone.
    /// </summary>
    public int MaxMemberNum => Level <= MaxLevel ? Level * MembersPerLevel : 0;
    /// <summary>
    /// Students are in the roster's count but have a limit of their own, so they are taken off
    /// first: at level 3, 32 members with 4 students count as 28 of 30, and there is room.
    /// </summary>
    public bool CanAddMember => MemberCount - StudentCount < MaxMemberNum;
    public bool CanAddStudent => StudentCount < StudentMax;

    /// <summary>Whom an expulsion, a new rank or a nickname is meant for.</summary>
    public uint SelectedMember { get => Membership.Selected; set => Membership.Selected = value; }

    public GuildMember? Find(uint id) => Roster.Find(id);
    public string MemberName(uint id) => Find(id)?.Name ?? "";
    public List<GuildMember> SortedMembers() => Roster.Sorted();

    public bool AddMemberSyn(uint player) => Invitation.AddMemberSyn(player);
    public bool AddStudentSyn(uint player, int level) => Invitation.AddStudentSyn(player, level);
    public void SetGuildLevel(byte level) => Charter.SetGuildLevel(level);
    public bool NoteSyn(string text) => Offices.NoteSyn(text);
    public int NoteAcks => Offices.NoteAcks;
    public byte[]? Mark(uint mark) => Offices.Mark(mark);

    public bool SosSend(uint member, uint map, uint point, uint channel) => Sos.Ask(member, map, point, channel);
    public bool SosCancel() => Sos.Cancel();
    public void SosAnswer(bool yes) => Sos.Answer(yes);
    public int SosCloses => Sos.Closes;

    public bool IsUsingPlusTime(int kind) => Points.IsUsingPlusTime(kind);
    public int PlusTimeAddData(int kind) => Points.PlusTimeAddData(kind);

    public bool StoragePacket(Packet p) => Warehouse.Receive(p);
    public bool OnPlainMoveAck(Packet p) => Warehouse.OnPlainMoveAck(p);
    public void OnMoveError() => Warehouse.EndMove();
}
