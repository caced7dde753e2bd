using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>What the menu's pages have in common.</summary>
internal static class DebugMenuLayout
{
    public const float Width = 840;
    public const float Height = 440;

    public static Element Page(params ReadOnlySpan<Element> inside) => new("Page", static box => (box.FixedWidth, box.FixedHeight) = (Width, Height), inside);

    /// <summary>A page on paper of its own, that covers the one below it.</summary>
    public static Element Cover(int depth, params ReadOnlySpan<Element> inside) =>
        Page(inside).Add<PictureWidget>(static paper => paper.PictureName = "panel-medium").Add<HitArea>().Add<Panel>(panel => panel.Depth = depth);

    public static Element Back(Action pressed) => Button("white", "<", 0, 40).Named("Back").OnClick(pressed);
}
