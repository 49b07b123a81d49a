/*
 * Serves the use of potions, apart from those for pets and titans. Drink checks the group's
 * cooldown and whether the potion would help, then accepts the use and adds a Draught to the list.
 * The world's Ticked event drives Work, which lets each draught restore its shares until it is
 * over.
 */
using VQ.Data;

namespace VQ.LocalServer;

/// <summary>Potions give their life and mana in five ticks. Those of one group share a cooldown.</summary>
public sealed class PotionDesk(World world)
{
    private const int Ticks = 5;
    private const long Tick = 500; // ms
    private const long Haste = 300; // ms by which a client's clock may run ahead
    private const int ForPets = 513, ForTitans = 555; // kinds of potions
    private const string Wasted = "พลังเต็มอยู่แล้ว ยายังอยู่ในกระเป๋า";

    private readonly List<Draught> draughts = [];

    public void Open()
    {
        world.Uses.On(kind => kind.IsPotion && kind.Kind is not (ForPets or ForTitans), Drink);
        world.Events.Ticked += Work;
    }

    private void Drink(ItemUse use)
    {
        var (hero, _, potion) = use;
        var readyAt = hero.Player.States.Of<Cooldowns>().ReadyAt;
        var (group, delay) = Cooldown(potion);
        // With a group ready at 10,000 ms, a potion is accepted from 9,700 on.
        if (world.Now + Haste < readyAt.GetValueOrDefault(group))
        {
            use.Refuse(ItemError.TooSoon);
            return;
        }
        var life = (uint)(potion.LifeRecover + potion.LifeRecoverRate * hero.MaxLife);
        var mana = (uint)(potion.NaeRyukRecover + potion.NaeRyukRecoverRate * hero.MaxMana);
        // A potion is refused only if neither part would help: one that gives both is still
        // accepted when life is full but mana isn't.
        if ((life == 0 || hero.Life == hero.MaxLife) && (mana == 0 || hero.Mana == hero.MaxMana))
        {
            hero.Signal(Wasted);
            use.Refuse(ItemError.NotPossible);
            return;
        }
        readyAt[group] = world.Now + delay;
        use.Accept();
        draughts.Add(new(hero, life, mana, world.Now));
    }

    private (int Group, int Delay) Cooldown(ItemInfo potion)
    {
        foreach (var row in world.GameData.Rows("Youngyakitemdelay"))
            if (row.Int(1) == potion.Idx) return (row.Int(0), row.Int(2));
        // A potion without a row has no delay.
        return default;
    }

    private void Work(long now)
    {
        // Runs backwards, so that removing a draught doesn't shift those still to be visited.
        for (var i = draughts.Count - 1; i >= 0; i--)
            if (!draughts[i].Work(now)) draughts.RemoveAt(i);
    }

    private sealed class Draught(Hero hero, uint life, uint mana, long begun)
    {
        private uint done;

        /// <returns>False when it is over.</returns>
        public bool Work(long now)
        {
            if (hero.Dead || hero.Place == null) return false;
            // The first share is due at once and the fifth 2,000 ms after the start. Each call
            // gives at most one, so late ticks don't bunch up.
            if (now < begun + done * Tick) return true;
            hero.Restore(Share(life), Share(mana));
            return ++done < Ticks;
        }

        /// <summary>
        /// Takes the difference of two rounded running totals, so that nothing is lost to rounding.
        /// For 103 the shares are 20, 21, 20, 21 and 21.
        /// </summary>
        private uint Share(uint whole) => whole * (done + 1) / Ticks - whole * done / Ticks;
    }

    private sealed class Cooldowns
    {
        public Dictionary<int, long> ReadyAt { get; } = [];
    }
}
