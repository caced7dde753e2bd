using static Stage.Ui;

namespace Stage;

/// <summary>One of several texts; pressed, it shows all of them below itself.</summary>
public sealed class DropDown : Component, IWidgetEvents
{
    private const float RowHeight = 40;

    private string _value = "";
    private SceneObject? _list;

    /// <summary>The one whose change is being answered.</summary>
    public static DropDown? Current { get; private set; }

    public event Action<string>? Changed;

    public List<string> Items { get; set; } = [];

    public string Value
    {
        get => _value;
        set
        {
            if (_value == value) return;
            _value = value;
            if (Label.Exists()) Label.Text = value;
            Current = this;
            Changed?.Invoke(value);
            Current = null;
        }
    }

    public Label? Label { get; set; }

    public bool IsOpen => _list.Exists();

    bool IWidgetEvents.TakesKeys => true;

    public void OnClick()
    {
        if (IsOpen) Close();
        else Open();
    }

    public bool OnKey(Key key)
    {
        switch (key)
        {
            case Key.Enter or Key.Space: OnClick(); return true;
            case Key.Escape when IsOpen: Close(); return true;
            case Key.Up or Key.Down:
                var next = Items.IndexOf(_value) + (key == Key.Up ? -1 : 1);
                if (next >= 0 && next < Items.Count) Value = Items[next];
                return true;
            default: return false;
        }
    }

    public void Close()
    {
        if (_list.Exists()) _list.Destroy();
        _list = null;
        UpdateLook();
    }

    protected override void OnEnabled()
    {
        if (Label.Exists()) Label.Text = _value;
    }

    protected override void OnDisabled() => Close();

    private void Open()
    {
        var size = Object.Get<Widget>() is { } frame ? frame.LocalRect.Size : new(200, 52);
        var rows = Column(0, [.. Items.Select(item => RowOf(item, size.X - 12))]);
        _list = Templates.Build("List", list =>
        {
            list.LocalPosition = new(0, -size.Y / 2 - 8, 0);
            list.Add<Panel>();
            // whatever else is clicked closes the list first
            list.AddChild("Around", around => around.Add<HitArea>(hits => hits.Size = new(4000, 4000, 0))).Add<UiEvents>(all => all.Clicked += Close);
            Frame("list", 6, 6, rows).Shape(box => (box.MostWidth, box.Pivot) = (size.X, Pivot.Top)).Add<HitArea>().Build(list);
        }, Object);
        UpdateLook();
    }

    private void UpdateLook()
    {
        if (Object.Get<PictureWidget>() is { } frame) frame.PictureName = IsOpen ? "field-active" : "field";
        if (Object.Find("Arrow")?.Get<PictureWidget>() is { } arrow) arrow.PictureName = IsOpen ? "arrow-up" : "arrow-down";
    }

    private Element RowOf(string item, float width) => new Element(
        "Row", box => (box.FixedWidth, box.FixedHeight, box.Padding) = (width, RowHeight, new(12, 0)),
        Row(8, Line(item), item == _value ? Mark("tick", 20, TextStyle.SoftInk) : Space(20)))
        .Add<PictureWidget>(row => (row.PictureName, row.Tint) = ("list-row", Color.Clear)).Add<HitArea>()
        .Add<UiEvents>(events =>
        {
            events.Hovered += isOver => events.Object.Get<Widget>()!.Tint = isOver ? Color.White : Color.Clear;
            events.Clicked += () =>
            {
                Close();
                Value = item;
            };
        });
}
