/// <summary>Makes a group of widgets as wide or as high as the screen, or so many times as large: once, and on some machines only.</summary>
public sealed class PlatformSpecificUIResize : Component
{
    public enum Platform
    {
        Phone = 0,
        Tablet = 1,
        All = 2,
    }

    public enum Style
    {
        FullScreenConstrainedByWidth = 0,
        FullScreenConstrainedByHeight = 1,
        MultiplyByRatio = 2,
    }

    public Platform _platform;
    public Style _style = Style.FullScreenConstrainedByHeight;

    public float Ratio { get; set; } = 1;

    public bool IsTargetPlatform => _platform == Platform.All || (_platform == Platform.Tablet) == JXUIHelper.IsTablet;

    protected override void OnFirstRun()
    {
        if (!IsTargetPlatform) return;
        var own = ScrollView.BoundsOf(Object);
        var factor = _style switch
        {
            Style.MultiplyByRatio => Ratio,
            Style.FullScreenConstrainedByWidth when own.Width > 0 => UiRoot.ScreenSize.X / own.Width,
            Style.FullScreenConstrainedByHeight when own.Height > 0 => UiRoot.ScreenSize.Y / own.Height,
            _ => 1,
        };
        Object.LocalScale *= factor;
    }
}
