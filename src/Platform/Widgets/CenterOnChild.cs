using System.Numerics;

namespace Stage;

/// <summary>Lets the scroll view above come to rest with one of this object's children in its middle.</summary>
public class CenterOnChild : Component
{
    private ScrollView? _view;

    public event Action<SceneObject?>? Centered;

    /// <summary>The child has arrived in the middle.</summary>
    public event Action? Finished;

    public float SpringStrength { get; set; } = 8;

    /// <summary>Chooses the child that is nearest to where the view would come to rest.</summary>
    public void Recenter()
    {
        if (!_view.Exists()) return;
        var middle = new Vector3(_view.Panel.Clip.Center - _view.Speed * .25f, 0);
        SceneObject? nearest = null;
        var least = float.MaxValue;
        foreach (var child in Object.Children)
        {
            if (!child.IsActive) continue;
            var distance = Vector3.Distance(_view.Object.ToLocal(child.Position), middle);
            if (distance >= least) continue;
            (nearest, least) = (child, distance);
        }

        if (nearest.Exists()) CenterOn(nearest);
    }

    public void CenterOn(SceneObject child)
    {
        if (_view.Exists())
        {
            var way = _view.Panel.Clip.Center - new Vector2(_view.Object.ToLocal(child.Position).X, _view.Object.ToLocal(child.Position).Y);
            if ((_view.Directions & ScrollDirections.Horizontal) == 0) way.X = 0;
            if ((_view.Directions & ScrollDirections.Vertical) == 0) way.Y = 0;
            _view.Speed = default;
            var mover = SpringMover.Begin(_view.Object, _view.Object.LocalPosition + new Vector3(way, 0), SpringStrength);
            mover.Finished -= Arrive;
            mover.Finished += Arrive;
        }

        Centered?.Invoke(child);
    }

    protected override void OnEnabled()
    {
        _view = Object.GetAbove<ScrollView>();
        if (_view.Exists()) _view.DragEnded += Recenter;
    }

    protected override void OnDisabled()
    {
        if (_view.Exists()) _view.DragEnded -= Recenter;
    }

    private void Arrive() => Finished?.Invoke();
}
