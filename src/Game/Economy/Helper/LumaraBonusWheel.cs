/// <summary>Lumara's wheel. Its lamps stand on the rim, which doesn't turn.</summary>
public sealed class LumaraBonusWheel : SocialDailyBonusWheel
{
    /// <summary>Its lamps play again.</summary>
    public void ResetWheel()
    {
        LightShowComplete = false;
        DoLightShows();
    }

    /// <summary>Nothing is shown in the middle.</summary>
    public override void FadeOutCenterItem() { }

    protected override void OnLateFrame()
    {
        if (Object.Child(LightsName) is { } lamps) lamps.Rotation = Quaternion.Identity;
    }
}
