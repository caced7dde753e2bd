/// <summary>Before a stretch of the course.</summary>
public sealed class ZuzuvevedezUrizivPreLevelDialog(ProtoArcadeLevel level) : ModePreLevelDialog(level)
{
    public static ZuzuvevedezUrizivPreLevelDialog? Example =>
        DevLoadingManager.GetLevelFromNumber(TeamContestLevels.Kind.First) is { } first ? new(first) : null;

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        EventWidgets.Tell(Object, "boat-stroke",
            Say("CC_AtStake", "num", ZuzuvevedezUrizivFeatureManager.Instance.OrNull()?.GetPointsForCurrentLevelAndNextAttempt() ?? 0));
    }
}
