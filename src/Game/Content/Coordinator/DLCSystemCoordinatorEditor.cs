using System.Collections;

namespace MarzelMatch.DLC;

/// <summary>A coordinator without content: whoever asks it for some finds it there at once.</summary>
public class DLCSystemCoordinatorEditor : DLCCoordinatorBase
{
    public override void Initialize(string cdnLocation)
    {
        Downloading = new(false);
        UICoordinator = new DLCUICoordinator();
    }

    public override IEnumerator LandingPageStartup()
    {
        Downloading.Value = true; // for those who watch it
        Downloading.Value = false;
        return base.LandingPageStartup();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
        JXDebugLog.Describing += AddManifest;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        JXDebugLog.Describing -= AddManifest;
    }
}
