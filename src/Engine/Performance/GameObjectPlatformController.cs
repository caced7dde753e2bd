/// <summary>Switches its object off on one platform, whoever switches it on. It never does the contrary.</summary>
public sealed class GameObjectPlatformController : Component
{
    public enum PlatformType
    {
        iOS = 0,
        Android = 1,
        Web = 2,
        Mobile = 3,
        AndroidNotKindle = 4,
    }

    public PlatformType PlatformToDisableOn;

    protected override void OnEnabled()
    {
        if (GameHelper.IsPlatform(PlatformToDisableOn.ToString())) Object.IsActive = false;
    }
}
