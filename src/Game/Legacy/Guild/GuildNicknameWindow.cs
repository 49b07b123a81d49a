/*
 * Takes a nickname for the member selected in the roster and sends it. Begin clears the field,
 * Build binds it to the nickname field, and Confirm runs its checks in order, reporting the first
 * that fails and leaving the window open.
 */
using VQ.Game.Systems;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Gives the selected member a nickname.</summary>
internal sealed class GuildNicknameWindow(LegacyKit kit) : GuildWindow(kit, "GuildNickName")
{
    public const int NeededLevel = 2;

    private const int WhoseNickname = 704, TooLong = 98, NotAllowed = 96;

    private string nickname = "";

    public void Begin()
    {
        nickname = "";
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win);
        Area(layout, win, "GD_NICKTEXTAREA", GuildText.Format(WhoseNickname, Guild.MemberName(Guild.SelectedMember)));
        // Replaces a typed space with '\0'. Confirm still tests for spaces, so the rule does not
        // rest on the edit field.
        Edit(layout, win, "GD_NICKNAMEEDIT", nickname, NameLength, text => nickname = text)?.Filter = (_, _, c) => c == ' ' ? '\0' : c;
        Btn(layout, win, "GD_NREGISTOKBTN", Confirm);
        return win;
    }

    private void Confirm()
    {
        // GiveNickname tested level and selection on opening; they are tested again because both
        // can differ by the time of the press.
        if (Guild.Level < NeededLevel) GuildText.Chat(GuildText.LevelTooLow);
        else if (Guild.SelectedMember == 0) GuildText.Chat(GuildText.ChooseMember);
        else if (nickname == "") GameMessages.Line(Txt.TypeNameFirst, keep: true);
        else if (nickname.Length > NameLength) GuildText.Chat(TooLong);
        else if (ItemDb.ChatFiltered(nickname) || ItemDb.GmWordInName(nickname) || nickname.ContainsAny(' ', '\''))
            GuildText.Chat(NotAllowed);
        else
        {
            // Reached when no check has failed: a name such as O'Neil stops earlier, at the
            // apostrophe.
            Guild.Offices.GiveNickNameSyn(nickname);
            Hide();
        }
    }
}
