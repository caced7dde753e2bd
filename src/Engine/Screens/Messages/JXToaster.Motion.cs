/// <summary>The way onto the screen and off it.</summary>
public partial class JXToaster
{
    private const float Dot = .0001f;

    private State _state;
    private Vector3 _onScreenLocation;
    private Vector3 _dismissLocation;
    private Vector3 _targetLocation;
    private Vector3 _dismissScale = Vector3.One;
    private Vector3 _targetScale = Vector3.One;
    private Tween? _tweener;

    /// <summary>A dialog takes all of the HUD's place.</summary>
    private static float TakenAtTop =>
        JXUIManager.Instance.OrNull() is { ActiveDialogCount: 0 } screens ? screens.CurrentHud.OrNull()?.Get<ITakesUpperEdge>()?.TakenAtTop ?? 0 : 0;

    /// <summary>Waits just outside of its edge of the screen; one in the middle is a dot.</summary>
    public void Initialize()
    {
        // The place at the very edge, without the HUD's share. A toaster at the top rests lower,
        // by TakenAtTop, but still leaves past this edge.
        var edge = PlaceOf(0);
        _onScreenLocation = spawnLocation == UIScreenAnchor.Top ? PlaceOf(TakenAtTop) : edge;
        // Extent measures in world units, so a scale left over from an earlier call would spoil
        // the height.
        Object.LocalScale = Vector3.One;
        var (bottom, top) = Extent();
        var y = Object.Position.Y;
        // How far the object must be from the edge for its content to lie just beyond it. At the
        // top, with y 300 and the lowest corner at 220, the offset is 80, which puts that corner
        // exactly on the edge. At the bottom the highest corner is used in the same way, and in
        // the middle the centre of the content.
        var offset = spawnLocation switch
        {
            UIScreenAnchor.Bottom => y - top,
            UIScreenAnchor.Center => y - (top + bottom) / 2,
            _ => y - bottom,
        };
        if (spawnLocation == UIScreenAnchor.Center) _dismissScale = new(Dot);
        _dismissLocation = edge + new Vector3(0, offset, 0);
        (Object.Position, Object.LocalScale) = (_dismissLocation, _dismissScale);

        Vector3 PlaceOf(float below) =>
            JXUIManager.Instance!.GetWorldPositionForScreenAnchor(spawnLocation, new(0, -below / UiRoot.PixelSize, 0)) - Vector3.UnitZ;
    }

    /// <summary>
    /// PopQueue calls this once the toaster is the active one. Initialize has to run before Move,
    /// because it works out the place to start from and the place to go to.
    /// </summary>
    public void PerformDeploy()
    {
        Object.IsActive = true;
        Initialize();
        (_targetLocation, _targetScale) = (_onScreenLocation, Vector3.One);
        Move(deploySeconds, deployEaseType);
        _state = State.DEPLOY;
        GlobalDeployBegin.Tell(this);
    }

    public void PerformDismiss()
    {
        if (_state == State.DISMISS) return;
        // Ends an unfinished arrival first, so listeners hear of the completed deploy before they
        // hear of the dismissal.
        if (_state == State.DEPLOY) OnDeployComplete();
        if (_state == State.DISMISS) return; // one that can't wait has begun it already
        _state = State.DISMISS;
        GlobalDismissBegin.Tell(this);
        (_targetLocation, _targetScale) = (_dismissLocation, _dismissScale);
        Move(dismissSeconds, dismissEaseType);
    }

    /// <summary>
    /// Reached from OnFrame when the movement is done, or early from PerformDismiss. The state
    /// check keeps it from running again later.
    /// </summary>
    public void OnDeployComplete()
    {
        if (_state != State.DEPLOY) return;
        _tweener?.Stop();
        DeployComplete?.Invoke();
        GlobalDeployComplete.Tell();
        _state = State.IDLE;
        // If two immediate toasters arrive while another is shown, the first replaces it and, once
        // deployed, is sent away here for the second. Only the head of the queue counts.
        if (_queuedToasters is [{ spawnType: SpawnType.Immediate }, ..]) _activeToaster.OrNull()?.PerformDismiss();
    }

    public void OnDismissComplete()
    {
        if (_state != State.DISMISS) return;
        _tweener?.Stop();
        Object.Position = _dismissLocation;
        GlobalDismissComplete.Tell();
        Object.Destroy();
        // Only now does the next one start, so two toasters never move at the same time.
        PopQueue();
    }

    protected override void OnFrame()
    {
        // A missing tween counts as finished. In IDLE nothing happens here: the toaster stays
        // until something dismisses it.
        if (_state is not (State.DEPLOY or State.DISMISS) || _tweener is { IsDone: false }) return;
        if (_state == State.DISMISS) OnDismissComplete();
        else OnDeployComplete();
    }

    private void Move(float seconds, Ease ease)
    {
        _tweener?.Stop();
        _tweener = new Sequence(Object).Join(Object.MoveInWorldTo(_targetLocation, seconds).With(ease)).Join(Object.ScaleTo(_targetScale, seconds).With(ease));
    }

    private (float Bottom, float Top) Extent()
    {
        Object.Get<Box>()?.LayOutNow();
        Span<Vector3> corners = stackalloc Vector3[4];
        var (bottom, top) = (float.MaxValue, float.MinValue);
        foreach (var widget in Object.AllBelow<Widget>())
        {
            widget.GetWorldCorners(corners);
            (bottom, top) = (MathF.Min(bottom, corners[0].Y), MathF.Max(top, corners[1].Y));
        }

        // Without widgets the bounds are still crossed, so the object's own height stands for both
        // and the offset becomes 0.
        return bottom > top ? (Object.Position.Y, Object.Position.Y) : (bottom, top);
    }
}
