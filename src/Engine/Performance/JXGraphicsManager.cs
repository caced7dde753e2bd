/// <summary>
/// How finely the player wants the game to be drawn. A light picture costs a weak machine much less: the world behind the screens has fewer pixels, and its
/// paintings take a quarter of their room on the graphics card. What is written stays sharp.
/// </summary>
public sealed class JXGraphicsManager : Component
{
    private const string Key = "FinePicture";
    private const float LightScale = .6f;

    public static bool IsFine
    {
        get => Preferences.GetInt(Key, 1) != 0;
        set
        {
            Preferences.Set(Key, value ? 1 : 0);
            PlayerPrefsUtils.Save(Key);
            SetTextureQuality(value);
            SetGameScale(value);
        }
    }

    /// <param name="isFull">With all their pixels.</param>
    public static void SetTextureQuality(bool isFull) => Drawing.HasSmallPaintings = !isFull;

    public static void SetGameScale(bool isFull) => CameraRTController.maxScale = isFull ? 1 : LightScale;

    protected override void OnFirstRun()
    {
        SetTextureQuality(IsFine);
        SetGameScale(IsFine);
    }
}
