using System.Globalization;
using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The hero's pets: which one is out, and bringing it back after every entry into the world.</summary>
public sealed class PetServices(GameSystems hub) : Feature(hub)
{
    private const double RestoreAfter = 8, RestoreWithin = 60, RetryAfter = 2, ComesWithin = 10; // s

    private int restoredLoad = -1;
    private uint pendingPetWindow; // by its summon item
    private double restoreAt, restoreDeadline; // unscaled; 0 when there is nothing to do
    private double calledUntil;

    public PetItems Items { get; } = new(hub);

    /// <summary>The pet that was out last time may still be called back, or is on its way: no other may be called.</summary>
    public bool Restoring => restoredLoad != Game?.Pets.LoadCount || restoreAt != 0 || Clock.Unscaled < calledUntil;

    public static string LastPetKey(uint hero) => $"vq.pet.last.{hero}";

    protected internal override void Bind(GameClient game)
    {
        restoredLoad = -1;
        restoreAt = 0;
        pendingPetWindow = 0;
        game.ObjectAdded += seen => OnObjectAdded(game, seen);
        game.Pets.ImprovementNotice += text => Hub.SystemLine(text);
        game.Pets.SummonConfirmed += summoned => OnSummonConfirmed(game, summoned);
    }

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        if (pendingPetWindow != 0 && HudUxel.Live is { } hud) ShowNewPet(game, hud);
        var now = Clock.Unscaled;
        if (game.Pets.LoadCount != restoredLoad)
        {
            restoredLoad = game.Pets.LoadCount;
            restoreAt = now + RestoreAfter;
            restoreDeadline = now + RestoreWithin;
        }
        if (restoreAt == 0 || now < restoreAt) return;
        restoreAt = now >= restoreDeadline || Restore(game, world) ? 0 : now + RetryAfter;
    }

    private void ShowNewPet(GameClient game, HudUxel hud)
    {
        var pet = pendingPetWindow;
        pendingPetWindow = 0;
        // One that comes back by itself opens nothing over what the player is doing; none takes the place of a trade.
        var cameBack = Clock.Unscaled < calledUntil;
        var inTheWay = cameBack ? Hub.AnythingOpen : hud.MenuOpen;
        if (game.Pets.IsSummoned(pet) && !inTheWay) hud.OpenPetStatus(pet);
    }

    private void OnObjectAdded(GameClient game, WorldObject seen)
    {
        if (seen.Pet is not { } pet || pet.MasterID != game.HeroId) return;
        pet.TotalInfo.bSummonning = 1;
        game.Pets.AddOwned(pet.TotalInfo);
        Remember(game.HeroId, pet.TotalInfo.PetSummonItemDBIdx);
        pendingPetWindow = pet.TotalInfo.PetSummonItemDBIdx;
        Hub.InvalidateItems();
    }

    private void OnSummonConfirmed(GameClient game, bool summoned)
    {
        Hub.InvalidateItems();
        Hub.SystemLine(game.Pets.Notice);
        if (!summoned) Remember(game.HeroId, 0);
    }

    private static void Remember(uint hero, uint summonItem)
    {
        if (hero == 0 || Settings.Text(LastPetKey(hero), "0") == $"{summonItem}") return;
        Settings.Set(LastPetKey(hero), $"{summonItem}");
        Settings.Save();
    }

    /// <summary>False when it is worth another try.</summary>
    private bool Restore(GameClient game, WorldSync world)
    {
        if (game.Items.Busy || game.Items.AwaitingUseReply || world.HeroDead) return false;
        if (!uint.TryParse(Settings.Text(LastPetKey(game.HeroId)), CultureInfo.InvariantCulture, out var id) || id == 0) return true;
        if (game.Pets.Owned.GetValueOrDefault(id) is not { } pet || game.Pets.FindItem(id) == null) return false;
        if (pet.bAlive == 0 || game.Pets.PetSummoned) return true;
        if (Items.ResummonWaitMs() > 0 || !game.Pets.UseOwnedItem(id)) return false;
        calledUntil = Clock.Unscaled + ComesWithin;
        return true;
    }
}
