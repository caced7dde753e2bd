using System.Globalization;

namespace Orvane.Ads.Engine;

/// <summary>
/// Where a banner of the usual size goes, in pixels of the window from its upper left. It holds for the window as it was when it was calculated.
/// </summary>
public sealed class BannerRectangle(BannerRectangle.BannerPosition bannerPosition = BannerRectangle.BannerPosition.Bottom)
{
    public enum BannerPosition
    {
        Bottom = 0,
        Top = 1,
        Middle = 2,
    }

    private const int BANNER_WIDTH_PHONE = 320;
    private const int BANNER_HEIGHT_PHONE = 50;
    private const int BANNER_WIDTH_TABLET = 728;
    private const int BANNER_HEIGHT_TABLET = 90;

    /// <summary>Inches across; what is larger gets the larger banner.</summary>
    private const float MAX_PHONE_SIZE = 7;

    private const float UsualDotsPerInch = 96;

    /// <summary>Up to so many dots an inch a banner's pixel is so many of the screen's.</summary>
    private static readonly (float UpTo, float Scale)[] _scales = [(120, .75f), (160, 1), (240, 1.5f), (320, 2), (480, 3), (float.PositiveInfinity, 4)];

    private BannerPosition _position = bannerPosition;
    private int _screenWidth;
    private int _screenHeight;

    public static bool IsTablet => Screen.Size.Length() / (Screen.DotsPerInch == 0 ? UsualDotsPerInch : Screen.DotsPerInch) > MAX_PHONE_SIZE;

    public int X { get; private set; }
    public int Y { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    private bool isTablet { get; } = IsTablet;

    public int ScreenWidthInPoints() => _screenWidth;
    public int ScreenHeightInPoints() => _screenHeight;
    public void SetBannerPosition(BannerPosition bannerPosition) => _position = bannerPosition;

    public void CalculateDimensions(BannerPosition bannerPosition, bool useSafeAreaOnly = true)
    {
        SetBannerPosition(bannerPosition);
        CalculateDimensions(useSafeAreaOnly);
    }

    /// <param name="useSafeAreaOnly">Clear of what the display keeps for itself, such as a camera.</param>
    public void CalculateDimensions(bool useSafeAreaOnly = true)
    {
        (_screenWidth, _screenHeight) = (Screen.Width, Screen.Height);
        var scale = _scales.First(static step => Screen.DotsPerInch <= step.UpTo).Scale;
        Width = (int)(scale * (isTablet ? BANNER_WIDTH_TABLET : BANNER_WIDTH_PHONE));
        Height = (int)(scale * (isTablet ? BANNER_HEIGHT_TABLET : BANNER_HEIGHT_PHONE));
        var safe = Screen.SafeArea;
        var (below, above) = useSafeAreaOnly ? ((int)safe.Bottom, (int)(_screenHeight - safe.Top)) : (0, 0);
        X = _screenWidth / 2 - Width / 2;
        Y = _position switch
        {
            BannerPosition.Middle => _screenHeight / 2 - Height / 2,
            BannerPosition.Top => above,
            _ => _screenHeight - Height - below,
        };
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"BannerRectangle: \nScreen DPI: {Screen.DotsPerInch} screen size : (w = {Screen.Width}, h = {Screen.Height}) screen size in points: (w = {_screenWidth}, h = {_screenHeight})\nRectangle: (X = {X}, Y = {Y}, Width = {Width}, Height = {Height})");
}
