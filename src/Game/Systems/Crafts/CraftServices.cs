using VQ.Game.Effects;
using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Opens the windows of the crafts, and shows their notices.</summary>
public sealed class CraftServices(GameSystems hub) : Feature(hub)
{
    public NftEquipmentChoice Nft { get; } = new(hub);

    public static bool IsCraftAbility(TrainingEntry ability) =>
        ability.CraftAbility || ability.Id is CraftPage.Upgrade or CraftPage.OfficialUpgrade;

    public void UseAbility(int id)
    {
        if (World is not { HeroDead: true } || id == CraftPage.OfficialUpgrade) Hub.GameHud?.ToggleCraftAbility(id);
    }

    /// <summary>Opens the forge with an item of the bag in it, for a hero who has learned to mix.</summary>
    public void OnItemMix(int pos)
    {
        if (Hub.Blocked() || ItemTable.Of(pos) != ItemTable.Inventory || Game?.Items.At(pos) == null) return;
        if (Hub.Skills.Abilities.Usable(CraftPage.Mix) == null) Hub.SystemLine("ต้องเรียนทักษะหลอมไอเทมและมีระดับถึงเกณฑ์ก่อน");
        else if (Game.Craft.Busy) Hub.SystemLine(Game.Craft.Notice);
        else if (LegacyMixWindow.Open(0)) LegacyMixWindow.SelectBagBase(pos);
    }

    protected internal override void Bind(GameClient game) => game.Craft.NftNotice += text => Hub.SystemLine(text);

    protected internal override void Show(bool on)
    {
        if (on)
        {
            MixInfoWindow.Prepare();
            // The context menu offers mixing only for items that it knows a recipe for.
            if (LegacyCharMenu.Available) GameFlow.I?.Start(Db.Load(MixRecipe.Table));
            return;
        }
        ForgeScene.Close();
        LegacyMixWindow.Close();
        MixInfoWindow.Close();
    }
}
