/*
 * Applies the server's bounty messages to the session's state: the rights in List, the case
 * against the hero, the reported killer and the page of rows on show. Receive checks the category
 * and length, reads the fields and hands them to a handler, which changes the state and may queue
 * events that tell of it. Names are looked up in List, so a handler must take a name before the
 * right is removed.
 */
namespace VQ.Net;

public sealed partial class WantedSession
{
    /// <summary>
    /// An entry is 8 + 17 + 11 = 36 bytes. A page is 12 rows of 26 bytes and a 2-byte page total,
    /// 314 in all.
    /// </summary>
    private const int EntrySize = 8 + NameSize + DateSize, PageSize = PerPage * (9 + NameSize) + 2;

    /// <summary>How a hunt has ended, as the journal knows it.</summary>
    public enum Ending : uint { Completed = 1, NotCompleted = 2, CharacterDeleted = 3, GivenUp = 4, Destroyed = 6 }

    /// <summary>A message that is cut short is not taken.</summary>
    public bool Receive(Packet p)
    {
        if (p.Category != MP.WANTED || p.Length < Framing.BaseSize) return false;
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            // A guard that fails drops through to default, so a short message returns false and
            // Touch is not reached.
            case P.MP_WANTED_INFO_BY_USERLOGIN when r.Need(4): OnLogin(r); break;

            case P.MP_WANTED_ORDERLIST_ACK when r.Need(PageSize): OnPage(Mode.Npc, r); break;
            case P.MP_WANTED_MYLIST_ACK when r.Need(PageSize): OnPage(Mode.My, r); break;
            case P.MP_WANTED_SEARCH_ACK when r.Need(PageSize): OnPage(Mode.Search, r); break;
            case P.MP_WANTED_ORDERLIST_NACK: ShowPage(Mode.Npc, [], 0); break;
            // The guard itself reads the code: 0 shows an empty list, and another value falls to
            // the next case, which takes the message and changes no rows.
            case P.MP_WANTED_MYLIST_NACK when r.U8() == 0: ShowPage(Mode.My, [], 0); break;
            case P.MP_WANTED_MYLIST_NACK or P.MP_WANTED_SEARCH_NACK: break;

            // Arguments are evaluated left to right, so their order here must stay the order of
            // the fields in the message.
            case P.MP_WANTED_KILLEDBYPLAYER when r.Need(NameSize + 4): OnKilled(r.Str(NameSize), r.U32()); break;
            case P.MP_WANTED_REGIST_ACK: OnRegistered(); break;
            case P.MP_WANTED_REGIST_NACK: ForgetMurderer(Wait.Done); break;

            case P.MP_WANTED_BUYRIGHT_ACK when r.Need(EntrySize): OnBought(ReadEntry(r)); break;
            case P.MP_WANTED_BUYRIGHT_NACK: Chat(r.I32() == FullVolunteer ? PkMessageIds.HuntersFull : PkMessageIds.BuyFailed); break;
            case P.MP_WANTED_GIVEUPRIGHT_ACK when r.Need(4): OnGivenUp(r.U32()); break;
            case P.MP_WANTED_COMPLETE when r.Need(8): OnCompleted(r.U32(), r.U32()); break;
            case P.MP_WANTED_NOTCOMPLETE when r.Need(4 + NameSize): OnHuntedByOther(r.U32(), r.Str(NameSize)); break;
            case P.MP_WANTED_NOTCOMPLETE_BY_DELCHR_TO_CL when r.Need(4): DeleteFromWantedList(r.U32(), Ending.CharacterDeleted); break;
            case P.MP_WANTED_DESTROYED_TO_CLIENT when r.Need(4): OnDestroyed(r.U32()); break;
            case P.MP_WANTED_LET_KNOW_REGIST: List.Clear(); break;
            default: return false;
        }
        Touch();
        return true;
    }

    private static Entry ReadEntry(ByteReader r) => new(r.U32(), r.U32(), r.Str(NameSize), r.Str(DateSize));

    private void OnLogin(ByteReader r)
    {
        HeroWantedIdx = r.U32();
        // The message replaces the whole list. Reading stops at 20 rights, at an entry whose
        // WantedIdx is 0, or where fewer than 36 bytes remain.
        List.Clear();
        while (List.Count < MaxWanted && r.Need(EntrySize) && ReadEntry(r) is { WantedIdx: not 0 } right) List.Add(right);
        Waiting = Wait.None;
        Push(EventKind.Names);
    }

    private void OnPage(Mode mode, ByteReader r)
    {
        var rows = new Row[PerPage];
        // All 12 rows are read, even the empty ones, because the page total lies behind the last
        // of them.
        for (var i = 0; i < PerPage; i++) rows[i] = new(r.U32(), r.Str(NameSize), r.U32(), r.U8());
        ShowPage(mode, [.. rows.TakeWhile(row => row.WantedIdx != 0)], r.U16());
    }

    private void OnKilled(string name, uint killer)
    {
        MurdererName = name;
        MurdererId = killer;
        // This must come before RegistKillerSyn, which sends nothing unless Waiting is Start.
        Waiting = Wait.Start;
        var prize = Game.Lookups.Hero.AutoRegist();
        var registered = prize != 0 && killer != 0 && killer != HeroId && RegistKillerSyn(prize);
        // The hero is asked when no automatic bounty went out. With a prize of 500,
        // RegistKillerSyn refuses it as below 1,000, and both that message and Regist are queued.
        if (!registered) Push(EventKind.Regist);
    }

    private void OnRegistered()
    {
        ForgetMurderer();
        Chat(PkMessageIds.Registered);
    }

    private void OnBought(Entry right)
    {
        List.TryAddBounded(right);
        Push(EventKind.MoneyChat, PkMessageIds.Paid, LiveMiscSession.Comma(Charge));
        Chat(PkMessageIds.RightBought, right.Name);
        Push(EventKind.Names);
    }

    private void OnGivenUp(uint idx)
    {
        Chat(PkMessageIds.GivenUp, NameOf(idx) ?? "");
        Delete(idx);
        // Rows are a copy from the server that Delete does not touch, so the first page is asked
        // for anew.
        MyWantedListSyn(1);
        Push(EventKind.Names);
    }

    private void OnCompleted(uint idx, uint prize) =>
        EndHunt(idx, Ending.Completed, PkMessageIds.HuntDone, NameOf(idx) ?? "", LiveMiscSession.Comma(prize));

    private void OnHuntedByOther(uint idx, string hunter) =>
        EndHunt(idx, Ending.NotCompleted, PkMessageIds.HuntedByOther, hunter, NameOf(idx) ?? "");

    private void OnDestroyed(uint idx)
    {
        if (idx == HeroWantedIdx)
        {
            HeroWantedIdx = 0;
            // The hero's own case is no right in List, so nothing is deleted or written to the
            // journal.
            Chat(PkMessageIds.OwnCaseClosed);
        }
        else if (NameOf(idx) is { } name) EndHunt(idx, Ending.Destroyed, PkMessageIds.CaseClosed, name);
    }

    /// <summary>
    /// Callers look up the name while building args, which happens before the right is deleted
    /// here.
    /// </summary>
    private void EndHunt(uint idx, Ending ending, int msg, params object[] args)
    {
        Chat(msg, args);
        DeleteFromWantedList(idx, ending);
        Push(EventKind.Names);
    }

    private void DeleteFromWantedList(uint idx, Ending ending)
    {
        // The name must be read before Delete. The journal gets the enum's number, so renumbering
        // Ending changes what is recorded.
        Game.LiveMisc.AddWantedJournal(NameOf(idx), (uint)ending);
        Delete(idx);
    }

    private void Delete(uint idx) => List.RemoveAll(right => right.WantedIdx == idx);
}
