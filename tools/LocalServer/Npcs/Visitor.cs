/*
 * Represents an NPC that exists only as a being on a place, created and entered through Bring, and
 * describes it to clients when it appears.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>An NPC that the server adds to a map. Clients add the permanent NPCs by themselves.</summary>
public sealed class Visitor(uint id, string name, Atlas.Person person) : Being
{
    public override uint Id => id;

    public Atlas.Person Person => person;

    public static Visitor Bring(Place place, string name, Atlas.Person person)
    {
        // The walk stands still at the person's position, the same point that TalkRange measures
        // to and AppearanceMessage reports, so the three agree.
        var visitor = new Visitor(place.NewId(), name, person) { Walk = Walk.Standing(person.At) };
        place.Enter(visitor, place.World.Now);
        return visitor;
    }

    public override (int, IWireStruct) AppearanceMessage(long now, bool arriving) => (P.MP_USERCONN_NPC_ADD, new SEND_NPC_TOTALINFO
    {
        BaseObjectInfo = { dwObjectID = id, ObjectName = name },
        TotalInfo = { NpcKind = (ushort)person.Kind, NpcUniqueIdx = (ushort)person.Unique, MapNum = Place!.Map.Number },
        MoveInfo = { CurPos = person.At.ToWire() },
        bLogin = arriving ? (byte)1 : (byte)0,
    });
}
