/// <summary>
/// Keeps a part of the screen over a thing of the world, wherever the world's camera goes. It lives as long as that thing.
/// </summary>
public class JXUIFollowTarget : Component
{
    private static Camera? uiCamera;
    private static Camera? worldCamera;

    public Vector3 Offset;
    public Vector2 UIOffset;
    public bool CullingEnabled = true;
    public bool ApplyTargetColliderCenterOffset = true;
    public bool DepthSort;
    public bool KeepOnScreen;
    public Action? AfterLateUpdateAction;
    public float PerspectiveCameraScalar = 2150;
    public bool SkipLocalScaleUpdate;

    private SceneObject? _target;
    private Vector3 scaledOffset;
    private Vector3 position;
    private bool visible = true;

    /// <summary>None ends the element.</summary>
    public SceneObject? Target
    {
        get => _target.OrNull();
        set
        {
            _target = value;
            if (value.Exists()) scaledOffset = OffsetFor(value);
            else Object.Destroy();
        }
    }

    /// <summary>None is the world's main camera.</summary>
    public Camera? CustomCamera { get; set; }

    /// <summary>Where a place of the world lies on the screen's own stage.</summary>
    public static Vector3 WorldToUITransform(Vector3 point)
    {
        FindUICamera(Layers.Index(UiRoot.LayerName));
        if (!worldCamera.Exists() || !uiCamera.Exists()) return new(0, 0, 1);
        return uiCamera.ViewportToWorld(worldCamera.WorldToViewport(point)) with { Z = 1 };
    }

    protected override void OnFirstRun()
    {
        if (!_target.Exists())
        {
            Object.Destroy();
            return;
        }

        FindUICamera(Object.Layer);
        // below the screen's root, so that its units stay those of all widgets
        if (uiCamera.Exists() && Object.GetAbove<UiRoot>() is null) Object.SetParent(uiCamera.Object.Parent.OrNull() ?? uiCamera.Object);
    }

    protected override void OnLateFrame()
    {
        if (!_target.Exists())
        {
            Object.Destroy();
            return;
        }

        worldCamera = CustomCamera.OrNull() ?? UIHelper.WorldCamera;
        if (!worldCamera.Exists() || !uiCamera.Exists()) return;
        position = _target.Position + scaledOffset + new Vector3(2.5f * UIOffset, 0);
        var view = worldCamera.WorldToViewport(position);
        Show(IsOnScreen(worldCamera, view));
        var place = uiCamera.ViewportToWorld(view);
        Object.Position = place with { Z = DepthSort ? place.Y * .1f + 1 : -1 };
        if (!SkipLocalScaleUpdate) Object.LocalScale = Vector3.One;
        var shift = UIOffset * ScaleFor(worldCamera);
        if (KeepOnScreen) shift = new(view.X is < 0 or > 1 ? 0 : shift.X, view.Y is < 0 or > 1 ? 0 : shift.Y);
        Object.LocalPosition += new Vector3(shift, 0);
        AfterLateUpdateAction?.Invoke();
    }

    private static void FindUICamera(int layer)
    {
        if (!uiCamera.Exists()) uiCamera = UiCamera.Of(layer)?.Camera;
    }

    private Vector3 OffsetFor(SceneObject target)
    {
        if (target.Get<JXUIFollowTargetUIOverride>() is { } fixedOffset) return new(fixedOffset.X, fixedOffset.Y, 0);
        if (target.Get<HitArea>() is not { } area || area.Size == Vector3.Zero) return Offset;
        return Offset * area.Size * target.WorldScale + (ApplyTargetColliderCenterOffset ? area.Center : Vector3.Zero);
    }

    private bool IsOnScreen(Camera camera, Vector3 view)
    {
        if (Object.Get<HitArea>() is not { } area || area.Size == Vector3.Zero) return view is { X: > 0 and < 1, Y: > 0 and < 1 };
        var size = area.Size * Object.WorldScale;
        var (least, most) = (camera.WorldToViewport(position - size), camera.WorldToViewport(position + size));
        return most.X >= 0 && least.X <= 1 && most.Y >= 0 && least.Y <= 1;
    }

    private void Show(bool isVisible)
    {
        if (isVisible == visible) return;
        visible = isVisible;
        if (!CullingEnabled) return;
        foreach (var widget in Object.AllBelow<Widget>()) widget.IsEnabled = isVisible;
    }

    /// <summary>The nearer the camera, the further the offset reaches.</summary>
    private float ScaleFor(Camera camera)
    {
        if (!camera.IsOrthographic && JXRtsCameraController.Instance.OrNull() is { } controller)
            return PerspectiveCameraScalar / controller.GetPerspectiveDistance();
        return camera.OrthographicSize == 0 ? 100 : 100 / camera.OrthographicSize;
    }
}
