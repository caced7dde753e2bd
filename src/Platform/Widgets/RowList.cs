using System.Numerics;

namespace Stage;

/// <summary>
/// A list of any length below a scroll view: only the rows that are seen exist. One that leaves at one end comes back at the other with
/// another number, so a row is made a few times and filled often.
/// </summary>
public sealed class RowList : Component
{
    private readonly List<(SceneObject Row, int Index)> _rows = [];
    private ScrollView _view = null!;
    private int _count;

    public float RowHeight { get; set; } = 60;

    /// <summary>Makes a row below an object, without content.</summary>
    public Func<SceneObject, SceneObject> Make { get; set; } = parent => parent.AddChild("Row");

    /// <summary>Fills a row with what belongs to that number.</summary>
    public Action<SceneObject, int> Show { get; set; } = (_, _) => { };

    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            if (!IsRunning) return;
            Measure();
            Refresh();
        }
    }

    /// <summary>Fills all rows that are seen anew.</summary>
    public void Refresh()
    {
        for (var i = 0; i < _rows.Count; i++) _rows[i] = (_rows[i].Row, -1);
        if (IsRunning) Follow();
    }

    /// <summary>Scrolls until that row is at the top, or as near to it as the end allows.</summary>
    public void ScrollTo(int index)
    {
        var room = _count * RowHeight - _view.Panel.Clip.Height;
        _view.SetDragAmount(0, room <= 0 ? 0 : Math.Clamp(index * RowHeight / room, 0, 1), true);
    }

    protected override void OnCreated() =>
        _view = Object.GetAbove<ScrollView>() ?? throw new InvalidOperationException($"{Object.Path} stands in no scroll view");

    protected override void OnEnabled() => Measure();

    protected internal override void OnLateFrame() => Follow();

    private void Measure()
    {
        var clip = _view.Panel.BaseClip;
        _view.FixedContent = new(clip.Left, clip.Top - _count * RowHeight, clip.Width, _count * RowHeight);
        _view.ContentChanged();
    }

    private void Follow()
    {
        var clip = _view.Panel.Clip;
        var top = _view.Panel.BaseClip.Top;
        var needed = Math.Min(_count, (int)MathF.Ceiling(clip.Height / RowHeight) + 1);
        while (_rows.Count < needed) _rows.Add((Make(Object), -1));
        var first = Math.Clamp((int)MathF.Floor((top - clip.Top) / RowHeight), 0, Math.Max(0, _count - needed));
        for (var i = first; i < first + needed; i++)
        {
            var slot = i % _rows.Count;
            var (row, index) = _rows[slot];
            if (index == i) continue;
            _rows[slot] = (row, i);
            row.IsActive = true;
            row.LocalPosition = new(clip.Center.X, top - (i + .5f) * RowHeight, row.LocalPosition.Z);
            Show(row, i);
        }

        for (var slot = 0; slot < _rows.Count; slot++)
        {
            var (row, index) = _rows[slot];
            if (index >= first && index < first + needed) continue;
            row.IsActive = false;
            _rows[slot] = (row, -1);
        }
    }
}
