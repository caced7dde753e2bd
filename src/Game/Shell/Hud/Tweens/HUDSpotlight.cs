/// <summary>A bright spot on a darkened screen.</summary>
public class HUDSpotlight : Component
{
    public Widget? spotlight;

    /// <summary>A size with a side of 0 keeps the present one.</summary>
    public void MoveSpotlight(Vector2 newSize, Vector2 positionTweaks)
    {
        if (!spotlight.Exists()) return;
        if (newSize is { X: > 0, Y: > 0 }) spotlight.Object.LocalScale = new Vector3(newSize, 0);
        spotlight.Object.LocalPosition = new Vector3(positionTweaks, 0);
    }
}
