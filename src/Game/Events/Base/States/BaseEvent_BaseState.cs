/// <summary>What a state of an event says about it. Its full name stands in the saved game.</summary>
public abstract class BaseEvent_BaseState
{
    public const string UNDEFINED_STATE = "UNDEFINED_STATE";

    /// <summary>The player may join, or has joined.</summary>
    public abstract bool IsActiveForMeState { get; }
    public abstract bool IsActiveForAllState { get; }

    /// <summary>The kind to which it belongs.</summary>
    public abstract EventTypeManager? EventTypeManager { get; }

    /// <summary>The player has joined.</summary>
    public virtual bool IsTutorialCompleteState => true;
    public virtual bool HasActiveHudWidget => false;
    public virtual bool HasActivePostLevelWinWidget => false;
    public virtual bool HasActiveDesperateBuyWidget => false;

    /// <summary>It has something to show by itself, and may.</summary>
    public virtual bool IsEventDialogReady => false;

    public virtual bool HasActivePreLevelDialogBadge(string levelname) => false;

    /// <summary>What the player has earned for this level.</summary>
    public virtual List<ProtoPowerup>? GetLevelLoadBoosts(string levelName) => null;

    /// <summary>The player joins, if the event is still on offer for him.</summary>
    public virtual void StartEventIfEligible() { }
}
