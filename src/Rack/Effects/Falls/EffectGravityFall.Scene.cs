using System.Collections;

namespace CoreRack;

public sealed partial class EffectGravityFall
{
    /// <summary>The pieces that feel a landing, seen from the cell.</summary>
    private static readonly Vector2[] _gravityImpactPieces = [new(0, -1), new(-1, -1), new(1, -1), new(0, -2)];

    /// <summary>Until the piece has touched the ground. Beyond the window nobody sees it fall: there it is at its end at once.</summary>
    public static IEnumerator Play(Rack rack, PieceFall way)
    {
        var (piece, points) = way;
        if (piece.fruit.OrNull() is not { } fruit) yield break;
        fruit.DestroyGravityEffect();
        var landing = new Vector2(points[^1].X, points[^1].Y);
        if (!piece.IsVisibleFruit)
        {
            fruit.Object.LocalPosition = new Vector3(landing, fruit.Object.LocalPosition.Z);
            yield break;
        }

        fruit.Object.LocalPosition = new Vector3(points[0].X, points[0].Y, fruit.Object.LocalPosition.Z);
        var fall = fruit.Object.Add<EffectGravityFall>();
        fall.Init(points, fruit);
        while (fall.Exists() && !fall.HasBounced) yield return null;
        GravityPieceImpact(rack, landing);
        while (fall.Exists() && !fall.BounceLockComplete) yield return null;
        if (fruit.Exists()) rack.Notifications.RaiseFruitRackDrop(fruit);
    }

    private static void GravityPieceImpact(Rack rack, Vector2 landing)
    {
        if (rack.DisableGraphics) return;
        List<RackPiece>? shaken = null;
        foreach (var offset in _gravityImpactPieces)
            if (rack.GetPiece(landing + offset) is { IsThere: true, IsFalling: false } piece) (shaken ??= []).Add(piece);
        if (shaken != null) rack.Signs.RaiseShaken(landing, FruitEffects.ShakeStyle.DropImpact, shaken);
    }
}
