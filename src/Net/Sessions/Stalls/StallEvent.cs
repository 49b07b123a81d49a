namespace VQ.Net;

/// <summary>What has happened to a stall; see StallEvent for the values that belong to each kind.</summary>
public enum StallEventKind
{
    Chat, MsgBox, Opened, OpenFailed, Closed, GuestIn, GuestOut, AskPrice, AskUpdate, Trade, FindResult, ItemView, TitleFailed,
    /// <summary>A change or a deal may have been made, but no answer has come.</summary>
    NoAnswer,
}

/// <summary>An event for the stall windows.</summary>
/// <param name="Msg">Number of the message for a chat line or a box.</param>
/// <param name="Db">The item whose price is to be asked.</param>
/// <param name="Pos">The slot that may be changed now.</param>
/// <param name="ByOwner">The visit has ended because the owner has closed the stall.</param>
public readonly record struct StallEvent(
    StallEventKind Kind, int Msg = 0, uint Db = 0, int Pos = 0, StallSale? Sale = null, bool ByOwner = false);
