using VQ.Net;

namespace VQ.LocalServer;

// Experience, the levels and points that it brings, and what they add up to.
public sealed partial class Hero
{
    public Powers Powers { get; private set; } = new(character, player.World.GameData);

    /// <summary>Recomputes the hero's powers, after something that they depend on has changed.</summary>
    public void RecalculatePowers()
    {
        var before = Powers;
        Powers = new(character, gameData);
        Powers.AddBuffs(this);
        Powers.AddPetGifts(SummonedPets.Of(this).Gifts(gameData));
        if (MaxLife != before.MaxLife) TellValue(P.MP_CHAR_MAXLIFE_NOTIFY, MaxLife);
        if (MaxMana != before.MaxMana) TellValue(P.MP_CHAR_MAXNAERYUK_NOTIFY, MaxMana);
        if (character.Mana > MaxMana) SetMana(MaxMana);
        if (character.Life <= MaxLife) return;
        character.Life = MaxLife;
        TellLife();
    }

    /// <param name="points">All points that the hero has allotted, not only the new ones.</param>
    public void Allot(Attributes points)
    {
        character.Allotted = points;
        var own = character.Attributes();
        TellValue(P.MP_CHAR_GENGOL_NOTIFY, own.GenGol);
        TellValue(P.MP_CHAR_MINCHUB_NOTIFY, own.MinChub);
        TellValue(P.MP_CHAR_CHERYUK_NOTIFY, own.CheRyuk);
        TellValue(P.MP_CHAR_SIMMEK_NOTIFY, own.SimMek);
        TellValue(P.MP_CHAR_LEVELUPPOINT_NOTIFY, character.FreePoints());
        RecalculatePowers();
    }

    public void GainExp(long exp)
    {
        if (exp <= 0 || character.Level >= Growth.MaxLevel) return;
        int before = character.Level;
        character.Exp += exp;
        while (character.Exp >= Growth.Exp(character.Level) && character.Level < Growth.MaxLevel)
            character.Exp -= Growth.Exp(character.Level++);
        if (character.Level == before) TellExp();
        else ApplyNewLevel(before);
    }

    /// <summary>Loses experience, but never a level.</summary>
    public void LoseExp(long exp)
    {
        character.Exp -= Math.Min(exp, character.Exp);
        TellExp(lost: true);
    }

    private void TellExp(bool lost = false) =>
        Send(MP.CHAR, P.MP_CHAR_EXPPOINT_ACK,
            new MSG_EXPPOINT { dwObjectID = Id, ExpPoint = character.Exp, ExpKind = lost ? (byte)1 : (byte)0 });

    /// <summary>Tells the player everything that the new level brings. A living hero starts it with full life and mana.</summary>
    private void ApplyNewLevel(int levelBefore)
    {
        RecalculatePowers();
        if (!Dead) Refresh();
        TellLevel();
        TellLife();
        TellMana();
        TellValue(P.MP_CHAR_LEVELUPPOINT_NOTIFY, character.FreePoints());
        TellWitnesses(MP.CHAR, P.MP_CHAR_PLAYERLEVELUP_NOTIFY, new MSG_DWORD { dwObjectID = Id, dwData = Id });
        if (Level != levelBefore + 1) Place?.RefreshForWitnesses(this); // that tells of one level only
        World.Events.OnLevelChanged(this, levelBefore);
    }

    private void Refresh()
    {
        var lacking = MaxLife - character.Life;
        character.Life = MaxLife;
        if (lacking > 0) ShowGain(lacking);
        character.Mana = MaxMana;
    }

    private void TellValue(int protocol, long value) => Send(MP.CHAR, protocol, new MSG_DWORD { dwObjectID = Id, dwData = (uint)value });

    public void TellLevel() =>
        Send(MP.CHAR, P.MP_CHAR_LEVEL_NOTIFY,
            new MSG_LEVEL
            {
                dwObjectID = Id,
                Level = character.Level,
                CurExpPoint = character.Exp,
                MaxExpPoint = Growth.Exp(character.Level),
            });
}
