/// <summary>Tells when a card on a strip that moves has gone out of sight, so that it can come in again at the other end.</summary>
public sealed class InfinitePlayerCardBehavior : Component
{
    private bool _isVisible;
    private Panel? _uiPanel;
    private ScrollView? _uiSV;
    private Box? _visiblityRect;
    private InfinitePlayerCardOnInvisibleCB? onInvisibleCB;
    private Vector3 _panelPosLastFrame;

    /// <param name="oldPos">Where the strip was a moment ago.</param>
    public delegate void InfinitePlayerCardOnInvisibleCB(InfinitePlayerCardBehavior script, Vector3 oldPos);

    /// <param name="inPanel">Sees a part of the strip.</param>
    /// <param name="inScrollView">The strip.</param>
    /// <param name="inVisiblityRect">The card's edges.</param>
    public void Setup(Panel inPanel, ScrollView inScrollView, Box inVisiblityRect, InfinitePlayerCardOnInvisibleCB inOnInvisibleCB) =>
        (_uiPanel, _uiSV, _visiblityRect, onInvisibleCB, _panelPosLastFrame) = (inPanel, inScrollView, inVisiblityRect, inOnInvisibleCB,
            inScrollView.Object.Position);

    protected override void OnFrame()
    {
        if (!_uiSV.Exists() || !_uiPanel.Exists() || !_visiblityRect.Exists() || _uiSV.Object.Position == _panelPosLastFrame) return;
        CheckVisibility(_uiPanel, _visiblityRect);
        _panelPosLastFrame = _uiSV.Object.Position;
    }

    private void CheckVisibility(Panel panel, Box card)
    {
        var half = card.Size / 2;
        var isVisible = ((ReadOnlySpan<Vector3>)[new(-half.X, half.Y, 0), new(half, 0), new(half.X, -half.Y, 0), new(-half, 0)]).ToArray()
            .Any(corner => panel.IsVisible(card.Object.ToWorld(corner)));
        if (isVisible == _isVisible) return;
        _isVisible = isVisible;
        if (!isVisible) onInvisibleCB?.Invoke(this, _panelPosLastFrame);
        _uiSV!.ContentChanged();
    }
}
