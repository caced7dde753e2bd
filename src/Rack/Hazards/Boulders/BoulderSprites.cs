namespace CoreRack;

/// <summary>The gem in a cell of a boulder, or the hollow that it has left. The stone around it is part of a ground.</summary>
public sealed class BoulderSprites : RackPicture, IShowsPiece
{
    private const float GemDepth = -0.025f;

    private SceneObject? _gem;
    private SceneObject? _cracks;

    public void Show(RackPiece piece)
    {
        if (piece is not RackPieceBoulder boulder) return;
        if (boulder.IsCleared) Empty();
        else if (!_gem.Exists()) AddGem(boulder);
        else if (!_cracks.Exists() && boulder.IsLast) _cracks = Object.AddMark("Cracks", "Boulder_Cracks", z: GemDepth * 2).Object;
    }

    /// <summary>The first colour of the level has none.</summary>
    private void AddGem(RackPieceBoulder boulder)
    {
        if (boulder.BoulderColorIndex < 1) return;
        _gem = Templates.Find(BoulderTemplates.Gem + boulder._rack.ColorSet.GetColorHintName(boulder.BoulderColorIndex))?.Copy(Object);
        _gem.OrNull()?.LocalPosition = new Vector3(0, 0, GemDepth);
    }

    private void Empty()
    {
        if (!_gem.Exists() || !_gem.IsActive) return;
        _gem.IsActive = false;
        Object.AddMark("Hollow", "Boulder_Hollow", z: GemDepth);
    }
}
