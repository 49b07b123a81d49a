/*
 * Lets game masters change their own hero: level, life, mana, ability points, spirit, the four
 * attributes and skills. Open binds each request to a short handler that acts on the sender.
 * Attribute and Grade turn the numbers a client sends into the form that the character stores.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A game master's own level, values and skills.</summary>
public sealed class GmGrowthDesk(World world)
{
    public void Open()
    {
        var gm = world.GameMasters;
        gm.On<MSG_WORD>(P.MP_CHEAT_LEVELUP_SYN, (master, level) => master.SetLevel(level.wData));
        gm.On<MSG_WORD>(P.MP_CHEAT_LIFE_SYN, (master, life) => SetLife(master, life.wData));
        gm.On<MSG_WORD>(P.MP_CHEAT_MP_SYN, (master, mana) => master.SetMana(mana.wData));
        gm.On<MSG_WORD>(P.MP_CHEAT_MANA_SYN, (master, mana) => master.SetMana(mana.wData));
        gm.On<MSG_DWORD>(P.MP_CHEAT_ABILITYEXP_SYN, (master, exp) => AbilityDesk.Earn(master, exp.dwData));
        gm.On<MSGBASE>(P.MP_CHEAT_MUSSANG_READY, (master, _) => SpiritDesk.Charge(master, SpiritDesk.Full));
        gm.On<MSG_WORD3>(P.MP_CHEAT_ADDMUGONG_SYN, Teach);
        gm.On<MSG_WORD2>(P.MP_CHEAT_MUGONGSUNG_SYN, SetGrade);
        Attribute(P.MP_CHEAT_GENGOL_SYN, (all, points) => all with { GenGol = points });
        Attribute(P.MP_CHEAT_MINCHUB_SYN, (all, points) => all with { MinChub = points });
        Attribute(P.MP_CHEAT_CHERYUK_SYN, (all, points) => all with { CheRyuk = points });
        Attribute(P.MP_CHEATE_SIMMEK_SYN, (all, points) => all with { SimMek = points });
        gm.AddCommand("level", "N", (master, arguments) => master.SetLevel(arguments.Int(0)));
    }

    /// <summary>
    /// The request carries the total that the master wants to see, while Allotted holds the points
    /// above Growth.BaseValue. A total of BaseValue + 30 allots 30 points, and one below the base
    /// allots 0. The change function copies the other three attributes unchanged.
    /// </summary>
    private void Attribute(int protocol, Func<Attributes, int, Attributes> change) =>
        world.GameMasters.On<MSG_WORD>(protocol, (master, value) =>
            master.Allot(change(master.Character.Allotted, Math.Max(0, value.wData - Growth.BaseValue))));

    private static void SetLife(Hero master, uint life)
    {
        if (master.Dead) return;
        // At least 1, so that this request can't leave a hero with no life who hasn't died. The
        // dead are turned away above, so it doesn't revive them either.
        master.Character.Life = Math.Clamp(life, 1, master.MaxLife);
        master.TellLife();
    }

    // The request names the skill, the kind of its book, and its grade.
    private void Teach(Hero master, MSG_WORD3 request) =>
        master.Report(world.GameData.Skill(request.wData1) != null
            && LearningDesk.Teach(master, request.wData1, Grade(request.wData3), request.wData2));

    private static void SetGrade(Hero master, MSG_WORD2 request)
    {
        var skill = master.Character.Skills.Find(known => known.Kind == request.wData1);
        // Reported before the early return, so a master who lacks the skill gets the refusal.
        master.Report(skill != null);
        if (skill == null) return;
        // Progress starts from 0 at the new grade.
        master.Character.Keep(skill with { Level = Grade(request.wData2), Exp = 0 });
        // The client is told the skill's position, though its request named the kind.
        var news = new MSG_WORD3 { dwObjectID = master.Id, wData1 = skill.Position, wData2 = Grade(request.wData2) };
        master.Send(MP.MUGONG, P.MP_MUGONG_SUNG_NOTIFY, news);
    }

    /// <summary>
    /// The cap comes before the cast: as a byte, 300 would wrap round to 44.
    /// </summary>
    private static byte Grade(int wanted) => (byte)Math.Min(wanted, MugongTable.MaxSung);
}
