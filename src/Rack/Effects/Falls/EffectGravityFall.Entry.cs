namespace CoreRack;

/// <summary>
/// A new piece comes out from behind the edge of the board, or of the window in which a larger one is played: what of it still lies outside isn't seen.
/// </summary>
public sealed partial class EffectGravityFall
{
    private const float FarAway = 100;

    private ClipArea? _edge;

    /// <summary>The first cell that it enters.</summary>
    private Vector2 _entry;

    private void HideOutside(Fruit fruit)
    {
        if (DisableGraphics || !rack.Exists() || rack.ShowsCell(_startPosition.AsVector2())) return;
        _entry = new Vector2(_targetPosition.X, _targetPosition.Y);
        _edge = fruit.Object.Add<ClipArea>();
        MoveEdge(fruit);
    }

    private void MoveEdge(Fruit fruit)
    {
        if (!_edge.Exists()) return;
        var place = new Vector2(_local_position.X, _local_position.Y);
        var scale = fruit.Object.LocalScale;
        var (min, max) = (new Vector2(-FarAway), new Vector2(FarAway));
        switch (DirectionOf(_pointList![0]))
        {
            case RackCell.FlowDirection.Down: max.Y = (_entry.Y + 0.5f - place.Y) / scale.Y; break;
            case RackCell.FlowDirection.Up: min.Y = (_entry.Y - 0.5f - place.Y) / scale.Y; break;
            case RackCell.FlowDirection.Left: max.X = (_entry.X + 0.5f - place.X) / scale.X; break;
            case RackCell.FlowDirection.Right: min.X = (_entry.X - 0.5f - place.X) / scale.X; break;
        }

        _edge.Area = Rect.Between(min, max);
        if (_targetIndex > 1 || _bounced) ShowWhole();
    }

    private void ShowWhole()
    {
        if (_edge.Exists()) _edge.Destroy();
        _edge = null;
    }
}
