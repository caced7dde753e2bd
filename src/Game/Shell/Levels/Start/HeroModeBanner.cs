using System.Collections;

/// <summary>Counts what the bonus round after a win brings.</summary>
public partial class HeroModeBanner : Component
{
    /// <summary>The player may cut the bonus round short.</summary>
    public static bool IsTapToSkipEnabled => throw new NotImplementedException();

    public SceneObject[] HCDoobers = [];
    public SceneObject? CollectionContainer;

    /// <summary>The middle of the board, where the widgets are.</summary>
    public static Vector3 RackCenterPos() => throw new NotImplementedException();

    /// <summary>Steps for the HUD to run, right after it has made the banner.</summary>
    public IEnumerator Setup() => throw new NotImplementedException();
}
