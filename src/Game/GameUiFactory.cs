using VQ.Game.Flow;
using VQ.Game.Hud;

namespace VQ.Game;

/// <summary>Makes the six main windows. The game knows them only by their interfaces; another function here replaces one.</summary>
public static class GameUiFactory
{
    public static Func<IFrontUi> CreateFront = static () => new FrontUiUxel();
    public static Func<IHud> CreateHud = static () => new HudUxel();
    public static Func<IChatUi> CreateChat = NotBuilt<IChatUi>;
    public static Func<IItemUi> CreateItems = NotBuilt<IItemUi>;
    public static Func<ISkillUi> CreateSkills = NotBuilt<ISkillUi>;
    public static Func<INpcUi> CreateNpc = NotBuilt<INpcUi>;

    private static T NotBuilt<T>() => throw new InvalidOperationException($"no window serves as {typeof(T).Name}: set its function in {nameof(GameUiFactory)} first");
}
