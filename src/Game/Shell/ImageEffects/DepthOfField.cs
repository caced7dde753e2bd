/// <summary>
/// Blurs what the main camera sees, and darkens it towards the edge; the screens above it stay sharp. A dialog that wants it switches it on while it is
/// open. Machines that draw with their processor are spared.
/// </summary>
public sealed class DepthOfField : Component
{
    private const float Pixels = 5;

    /// <summary>Sixteen places around each point, on a spiral, so that no pattern shows.</summary>
    private static readonly Shading _blur = new("blurred", """
        vec3 sum = texel.rgb;
        for (int i = 1; i < 16; i++) {
            float angle = float(i) * 2.39996;
            sum += texture(page, uv + sqrt(float(i) / 16.0) * vec2(cos(angle), sin(angle)) * values[0].yz).rgb;
        }
        vec3 seen = mix(texel.rgb, sum / 16.0, values[0].x);
        vec2 away = (uv - vec2(0.5) - values[2].xy) * vec2(1.0, values[1].z);
        float edge = clamp((length(away) - values[1].x) * values[1].y, 0.0, 1.0) * values[3].a;
        return vec4(mix(seen, values[3].rgb, edge), 1.0);
        """);

    private ScreenFilter? _filter;

    /// <summary>0 leaves the picture sharp.</summary>
    public float BlurAmount { get; set { field = value; InputChanged(); } } = 1;

    public float BlurSpread { get; set { field = value; InputChanged(); } } = 1;

    /// <summary>Where the edge begins and where it is darkest, in widths of the window.</summary>
    public float RadialSizeA { get; set { field = value; InputChanged(); } }

    public float RadialSizeB { get; set { field = value; InputChanged(); } }
    public Vector2 RadialCenter { get; set { field = value; InputChanged(); } }

    /// <summary>Without opacity there is no edge.</summary>
    public Color RadialColor { get; set { field = value; InputChanged(); } }

    /// <summary>That of the main camera; none without one.</summary>
    public static DepthOfField? Apply() => GameFlow.Instance.OrNull()?.Game3DCamera.OrNull() is { } camera ? camera.Object.GetOrAdd<DepthOfField>() : null;

    /// <summary>For a dialog: 1 while it is open, 0 when it closes. A weaker machine keeps the picture sharp.</summary>
    public static void Set(float amount)
    {
        if (amount > 0 && PerformanceManager.Instance.OrNull()?.GetDevicePerformanceLevel() != JXPerformanceManager.DevicePerformanceLevel.DPL_High) return;
        if ((amount > 0 ? Apply() : World.Get<DepthOfField>()).OrNull() is { } blur) blur.BlurAmount = amount;
    }

    public void InputChanged()
    {
        IsEnabled = BlurAmount > 0 || RadialColor.A > 0;
        if (!_filter.Exists()) return;
        var values = _filter.Material!.Values;
        values[0] = new Vector4(MathF.Max(0, BlurAmount), Pixels * BlurSpread / Screen.Width, Pixels * BlurSpread / Screen.Height, 0);
        values[1] = RadialParam(Screen.Width, Screen.Height);
        values[2] = new Vector4(RadialCenter, 0, 0);
        values[3] = new Vector4(RadialColor.R, RadialColor.G, RadialColor.B, RadialColor.A);
    }

    /// <summary>Where the edge begins, how steeply it rises, and the shape of the window.</summary>
    public Vector4 RadialParam(float width, float height)
    {
        var begin = MathF.Max(RadialSizeA, 0);
        var end = MathF.Max(begin, RadialSizeB);
        return new Vector4(begin, end != begin ? 1 / (end - begin) : 1e20f, height / width, 1);
    }

    protected override void OnEnabled()
    {
        _filter = new SceneObject("Blur", Object).Add<ScreenFilter>(static filter => filter.SortingLayer = SortingLayers.Index("GameBoardFx") + 1);
        _filter.Material = new Material { Shading = _blur };
        InputChanged();
    }

    protected override void OnDisabled()
    {
        if (_filter.Exists()) _filter.Object.Destroy();
    }
}
