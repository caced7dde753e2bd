/// <summary>Its object is there only on some platforms. The numbers stand in stored screens.</summary>
public sealed class VisibleOnPlatform : Component
{
    public enum PlatformType
    {
        iOS = 0,
        Android = 1,
        Web = 2,
        Mobile = 3,
        All = 4,
        AndroidNotKindle = 5,
    }

    public PlatformType TargetPlatform;

    protected override void OnCreated() => Object.IsActive = TargetPlatform == PlatformType.All || GameHelper.IsPlatform(TargetPlatform.ToString());
}
