using VQ.Data;
using VQ.Engine;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Events of the world for its desks. When one listener throws, the others are still called.</summary>
public sealed class WorldEvents
{
    /// <summary>A new character, before it is first saved.</summary>
    public event Action<Account, Character>? Created;

    /// <summary>A character is gone for good.</summary>
    public event Action<Character>? Deleted;

    /// <summary>The first entry since the character was chosen, just after <see cref="Entered"/>.</summary>
    public event Action<Hero>? LoggedIn;

    /// <summary>A hero is on a map, and the client has the hero's record. Raised at every entry, also after a map change.</summary>
    public event Action<Hero>? Entered;

    /// <summary>A hero is about to leave a map, for any reason, but still stands on it.</summary>
    public event Action<Hero>? Leaving;

    /// <summary>The player is back at the character list, or the connection has ended.</summary>
    public event Action<Character>? LoggedOut;

    /// <summary>Ten times a second, with the world's clock, whether anybody plays or not.</summary>
    public event Action<long>? Ticked;

    /// <summary>A monster has died, with the hero who hurt it most. Not raised if none of those who did is still alive there.</summary>
    public event Action<Hero, Monster>? Killed;

    /// <summary>A monster has died, also if its hunters have.</summary>
    public event Action<Monster>? MonsterDied;

    /// <summary>A hero has died, with the fighter who struck the last blow.</summary>
    public event Action<Hero, Fighter>? Fell;

    /// <summary>A hero who has died may now choose where to rise.</summary>
    public event Action<Hero>? MayRise;

    /// <summary>A hero has begun to talk with a person of the map.</summary>
    public event Action<Hero, Atlas.Person>? Spoken;

    /// <summary>A hero has used a skill or struck a blow.</summary>
    public event Action<Hero, SkillInfo>? SkillUsed;

    /// <summary>A hero's level has changed, with the level before.</summary>
    public event Action<Hero, int>? LevelChanged;

    /// <summary>Fill in how everybody sees a character: in the character list, in the hero's own record and to witnesses.</summary>
    public event Action<Character, CHARACTER_TOTALINFO>? FillingAppearance;

    /// <summary>Fill in the record that a hero gets at every entry.</summary>
    public event Action<Hero, SEND_HERO_TOTALINFO>? FillingHeroRecord;

    /// <summary>Fill in the record that shows a hero to a witness.</summary>
    public event Action<Hero, SEND_CHARACTER_TOTALINFO>? FillingCharacterRecord;

    internal void OnCreated(Account account, Character character) => Raise(Created, account, character);

    internal void OnDeleted(Character character) => Raise(Deleted, character);

    internal void OnLoggedIn(Hero hero) => Raise(LoggedIn, hero);

    internal void OnEntered(Hero hero) => Raise(Entered, hero);

    internal void OnLeaving(Hero hero) => Raise(Leaving, hero);

    internal void OnLoggedOut(Character character) => Raise(LoggedOut, character);

    internal void OnTicked(long now) => Raise(Ticked, now);

    internal void OnKilled(Hero hero, Monster monster) => Raise(Killed, hero, monster);

    internal void OnMonsterDied(Monster monster) => Raise(MonsterDied, monster);

    internal void OnSpoken(Hero hero, Atlas.Person person) => Raise(Spoken, hero, person);

    internal void OnFell(Hero hero, Fighter killer) => Raise(Fell, hero, killer);

    internal void OnMayRise(Hero hero) => Raise(MayRise, hero);

    internal void OnSkillUsed(Hero hero, SkillInfo skill) => Raise(SkillUsed, hero, skill);

    internal void OnLevelChanged(Hero hero, int before) => Raise(LevelChanged, hero, before);

    internal void OnFillingAppearance(Character character, CHARACTER_TOTALINFO looks) => Raise(FillingAppearance, character, looks);

    internal void OnFillingHeroRecord(Hero hero, SEND_HERO_TOTALINFO record) => Raise(FillingHeroRecord, hero, record);

    internal void OnFillingCharacterRecord(Hero hero, SEND_CHARACTER_TOTALINFO record) => Raise(FillingCharacterRecord, hero, record);

    private static void Raise<T>(Action<T>? listeners, T value) => Each(listeners, value, static (listener, value) => listener(value));

    private static void Raise<T, U>(Action<T, U>? listeners, T first, U second) =>
        Each(listeners, (first, second), static (listener, pair) => listener(pair.first, pair.second));

    private static void Each<TListener, TValue>(TListener? listeners, TValue value, Action<TListener, TValue> call)
        where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener, value);
            }
            catch (Exception e)
            {
                Log.Error($"[server] {listener.Method.DeclaringType?.Name}.{listener.Method.Name}", e);
            }
        }
    }
}
