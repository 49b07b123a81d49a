using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The acquaintances of test runs, who say yes to everything, and the orders that make them act.</summary>
public sealed class FriendOrders(World world)
{
    /// <summary>
    /// The id is this plus the index in names, so the eleven names take 30201 to 30211. Reordering
    /// the names gives them other ids.
    /// </summary>
    public const uint FirstId = 30_201;

    private const int Level = 40;

    // The first is a woman.
    private static readonly string[] names =
    [
        "Meihua", "OldCrane", "ลมเหนือ", "IronFan", "Lotus88", "ดาบเดียวดาย", "SilentBamboo", "Wanderer", "TeaMaster", "RedLantern",
        "Moonlit",
    ];

    public static int Count => names.Length;

    public static IEnumerable<string> Names => names;

    public void Open()
    {
        var orders = world.Orders;
        orders.On("acquaint", (hero, arguments) => Acquaintance(hero, arguments.Int(0)));
        orders.On("befriend", (hero, arguments) => Acquaintance(hero, arguments.Int(0))
            .SendRequest(MP.FRIEND, P.MP_FRIEND_ADD_SYN, new MSG_NAME { Name = hero.Character.Name }));
        orders.On("farewell", (hero, arguments) => Acquaintance(hero, arguments.Int(0)).Close());
        orders.On("note", (hero, arguments) => Acquaintance(hero, arguments.Int(0))
            .SendRequest(MP.NOTE, P.MP_NOTE_SENDNOTE_SYN, new SendNoteMsg { To = hero.Character.Name, Text = arguments.Rest(1) }));
        orders.On("linkitem", (hero, arguments) => LinkWeapon(Acquaintance(hero, arguments.Int(0))));
    }

    private StandIn Acquaintance(Hero hero, int index)
    {
        // The cast turns a negative index into a huge number, so one comparison refuses both ends:
        // -1 becomes 4294967295.
        if ((uint)index >= names.Length) throw new InvalidArgumentsException();
        var one = world.StandIns.Bring(FirstId + (uint)index, names[index], hero, woman: index == 0);
        one.Hero!.SetLevel(Level);
        Agree(MP.FRIEND, P.MP_FRIEND_ADD_INVITE, P.MP_FRIEND_ADD_ACCEPT);
        Agree(MP.MARRY, P.MP_MARRY_ADD_INVITE, P.MP_MARRY_ADD_ACCEPT);
        Agree(MP.SHITU, P.MP_SHITU_ADD_INVITE, P.MP_SHITU_ADD_ACCEPT);
        // The greeting that clients send on entering a map; it lets his friends know that he is
        // there.
        one.SendRequest(MP.FRIEND, P.MP_FRIEND_LOGIN, new MSGBASE());
        return one;

        // The yes must carry the inviter's id, because the desks look up the open invitation by
        // it.
        void Agree(int category, int question, int yes) =>
            one.On<MemberMsg>(category, question, inviter => one.SendRequest(category, yes, new MSG_DWORD { dwData = inviter.PlayerID }));
    }

    private static void LinkWeapon(StandIn one)
    {
        var weapon = one.Hero!.Items.At(Slots.Weapon)!;
        one.SendRequest(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { Msg = $"{ChatMarks.ItemLink}{weapon.Id}ก๚{weapon.Kind}" });
    }
}
