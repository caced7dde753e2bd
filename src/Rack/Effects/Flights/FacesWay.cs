namespace CoreRack;

/// <summary>Turns its object so that the lower side goes first: a drop flies with its tail behind it.</summary>
public sealed class FacesWay : Component
{
    private const float ShortestStep = 0.002f;

    private Vector3 _last;

    protected override void OnEnabled() => _last = Object.Position;

    protected override void OnLateFrame()
    {
        var way = Object.Position - _last;
        if (way.Length() < ShortestStep) return;
        _last = Object.Position;
        Object.Angle = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI) + 90;
    }
}
