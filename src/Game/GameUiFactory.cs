using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Windows;

namespace VQ.Game;

/// <summary>
/// Makes the six main windows; another function here replaces one. The front and the HUD may be of any class, the chat, the bag
/// and the skills are the kit's own: the game uses more of them than their interfaces offer.
/// </summary>
public static class GameUiFactory
{
    public static Func<IFrontUi> CreateFront = static () => new FrontUiUxel();
    public static Func<IHud> CreateHud = static () => new HudUxel();
    public static Func<ChatUxel> CreateChat = static () => new ChatUxel();
    public static Func<ItemUiUxel> CreateItems = static () => new ItemUiUxel();
    public static Func<SkillUiUxel> CreateSkills = static () => new SkillUiUxel();
    public static Func<INpcUi> CreateNpc = static () => new NpcUiUxel();
}
