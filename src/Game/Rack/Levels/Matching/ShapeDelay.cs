namespace CoreRack;

/// <summary>How long each kind of match waits before it pops, and how long the board waits after a combination.</summary>
public sealed class ShapeDelay
{
    public enum DelayType
    {
        Stage = 0,
        Cascade = 1,
    }

    public RackEnums.MatchType CurrentSuperMatchType { get; set; }
    public float CascadeDelayTime { get; set; }

    public static RackEnums.MatchType GetShapeCategoryFromMatch(PieceMatch? match) => throw new NotImplementedException();
    public float GetDelay(DelayType type, RackEnums.MatchType shape) => throw new NotImplementedException();
    public void SuperComboEnd() => throw new NotImplementedException();
}
