using System.Collections;

namespace CoreRack;

/// <summary>What plays between two screens of a level. Its animation says when it has ended.</summary>
public sealed class PanelTransitionObject : RackPart
{
    private const string OUTRO_TRIGGER = "outro";

    public bool HasTriggered { get; private set; }

    /// <summary>As soon as the board stands still.</summary>
    public void Trigger()
    {
        HasTriggered = false; // a level has several screens
        Object.IsActive = true;
        StartRoutine(PlayOutro());
    }

    /// <summary>Called by its animation.</summary>
    public void TriggerPanelTransition()
    {
        Object.IsActive = false;
        Notifications.RaisePanelTransitionTrigger();
    }

    private IEnumerator PlayOutro()
    {
        do yield return null;
        while (rack.OrNull()?.ScrollingWindow is { IsScrolling: true });
        if (Object.Get<Animator>() is { } animator) animator.SetTrigger(OUTRO_TRIGGER);
        HasTriggered = true;
    }
}
