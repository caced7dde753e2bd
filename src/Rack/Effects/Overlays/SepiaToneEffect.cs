namespace CoreRack;

/// <summary>Shows the level like an old photograph. The screens above it keep their colours.</summary>
public sealed class SepiaToneEffect : RackBehaviour
{
    private static readonly Shading _sepia = new("sepia", """
        float grey = dot(texel.rgb, vec3(0.3, 0.59, 0.11));
        return vec4(mix(texel.rgb, vec3(0.98, 0.87, 0.68) * (0.08 + 0.97 * grey), values[0].x), 1.0);
        """);

    private ScreenFilter? _filter;

    /// <summary>0 leaves the colours as they are.</summary>
    public float Blend { get; set; } = 1;

    protected override void OnEnabled()
    {
        _filter = new SceneObject("Sepia", Object).Add<ScreenFilter>(static filter => filter.SortingLayer = SortingLayers.Index("GameBoardFx") + 1);
        _filter.Material = new Material { Shading = _sepia };
        _filter.Material.Values[0].X = Blend;
    }

    protected override void OnDisabled()
    {
        if (_filter.Exists()) _filter.Object.Destroy();
    }
}
