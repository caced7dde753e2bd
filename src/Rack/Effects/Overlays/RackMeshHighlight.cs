namespace CoreRack;

/// <summary>A light that comes and goes over all rocks.</summary>
public sealed class RackMeshHighlight : RackMeshEffect
{
    private const byte Covered = 255;

    private float fade;
    private bool _changedHighlightCoords;

    /// <summary>Seconds in which it comes, and in which it goes.</summary>
    public float PulseInterval { get; set; } = 1.5f;

    protected override void OnFirstRun()
    {
        HideMesh();
        Initialize();
        Notifications.FruitConsumed += OnPieceConsumed;
        Notifications.RackTransitionInCompleted += MarkChanged;
        if (rack.OrNull() is { GameStarted: true }) MarkChanged(); // all pieces lie in their places already
    }

    protected override void OnDestroyed()
    {
        Notifications.FruitConsumed -= OnPieceConsumed;
        Notifications.RackTransitionInCompleted -= MarkChanged;
        base.OnDestroyed();
    }

    protected override void OnLateFrame()
    {
        if (_changedHighlightCoords)
        {
            _changedHighlightCoords = false;
            ClearPaintVerts(0);
            foreach (var piece in rack.OrNull()?.PieceManager.RackPiecesList ?? [])
                if (piece is RackPieceRock) PaintVerts(piece.Position.X, piece.Position.Y, Covered);
            RealizePaintVerts();
            ShowMesh();
        }

        if (!IsVisible || MyRenderer!.Material is not { } material) return;
        fade = PingPong(Time.time / PulseInterval);
        OverlayShading.SetVector(material, "_Color", new Vector4(1, 1, 1, fade));
    }

    private void MarkChanged() => _changedHighlightCoords = true;

    private void OnPieceConsumed(RackPiece piece)
    {
        if (piece is RackPieceRock) MarkChanged();
    }
}
