/// <summary>Lumara's wheel. Its lamps stand on the rim, which doesn't turn.</summary>
public sealed class LumaraBonusWheel : SocialDailyBonusWheel
{
    /// <summary>Its lamps play again.</summary>
    public void ResetWheel()
    {
        LightShowComplete = false;
        DoLightShows();
    }

    protected override void OnLateFrame()
    {
        if (Object.Child(LightsName) is { } lamps) lamps.Rotation = Quaternion.Identity;
    }
}
