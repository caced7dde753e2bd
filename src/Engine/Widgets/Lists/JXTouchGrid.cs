/// <summary>Hands presses on the whole to the nearest cell.</summary>
public class JXTouchGrid : Component, IWidgetEvents
{
    private const float _threshold = .2f;

    public SceneObject? Grid;

    private SceneObject? _selected;
    private float _held;
    private bool _drag;
    private bool _mouseDown;

    private JXTouchGridCell? Cell => _selected.Exists() ? _selected.Get<JXTouchGridCell>() : null;

    public void PickPoint(Vector3 position) =>
        _selected = Grid.Exists() ? Grid.Children.MinBy(cell => cell.ToLocal(position).LengthSquared()) : null;

    public void OnPress(bool isDown)
    {
        if (isDown) PickPoint(UiPointer.HitPoint);
        var cell = Cell;
        if (cell.Exists())
        {
            cell.OnPress(isDown);
            if (!isDown && !_drag && _held < _threshold) cell.OnClick();
        }

        _mouseDown = isDown;
        if (!isDown) _drag = false;
    }

    public void OnDrag(Vector2 delta) => _drag = true;

    protected override void OnFrame()
    {
        if (!_mouseDown)
        {
            _held = 0;
            return;
        }

        if (_held >= _threshold) return;
        _held += StageClock.Delta;
        var cell = Cell;
        if (_held >= _threshold && cell.Exists()) cell.OnHeld();
    }
}
