/// <summary>Before a stall. Who has machines sees how they do: their sweets help there, too.</summary>
public sealed class GoldenTicketPreLevelDialog(ProtoArcadeLevel level) : ModePreLevelDialog(level)
{
    public static GoldenTicketPreLevelDialog? Example => DevLoadingManager.GetLevelFromNumber(TicketRushLevels.Kind.First) is { } first ? new(first) : null;

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        var corner = Object.AddChild("MachineCorner", static corner =>
            corner.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(0, 1), new(60, -56))));
        SugarMachineBadge.Layout().Build(corner).Get<SugarMachineBadge>()!.Initialize(null, [nameof(GoldenTicketPreLevelDialog)]);
    }
}
