/*
 * Orders fruits by their pieces' positions, or both by scene position when either has no piece.
 */
namespace CoreRack;

/// <summary>The highest row first, each from the left.</summary>
public static class FruitComparerTopToBottom
{
    public static int Compare(Fruit? a, Fruit? b)
    {
        // A missing fruit compares as equal to any other.
        if (!a.Exists() || !b.Exists()) return 0;
        return a.Piece != null && b.Piece != null ? RackProgress.CompareCoordsTopToBottom(a.Position, b.Position) : RackProgress.CompareCoordsTopToBottom(Place(a), Place(b));
    }

    private static Vector2 Place(Fruit fruit) => new(fruit.Object.LocalPosition.X, fruit.Object.LocalPosition.Y);
}
