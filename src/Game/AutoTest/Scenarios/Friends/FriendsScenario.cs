/*
 * Takes the hero through the social windows by clicks and keys, while mock orders play the other
 * people. The steps build on each other: Befriend fills the list that UseTheList pages through and
 * thins out, and the bride and the master it leaves are written to, married and followed later.
 * TakeMaster also ends both bonds, so it must come after Marry. Nearly every action is followed by
 * a wait on the client's own state, since the answer has to come from the server first.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Friends, notes, a wedding, a master and an item link, by real input, among the server's acquaintances.</summary>
[Plays("friends")]
internal sealed class FriendsScenario : PeopleScenario
{
    private const string Bride = "Meihua", Master = "OldCrane";
    private const uint BrideId = 30_201;
    /// <summary>
    /// The bride, who is asked by the hero, and ten more who ask the hero; eleven is one more than
    /// a page of the list holds.
    /// </summary>
    private const int Acquaintances = 11, Matchmaker = 260, Sword = 11000, Potion = 8000;
    private const float Soon = 10;

    private static IReadOnlyList<FriendSession.Friend> Friends => Game.Friend.List;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Befriend();
        yield return UseTheList();
        yield return ReadAndAnswer();
        yield return Marry();
        yield return TakeMaster();
        yield return OpenLink();
    }

    private IEnumerator Befriend()
    {
        Step("the empty list, a request that is accepted, and ten that the hero accepts");
        MarkTyped("ลมเหนือ");
        MarkTyped("ดาบเดียวดาย");
        Mock("acquaint 0");
        yield return Hand.Press(Key.F);
        yield return Wait(() => LegacyFriend.MainOpen, Soon, "the friend list");
        yield return Click("FRI_ADDFRIENDBTN");
        yield return Write("FRI_NAMEEDIT", Bride);
        yield return Shot("add");
        yield return Click("FRI_ADDOKBTN");
        yield return Wait(() => Game.Friend.IsInList(Bride), Soon, "the bride's yes");
        // Yields 1 to 10, as index 0 is the bride, already befriended above.
        foreach (var index in Enumerable.Range(1, Acquaintances - 1))
        {
            Mock($"befriend {index}");
            yield return Wait(() => Sys.Incoming.Open, Soon, "a friend request");
            if (index == 1) yield return Shot("asked");
            yield return Answer(Txt.Yes);
            // The bride makes the count one ahead of the index: after the request of index 1 the
            // list must hold 2, and after index 10 all 11.
            yield return Wait(() => Friends.Count > index, Soon, "the new friend");
            // The first of the ten stays online, so that with the bride exactly two are left
            // logged in at the end.
            if (index > 1) Mock($"farewell {index}");
        }
        yield return Wait(() => Friends.Count(friend => friend.LoggedIn) == 2, Soon, "the friends' logouts");
    }

    private IEnumerator UseTheList()
    {
        Step("the second page, deleting, and the whisper button");
        yield return Click("FRI_FRIENDLISTCHK2");
        yield return Hand.Hover(Need("Friend/row 3"));
        yield return Shot("list");
        yield return Click("FRI_SENDWHISPERBTN");
        // The button only prepares the whisper: the name and a space stand in the input, ready for
        // the text.
        Check(Sys.ChatUi.InputText == $"/{Master} ", $"the chat's input holds \"{Sys.ChatUi.InputText}\"");
        yield return Hand.Press(Key.Escape);
        yield return Click("FRI_PAGE2BTN");
        Check(LegacyFriend.Rows == 1, "the second page doesn't hold one friend");
        yield return Click("FRI_FRIENDLISTCHK1");
        yield return Click("FRI_DELFRIENDBTN");
        // Eleven less one leaves ten, which just fills the first page; the friend from the second
        // page has moved up.
        yield return Wait(() => LegacyFriend.Rows == FriendSession.PerPage, Soon, "the first page after a deletion");
        // A null result means that the chat took the line as a command and has nothing to object
        // to.
        Check(Sys.ChatInput.SubmitChat("/delfriend IronFan") == null, "the chat refused a friend command");
        yield return Wait(() => !Game.Friend.IsInList("IronFan"), Soon, "the deletion by name");
    }

    private IEnumerator ReadAndAnswer()
    {
        Step("notes: read, reply, delete, and the presents' tab");
        Mock("note 1 See you at the south gate at dusk. Bring potions.");
        Mock("note 0 พรุ่งนี้ไปทุ่งไผ่ด้วยกันไหม");
        // The alarm must be raised while the note window is still closed; only then is it opened
        // by key.
        yield return Wait(() => LegacyNote.Alarm, Soon, "the news of a note");
        yield return Hand.Press(Key.N);
        yield return Wait(() => LegacyNote.MainOpen && LegacyNote.Rows == 2, Soon, "two notes");
        yield return Click("Note/row 0");
        yield return Wait(() => LegacyNote.MiniMode == LegacyNote.ReadMode, Soon, "the note");
        yield return Shot("read", after: 0.2f);
        // The second click lands after the reply form has opened, and must not fall through to a
        // send button in the same place.
        yield return Click("NOTE_MREPLYBTN", times: 2);
        Check(LegacyNote.MiniOpen && LegacyNote.MiniMode == LegacyNote.WriteMode, "a double click on \"Reply\" sent the answer");
        yield return Click("NOTE_MSENDOKBTN");
        Check(LegacyNote.MiniOpen && Logged(ChatClass.SysMsg, Txt.TypeTextFirst), "an empty note was sent");
        yield return Write("NOTE_MWNOTETEXTREA", "ไปสิ เจอกันที่ประตูเมืองทิศใต้ตอนพระอาทิตย์ตก อย่าลืมยา");
        // Arrives while the answer is being written, to show that a list that refreshes itself
        // doesn't steal the focus from the text.
        Mock("note 1 And a torch.");
        yield return Wait(() => LegacyNote.Rows == 3, Soon, "a third note in the open list");
        Check(UiEvents.KeyboardTaken, "the list took the keyboard from the note");
        // Neither the Chinese letters nor the emoji belong to the allowed scripts; they must stay
        // out of the text, and the chat log must say why.
        yield return Hand.Type("再见 😀");
        Check(Logged(ChatClass.SysMsg, Txt.ThaiAndEnglishOnly), "nothing says why Chinese letters don't appear");
        yield return Shot("write", after: 0.2f);
        yield return Click("NOTE_NOTELISTCHK1");
        yield return Click("NOTE_DELNOTEBTN");
        yield return Wait(() => LegacyNote.Rows == 2, Soon, "the deletion of one note");
        yield return Click("Note/row 0");
        yield return Wait(() => LegacyNote.MiniMode == LegacyNote.ReadMode, Soon, "another note");
        LegacyNote.MenuWrite(Master);
        yield return Wait(() => Scene.All<TextField>().Any(field => field.Text == Master), Soon, "a note to the master");
        // The new form must open blank: a leftover of the bride's draft, or her name as the
        // receiver, would send the words to the wrong person.
        Check(!Scene.All<TextField>().Any(field => field.Text.Contains("再见") || field.Text == Bride), "it holds the one to the bride");
        yield return Click("Note/row 0");
        yield return Wait(() => LegacyNote.MiniMode == LegacyNote.ReadMode, Soon, "the note again");
        // Reading a note in between doesn't discard what was being written; this button has to
        // bring it back.
        yield return Click("NOTE_WRITENOTEBTN");
        yield return Wait(() => LegacyNote.MiniMode == LegacyNote.WriteMode, Soon, "the half-written note");
        yield return Click("NOTE_MSENDOKBTN");
        // The receipt names the bride, so the draft that came back and was sent is hers, although
        // a note to the master was opened after it.
        yield return Wait(() => Sys.Lines.ChatLog.Any(line => line.Text == ItemDb.Msg(93, Bride)), Soon, "the note's receipt");
        // This box marks the whole list: one deletion takes the two remaining notes to none.
        yield return Click("NOTE_NOTELISTCHK11");
        yield return Click("NOTE_DELNOTEBTN");
        yield return Wait(() => LegacyNote.Rows == 0, Soon, "the emptied list");
        yield return Click("NOTE_TABBTN2");
        Game.Note.DialogActive = false; // as while the page has come, but isn't shown yet
        Mock($"present {Potion}");
        yield return Wait(() => LegacyNote.Rows == 1, Soon, "the present under its own tab");
        yield return Click("Note/row 0");
        yield return Wait(() => LegacyNote.MiniOpen, Soon, "the present's note");
        yield return Shot("present", after: 0.2f);
        // A single Escape has to close the list and the note on top of it together.
        yield return Hand.Press(Key.Escape);
        Check(!LegacyNote.MainOpen && !LegacyNote.MiniOpen && !LegacyFriend.MainOpen, "Escape left a window open");
    }

    /// <summary>
    /// Leaves the hero married to the bride, which the divorce in TakeMaster relies on.
    /// </summary>
    private IEnumerator Marry()
    {
        Step("a proposal at the matchmaker's, a second one, and the divorce");
        yield return TalkTo(Matchmaker, 20, "the matchmaker");
        Check(ClickLink(NpcLinkType.MaryDlg, AnyData), "the matchmaker offers no wedding");
        // The proposal goes to the selected character, so the bride must be the target before the
        // button is pressed.
        Check(Sync.SelectById(BrideId), "the bride is not in view");
        yield return Shot("propose", after: 0.3f);
        yield return Click("MAR_ADDOKBTN");
        // Both sides are compared: the hero's own record, and the spouse shown on the bride's
        // character in the world.
        yield return Wait(() => Game.Marry.HeroMarryName == Bride && SpouseOfBride() == Game.World!.HeroName, Soon, "the wedding");
        // Called on the session directly, past the window, so that the refusal comes even if the
        // dialog would not offer a second proposal.
        Game.Marry.AddOk(Bride);
        yield return Wait(() => Logged(ChatClass.SysMsg, ItemDb.Msg(1848)), Soon, "the refusal of a second proposal");
    }

    private IEnumerator TakeMaster()
    {
        Step("a master is taken; then the hero leaves master and bride");
        yield return TalkTo(Matchmaker, 20, "the matchmaker");
        Check(ClickLink(NpcLinkType.Baishi, AnyData), "the matchmaker offers no master");
        yield return Write("MAR_SHITUNAMEEDIT", Master);
        yield return Shot("master");
        yield return Click("MAR_SHITUADDOKBTN");
        yield return Wait(() => Game.ShiTu.HeroMasterName == Master, Soon, "the master's yes");
        yield return Shot("bonds", after: 0.5f);
        yield return TalkTo(Matchmaker, 20, "the matchmaker");
        ClickLink(NpcLinkType.JiechuBaishi, AnyData);
        yield return Shot("leave", after: 0.3f);
        yield return Answer(Txt.Yes);
        // The matchmaker's talk is still open after the first parting, so the second link is
        // clicked without talking to them again.
        ClickLink(NpcLinkType.MaryDelDlg, AnyData);
        yield return Answer(Txt.Yes);
        // For an unmarried character the server's spouse name is the text "0", not an empty one.
        yield return Wait(() => !Game.ShiTu.HeroHasMaster && !Game.Marry.HeroMarried && SpouseOfBride() == "0", Soon, "the partings");
        Talk.OnNpcClose();
    }

    private IEnumerator OpenLink()
    {
        Step("another player's item link");
        Mock("linkitem 0");
        // The mark must also be free to be hit, not merely exist, since the click below is a real
        // one at its place on screen.
        yield return Wait(() => Find("link mark") is { } mark && Hand.Reaches(mark), Soon, "the link");
        yield return Pause(0.5f); // the client has just asked for the item itself, and this server refuses a second question so soon
        yield return Hand.Click(Need("link mark"));
        yield return Wait(() => LegacyItemLink.ShownItem == Sword, Soon, "the linked item's tooltip");
        yield return Shot("link", after: 0.2f);
    }

    /// <summary>
    /// Null while the world, the bride or her character data is absent; that equals neither "0" nor
    /// the hero's name, so the waits simply go on.
    /// </summary>
    private static string? SpouseOfBride() => Game.World?.Find(BrideId)?.Character?.TotalInfo.MarryName;
}
