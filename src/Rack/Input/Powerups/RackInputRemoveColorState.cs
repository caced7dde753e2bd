namespace CoreRack;

/// <summary>The board waits until the choice is cancelled.</summary>
public sealed class RackInputRemoveColorState : RackInputState
{
    public override bool IsInteractivePowerupMode() => true;
}
