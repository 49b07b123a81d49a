/*
 * Shows one skill with the task and fee of its trial, and on OK asks the session to start it.
 * Offer stores the skill in Linked and shows the window, Build draws from Linked and Mission, and
 * a skill dropped on the icon comes back through Dropped to Offer. Ok repeats the weapon check and
 * adds those for pets, money and level, since these can change while the window is open. Hiding
 * clears Linked, so whatever needs the skill has to run before that.
 */
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Takes a skill from the book, shows its trial and the fee, and asks to be taken to the training ground.</summary>
internal sealed class TrialDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const int WeaponArt = 1, FirstWithoutTrial = 5, LastWithoutTrial = 8; // kinds of skills

    // messages
    private const int MissionText = 660, SkillText = 661, DropHere = 662;
    private const int WrongWeapon = 151, PetIsOut = 1252, TooPoor = 117, NoTrial = 1659;

    public override bool HoldsDeal => true;

    /// <summary>
    /// Null while no skill has been dropped; the window then shows the prompt, an empty icon and a
    /// fee of 0.
    /// </summary>
    public MUGONGBASE? Linked { get; private set; }

    protected override string Document => "MPRegist";

    // This always ends: the session gives up a request that is never answered.
    private static bool Waiting => LegacyKit.Game?.Suryun.Waiting == true;

    /// <summary>
    /// Looked up anew at each use from the skill's current Sung. It is null without a skill, and
    /// also when the table has no trial for that Sung.
    /// </summary>
    private TrialInfo? Mission => Linked == null ? null : Trials.Mission(Linked.wIconIdx, Linked.Sung);

    public bool Offer(MUGONGBASE? skill)
    {
        Linked = skill;
        return Show();
    }

    /// <summary>Closes it, and frees the hero.</summary>
    public void SetInactive()
    {
        Hide();
        LegacyKit.Game?.Npc.EndDeal();
    }

    /// <summary>
    /// Unlike SetInactive this leaves the window open and keeps Linked, so the player can try
    /// again. The redraw is needed because the buttons take their enabled state from Waiting only
    /// when they are built.
    /// </summary>
    public void OnRefused()
    {
        Redraw();
        LegacyKit.Game?.Npc.EndDeal();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "MPRegist", SetInactive);
        Statics(layout, win, skip: ["MP_RFEE"]);
        var skill = Linked == null ? null : SkillDb.Get(Linked.wIconIdx);
        var mission = Mission;
        Slot(layout, win, skill);
        Area(layout, win, layout.Control("MP_RMUGONGINFO"),
            Linked == null ? ItemDb.Msg(DropHere) : ItemDb.Msg(SkillText, skill?.Name ?? "", (int)Linked.Sung));
        Area(layout, win, layout.Control("MP_RPRACTICEINFO"), mission == null ? "" : Describe(mission));
        Value(layout, win, "MP_RFEE", GameText.Num(mission?.Fee ?? 0), align: LegacyAlign.Centre);
        Btn(layout, win, "MP_ROKBTN", Ok, !Waiting);
        Btn(layout, win, "MP_RCANCELBTN", SetInactive, !Waiting);
        return win;
    }

    protected override void OnHidden() => Linked = null;

    /// <summary>
    /// The monster's number stands in as text when the message has no place for a name, or when the
    /// table doesn't know the monster.
    /// </summary>
    private static string Describe(TrialInfo mission)
    {
        // Some servers' text has a place for the monster's number (%d), others' for its name (%s).
        var name = ItemDb.Msg(MissionText).Contains("%s") ? GameTables.Monster(mission.MonKind)?.Name : null;
        return ItemDb.Msg(MissionText, mission.AimSung, mission.LimitTime / 60_000, name ?? $"{mission.MonKind}", mission.MonNum);
    }

    private static void Say(int message) => GameMessages.Line(ItemDb.Msg(message));

    private static void Tell(int message) => GameMessages.Box(ItemDb.Msg(message));

    /// <summary>
    /// Only skills of kind 1 are tied to a weapon. Without a world view the hero's weapon type is
    /// null, which counts as the wrong weapon.
    /// </summary>
    private static bool LacksWeapon(SkillInfo skill) =>
        skill.Kind == WeaponArt && GameSystems.I?.WorldView?.HeroWeaponType != skill.WeaponKind;

    private void Slot(LegacyLayout layout, RectNode win, SkillInfo? skill)
    {
        var place = layout.Point(layout.Control("MP_RMUGONGICON"));
        // Clear but open to the pointer, so that the empty place accepts a drop; it turns white
        // only once there is a sprite, or a plain white block would show.
        var icon = Ui.Img(win, "MP_RMUGONGICON", Color.Clear, raycast: true);
        Ui.Box(icon.Rt, place.X, place.Y, place.Width, place.Height);
        icon.Node.Add<SkillDrop>().Dropped = Dropped;
        icon.Sprite = skill == null ? null : ItemIcons.ForSkill(skill.HighImage >= 0 ? skill.HighImage : skill.LowImage);
        if (icon.Sprite != null) icon.Color = Color.White;
    }

    private void Dropped(int pos)
    {
        // Only a skill whose Sung is still 0 is taken from the book; an empty position or an
        // unknown skill is ignored without a message.
        if (Waiting || LegacyKit.Game?.Skills.At(pos) is not { Sung: 0 } art || SkillDb.Get(art.wIconIdx) is not { } skill) return;
        if (skill.Kind is >= FirstWithoutTrial and <= LastWithoutTrial) return;
        if (LacksWeapon(skill)) Tell(WrongWeapon);
        else if (Trials.Mission(art.wIconIdx, art.Sung) != null) Offer(art);
    }

    private void Ok()
    {
        if (Waiting || LegacyKit.Game is not { World: { } world } game) return;
        if (game.Pets.Owned.Values.Any(static pet => pet.bSummonning != 0))
        {
            Say(PetIsOut);
            return;
        }
        // Runs before the checks below, so the hunt is halted even when one of them then refuses
        // the trial.
        GameSystems.I?.HaltHuntForMapChange();
        if (Mission is not { } mission || SkillDb.Get(Linked!.wIconIdx) is not { } skill) return;
        // The first check that fails gives the message, and a trial that CanBePlayed rejects gives
        // none. Kind 8 is tested here too, because Offer, unlike Dropped, accepts skills of every
        // kind.
        if (world.Money < mission.Fee) Say(TooPoor);
        else if (skill.Kind == LastWithoutTrial) Tell(NoTrial);
        else if (LacksWeapon(skill)) Tell(WrongWeapon);
        else if (Trials.CanBePlayed(mission, world.Level)) game.Suryun.Go(skill.Index);
    }

    private sealed class SkillDrop : Component, IDrop
    {
        /// <summary>Takes the skill's position in the book.</summary>
        public Action<int>? Dropped { get; set; }

        public void Drop(PointerEvent e)
        {
            // Copied before the drag is ended, so the callback doesn't depend on what UiDrag holds
            // afterwards.
            var pos = UiDrag.Pos;
            if (UiDrag.Kind != UiDrag.Skill || pos < 0) return;
            UiDrag.End();
            Dropped?.Invoke(pos);
        }
    }
}
