using System.Collections;

namespace CoreRack;

/// <summary>A cell that the way may lead over: a stone that sinks when the player has reached it, and the lit way to the goal.</summary>
public sealed class RackTileIndicatorPath : RackTileIndicator
{
    public SpriteRenderer? pathTile;
    public TileMap shortestPathTile = new();
    public float animationTime = 0.5f;

    public override void SetTileSprite(RackTile.Owner owner, int level)
    {
        if (owner == RackTile.Owner.Path && rack.OrNull() is { EOTPathReached: false } && pathTile.Exists())
            StartRoutine(Shrink(pathTile.Object, Vector3.Zero, animationTime));
    }

    /// <summary>Shows the part of the way that leads from the cell before to the cell after it.</summary>
    public void SetTileSprite(RackTile.Owner owner, int level, List<Vector2> shortestPathCoords, int shortestPathIndex)
    {
        if (owner != RackTile.Owner.ShortestPath || shortestPathIndex < 0 || shortestPathIndex >= shortestPathCoords.Count) return;
        HideTile();
        shortestPathTile.ClearBitTile();
        var cell = shortestPathCoords[shortestPathIndex];
        if (shortestPathIndex > 0) shortestPathTile.AddDirection(cell, shortestPathCoords[shortestPathIndex - 1]);
        if (shortestPathIndex < shortestPathCoords.Count - 1) shortestPathTile.AddDirection(cell, shortestPathCoords[shortestPathIndex + 1]);
        if (shortestPathTile.GetTileAndEnable() is { } tile) tile.LocalScale = Vector3.One;
    }

    public void HideTile()
    {
        if (pathTile.Exists()) pathTile.Object.IsActive = false;
        shortestPathTile.HideTile();
    }

    public void ShrinkAndHide(RackTile.Owner owner, Vector3 targetScale, float duration)
    {
        var shown = owner == RackTile.Owner.ShortestPath ? shortestPathTile.GetTile() : pathTile.OrNull()?.Object;
        StartRoutine(Shrink(shown, targetScale, duration));
    }

    protected override void OnCreated()
    {
        if (pathTile.Exists()) pathTile.Object.IsActive = true;
        animationTime = CoreRackSettings.GetSetting("pathShrinkAnimationTime");
    }

    private IEnumerator Shrink(SceneObject? shown, Vector3 targetScale, float duration)
    {
        var scale = shown.OrNull()?.LocalScale ?? Vector3.One;
        for (var way = 0f; way < 1 && shown.Exists();)
        {
            way = duration > 0 ? way + Time.deltaTime / duration : 1;
            shown.LocalScale = Vector3.Lerp(scale, targetScale, Math.Min(way, 1));
            yield return null;
        }

        HideTile();
    }
}
