/*
 * Gives names to the message numbers that the killing mode and the looting put into the session's
 * events, together with the arguments for the text. A number and its arguments belong together at
 * each call. 0 is not among them, since the callers use it for no line.
 */
namespace VQ.Net;

/// <summary>The numbered messages of player killing and of the wanted list.</summary>
public static class PkMessageIds
{
    public const int NotAllowed = 145, TooSoon = 146, ModeOn = 147, ModeOff = 148, AskMode = 149, ModeOver = 628, Prolonged = 698;
    public const int InContest = 550, WrongState = 557, WhileHidden = 1329;
    public const int AllowedHere = 558, NowForbidden = 626, NowAllowed = 627;

    public const int TooFar = 561, BeingLooted = 562, NoRoom = 569, NoPicksLeft = 574, ItemDestroyed = 688;
    public const int ItemTaken = 563, ItemLost = 564, MoneyTaken = 565, MoneyLost = 566, ExpTaken = 567, ExpLost = 568;

    public const int TooPoor = 117, Paid = 118, PrizeOutOfRange = 559, Registered = 426;
    public const int AskToBuy = 886, RightBought = 429, RightsFull = 542, RightHeld = 543, HeroWanted = 675;
    public const int BuyFailed = 570, HuntersFull = 693, AskToGiveUp = 887, GivenUp = 428;
    public const int HuntDone = 427, HuntedByOther = 437, OwnCaseClosed = 682, CaseClosed = 683;
}
