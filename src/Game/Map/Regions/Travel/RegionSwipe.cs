/// <summary>Whoever pulls on at the end of a region draws its neighbour over the screen.</summary>
public sealed class RegionSwipe : Component, ISnappySwipeTarget
{
    private static MapHudController? Hud => MapHudController.Instance;

    public void SetAmount(float amount)
    {
        // The page hears the full amount before the arrow acts, so it already covers the screen
        // when the other region is asked for.
        MapRegionManager.RaiseMapRegionAmount(amount, amount < 0 ? MapRegionManager.DragState.AdvancingRight : MapRegionManager.DragState.AdvancingLeft);
        if (amount <= -1) MapHudController.OnButtonRightArrow();
        else if (amount >= 1) MapHudController.OnButtonLeftArrow();
    }

    /// <summary>
    /// A side is open only while its arrow is active. Without a HUD both bounds are 0, and the
    /// handler declines the drag.
    /// </summary>
    public void GetSwipeBounds(out float min, out float max) =>
        (min, max) = (Leads(Hud.OrNull()?.RightArrow) ? -1 : 0, Leads(Hud.OrNull()?.LeftArrow) ? 1 : 0);

    private static bool Leads(Button? arrow) => arrow.Exists() && arrow.Object.IsActive;
}
