/// <summary>Something was found on the way, and waits until he takes it.</summary>
public sealed class AdventureRewardState : AdventureBaseState
{
    /// <summary>When the event is over, it is his without a walk. Who comes from a level sees the hill once more.</summary>
    protected override void OnRoomScenesLoaded()
    {
        if (!Manager.IsOldEvent || TransitionManager.Instance.OrNull() is { TransitionFromLevel: true }) return;
        Manager.TakeWhatIsLeft();
    }
}
