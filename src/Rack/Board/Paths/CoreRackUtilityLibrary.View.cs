using System.Collections;

namespace CoreRack;

/// <summary>Small moves of visuals, and marks on cells.</summary>
public static partial class CoreRackUtilityLibrary
{
    private const float MarkerDepth = -2;
    private const float MarkerOffset = -1.9f;

    /// <summary>Takes its time also where nobody looks. It ends early when the piece goes.</summary>
    public static IEnumerator SlideFruit(RackPiece piece, Vector2 start, Vector2 end, float time, float depth)
    {
        for (var elapsed = 0f; elapsed < time && piece.IsThere;)
        {
            elapsed += RackTime.deltaTime;
            SetPosition(piece, Vector2.Lerp(start, end, Math.Min(1, elapsed / time)), depth);
            yield return null;
        }
    }

    /// <summary>Only what is seen of them: on the board they stand in their new cells already.</summary>
    public static IEnumerator SlidePieces(List<(RackPiece Piece, Vector2 From)> pieces, float seconds)
    {
        for (var time = 0f; time < seconds; time += RackTime.deltaTime)
        {
            Show(time / seconds);
            yield return null;
        }

        Show(1);

        void Show(float share)
        {
            foreach (var (piece, from) in pieces)
                SetPosition(piece, Vector2.Lerp(from, piece.Position, share));
        }
    }

    /// <summary>As <see cref="SlideFruit"/>.</summary>
    public static IEnumerator ScaleFruit(RackPiece piece, Vector2 startScale, Vector2 endScale, float time, float depthScale)
    {
        for (var elapsed = 0f; elapsed < time && piece.IsThere;)
        {
            elapsed += RackTime.deltaTime;
            piece.fruit.OrNull()?.Object.LocalScale = new Vector3(Vector2.Lerp(startScale, endScale, Math.Min(1, elapsed / time)), depthScale);
            yield return null;
        }
    }

    /// <summary>Calls back when it is done, not when the object went before.</summary>
    public static IEnumerator ScaleObject(SceneObject thing, Vector2 startScale, Vector2 endScale, float time, float depthScale, Action? callback = null)
    {
        for (var elapsed = 0f; elapsed < time;)
        {
            if (!thing.Exists()) yield break;
            elapsed += RackTime.deltaTime;
            thing.LocalScale = new Vector3(Vector2.Lerp(startScale, endScale, Math.Min(1, elapsed / time)), depthScale);
            yield return null;
        }

        callback?.Invoke();
    }

    /// <summary>Only what is seen of it.</summary>
    public static void SetPosition(RackPiece piece, Vector2 position, float depth) =>
        piece.fruit.OrNull()?.Object.LocalPosition = new Vector3(position, SpriteUtil.GetZSortingOrder(position.Y, depth));

    /// <summary>The same, as near as it was.</summary>
    public static void SetPosition(RackPiece piece, Vector2 position)
    {
        if (piece._fruitObject.OrNull() is { } seen) seen.LocalPosition = new Vector3(position, seen.LocalPosition.Z);
    }

    /// <summary>Shows what lies in the window of rows and columns, and hides the rest.</summary>
    public static void UpdateVisibleTiles(Dictionary<Vector2, SceneObject> tiles, int bottom, int top, int left, int right)
    {
        foreach (var (coord, tile) in tiles) UpdateVisibleTiles(coord, tile, bottom, top, left, right);
    }

    public static void UpdateVisibleTiles(Vector2 coord, SceneObject? tile, int bottom, int top, int left, int right)
    {
        if (tile.Exists()) tile.IsActive = coord.Y >= bottom && coord.Y <= top && coord.X >= left && coord.X <= right;
    }

    /// <summary>Throws paint of that colour onto a piece. The callback hears whether it has arrived, what has carried it, and where it is.</summary>
    public static void LaunchFruit(
        Rack rack, Vector2 start, RackPiece? target, int foodIndex, Action<bool, RackPiece?, Vector2> onComplete, string? flightTemplate)
    {
        if (target is not { IsThere: true } || !rack.Exists())
        {
            onComplete(false, null, default);
            return;
        }

        var drop = rack.MakeRackPiece(start, null, "", 0, false, RackPiece.SpecialType.NA, foodIndex, 0)!;
        drop.CanAddAddon = false;
        rack.Show(drop);
        rack.StartRoutine(FruitToBoard(rack, new PaintFlight(drop, start, target.Position, flightTemplate), onComplete));
        rack.Notifications.RaiseAudio("PaintEffectStart");
    }

    /// <summary>Paint cracks the ice on which it lands, or washes away the mud.</summary>
    private static IEnumerator FruitToBoard(Rack rack, PaintFlight flight, Action<bool, RackPiece?, Vector2> onComplete)
    {
        yield return flight.Fly(rack);
        var drop = flight.Piece!;
        if (flight.HasLanded && drop.FrostCount > 0)
        {
            drop.BreakFrostLayer();
            drop.Position = flight.To;
        }
        else if (flight.HasLanded)
        {
            rack.PopCellMud(flight.To);
        }

        onComplete(flight.HasLanded, drop, flight.To);
    }

    public static SceneObject? AddCustomUIElementAtPos(SceneObject? root, Template template, Vector2 coord, Vector3 offset, int depthLayer, float depthOffset)
    {
        if (!root.Exists()) return null;
        var element = template.Copy(root);
        element.LocalPosition = new Vector3(coord, MarkerDepth) + offset;
        SpriteUtil.SetSortingOrder(element, depthLayer, depthOffset);
        return element;
    }

    /// <summary>A mark on each of the cells; null when there is nothing to mark or nothing to mark it with.</summary>
    public static List<SceneObject?>? AddCustomUIElementsAtPositions(
        Rack rack, SceneObject? root, ICollection<Vector2>? coords, Vector3 offset, string templatePath, Action<SceneObject?, Vector2>? callback)
    {
        if (!rack.Exists() || !root.Exists() || coords is not { Count: > 0 } || Templates.Find(templatePath) is not { } template) return null;
        var elements = new List<SceneObject?>(coords.Count);
        foreach (var coord in coords)
        {
            var element = AddCustomUIElementAtPos(root, template, coord, offset, 0, MarkerOffset);
            elements.Add(element);
            callback?.Invoke(element, coord);
        }

        return elements;
    }
}
