namespace CoreRack;

/// <summary>Jam that comes to a cell, from a drop to a puddle.</summary>
public sealed class RackTileIndicatorSpread : RackTileIndicator
{
    public SceneObject?[] SpreadLevels = [];

    public override void SetTileSprite(RackTile.Owner owner, int level)
    {
        if (owner != RackTile.Owner.Spread || level < 0 || level >= SpreadLevels.Length) return;
        for (var i = 0; i <= level; i++)
            if (SpreadLevels[i].OrNull() is { } picture) picture.IsActive = i == level;
    }
}
