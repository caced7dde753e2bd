using Orvane.Core.Util;

/// <summary>Where the player is with the adventure. Only the current state hears what happens.</summary>
public abstract class AdventureBaseState : ISolidState
{
    protected static AdventureEventFeatureManager Manager => AdventureEventFeatureManager.Instance!;

    protected static bool IsAtHome => TransitionManager.Instance.OrNull() is { IsRoomState: true };

    public virtual void EnteringFromStorage(object? context) => OnEnteringState();

    public virtual void Entering(object? context) => OnEnteringState();

    public virtual void Exiting(object? context)
    {
        AdventureEventFeatureManager.onAdventureLevelWon -= OnLevelWon;
        AdventureEventFeatureManager.onAdventureEventUpdate -= OnPeriodicEventUpdate;
        AdventureEventFeatureManager.onRoomScenesLoaded -= OnRoomScenesLoaded;
    }

    protected virtual void OnEnteringState()
    {
        AdventureEventFeatureManager.onAdventureLevelWon += OnLevelWon;
        AdventureEventFeatureManager.onAdventureEventUpdate += OnPeriodicEventUpdate;
        AdventureEventFeatureManager.onRoomScenesLoaded += OnRoomScenesLoaded;
    }

    protected virtual void OnLevelWon() { }

    /// <summary>Once a second, but not while a level is played.</summary>
    protected virtual void OnPeriodicEventUpdate() { }

    protected virtual void OnRoomScenesLoaded() { }
}
