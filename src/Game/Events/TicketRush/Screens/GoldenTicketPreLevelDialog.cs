/// <summary>Before a stall.</summary>
public sealed class GoldenTicketPreLevelDialog(ProtoArcadeLevel level) : ModePreLevelDialog(level)
{
    public static GoldenTicketPreLevelDialog? Example => DevLoadingManager.GetLevelFromNumber(TicketRushLevels.Kind.First) is { } first ? new(first) : null;
}
