/// <summary>The next stretch of the way, before it is played.</summary>
public sealed class AdventureEventPreLevelDialog(ProtoArcadeLevel level) : ModePreLevelDialog(level)
{
    public static AdventureEventPreLevelDialog? Example => DevLoadingManager.GetLevelFromNumber(AdventureLevels.Kind.First) is { } first ? new(first) : null;
}
