using System.Collections;

namespace CoreRack;

/// <summary>
/// A skin that lies over some cells of the board: one flat mesh for all of them, whose colours say where it is. What derives from it decides which
/// cells it covers.
/// </summary>
public abstract partial class RackMeshEffect : RackPicture
{
    private const float PanelMargin = 0.5f;

    private bool _rackClipping;

    public MeshRenderer? MyRenderer { get; set; }

    /// <summary>Of cells that nobody has painted.</summary>
    public byte clearAlpha { get; set; }

    public bool IsVisible => MyRenderer.Exists() && MyRenderer.IsEnabled;

    protected static RackView? FindView(Rack rack) => rack.RackView.OrNull();

    public void Initialize()
    {
        if (!MyRenderer.Exists())
        {
            MyRenderer = Get<MeshRenderer>();
            if (MyRenderer.Exists()) MyRenderer.IsEnabled = false;
        }

        CreateMesh();
        ClearPaintVerts(clearAlpha);
        RealizePaintVerts();
        Screen.Resized += OnResized;
    }

    public void ShowMesh()
    {
        if (!IsVisible) StartRoutine(DelayedEnableRenderer(true, 0));
    }

    public void HideMesh()
    {
        if (!IsVisible) return;
        StartRoutine(DelayedEnableRenderer(false, 0));
    }

    /// <summary>It shows a step later at the earliest.</summary>
    public IEnumerator DelayedEnableRenderer(bool enabled, float delay)
    {
        if (delay > 0) yield return new WaitForSeconds(delay);
        else yield return null;
        if (!MyRenderer.Exists()) yield break;
        MyRenderer.IsEnabled = enabled;
    }

    /// <summary>While the board scrolls, only what lies over its visible part is seen.</summary>
    public void EnableRackClipping(bool enabled)
    {
        if (!rack.Exists() || _rackClipping == enabled) return;
        _rackClipping = enabled;
        if (!MyRenderer.Exists() || MyRenderer.Material is not { } material) return;
        var (center, size) = (Vector2.Zero, Vector2.One);
        if (enabled && FindView(rack) is { } view && view.GameCamera.OrNull() is { } camera)
        {
            var margin = rack.RackDef.IsPanelLevel ? PanelMargin : 0;
            var corner = new Vector3((margin + rack.Dimension.kVisibleTilesWide) * -0.5f, (margin + RackDimension.kVisibleTilesHigh) * -0.5f, 0);
            var middle = camera.WorldToViewport(view.Object.ToWorld(Vector3.Zero));
            var edge = camera.WorldToViewport(view.Object.ToWorld(corner));
            center = new Vector2(2 * middle.X - 1, 2 * middle.Y - 1);
            size = new Vector2(2 * (middle.X - edge.X), 2 * (middle.Y - edge.Y));
        }

        OverlayShading.SetVector(material, "_ClipInverseSize", new Vector4(1 / size.X, 1 / size.Y, 0, 0));
        OverlayShading.SetVector(material, "_ClipCenter", new Vector4(center, 0, 0));
    }

    protected override void OnDestroyed()
    {
        Screen.Resized -= OnResized;
        base.OnDestroyed();
    }

    /// <summary>To 1 and back to 0, for ever.</summary>
    protected static float PingPong(float time) => 1 - MathF.Abs(time % 2 - 1);

    private void OnResized()
    {
        if (MyRenderer.Exists() && MyRenderer.Material is { } material) OverlayShading.UseScreen(material);
    }
}
