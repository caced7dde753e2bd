/// <summary>A present, once for each message or, with a cooldown, again and again.</summary>
public sealed class MOTDRewardModel : MOTDModel
{
    public override bool IsEligible() => MOTDManager.Instance.OrNull() is { Reward: not null } manager
        && (manager.CooldownExpiration < 1 || manager.Cooldown < 1 ? manager.LastRewardGrantedTimestamp < manager.GetStartTime() : HasRested(manager));

    public override void ButtonAction()
    {
        if (MOTDManager.Instance.OrNull() is not { } manager) return;
        Rest(manager);
        manager.GrantReward();
    }
}
