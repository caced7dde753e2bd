/// <summary>
/// Where the painting ends. The player's camera may look at any place from which it sees nothing beyond, and no camera of the room ever shows what
/// isn't painted: a wide window is only nearer to it.
/// </summary>
public sealed class RoomEdges : Component
{
    /// <summary>Of a camera of the room, in degrees.</summary>
    public const float FieldOfView = 30;

    /// <summary>How near one may come, as a share of the way.</summary>
    private const float Nearest = .5f;

    private static readonly float _slope = MathF.Tan(FieldOfView * (MathF.PI / 360));

    /// <summary>From there the painting fills the window.</summary>
    public static float Farthest => MathF.Min(RoomSpace.Size.Y, RoomSpace.Size.X / Screen.Aspect) / 2 / _slope;

    /// <summary>A sheet over the screen's foot covers what lies beyond the painting there.</summary>
    public static void KeepInside(Camera camera, float coveredFoot = 0)
    {
        var place = camera.Object.Position;
        var slope = MathF.Tan(camera.FieldOfView * (MathF.PI / 360));
        var distance = MathF.Min(-place.Z, MathF.Min(RoomSpace.Size.Y, RoomSpace.Size.X / Screen.Aspect) / 2 / slope);
        var seen = new Vector2(Screen.Aspect, 1) * distance * slope;
        var free = Vector2.Max(RoomSpace.Size / 2 - seen, default);
        camera.Object.Position = new(Math.Clamp(place.X, -free.X, free.X), Math.Clamp(place.Y, -free.Y - 2 * seen.Y * coveredFoot, free.Y), -distance);
    }

    protected override void OnFirstRun()
    {
        if (JXRtsCameraController.Instance.OrNull() is { } controller) controller.collisionProxy = Get<HitMesh>();
        OnFrame();
    }

    /// <summary>The nearer it is, the farther it may look to the sides.</summary>
    protected override void OnFrame()
    {
        if (JXRtsCameraController.Instance.OrNull() is not { } controller) return;
        (controller.bounds.minPerspectiveDistance, controller.bounds.maxPerspectiveDistance) = (Farthest * Nearest, Farthest);
        var seen = new Vector2(Screen.Aspect, 1) * controller.GetPerspectiveDistance() * _slope * 2;
        Object.LocalScale = new(Vector2.Max(RoomSpace.Size - seen, new(.01f)), 1);
    }
}
