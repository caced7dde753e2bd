/// <summary>A list that always comes to rest with one of its items on the snap point, and says which one.</summary>
public class JXSnappedPanel : Component, IWidgetEvents
{
    public SceneObject? Panel;
    public SceneObject? Grid;
    public bool Horizontal = true;
    public bool ClickToFocus;
    public bool AutoCenter;
    public int AutoCenterThresh = 5;
    public float Amp = 5;
    public float SnapOffset;
    public float MomentumDelaySeconds;
    public float InitialOffset;
    public float InitialOffsetSpeed = 1.25f;

    protected SceneObject? _selected;

    private SceneObject? _lastSelected;
    private SceneObject? _forced;
    private bool _mouseDown;
    private float time;
    private float momentumExpirationTime;

    public bool IsScrollable => !AutoCenter || Grid!.Children.Count > AutoCenterThresh;

    public Vector3 SnapOffsetVector
    {
        get
        {
            var offset = SnapOffset + (IsScrollable ? InitialOffset * (1 - Math.Clamp(time * InitialOffsetSpeed, 0, 1)) : 0);
            return Horizontal ? new(offset, 0, 0) : new(0, offset, 0);
        }
    }

    public SceneObject? SelectedItem
    {
        get => _selected.OrNull();
        set
        {
            if (_selected == value) return;
            _selected = _forced = value;
            Announce();
        }
    }

    /// <summary>Chooses the item that is nearest to a point of the world. The chosen one holds on a little.</summary>
    public virtual void PickPoint(Vector3 position)
    {
        var previous = _selected;
        _selected = Nearest(previous, item => item.ToLocal(position).LengthSquared());
        // without a touch it never flips back to the item before the last
        if (_selected != previous && _selected == _lastSelected && !_mouseDown) _selected = previous;
        _lastSelected = previous;
    }

    public void PickPoint()
    {
        var place = Object.LocalPosition + SnapOffsetVector;
        PickPoint(Object.Parent.Exists() ? Object.Parent.ToWorld(place) : place);
        if (_forced.Exists()) _selected = _forced;
    }

    /// <summary>Where the moving content has to stand for the chosen item to be on the snap point.</summary>
    public Vector3 GetTarget() => Along(-Panel!.ToLocal(_selected!.Position));

    /// <summary>Prepares a move of the content, so that what is seen of it stays where it is.</summary>
    public void CorrectClipping(Vector3 target)
    {
        var by = target - Panel!.LocalPosition;
        Panel.Get<ScrollView>()!.Directions = ScrollDirections.Horizontal;
        var clip = Panel.Get<Panel>()!;
        clip.BaseClip = clip.BaseClip with { X = clip.BaseClip.X - by.X, Y = clip.BaseClip.Y - by.Y };
    }

    public void SnapNow() => Jump(GetTarget());

    public void ClearMouseDown() => _mouseDown = false;

    public void OnPress(bool isDown)
    {
        _mouseDown = isDown;
        if (isDown) _forced = null;
        else momentumExpirationTime = time + MomentumDelaySeconds;
    }

    public void OnClick()
    {
        if (!ClickToFocus) return;
        var previous = _selected;
        PickPoint(UiPointer.HitPoint);
        if (_selected == previous) return;
        _forced = _selected;
        Announce();
    }

    protected SceneObject? Nearest(SceneObject? previous, Func<SceneObject, float> distanceTo)
    {
        SceneObject? nearest = null;
        var least = float.MaxValue;
        foreach (var item in Grid!.Children)
        {
            var distance = distanceTo(item) * (item == previous ? .9f : 1);
            if (distance >= least) continue;
            (nearest, least) = (item, distance);
        }

        return nearest;
    }

    protected override void OnFirstRun()
    {
        Panel!.Get<ScrollView>()!.StaysInside = false; // the first and the last item can be in the middle, too
        if (IsScrollable) Jump(Along(Vector3.Zero));
    }

    protected override void OnFrame()
    {
        time += StageClock.Delta;
        Panel!.Get<ScrollView>()!.Directions = Horizontal ? ScrollDirections.Horizontal : ScrollDirections.Vertical;
        if (!IsScrollable)
        {
            var sum = Vector3.Zero;
            foreach (var item in Grid!.Children) sum -= Panel.ToLocal(item.Position);
            Jump(Along(sum / Math.Max(1, Grid.Children.Count)));
        }
        else if (_selected.Exists() && !_mouseDown && time >= momentumExpirationTime)
        {
            SpringMover.Begin(Panel, GetTarget(), Amp);
        }

        var previous = _selected;
        PickPoint();
        if (_selected != previous) Announce();
    }

    /// <summary>Takes only what lies along the scroll axis, and adds the snap point.</summary>
    private Vector3 Along(Vector3 place)
    {
        var now = Panel!.LocalPosition;
        return (Horizontal ? now with { X = place.X } : now with { Y = place.Y }) + SnapOffsetVector;
    }

    private void Jump(Vector3 target)
    {
        CorrectClipping(target);
        Panel!.LocalPosition = target;
    }

    private void Announce()
    {
        if (_selected.Exists()) JXEngineNotifications.RaisePanelSnapped(Panel!, _selected);
    }
}
