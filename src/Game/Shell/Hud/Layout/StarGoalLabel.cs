/// <summary>Says with how many points one of the level's three stars is earned.</summary>
internal sealed class StarGoalLabel : Component
{
    public int Star;

    protected override void OnEnabled() =>
        Get<Label>()!.Text = LocaleFormatter.formatNumber(GameSession.Rack.OrNull()?.RackDef.GetStarGoal(Star) ?? 0, "number");
}
