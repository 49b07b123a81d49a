/*
 * Sends the code lock's requests to the server and tracks the lock's state from the answers. A
 * request changes nothing here: Status moves to locked or unlocked when OnItem receives an
 * acknowledgement and passes it to Become. A refusal opens a window and leaves the state as it
 * was.
 */
namespace VQ.Net;

/// <summary>The code lock on the hero's items. The code passes through to the server and is kept nowhere.</summary>
internal sealed class Safe(ItemSession items) : ItemFeature(items)
{
    public int Status { get; private set; } = SafeStatus.NoCode;

    /// <summary>
    /// Resets Status alone; the hero's SafeStatic keeps its value.
    /// </summary>
    public void Clear() => Status = SafeStatus.NoCode;

    public bool Check(string pin) => Send(P.MP_ITEM_SAFE_CHECK_SYN, new SafeCheck { Pin = pin });

    public bool Change(string oldPin, string newPin, int type) =>
        Send(P.MP_ITEM_SAFE_CHANGE_SYN, new SafeChange { OPin = oldPin, NPin = newPin, Type = (ushort)type });

    public bool Lock() => Send(P.MP_ITEM_SAFE_LOCK_SYN, new MSG_DWORD { dwData = Magic });

    public bool OnItem(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_SAFE_CHECK_ACK: Become(SafeStatus.Unlocked, Legacy2.SafeUnlocked); break;
            // A changed code leaves the items locked, just as an explicit lock does.
            case P.MP_ITEM_SAFE_CHANGE_ACK or P.MP_ITEM_SAFE_LOCK_ACK: Become(SafeStatus.Locked, Legacy2.SafeShow); break;
            case P.MP_ITEM_SAFE_CHECK_NACK: Items.Notices.Win(Legacy2.SafeLock, true); break;
            case P.MP_ITEM_SAFE_CHANGE_NACK: Items.Notices.Win(Legacy2.SafeUnLockMode, true); break;
            default: return false;
        }
        return true;
    }

    private void Become(int status, Legacy2 signal)
    {
        Status = status;
        // With no hero loaded, the state is held in Status alone.
        Hero?.ChrTotalInfo.SafeStatic = status;
        Items.Notices.Win(signal, true);
    }
}

/// <summary>The values of a character's <c>SafeStatic</c>.</summary>
public static class SafeStatus
{
    public const int NoSafe = -5, NoCode = -1, Locked = 0, Unlocked = 1;
}
