using static Stage.Ui;

/// <summary>A dark sheet above all of the game, which can be dragged out of the way. What its users have in common stands here, too.</summary>
public abstract class DeveloperSheet : Component
{
    private const int Foremost = 900_000;
    private const string Paper = "panel-medium";

    protected static readonly TextStyle Writing = new("note", 15, Color.White);

    private static readonly Color _dark = new(.2f, .18f, .3f, .96f);

    private SceneObject? _sheet;
    private Vector3 _place;

    /// <summary>It stays open when the game goes to another place.</summary>
    public bool IsOpen { get; set; }

    protected abstract string Title { get; }

    protected abstract float Width { get; }

    /// <summary>Where it stands until somebody drags it, from the middle of the window.</summary>
    protected abstract Vector2 FirstPlace { get; }

    protected abstract Element Build();

    protected override void OnCreated() => _place = new(FirstPlace, 0);

    protected override void OnFrame()
    {
        if (_sheet.Exists() == IsOpen) return;
        if (_sheet.Exists()) Close();
        else
        {
            Open();
            if (_sheet.Exists()) Fit(_sheet);
        }
    }

    /// <summary>Shows what it holds anew.</summary>
    protected void Renew()
    {
        if (!_sheet.Exists()) return;
        Close();
        Open();
    }

    /// <summary>A row of text as wide as its list.</summary>
    protected static Element Entry() => Line("", Writing).With<Label>(static label => (label.HasMarkup, label.MaxLines) = (false, 1));

    protected static Element Press(string text, Action pressed, float least = 0) => Button("white", text, least, 38).Named(text).OnClick(pressed);

    private void Open()
    {
        if (World.Get<UiRoot>().OrNull() is not { } root) return;
        _sheet = Frame(Paper, 26, 20, Column(10,
                Row(10, Line(Title, Writing.Sized(18)), Press("X", () => IsOpen = false)).Shape(box => box.FixedWidth = Width),
                Build()))
            .Named(GetType().Name)
            .With<PictureWidget>(static paper => paper.Color = _dark)
            .Shape(static box => box.Placed = FitTouch)
            .Add<HitArea>().Add<Panel>(static panel => panel.Depth = Foremost).Add<SheetDrag>().Build(root.Object);
        _sheet.LocalPosition = _place;
    }

    /// <summary>However small the window is, all of it is seen until somebody drags it.</summary>
    private static void Fit(SceneObject sheet)
    {
        var box = sheet.Get<Box>()!;
        box.LayOutNow();
        var edge = Vector2.Max((UiRoot.ScreenSize - box.Size) / 2, Vector2.Zero);
        sheet.LocalPosition = new(Vector2.Clamp(new(sheet.LocalPosition.X, sheet.LocalPosition.Y), -edge, edge), 0);
    }

    private static void FitTouch(Box box)
    {
        if (box.Object.Get<HitArea>() is { } hits) hits.Size = new(box.Size, 0);
    }

    private void Close()
    {
        _place = _sheet!.LocalPosition;
        _sheet.Destroy();
        _sheet = null;
    }

    private sealed class SheetDrag : Component, IWidgetEvents
    {
        bool IWidgetEvents.TakesDrags => true;

        public void OnDrag(Vector2 delta) => Object.LocalPosition += new Vector3(delta, 0);
    }
}
