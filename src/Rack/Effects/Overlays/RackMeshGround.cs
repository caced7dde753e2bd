namespace CoreRack;

/// <summary>A ground that lies under pieces. It is painted anew after a frame in which it changed, and follows a board that scrolls.</summary>
public abstract class RackMeshGround : RackMeshEffect
{
    private const byte Covered = 255;

    private readonly List<Vector2> _cells = [];

    private bool _changedCoords;

    /// <summary>Before it, nothing that happens counts.</summary>
    private bool _levelStarted;

    protected void MarkChanged()
    {
        if (_levelStarted) _changedCoords = true;
    }

    /// <summary>The cells that it covers now, into the list.</summary>
    protected abstract void FindCells(List<Vector2> cells);

    /// <summary>What makes it change, besides the board's scrolling.</summary>
    protected abstract void Listen(bool listens);

    /// <summary>A board that scrolls shows all; one that stands still only what belongs there.</summary>
    protected static bool IsShown(Rack rack, Vector2 cell) =>
        rack.IsScrolling || FindView(rack)?.IsCoordVisible((int)cell.X, (int)cell.Y) == true && rack.IsCoordPlayable(cell) && rack.IsOnCurrentPanel(cell);

    protected override void OnFirstRun()
    {
        Initialize();
        Listen(true);
        ListenToScrolling(true);
        _levelStarted = _changedCoords = true;
    }

    protected override void OnDestroyed()
    {
        Listen(false);
        ListenToScrolling(false);
        base.OnDestroyed();
    }

    protected override void OnLateFrame()
    {
        if (_changedCoords)
        {
            _changedCoords = false;
            Repaint();
            ShowMesh();
        }
    }

    private void Repaint()
    {
        _cells.Clear();
        if (rack.OrNull() is { RackDef: not null }) FindCells(_cells);
        ClearPaintVerts(0);
        foreach (var cell in _cells) PaintVerts(cell.X, cell.Y, Covered);
        RealizePaintVerts();
    }

    private void ListenToScrolling(bool listens)
    {
        if (listens)
        {
            Notifications.ScrollingStarted += OnScrollingStarted;
            Notifications.ScrollUpdate += OnScrolled;
            Notifications.ScrollCompleted += OnScrollCompleted;
            return;
        }

        Notifications.ScrollingStarted -= OnScrollingStarted;
        Notifications.ScrollUpdate -= OnScrolled;
        Notifications.ScrollCompleted -= OnScrollCompleted;
    }

    private void OnScrollingStarted()
    {
        EnableRackClipping(true);
        MarkChanged();
    }

    private void OnScrolled(float offset) => MarkChanged();

    private void OnScrollCompleted()
    {
        EnableRackClipping(false);
        MarkChanged();
    }
}
