/*
 * Gathers the parts that handle skills, the quick bar and buffs, and stands between them and the
 * skill windows as their event receiver. What the player does arrives through the On methods,
 * which pass it to the part concerned; notices from the network client come in through the
 * handlers that Bind adds. In the other direction, Tick fills a model from the game state and
 * gives it to Hub.SkillUi. Two models take turns there, so the one on show is left alone while the
 * next is filled. Opening or closing the book or the item windows leads to SyncWindows, which
 * settles who gets the room.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// The game's side of the skill book, the quick bar and the buff icons: it fills their model ten times a second, and hands
/// what the player does there to the class that knows about it.
/// </summary>
public sealed class SkillServices : Feature, ISkillEvents
{
    private const double RefreshInterval = 0.1; // seconds

    /// <summary>
    /// On the Clock.Unscaled scale, in seconds. Zero lies in the past, so setting it makes the next
    /// Tick refresh without waiting out the interval.
    /// </summary>
    private double nextSkillRefresh;

    // Filled by turns: the windows compare each model with the one before.
    private SkillWindowModel shown = new(), spare = new();

    public SkillServices(GameSystems hub) : base(hub)
    {
        Book = new(hub);
        Quick = new(hub);
        Abilities = new(hub);
        Spirit = new(hub);
        MallBuffs = new(hub);
        Buffs = new(hub);
        Options = new(hub);
        Redistribution = new(hub);
        hub.SkillUi.SetEvents(this);
        hub.Deals.HoldWhile(() => Redistribution.Open);
        // A change of the item windows counts as theirs being the newest, hence false: if room is
        // short, the book is what closes.
        hub.ItemUi.WindowsChanged = () => SyncWindows(skillJustOpened: false);
    }

    public SkillBook Book { get; }

    public QuickBar Quick { get; }

    public AbilityActions Abilities { get; }

    public SpiritMode Spirit { get; }

    public MallBuffs MallBuffs { get; }

    public BuffIcons Buffs { get; }

    public SkillOptionChange Options { get; }

    public Redistribution Redistribution { get; }

    public string LastSkillNotice { get; private set; } = "";

    public int SkillNotices { get; private set; }

    /// <summary>Result of the last cast from the skill book or the quick bar.</summary>
    public CastOutcome LastCastOutcome { get; private set; }

    /// <summary>
    /// From 0 to 3. SyncWindows compares it with the book's RoomBeside, so both count in windows.
    /// </summary>
    public int ItemWindowsOpen => (Hub.ItemUi.InventoryOpen ? 1 : 0) + (Hub.ItemUi.EquipmentOpen ? 1 : 0) + (Hub.ItemUi.SideOpen ? 1 : 0);

    /// <summary>The windows get a new model in this frame.</summary>
    public void Invalidate() => nextSkillRefresh = 0;

    /// <summary>Empty outside the world.</summary>
    public SkillWindowModel BuildSkillModel() => Fill(new());

    public void SkillNotice(string text, int cls = ChatClass.SysMsg)
    {
        // An empty text leaves the last notice and the counter as they were, and adds no line to
        // the chat.
        if (text == "") return;
        LastSkillNotice = text;
        SkillNotices++;
        Hub.AddLine(cls, text, skillNotice: true);
    }

    /// <summary>Nothing can be done with skills now; a dead hero is told so.</summary>
    public bool SkillBlocked()
    {
        // Without a world the answer is true with no notice; the notice comes just for a dead
        // hero, once per call.
        if (Game?.World == null || World == null) return true;
        if (World.HeroDead) SkillNotice(Txt.ItemDead);
        return World.HeroDead;
    }

    /// <summary>
    /// Without a world the outcome becomes Ignored, so the result of an earlier cast doesn't
    /// linger.
    /// </summary>
    public void Cast(int skillIdx, bool fromWindow) => LastCastOutcome = World?.UseSkill(skillIdx, fromWindow) ?? CastOutcome.Ignored;

    public void OpenSkillWindowForTraining()
    {
        // The button toggles, so without this test a book that is already open would close.
        if (!Hub.SkillUi.WindowOpen) OnSkillWindowButton();
    }

    public void OnSkillWindowButton()
    {
        Hub.SkillUi.ToggleWindow();
        // WindowOpen is read after the toggle: true if the press opened the book, which then has
        // the first claim to the room, false if it closed it.
        SyncWindows(Hub.SkillUi.WindowOpen);
    }

    public void OnTouchSkillPreview(int skillIdx)
    {
        // A ChosenItem of 0 or more holds back the preview of the skill's area.
        if (Quick.ChosenItem < 0) World?.ShowTouchSkillArea(skillIdx);
    }

    public void OnSkillActivate(int pos) => Book.Activate(pos);
    public void OnSkillMove(int from, int to) => Book.Move(from, to);
    public void OnSkillForget(int pos) => Book.Forget(pos);
    public List<TipLine>? SkillTip(int pos) => Book.Tip(pos);

    public void OnAbilityToQuick(int id, int slot) => Quick.PutAbility(id, slot);
    public void OnSkillToQuick(int pos, int slot) => Quick.PutSkill(pos, slot);
    public void OnItemToQuick(int itemPos, int slot) => Quick.PutItem(itemPos, slot);
    public void OnQuickUse(int slot) => Quick.Click(slot);
    public void OnQuickMove(int from, int to) => Quick.Move(from, to);
    public void OnQuickRemove(int slot) => Quick.Remove(slot);
    public void OnQuickPage(int page) => Quick.TurnTo(page);
    public List<TipLine>? QuickTip(int slot) => Game != null && World != null ? QuickTips.Of(Hub, Game, World, slot) : null;

    public List<TipLine> BuffTip(int icon) => Buffs.Tip(icon);
    public List<TipLine> BuffItemTip(int itemIdx) => MallBuffs.Tip(itemIdx);
    public void OnBuffItemCancel(int itemIdx) => MallBuffs.AskToCancel(itemIdx);
    public void OnMussangButton() => Spirit.MussangOn();

    public void OnAbilityUse(int id) => Abilities.Use(id);
    public void OnAbilityTrain(int id) => Abilities.Train(id);

    protected internal override void Bind(GameClient game)
    {
        MallBuffs.Forget();
        // These handlers are added to the given client and not removed here, so binding the same
        // client twice would run each of them twice per event.
        game.Items.RedistributionTicketApplied += Redistribution.NotifyRedistributionTicket;
        game.Skills.OptionChanged += Options.OnChanged;
        game.Skills.Learned += Book.OnLearned;
        game.Skills.SungChanged += Book.OnSungChanged;
        game.Skills.MugongRefused += (_, _) => SkillNotice(Txt.SkillMoveRefused);
        game.Skills.QuickRefused += (_, code) => SkillNotice(GameLanguage.Fill(Txt.QuickRefused, code));
    }

    protected internal override void Show(bool on)
    {
        Invalidate();
        // An unfinished redistribution is dropped on hiding, while the refresh above is asked for
        // in both directions.
        if (!on) Redistribution.Forget();
    }

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        // This and the next call run in each frame; they must stay above the time test, or they
        // would slow down to the pace of the model.
        Redistribution.UpdateRedistribution(game, world);
        Options.FollowList();
        if (Clock.Unscaled < nextSkillRefresh) return;
        nextSkillRefresh = Clock.Unscaled + RefreshInterval;
        // A model whose quick bar has another number of cells than QuickCells is replaced before
        // it is filled. In the swap below the right side is worked out first, so the model shown
        // until now becomes the spare for the next turn.
        if (spare.Quick.Length != SkillWindowModel.QuickCells) spare = new();
        (shown, spare) = (Fill(spare), shown);
        Hub.SkillUi.Refresh(shown);
    }

    /// <summary>
    /// Outside the world the given model is dropped for a new one, so nothing from the last session
    /// is shown.
    /// </summary>
    private SkillWindowModel Fill(SkillWindowModel model) =>
        Game is { World: { } session } && World != null ? new SkillModelBuilder(Hub, Game, session, World).Fill(model) : new();

    /// <summary>The book and the item windows make room for each other: what was opened last stays.</summary>
    private void SyncWindows(bool skillJustOpened)
    {
        var book = Hub.SkillUi;
        var items = Hub.ItemUi;
        // Acts when more item windows are open than fit beside the book. With room for 1 and both
        // inventory and equipment open, 1 < 2: a book that was just opened makes the equipment
        // close and the inventory stays. With room for 0 the item windows close together. An open
        // side window, or a book that wasn't just opened, closes the book instead.
        if (book.WindowOpen && book.RoomBeside < ItemWindowsOpen)
        {
            if (!skillJustOpened || items.SideOpen) book.CloseWindow();
            else if (book.RoomBeside == 0) items.CloseWindows();
            else if (items.EquipmentOpen) items.ToggleEquipment();
            else book.CloseWindow();
        }
        // Counted anew, because the steps above may have closed some of the windows.
        book.SetItemWindows(ItemWindowsOpen);
    }
}
