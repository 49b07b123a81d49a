using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Windows;

namespace VQ.Game;

/// <summary>Makes the six main windows. The game knows them only by their interfaces; another function here replaces one.</summary>
public static class GameUiFactory
{
    public static Func<IFrontUi> CreateFront = static () => new FrontUiUxel();
    public static Func<IHud> CreateHud = static () => new HudUxel();
    public static Func<IChatUi> CreateChat = static () => new ChatUxel();
    public static Func<IItemUi> CreateItems = static () => new ItemUiUxel();
    public static Func<ISkillUi> CreateSkills = static () => new SkillUiUxel();
    public static Func<INpcUi> CreateNpc = static () => new NpcUiUxel();
}
