/// <summary>Following something, and staying over the floor.</summary>
public partial class JXRtsCameraController
{
    private const float cameraStabDistance = 10000;
    private const float Kept = .95f;
    private const int MostHalvings = 50;

    /// <summary>Of the floor's breadth: on its very edge one may miss it.</summary>
    private const float Rim = .001f;

    private SceneObject? _followTarget;
    private Vector3 _followOffset;

    /// <summary>While it follows something and has caught up with it.</summary>
    public Action<JXRtsCameraController>? OnArriveAtFollowPosition { get; set; }

    /// <summary>Each frame it comes a twentieth nearer. No target ends it.</summary>
    public void SetCameraFollow(SceneObject? target, Vector3 offset, float distance, Action<JXRtsCameraController>? arrival)
    {
        _followTarget = target;
        if (!target.Exists()) return;
        _followOffset = offset;
        targetFocusPoint = focusPoint = Kept * focusPoint + (1 - Kept) * (target.Position + offset);
        if (distance > 0) distanceTarget = bounds.ShareAt(distance);
        (tweeningFocus, _dragVelocity) = (false, default);
        OnArriveAtFollowPosition = arrival;
    }

    public bool ArrivedAtFollowPosition() =>
        _followTarget.Exists() && Vector3.DistanceSquared(focusPoint, Object.Position + Forward * GetPerspectiveDistance()) < .001f;

    /// <summary>Follows it until it has arrived.</summary>
    public static void PanToObject(SceneObject target, Vector3 offset, Action? callback) => Instance.OrNull()?.SetCameraFollow(target, offset, 0, camera =>
    {
        camera.SetCameraFollow(null, default, 0, null);
        callback?.Invoke(); // it may send the camera on
    });

    /// <summary>The point of the floor that lies there or nearest to it. Without a floor the focus stays where it is.</summary>
    public Vector3 ClampPosition(Vector3 position)
    {
        if (!collisionProxy.Exists()) return focusPoint;
        if (FloorBelow(position) is { } point) return point;
        var (inside, outside) = (MiddleOf(collisionProxy), AlongEdge(position, collisionProxy));
        if (FloorBelow(outside) is { } beside) return beside;
        Vector3? last = null;
        for (var i = 0; i < MostHalvings; i++)
        {
            var middle = (inside + outside) / 2;
            if (FloorBelow(middle) is not { } hit)
            {
                outside = middle;
                continue;
            }

            last = hit;
            if (Vector3.DistanceSquared(middle, outside) < .001f) break;
            inside = middle;
        }

        return last ?? focusPoint;
    }

    private void Follow()
    {
        if (!_followTarget.Exists()) return;
        SetCameraFollow(_followTarget, _followOffset, 0, OnArriveAtFollowPosition);
        if (ArrivedAtFollowPosition()) OnArriveAtFollowPosition?.Invoke(this);
    }

    private Vector3? FloorBelow(Vector3 point)
    {
        var ray = new Ray(point - Forward * cameraStabDistance, Forward);
        return collisionProxy!.Meets(ray, out var distance) ? ray.At(distance) : null;
    }

    /// <summary>Who goes too far in one direction still gets on in the other. A floor that is no rectangle may end before that.</summary>
    private Vector3 AlongEdge(Vector3 point, HitMesh floor)
    {
        foreach (var axis in (ReadOnlySpan<Vector3>)[Vector3.Transform(Vector3.UnitX, Object.Rotation), Vector3.Transform(Vector3.UnitY, Object.Rotation)])
        {
            var (least, most) = (float.MaxValue, float.MinValue);
            foreach (var corner in floor.Mesh.Vertices)
            {
                var at = Vector3.Dot(floor.Object.ToWorld(corner), axis);
                (least, most) = (MathF.Min(least, at), MathF.Max(most, at));
            }

            var (now, rim) = (Vector3.Dot(point, axis), (most - least) * Rim);
            point += (Math.Clamp(now, least + rim, most - rim) - now) * axis;
        }

        return point;
    }

    private static Vector3 MiddleOf(HitMesh floor)
    {
        var (least, most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var corner in floor.Mesh.Vertices)
        {
            var place = floor.Object.ToWorld(corner);
            (least, most) = (Vector3.Min(least, place), Vector3.Max(most, place));
        }

        return (least + most) / 2;
    }
}
