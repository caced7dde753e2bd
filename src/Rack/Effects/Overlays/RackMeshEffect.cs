using System.Collections;

namespace CoreRack;

/// <summary>
/// A skin that lies over some cells of the board: one flat mesh for all of them, whose colours say where it is. What derives from it decides which
/// cells it covers.
/// </summary>
public abstract partial class RackMeshEffect : RackPart
{
    public const float FadeDuration = 1.5f;

    private const float HideSeconds = 0.5f;
    private const float PanelMargin = 0.5f;

    private readonly FadeState _fadeState = new();

    /// <summary>The number of its material that fades it, if it can.</summary>
    private string? _fadeParam;

    private bool _rackClipping;

    public MeshRenderer? MyRenderer { get; set; }

    /// <summary>Of cells that nobody has painted.</summary>
    public byte clearAlpha { get; set; }

    public bool IsVisible => MyRenderer.Exists() && MyRenderer.IsEnabled;

    protected static RackView? FindView(Rack rack) => rack.RackView.OrNull();

    public void Initialize(string? fadeParam)
    {
        _fadeParam = fadeParam;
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
        if (CoreRackSettings.UseRackClipping) StartRoutine(DelayedEnableRenderer(false, 0));
        else FadeOut(HideSeconds);
    }

    public void FadeOut(float duration)
    {
        StartFadeOut(duration);
        StartRoutine(DelayedEnableRenderer(false, duration));
    }

    public void StartFadeIn()
    {
        if (InitFade()) _fadeState.StartFadeIn(FadeDuration);
    }

    public void StartFadeOut(float duration)
    {
        if (InitFade()) _fadeState.StartFadeOut(duration);
    }

    public void UpdateFade()
    {
        if (IsVisible) _fadeState.UpdateFade();
    }

    /// <summary>It shows a step later at the earliest.</summary>
    public IEnumerator DelayedEnableRenderer(bool enabled, float delay)
    {
        if (delay > 0) yield return new WaitForSeconds(delay);
        else yield return null;
        if (!MyRenderer.Exists()) yield break;
        MyRenderer.IsEnabled = enabled;
        if (enabled && !CoreRackSettings.UseRackClipping) StartFadeIn();
    }

    /// <summary>While the board scrolls, only what lies over its visible part is seen.</summary>
    public void EnableRackClipping(bool enabled)
    {
        if (!rack.Exists() || !CoreRackSettings.UseRackClipping || _rackClipping == enabled) return;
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

    private bool InitFade()
    {
        if (CoreRackSettings.UseRackClipping || _fadeParam == null || !MyRenderer.Exists() || MyRenderer.Material is not { } material) return false;
        _fadeState.Init(material, _fadeParam);
        return true;
    }

    private void OnResized()
    {
        if (MyRenderer.Exists() && MyRenderer.Material is { } material) OverlayShading.UseScreen(material);
    }

    /// <summary>A number of a material on its way to another, on the board's clock.</summary>
    public sealed class FadeState
    {
        private Material? material;
        private string param = "";
        private float maxValue;
        private float currentValue;
        private float startTime;
        private float startValue;
        private float targetValue;
        private float duration;

        public void Init(Material material, string param)
        {
            (this.material, this.param) = (material, param);
            if (maxValue == 0) maxValue = OverlayShading.GetNumber(material, param);
            currentValue = targetValue = maxValue;
        }

        public void StartFadeIn(float duration)
        {
            (currentValue, startValue, targetValue, startTime, this.duration) = (0, 0, maxValue, Time.time, duration);
            OverlayShading.SetNumber(material!, param, 0);
        }

        public void StartFadeOut(float duration) => (startValue, targetValue, startTime, this.duration) = (currentValue, 0, Time.time, duration);

        public void UpdateFade()
        {
            if (material == null || currentValue == targetValue) return;
            currentValue = float.Lerp(startValue, targetValue, duration > 0 ? Math.Clamp((Time.time - startTime) / duration, 0, 1) : 1);
            OverlayShading.SetNumber(material, param, currentValue);
        }
    }
}
