namespace CoreRack;

/// <summary>Jam that the player spreads over the board. It moves a little.</summary>
public sealed class RackMeshSpreadEffect : RackMeshGround
{
    /// <summary>So much of its picture lies on a cell.</summary>
    private const float PictureScale = 0.1f;

    private float _pulse;
    private RackFeatureSpread? _feature;

    /// <summary>Seconds in which it moves one way.</summary>
    public float PulseInterval { get; set; } = 1.5f;

    public float WobbleFactor { get; set; } = 1;

    protected override void OnFirstRun()
    {
        _feature = rack.OrNull()?.RackDef.GetFeature<RackFeatureSpread>();
        base.OnFirstRun();
        if (MyRenderer.Exists() && MyRenderer.Material is { } material) OverlayShading.SetNumber(material, "_Noise", 1 / WobbleFactor);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!IsVisible || MyRenderer!.Material is not { } material) return;
        _pulse = PingPong(Time.time / PulseInterval);
        OverlayShading.SetVector(material, "_MainTex_ST", new Vector4(PictureScale, PictureScale, _pulse, _pulse));
    }

    protected override void FindCells(List<Vector2> cells)
    {
        foreach (var cell in _feature?.GetVisibleSpreadTileCoordsList() ?? [])
            if (IsShown(rack, cell)) cells.Add(cell);
    }

    protected override void Listen(bool listens)
    {
        if (listens) Notifications.SpreadUpdated += MarkChanged;
        else Notifications.SpreadUpdated -= MarkChanged;
    }
}
