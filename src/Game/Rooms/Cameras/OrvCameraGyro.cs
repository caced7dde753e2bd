/// <summary>
/// Lets the view lean a little as the player tilts his device. A desktop has nothing that could tell, so the rig stands still; but whoever ends a close look
/// asks it which camera to go back to, and it names the one above it.
/// </summary>
public sealed class OrvCameraGyro : Component
{
    private const string Preference = "camtilt";

    private static OrvCameraGyro? _instance;

    public static OrvCameraGyro? Instance => _instance.OrNull();

    public static bool IsGyroCamAvailable => false;

    public static bool GetUserDesiredTiltCam() => IsGyroCamAvailable && Preferences.GetInt(Preference, 1) == 1;

    /// <summary>The switch in the settings; it says why nothing happens.</summary>
    public static bool ToggleGyroCam()
    {
        JXGenericDialog.OpenLocalized("Unavailable", "GyroCameraUnavailable", "OK");
        Preferences.Set(Preference, 0);
        return false;
    }

    /// <summary>Where a close look ends.</summary>
    public static Camera? GetGyroCamera() => Instance.OrNull()?.Object.Parent.OrNull()?.Get<Camera>();

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }
}
