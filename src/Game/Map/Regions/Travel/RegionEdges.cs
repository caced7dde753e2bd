/// <summary>Where the land ends for a window of that shape, and how large the scenery behind it must be to be seen from end to end.</summary>
public sealed class RegionEdges : Component
{
    /// <summary>So much slower than the ground moves what lies in the distance.</summary>
    private const float Speed = .28f;

    // Its horizon, as it was painted, and where it is seen above the ground
    private const float PaintedHorizon = 430, SeenHorizon = 462;

    /// <summary>A smaller one would leave the upper edge bare.</summary>
    private const float LeastScale = 1.08f;

    public SpriteRenderer Scenery = null!;

    protected override void OnFirstRun()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroyed() => Screen.Resized -= Fit;

    private void Fit()
    {
        var land = RegionPlan.Width / SpriteRenderer.CellUnits;
        var seen = MathF.Min(RegionCamera.SeenHeight * Screen.Aspect, land);
        var free = (land - seen) / 2;
        if (Object.GetBelow<MapCameraManager>() is { } map)
        {
            (map._cameraLandscapeMinX, map._cameraLandscapeMaxX) = (map._cameraPortraitMinX, map._cameraPortraitMaxX) = (-free, free);
            map.SetCameraPositionX(map.Wish);
        }

        foreach (var sign in Object.AllBelow<MapFadeGeo>()) sign.focalWidth = seen / 2 - .3f; // shows itself when it is in the window
        var wide = MathF.Max(seen + Speed * 2 * free, LeastScale * RegionCamera.SeenHeight * RegionPicture.Shape);
        var scale = wide / (RegionCamera.SeenHeight * RegionPicture.Shape);
        Scenery.Size = new Vector2(wide, wide / RegionPicture.Shape) / Speed;
        var lower = SeenHorizon - RegionPlan.Height / 2 - (PaintedHorizon - RegionPlan.Height / 2) * scale;
        Scenery.Object.LocalPosition = new(0, -lower / SpriteRenderer.CellUnits / Speed, RegionScenes.DepthOf(Speed));
    }
}
