namespace CoreRack;

/// <summary>What the templates of the board have in common.</summary>
public static class BoardArt
{
    public const string Folder = "RackArt/";

    /// <summary>A picture for a cell is 72 units wide.</summary>
    private const float Cell = 72;

    /// <summary>Pieces are a little smaller than their cells, so that there is air between them.</summary>
    private const float PieceInCell = 69;

    public static readonly string[] Colors = ["Blue", "Green", "Orange", "Red", "Violet", "Yellow"];

    public static SpriteRenderer AddPiece(this SceneObject thing, Picture? picture) =>
        thing.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.PerUnit) = (picture, Cell * Cell / PieceInCell));

    public static SpriteRenderer AddMark(this SceneObject thing, string picture) =>
        thing.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.PerUnit) = (PictureAtlas.Find(picture), Cell));

    public static SpriteRenderer AddMark(this SceneObject thing, string name, string picture, float x = 0, float y = 0, float z = 0, float scale = 1)
    {
        var child = thing.AddChild(name);
        (child.LocalPosition, child.LocalScale) = (new Vector3(x, y, z), new Vector3(scale, scale, 1));
        return child.AddMark(picture);
    }
}
