using System.Globalization;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The kinds of item that are deleted as soon as the hero obtains them. The list is kept in the settings.</summary>
public sealed class AutoDeleteList(GameSystems hub) : ItemServicePart(hub)
{
    private const int NoticeClass = 14;
    private const string SettingsName = "vq.autodelete.";

    private readonly List<int> kinds = [];
    private readonly List<ITEMBASE> staged = []; // obtained in one frame
    private readonly OrderedDictionary<uint, long> toDelete = []; // by database index: how many pieces may go
    private uint hero;
    private int stagedFrame = -1;

    public int AutoDeleted { get; private set; }

    /// <inheritdoc cref="HeroSettings.Key"/>
    public static string Key(uint hero) => HeroSettings.Key(SettingsName, hero);

    public bool Has(int itemIdx) => LoadForHero().Contains(itemIdx);

    public bool Allowed(ITEMBASE? item) =>
        item != null && ItemTable.Of(item.Position) == ItemTable.Inventory && ItemDb.Get(item.InfoIdx) != null
        && Bag.Guards.MayDiscard(item);

    public bool Add(int itemIdx)
    {
        if (Has(itemIdx) || hero == 0 || itemIdx <= 0 || ItemDb.Get(itemIdx) == null) return false;
        kinds.Add(itemIdx);
        Save("เพิ่มลงรายการลบอัตโนมัติแล้ว");
        return true;
    }

    public bool Remove(int itemIdx)
    {
        if (!LoadForHero().Remove(itemIdx)) return false;
        Save("เอาออกจากรายการลบอัตโนมัติแล้ว");
        return true;
    }

    /// <summary>Takes the kind of a bag item off the list, or asks whether to put it on.</summary>
    public void Toggle(int pos)
    {
        if (At(pos) is not { } item || Remove(item.InfoIdx)) return;
        if (Bag.Guards.CheckDiscard(item) && Allowed(item)) AskToAdd(item, pos);
    }

    public void Open()
    {
        if (LoadForHero().Count == 0) Notice("รายการลบอัตโนมัติ: 0");
        else Choose("รายการลบอัตโนมัติ (แตะ = เอาออก)", [.. kinds], Listed, AskToRemove);
    }

    /// <summary>Makes the list load again, since a hero on another server may have the same number.</summary>
    public void Forget() => hero = 0;

    public void OnObtained(ITEMBASE item, bool rare)
    {
        LoadForHero();
        if (stagedFrame != Clock.Frame) staged.Clear();
        stagedFrame = Clock.Frame;
        staged.Add(item);
    }

    /// <summary>Called at the end of a pickup, with its first item. Bought and traded items don't cause this event, and are kept.</summary>
    public void OnDropEffect(int firstIdx)
    {
        if (stagedFrame == Clock.Frame)
        {
            for (var i = Math.Max(staged.FindIndex(item => item.InfoIdx == firstIdx), 0); i < staged.Count; i++)
                if (Has(staged[i].InfoIdx) && !staged[i].IsEmpty && staged[i].AllPickedUp) QueueDeletion(staged[i]);
        }
        staged.Clear();
    }

    public void Tick()
    {
        LoadForHero();
        if (toDelete.Count == 0 || Items.Busy || Items.Tidying || World is not { HeroDead: false }) return;
        var (id, pieces) = toDelete.GetAt(0);
        toDelete.RemoveAt(0);
        if (Items.Find(id) is not { } item || !Allowed(item)) return;
        // A bought item may have been added to the stack since.
        if (ItemRules.Pieces(item) > pieces || !Items.Discard(item.Position)) return;
        AutoDeleted++;
        Hub.AddLine(NoticeClass, ItemDb.Msg(ItemTexts.AutoDeleted, NameOf(item.InfoIdx)));
    }

    private void QueueDeletion(ITEMBASE item) => toDelete[item.Id] = ItemRules.Pieces(item);

    private static string Listed(int itemIdx) => NameOf(itemIdx) is { Length: > 0 } name ? name : $"#{itemIdx}";

    private void AskToAdd(ITEMBASE item, int pos)
    {
        var pieces = ItemRules.Pieces(item);
        Ask($"[{NameWithCount(item)}]\nเพิ่มลงรายการลบอัตโนมัติ?\nไอเทมชนิดนี้จะถูกลบทิ้งทันทีเมื่อเก็บได้ และชิ้นนี้จะถูกลบด้วย", () =>
        {
            if (Add(item.InfoIdx) && StillAt(item, pos)) toDelete[item.Id] = pieces;
        });
    }

    private void AskToRemove(int itemIdx)
    {
        Ask($"[{Listed(itemIdx)}]\nเอาออกจากรายการลบอัตโนมัติ?", Yes, Open);

        void Yes()
        {
            Remove(itemIdx);
            Open();
        }
    }

    // Loads the list when the hero has changed.
    private List<int> LoadForHero()
    {
        var current = Session?.HeroId ?? 0;
        if (current == hero) return kinds;
        hero = current;
        kinds.Clear();
        toDelete.Clear();
        staged.Clear();
        if (hero == 0) return kinds;
        foreach (var piece in HeroSettings.Read(SettingsName, hero).Split(','))
            if (int.TryParse(piece, CultureInfo.InvariantCulture, out var kind) && kind > 0 && !kinds.Contains(kind)) kinds.Add(kind);
        return kinds;
    }

    private void Save(string notice)
    {
        Settings.Set(Key(hero), string.Join(',', kinds));
        Settings.Save();
        Notice(notice);
    }
}
