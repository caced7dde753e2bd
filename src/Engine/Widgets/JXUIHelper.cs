/// <summary>What the game knows about the screen.</summary>
public static class JXUIHelper
{
    private const float TabletDiagonal = 6;
    private const float UsualDotsPerInch = 150;

    private static bool _isNativeResolutionSet;
    private static (int Width, int Height) _nativeResolution;
    private static bool? _isSmallDevice;

    /// <summary>When set, the game is drawn with this share of the screen's pixels.</summary>
    public static float? OverrideScreenRatio { get; set; }

    /// <summary>In inches.</summary>
    public static float SmallScreenDiagonalSize { get; set; } = 4.3f;

    /// <summary>The screen as it was when somebody first asked.</summary>
    public static (int Width, int Height) NativeResolution
    {
        get
        {
            if (!_isNativeResolutionSet) NativeResolution = (Screen.Width, Screen.Height);
            return _nativeResolution;
        }
        set => (_nativeResolution, _isNativeResolutionSet) = (value, true);
    }

    public static bool IsLandscape => Screen.Width > Screen.Height;

    public static bool IsSmallDevice => _isSmallDevice ??= Diagonal < SmallScreenDiagonalSize;

    public static bool IsTablet => Diagonal > TabletDiagonal;

    /// <summary>Whatever a display says that can't be true is replaced.</summary>
    public static float DotsPerInch => Screen.DotsPerInch is >= 25 and <= 1000 ? Screen.DotsPerInch : UsualDotsPerInch;

    private static float Diagonal => new Vector2(NativeResolution.Width, NativeResolution.Height).Length() / Screen.DotsPerInch;

    public static bool IsLatin(string text) => text.All(static c => c <= '\u00FF');

    /// <summary>How finely to draw, as a share of the screen's pixels. The window keeps the size that the player gave it.</summary>
    public static float SetOptimalResolutionForLocale(string locale)
    {
        var scale = JXPlugin.GetModel() is "KFTT" or "KFJWI" or "KFJWA" or "Galaxy Nexus" ? .75f : 1;
        if (locale.StartsWith("ru", StringComparison.Ordinal)) scale = 1;
        return OverrideScreenRatio ?? scale;
    }
}
