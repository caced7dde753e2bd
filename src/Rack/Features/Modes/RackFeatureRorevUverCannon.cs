namespace CoreRack;

/// <summary>Where a rush runs on the level, its cannons fire after each turn.</summary>
public sealed class RackFeatureRorevUverCannon(RackDef rackDef) : RackFeature(rackDef)
{
    /// <summary>A letter for each cannon.</summary>
    private string rorevUverCannons = "";

    public override bool IsEnabled => rorevUverCannons.Length > 0;

    public override void Parse(RackScript script) => rorevUverCannons = script.Env.Get("rorevUverCannons");

    public override void Initialize() => rack.Notifications.EndTurn += OnEndTurn;

    public override void Unload() => rack.Notifications.EndTurn -= OnEndTurn;

    public string GetRorevUverCannons() => rorevUverCannons;

    private void OnEndTurn(bool usedAMove)
    {
        if (IsEnabled) RackActionFireRorevUverCannons.QueueAction(rack, null);
    }
}
