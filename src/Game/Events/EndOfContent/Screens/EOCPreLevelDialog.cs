/// <summary>Before a level for the pot.</summary>
public sealed class EOCPreLevelDialog(ProtoArcadeLevel level) : ModePreLevelDialog(level)
{
    public static EOCPreLevelDialog? Example => DevLoadingManager.GetLevelFromNumber(EndOfContentLevels.Kind.First) is { } first ? new(first) : null;
}
