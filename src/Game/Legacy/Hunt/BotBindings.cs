/*
 * Maps control ids of the hunt's dialog to pairs of functions that read and write the hunt's
 * settings. BotDialog calls Bind on each rebuild, looks up each control's id in Checks or Spins,
 * and draws a check box or stepper only if it finds a pair. The setters change the settings in
 * memory; saving and redrawing are up to the dialog. What a stepper shows while its setting is off
 * lives in this object, so it must outlast the rebuilds.
 */
using VQ.Game.Systems;

namespace VQ.Game.Legacy;

/// <summary>Which setting each check box and stepper of the hunt's dialog shows, by the control's id.</summary>
internal sealed class BotBindings
{
    // A setting of 0 means "off", so its stepper keeps the last value here.
    private readonly int[] restShown = [30, 30, 30];
    /// <summary>
    /// Same idea for the limit on revivals. It stays at 1 or more, so ticking the box can't write a
    /// 0, which would mean "off" again.
    /// </summary>
    private int limitShown = 1;

    public Dictionary<string, (Func<bool> Get, Action<bool> Set)> Checks { get; } = [];

    public Dictionary<string, (Func<int> Get, Action<int> Set)> Spins { get; } = [];

    /// <param name="notice">Tells the player why a change was refused.</param>
    public void Bind(AutoHunt hunt, Action<string> notice)
    {
        // Binding again replaces the earlier pairs under the same ids, so the closures follow the
        // settings object that is current now.
        var settings = hunt.Hunt;
        BindArea(hunt, notice);
        BindRevival(settings);
        BindRest(settings);
        BindSkills(settings);
        BindPotions(settings);
        BindOthers(settings);
    }

    private void BindArea(AutoHunt hunt, Action<string> notice)
    {
        var s = hunt.Hunt;
        Spin("OTI_SP_AUTOHUNT_RANGE", () => s.metres, value => s.metres = value);
        Check("OTI_CB_IGNORE_BOSSES", () => s.skipBoss, on => s.skipBoss = on);
        Check("OTI_CB_AUTOHUNT_MONSTERWALL", () => s.clearPath, on => s.clearPath = on);
        Check("OTI_CB_AUTOHUNT_LOCA", () => s.fixedPoint, Fix);
        // The setting holds hundredths of the metres shown: 12345 shows as 123, and a step to 124
        // stores 12400. The other coordinate is passed on unrounded.
        Spin("OTI_SP_AUTOHUNT_LOCA_X", () => s.x / 100, metres => Move(metres * 100, s.z));
        Spin("OTI_SP_AUTOHUNT_LOCA_Y", () => s.z / 100, metres => Move(s.x, metres * 100));

        void Fix(bool on)
        {
            // Ticking goes through the hunt, which sets the point as well; unticking only clears
            // the flag and leaves the coordinates.
            if (on) hunt.MarkHuntPoint();
            else s.fixedPoint = false;
        }

        void Move(int x, int z)
        {
            // The hunt may refuse a point, and then the player is told why.
            if (!hunt.SetHuntPoint(x, z)) notice(AutoHunt.PointRefused);
        }
    }

    private void BindRevival(HuntSettings s)
    {
        // Takes over a limit that is on. With a limit of 3, unticking stores 0 while the stepper
        // still shows 3, and ticking again restores 3.
        if (s.reviveLimit > 0) limitShown = s.reviveLimit;
        Check("OTI_CB_AUTOHUNT_REVIVE", () => s.revive, on => s.revive = on);
        Spin("OTI_SP_AUTOHUNT_REVIVE_TIME", () => s.reviveMinutes, value => s.reviveMinutes = Math.Clamp(value, 1, 60));
        Check("OTI_CB_AUTOHUNT_REVIVE_LIMITCOUNT", () => s.reviveLimit > 0, on => s.reviveLimit = on ? limitShown : 0);
        Spin("OTI_SP_AUTOHUNT_REVIVE_LIMITCOUNT", () => limitShown, value =>
        {
            limitShown = Math.Max(1, value);
            // While the limit is off, a step changes only the shown value; writing it to the
            // setting would turn the limit on.
            if (s.reviveLimit > 0) s.reviveLimit = limitShown;
        });
    }

    private void BindRest(HuntSettings s)
    {
        foreach (var (i, ids) in HuntControls.RestIds.Index())
        {
            // Each of the rest rules follows the same pattern: a percentage above 0 is on and is
            // remembered here. One that is already off when first bound shows 30, and ticking it
            // stores 30.
            if (s.restPercent[i] > 0) restShown[i] = s.restPercent[i];
            Check(ids.Check, () => s.restPercent[i] > 0, on => s.restPercent[i] = on ? restShown[i] : 0);
            Spin(ids.Spin, () => restShown[i], value =>
            {
                restShown[i] = value;
                // A rule that is off stays off when its stepper moves; the new value takes effect
                // on the next tick.
                if (s.restPercent[i] > 0) s.restPercent[i] = value;
            });
        }
        Check("OTI_CB_AUTOHUNT_UNGI_ATTACKED", () => s.interruptRest, on => s.interruptRest = on);
        Spin("OTI_SP_AUTOHUNT_UNGI_ATTACKED", () => s.interruptHits, value => s.interruptHits = Math.Clamp(value, 1, 20));
        Check("OTI_CB_AUTOHUNT_UNGI_AT_NOTARGET", () => s.finishTarget, on => s.finishTarget = on);
    }

    private void BindSkills(HuntSettings s)
    {
        // Rules count from 0 and ids from 1, so the first attack is bound to the control ending in
        // TIME_01.
        foreach (var (i, rule) in s.attacks.Index())
        {
            Check($"OTI_CB_AUTOHUNT_TIMER_0{i + 1}", rule);
            Spin($"OTI_SP_AUTOHUNT_TIMER_TIME_0{i + 1}", () => rule.seconds, value => rule.seconds = value);
        }
        foreach (var (i, rule) in s.buffs.Index())
        {
            Check($"BOT_CB_BUFF{i + 1}", rule);
            // Keeps a buff's seconds within 1 to 255, whatever the stepper hands over.
            Spin($"BOT_SP_BUFF{i + 1}", () => rule.seconds, value => rule.seconds = Math.Clamp(value, 1, 255));
        }
        Check("BOT_CB_SK1", s.heal);
        Spin("BOT_SP_P1_5", () => s.heal.percent, value => s.heal.percent = value);
        foreach (var (i, id) in HuntControls.HelperIds.Index()) Check(id, () => s.helpers[i], on => s.helpers[i] = on);
        Spin("OTI_CB_TNLIFE", () => s.tunaPercent, value => s.tunaPercent = value);
    }

    private void BindPotions(HuntSettings s)
    {
        // Pairs names with rules by position, so both must keep the same order; Zip stops at the
        // shorter of the two.
        foreach (var (name, rule) in HuntControls.PotionIds.Zip(s.potions))
        {
            var id = $"OTI_CHECK_AUTO_{name}";
            Check($"{id}_CHECK", rule);
            Spin($"{id}_VALUE", () => rule.percent, value => rule.percent = value);
            Spin($"{id}_TIME", () => rule.seconds, value => rule.seconds = value);
            Spin($"{id}_PAGE", () => rule.Page, value => rule.Page = value);
            Spin($"{id}_KEY", () => rule.Key, value => rule.Key = value);
        }
    }

    private void BindOthers(HuntSettings s)
    {
        Check("OTI_CB_AUTOHUNT_PK_COUNTER", () => s.retaliate, on => s.retaliate = on);
        Check("OTI_CB_AUTOHUNT_PK_LOOTING", () => s.closePkLoot, on => s.closePkLoot = on);
        Check("OTI_CB_AUTOHUNT_PARTY", () => s.joinParty, on => s.joinParty = on);
        Check("OTI_CB_AUTOHUNT_BUFF_ITEM", () => s.useBuffItems, on => s.useBuffItems = on);
        Check("OTI_PET_EAT_CHK", () => s.feedPet, on => s.feedPet = on);
        Spin("OTI_SP_PET_EAT", () => s.feedPercent, value => s.feedPercent = value);
        Check("OTI_PET_RECALL_CHK", () => s.summonPet, on => s.summonPet = on);
        Check("OTI_CB_AUTOHUNT_BOUNTY", () => s.registerBounty, on => s.registerBounty = on);
    }

    /// <summary>
    /// Rules are shared objects, so the closure writes to the very rule that the settings hold.
    /// </summary>
    private void Check(string id, HuntRule rule) => Check(id, () => rule.enabled, on => rule.enabled = on);

    private void Check(string id, Func<bool> get, Action<bool> set) => Checks[id] = (get, set);

    private void Spin(string id, Func<int> get, Action<int> set) => Spins[id] = (get, set);
}
