/// <summary>A message that only tells something.</summary>
public class MOTDModel
{
    /// <summary>There is something in it for this player now.</summary>
    public virtual bool IsEligible() => true;

    public virtual void ButtonAction() { }

    protected static bool HasRested(MOTDManager manager) => manager.HasRested;

    protected static void Rest(MOTDManager manager) => manager.CooldownExpiration = JXTime.CurrentServerTimeWithOffset + manager.Cooldown;
}
