namespace CoreRack;

/// <summary>Floating counts beside the goals of the display.</summary>
public sealed partial class TargetScoreManager : RackBehaviour
{
    public static TargetScoreManager? Instance => throw new NotImplementedException();

    public void Initialize() => throw new NotImplementedException();
    public void IncrementTargetCount(RackTarget? target, int amount, Vector3 positionOverride = default) => throw new NotImplementedException();
    public void FloatScores() => throw new NotImplementedException();
    public static Vector3 GetFlytoTargetWorldPosition(RackTarget? target) => throw new NotImplementedException();
}
