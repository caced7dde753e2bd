/// <summary>Before a stretch of the course.</summary>
public sealed class ZuzuvevedezUrizivPreLevelDialog(ProtoArcadeLevel level) : ModePreLevelDialog(level)
{
    public static ZuzuvevedezUrizivPreLevelDialog? Example => DevLoadingManager.GetLevelFromNumber(TeamContestLevels.Kind.First) is { } first ? new(first) : null;
}
