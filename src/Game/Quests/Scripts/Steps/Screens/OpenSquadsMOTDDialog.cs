/// <summary>Tells the player that there are squads.</summary>
public sealed class OpenSquadsMOTDDialog(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => SquadsManager.Instance.OrNull()?.OpenHudFTUEDialog();
}
