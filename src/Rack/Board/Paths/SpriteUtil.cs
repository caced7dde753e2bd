namespace CoreRack;

/// <summary>
/// The depth of the board's sprites. The board lies on a slope: what stands lower lies nearer. Sprites are sorted by
/// their own z, the smaller in front, so their sorting orders are put back to 0.
/// </summary>
public static class SpriteUtil
{
    public const float RESOLUTION_SCALE = 100;
    public const float STARTING_ZDEPTH_OFFSET = -2.4f;

    /// <summary>The depth of a row.</summary>
    public static float GetZSortingOrder(float y, float offset) => MathF.Abs(y / RESOLUTION_SCALE) + STARTING_ZDEPTH_OFFSET + offset;

    /// <summary>The position with the depth of its order or, for order 0, of its row.</summary>
    public static Vector3 GetSlopeLocalPosition(Vector3 position, int sortingOrder = 0, float offset = 0)
    {
        var row = sortingOrder == 0 ? MathF.Abs(position.Y / RESOLUTION_SCALE) : 0;
        return position with { Z = sortingOrder / RESOLUTION_SCALE + row + STARTING_ZDEPTH_OFFSET + offset };
    }

    public static void SetSortingOrder(SceneObject? thing, int sortingOrder, float offset = 0)
    {
        if (!thing.Exists()) return;
        thing.LocalPosition = GetSlopeLocalPosition(thing.LocalPosition, sortingOrder, offset);
        if (thing.Get<SpriteRenderer>() is { } sprite) sprite.SortingOrder = 0;
    }

    public static void SetPositionWithSortingOrder(SceneObject? thing, float sortingOrder)
    {
        if (!thing.Exists()) return;
        var position = thing.LocalPosition;
        thing.LocalPosition = position with { Z = GetZSortingOrder(position.Y, sortingOrder) };
    }

    /// <summary>The whole part of its depth.</summary>
    public static int GetSortingOrder(SceneObject? thing) => thing.Exists() ? (int)thing.LocalPosition.Z : 0;
}
