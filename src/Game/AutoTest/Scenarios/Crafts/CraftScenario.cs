using System.Collections;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>Base class of the craft scenarios.</summary>
internal abstract class CraftScenario : ItemScenario
{
    protected const int SmallPotion = 8000, MediumPotion = 8001, RawJade = 50402;

    /// <summary>
    /// Enters the world with a hero who has a potion in the first cell, and the jade, the money and the ability to mix it.
    /// </summary>
    protected IEnumerator EnterAsMixer()
    {
        CharName = TestAccount.Numbered("MixQA");
        yield return EnterForSystems();
        yield return WaitForItemIcons();
        yield return Db.Load(MixRecipe.Table);
    }

    /// <summary>The first weapon that has a picture; 0 for none.</summary>
    protected static int SampleWeapon()
    {
        foreach (var row in Db.Rows("itemlist"))
            if (ItemDb.Get(row.Int(0)) is { Kind: ItemKind.Weapon } weapon && ItemIcons.HasPicture(weapon.Idx)) return weapon.Idx;
        return 0;
    }

    protected static bool ShowsIcon(string path, int item) =>
        Find(path)?.Get<Image>() is { Enabled: true, Sprite: { } sprite } && sprite == ItemIcons.ForItem(item);

    /// <summary>Waits until all gestures are finished, and then some seconds longer.</summary>
    protected IEnumerator Settle(float seconds)
    {
        yield return Hand.WhenDone;
        yield return Pause(seconds);
    }
}
