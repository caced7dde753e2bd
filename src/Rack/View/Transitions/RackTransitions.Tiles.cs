using System.Collections;
using TinyTweenSystem;

namespace CoreRack;

/// <summary>The loose tiles and their ways.</summary>
public sealed partial class RackTransitions
{
    private const float BeforeTile = 0.001f;
    private const float TurnsInDegrees = 720;
    private const float FirstRadius = 3;
    private const float Tightening = 0.02f;

    private readonly Dictionary<(int X, int Y), SceneObject> _tileRenderers = [];
    private SceneObject? _looseTileContainer;

    private static void Place(SceneObject tile, Vector3 place)
    {
        tile.LocalPosition = place;
        tile.LocalRotation = Quaternion.Identity;
        tile.LocalScale = Vector3.One;
    }

    /// <summary>The same place, but out of sight if it lies beside the board: how much there is to see depends on the window.</summary>
    private Vector3 BeyondWindow(Vector3 place)
    {
        var (low, high) = (_rackView.ConvertViewportToRackCoord(Vector3.Zero), _rackView.ConvertViewportToRackCoord(Vector3.One));
        return place with { X = Beyond(place.X, rack.Width, low.X, high.X), Y = Beyond(place.Y, rack.Height, low.Y, high.Y) };

        static float Beyond(float at, int cells, float low, float high) => at < 0 ? MathF.Min(at, low - 1) : at >= cells ? MathF.Max(at, high + 1) : at;
    }

    /// <summary>Each tile takes the piece along that stands on it.</summary>
    private void CreateIndividualTileRenderers()
    {
        _tileRenderers.Clear();
        _looseTileContainer = _rackView.BackgroundObject.AddChild("TileParent");
        if (_currentIntro is { alignment: RackTransitionBase.Alignment.Down }) _looseTileContainer.LocalPosition = DownAllignmentTransitionOffset;
        foreach (var cell in rack._cellArray.List)
        {
            if (cell == null) continue;
            var (x, y) = ((int)cell.Position.X, (int)cell.Position.Y);
            var tile = _looseTileContainer.AddChild($"T_{x}_{y}");
            tile.LocalPosition = new Vector3(x, y, 0);
            tile.IsActive = _rackView.IsCoordVisible(x, y); // of a large board only what its window shows comes and goes
            tile.Add<TileRenderer>().PreStartSingle(rack.RackDef.BackgroundColor, x, y);
            if (rack.GetPiece(cell.Position)?.fruit.OrNull() is { } fruit)
            {
                fruit.Object.SetParent(tile, true);
                fruit.Object.LocalPosition = new Vector3(0, 0, BeforeTile);
            }

            _tileRenderers[(x, y)] = tile;
        }

        ShowWholeBoard(false);
    }

    private void PutBoardTogether()
    {
        foreach (var piece in rack.PieceManager.RackPiecesList)
        {
            if (piece?.fruit.OrNull() is not { } fruit) continue;
            fruit.Object.SetParent(_rackView.FruitRootTransform, true);
            fruit.Object.LocalPosition = SpriteUtil.GetSlopeLocalPosition(new Vector3(piece.Position, 0));
        }

        _looseTileContainer!.Destroy();
        ShowWholeBoard(true);
    }

    private void ShowWholeBoard(bool isShown)
    {
        if (_rackView.TileRenderer.OrNull()?.BoardGameObject.OrNull() is { } board) board.IsActive = isShown;
    }

    private IEnumerator TransitionTile(SceneObject tile, int x, int y, float z)
    {
        _peelCounter++;
        var place = new Vector3(x, y, z);
        if (_currentIntro is { } intro)
        {
            if (intro.alignment == RackTransitionBase.Alignment.Down) place -= DownAllignmentTransitionOffset;
            tile.LocalPosition = place;
            yield return intro.LoopCount >= 1
                ? ExecuteLoopedAnimation(tile, place, _start, intro.LoopCount, intro.FlightDuration, false)
                : ExecuteIntroAnimation(tile, place, _start, intro.FlightDuration);
            yield break;
        }

        var outro = _currentOutro!;
        var end = outro.EndPosition;
        if (_isDunmereTransition) end.Y = -2 + Random.Shared.NextSingle() * 9;
        tile.LocalPosition = place;
        yield return outro.LoopCount >= 1
            ? ExecuteLoopedAnimation(tile, place, end, outro.LoopCount, outro.FlightDuration, true)
            : ExecuteOutroAnimation(tile, end, outro.HasEndMovement ? outro.EndPosition2 : outro.EndPosition, outro.FlightDuration);
    }

    private IEnumerator ExecuteIntroAnimation(SceneObject tile, Vector3 place, Vector3 start, float duration)
    {
        tile.LocalPosition = start;
        TinyTween.To(tile, duration, TinyTweenType.TransformLocalPosition, place, TinyTweenEaseType.EaseOutSine);
        yield return new WaitForSeconds(duration);
        Place(tile, place);
        _peelCounter--;
        yield return null;
    }

    private IEnumerator ExecuteOutroAnimation(SceneObject tile, Vector3 end, Vector3 end2, float duration)
    {
        if (end != end2)
            TinyTween.To(
                tile, duration, TinyTweenType.TransformLocalPositionMovement, end, end2, TinyTweenEaseType.EaseInOutSine, TinyTweenEaseType.EaseInOutCubic, 0);
        else TinyTween.To(tile, duration, TinyTweenType.TransformLocalPosition, end, TinyTweenEaseType.EaseInSine);
        yield return new WaitForSeconds(duration);
        _peelCounter--;
        yield return null;
    }

    /// <summary>Along the way in ever tighter loops, turning.</summary>
    private IEnumerator ExecuteLoopedAnimation(SceneObject tile, Vector3 place, Vector3 far, int loops, float duration, bool reverse)
    {
        var (radiusX, radiusY, depth) = (FirstRadius, FirstRadius, tile.LocalPosition.Z);
        for (var remaining = duration; remaining > 0;)
        {
            var step = Time.deltaTime;
            remaining -= step;
            var way = MathF.Min(1, 1 - remaining / duration);
            if (!reverse) way = 1 - way;
            var angle = way * MathF.Tau * loops;
            var middle = Vector3.Lerp(place, far, way);
            tile.LocalPosition = new Vector3(middle.X + radiusX * (MathF.Cos(angle) - 1), middle.Y - radiusY * MathF.Sin(angle), depth);
            radiusX *= 1 - Tightening * way;
            radiusY *= 1 - Tightening * way;
            tile.Turn(Vector3.UnitZ, TurnsInDegrees / duration * step);
            yield return null;
        }

        Place(tile, tile.LocalPosition);
        _peelCounter--;
    }

    /// <summary>It trembles before it is torn off, until all is over.</summary>
    private static IEnumerator ShakeTile(SceneObject tile)
    {
        for (var side = 1; tile.Exists(); side = -side)
        {
            tile.Angle = side * (3 + Random.Shared.NextSingle() * 2);
            yield return DoWaitForFrames(Random.Shared.Next(3, 5));
        }
    }

    private static WaitForFrames DoWaitForFrames(int steps) => new(steps);
}
