/// <summary>Who has fewer gets that many.</summary>
public sealed class EnsurePowerupAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (GamePowerupManager.Instance.OrNull() is { } powerups && powerups.GetPowerupCount(GetText(1)) < GetInt(2))
            powerups.SetFreePowerup(GetText(1), GetInt(2));
    }
}
