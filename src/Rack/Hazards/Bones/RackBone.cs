namespace CoreRack;

/// <summary>A bone below the board, its first cell at the bottom left.</summary>
public sealed record RackDefBone(Vector2 _position)
{
    public int _width { get; set; } = 1;
    public int _height { get; set; } = 1;

    public Vector2 Middle => _position + new Vector2(_width - 1, _height - 1) / 2;

    /// <summary>Column by column.</summary>
    public IEnumerable<Vector2> GetBoneParts()
    {
        for (var x = 0; x < _width; x++)
            for (var y = 0; y < _height; y++) yield return _position + new Vector2(x, y);
    }

    public bool Contains(Vector2 cell) => cell.X >= _position.X && cell.X < _position.X + _width && cell.Y >= _position.Y && cell.Y < _position.Y + _height;
}

/// <summary>A bone of the running board.</summary>
public sealed record RackBone(RackDefBone def);
