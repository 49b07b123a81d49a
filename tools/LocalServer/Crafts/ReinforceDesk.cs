/*
 * Raises one value of an equipment's option by spending gems from a single stack. Both request
 * protocols, with and without a shop item, run through Reinforce and differ in the refusal that
 * goes back. It checks gear, right and gems, works out gain and risk from the number of gems, and
 * commits gems, gear and stone together. A failed attempt is a valid outcome: Reinforce answers it
 * itself and returns None.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Adds a stack of gems to the option of a piece of equipment. The more gems, the likelier they are lost for nothing; a
/// protection stone halves that risk.
/// </summary>
public sealed class ReinforceDesk(World world)
{
    private const double RiskOfFullStack = 0.4;
    private const int MostGainColumn = 2; // of the gems' table: what a full stack gives, and the most that any number of them do
    private const int Strength = 1, Agility = 2, Life = 5, Attack = 13, Defence = 20; // types of gems

    private enum Refusal { None, NoEquipment = 3, NotQualified = 4, WrongGem = 11, GemMissing = 14, AtMost = 64, Changed = 256 }

    public void Open(Routes<Hero> routes)
    {
        Serve(P.MP_ITEM_REINFORCE_SYN, P.MP_ITEM_REINFORCE_NACK);
        Serve(P.MP_ITEM_REINFORCE_WITHSHOPITEM_SYN, P.MP_ITEM_REINFORCE_WITHSHOPITEM_NACK);

        void Serve(int request, int refused) => routes.OnPacket(MP.ITEM, request, (hero, packet) =>
        {
            var refusal = Reinforce(hero, packet.Read(new RecipeRequest(request)));
            if (refusal != Refusal.None) SendCode(hero, refused, (int)refusal);
        });
    }

    private static void SendCode(Hero hero, int protocol, int code) =>
        hero.Send(MP.ITEM, protocol, new MSG_ITEM_ERROR { dwObjectID = hero.Id, ECode = code });

    private static ItemBonus? Raised(ItemBonus option, int type, long gain, int most)
    {
        // Raises up to most, but never lowers: with most 20 and gain 8, 15 becomes 20, and 30
        // stays 30.
        ushort More(long value) => (ushort)Math.Max(value, Math.Min(value + gain, most));
        return type switch
        {
            Strength => option with { GenGol = More(option.GenGol) },
            Agility => option with { MinChub = More(option.MinChub) },
            Life => option with { Life = More(option.Life) },
            Attack => option with { Attack = More(option.Attack) },
            Defence => option with { Defence = More(option.Defence) },
            _ => null,
        };
    }

    private Refusal Reinforce(Hero hero, RecipeRequest request)
    {
        if (hero.Workpiece(request.TargetPos, request.TargetIdx) is not { } gear || hero.KindOf(gear) is not { } kind)
            return Refusal.Changed;
        if (!Reinforcing.IsEquipment(kind.Kind) || Reinforcing.IsEventWeapon(kind)) return Refusal.NoEquipment;
        var stone = hero.ProtectionStone(request, kind, mix: false);
        var script = ScriptedSmith.For(hero);
        // A named stone must be usable and then replaces the ability. Without one, the script
        // decides if there is one, otherwise the ability does.
        var qualified = request.StoneIdx != 0 ? stone != null : script?.NextSucceeds() ?? hero.Knows(Workbench.ReinforceAbility);
        if (!qualified) return Refusal.NotQualified;
        if (request.Materials is not [{ Count: > 0 } gems] || hero.Workpiece(gems.Pos, gems.Idx) == null) return Refusal.GemMissing;

        var rare = gear.Rare != null;
        var table = rare ? Reinforcing.RareGems : Reinforcing.Gems;
        if (Reinforcing.Gem(world.GameData.Rows(table), gems.Idx, rare) is not { } gem) return Refusal.WrongGem;
        // The gems' share of the greatest weight; 1 is a full stack, and more is refused.
        var load = (double)gems.Count * gem.Weight / Reinforcing.ReinforceGravityMax;
        if (load > 1 || !Reinforcing.ReinforceGemFits(kind.Kind, gem.Type)) return Refusal.WrongGem;
        var most = world.GameData.Row(table, gems.Idx)!.Value.Int(MostGainColumn);
        // Goes by the number of gems, not their weight, and is rounded up: with most 10, a quarter
        // of ReinforceGravityMax gives 2.5, so 3.
        var gain = (long)Math.Ceiling((double)most * gems.Count / Reinforcing.ReinforceGravityMax);
        if (Raised(gear.Option ?? new(), gem.Type, gain, most) is not { } option) return Refusal.WrongGem;
        // Nothing would rise, so the gems are kept.
        if (option == gear.Option) return Refusal.AtMost;

        // Half a load fails with a chance of 0.4 * 0.5 = 0.2, or 0.1 with a stone.
        var fails = world.Chance.Hits(RiskOfFullStack * load / (stone != null ? 2 : 1));
        var after = fails ? gear : gear with { Option = option, Smith = hero.Character.Name };
        // Set on a failure too.
        if (script != null) after = after with { OptionId = ScriptedSmith.OptionId };
        // The gems are spent either way; a failure writes the gear back with its old option.
        if (!hero.CommitWith(hero.Items.Exchange().Spend(gems.Pos, gems.Count).Replace(after), stone)) return Refusal.GemMissing;

        var answer = new ReinforceAnswer { dwObjectID = hero.Id, TargetIdx = gear.Kind, TargetPos = gear.Position };
        answer.Option = after.OptionRecord();
        // A protected failure goes out as a code under the refusal protocol. None is still
        // returned, so that the handler sends no second one.
        if (fails && stone != null) SendCode(hero, P.MP_ITEM_REINFORCE_WITHSHOPITEM_NACK, ReinforceAnswer.Protected);
        else hero.Send(MP.ITEM, fails ? P.MP_ITEM_REINFORCE_FAILED_ACK : P.MP_ITEM_REINFORCE_SUCCESS_ACK, answer);
        return Refusal.None;
    }
}
