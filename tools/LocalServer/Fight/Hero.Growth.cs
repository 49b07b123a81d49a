using VQ.Net;

namespace VQ.LocalServer;

// Experience, and the levels that it brings.
public sealed partial class Hero
{
    public void Earn(long exp)
    {
        if (exp <= 0 || character.Level >= Growth.MaxLevel) return;
        int before = character.Level;
        character.Exp += exp;
        while (character.Exp >= Growth.Exp(character.Level) && character.Level < Growth.MaxLevel) character.Exp -= Growth.Exp(character.Level++);
        if (character.Level == before) Send(MP.CHAR, P.MP_CHAR_EXPPOINT_ACK, new MSG_EXPPOINT { dwObjectID = Id, ExpPoint = character.Exp });
        else Grow(before);
    }

    /// <summary>Tells the player everything that his level gives him. He begins it with full strength.</summary>
    private void Grow(int levelBefore)
    {
        (character.Life, character.Mana) = (MaxLife, MaxMana);
        Send(MP.CHAR, P.MP_CHAR_MAXLIFE_NOTIFY, new MSG_DWORD { dwObjectID = Id, dwData = MaxLife });
        Send(MP.CHAR, P.MP_CHAR_MAXNAERYUK_NOTIFY, new MSG_DWORD { dwObjectID = Id, dwData = MaxMana });
        TellLevel();
        TellLife();
        TellMana();
        World.Events.OnLevelChanged(this, levelBefore);
    }

    public void TellLevel() =>
        Send(MP.CHAR, P.MP_CHAR_LEVEL_NOTIFY, new MSG_LEVEL { dwObjectID = Id, Level = character.Level, CurExpPoint = character.Exp, MaxExpPoint = Growth.Exp(character.Level) });
}
