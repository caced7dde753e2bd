namespace CoreRack;

/// <summary>The light on cells that a hint, an aim or a drag points out.</summary>
[ShownOnBoard]
public sealed class CellIndicators : RackPicture
{
    private const string Template = "RackArt/RackItem_SplitterIndicator";
    private const int PoolSize = 16;
    private const float Depth = -0.05f;

    private readonly List<SceneObject> _cellIndicatorInUse = [];

    protected override void OnCreated()
    {
        GameObjectPoolManager.CreatePool(Rack.kCellIndicatorPoolName, Template, PoolSize, false, true, JXAssetManager.CachePolicy.EvictManually, false);
        rack.Signs.CellMarked += Mark;
        rack.Signs.CellsUnmarked += Clear;
    }

    private void Mark(Vector2 cell, Color color, float size)
    {
        if (!View.Exists() || GameObjectPoolManager.GetGameObject(Rack.kCellIndicatorPoolName) is not { } indicator) return;
        _cellIndicatorInUse.Add(indicator);
        indicator.Name = "RackItem_SplitterIndicator";
        indicator.SetParent(View.BackgroundObject);
        indicator.Layer = View.BackgroundObject.Layer;
        indicator.LocalPosition = new Vector3(cell, Depth);
        indicator.LocalScale = new Vector3(size, size, 1);
        indicator.LocalRotation = Quaternion.Identity;
        if (indicator.Get<SpriteRenderer>() is { } sprite) sprite.Color = color;
    }

    private void Clear()
    {
        foreach (var indicator in _cellIndicatorInUse) GameObjectPoolManager.ReturnGameObject(Rack.kCellIndicatorPoolName, indicator);
        _cellIndicatorInUse.Clear();
    }
}
