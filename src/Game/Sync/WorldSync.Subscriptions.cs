/*
 * Connects the handlers of this class to the game's events and takes them off again. Subscribe may
 * be called on every entry, since the flag lets only the first call through until Unsubscribe has
 * run. The two lists must stay in step: a handler added in one and forgotten in the other would go
 * on being called, or be attached twice after the next Subscribe.
 */
namespace VQ.Game.Sync;

// Whom the mirror listens to, from the first entry until it leaves the world for good.
public sealed partial class WorldSync
{
    private bool subscribed;

    private void Subscribe()
    {
        // Without a game the flag stays false, so a later call can still subscribe.
        if (subscribed || game == null) return;
        subscribed = true;
        game.ObjectAdded += HandleAdded;
        game.Titan.RiderChanged += HandleRiderChanged;
        game.ObjectRemoved += HandleRemoved;
        game.GmVisibility += HandleGmVisibility;
        game.ObjectMoved += HandleMoved;
        game.ObjectDied += HandleDied;
        game.SkillStarted += HandleSkillStarted;
        game.SkillTick += HandleSkillTick;
        game.SkillRefused += HandleSkillRefused;
        game.SkillEnded += HandleSkillEnded;
        game.Skills.SpecialStateChanged += HandleSpecialState;
        game.Skills.SpecialStateRefused += HandleSpecialStateRefused;
        game.Skills.StartEffectSeen += RemoteCastStart;
        game.HeroChanged += HandleHeroChanged;
        game.MapChangeFailed += HandleMapChangeFailed;
        game.Npc.SpeechAccepted += OnSpeechAccepted;
        game.Npc.SpeechRefused += OnSpeechRefused;
        game.Chat.FeatureSignal += MarryHeartSignal;
        game.Pets.StateInfo += HandlePetState;
        // Assigned, not added: it replaces any handler set before, and Unsubscribe leaves null
        // instead of putting that one back.
        game.UnhandledPacket = HandleUnhandled;
    }

    private void Unsubscribe()
    {
        // The game must still be the object that was subscribed to, because removing a handler
        // from another one has no effect.
        if (!subscribed || game == null) return;
        subscribed = false;
        game.ObjectAdded -= HandleAdded;
        game.Titan.RiderChanged -= HandleRiderChanged;
        game.ObjectRemoved -= HandleRemoved;
        game.GmVisibility -= HandleGmVisibility;
        game.ObjectMoved -= HandleMoved;
        game.ObjectDied -= HandleDied;
        game.SkillStarted -= HandleSkillStarted;
        game.SkillTick -= HandleSkillTick;
        game.SkillRefused -= HandleSkillRefused;
        game.SkillEnded -= HandleSkillEnded;
        game.Skills.SpecialStateChanged -= HandleSpecialState;
        game.Skills.SpecialStateRefused -= HandleSpecialStateRefused;
        game.Skills.StartEffectSeen -= RemoteCastStart;
        game.HeroChanged -= HandleHeroChanged;
        game.MapChangeFailed -= HandleMapChangeFailed;
        game.Npc.SpeechAccepted -= OnSpeechAccepted;
        game.Npc.SpeechRefused -= OnSpeechRefused;
        game.Chat.FeatureSignal -= MarryHeartSignal;
        game.Pets.StateInfo -= HandlePetState;
        game.UnhandledPacket = null;
    }
}
