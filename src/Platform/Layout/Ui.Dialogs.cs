namespace Stage;

/// <summary>Whole sheets.</summary>
public static partial class Ui
{
    private const float RibbonAbove = 45;
    private const float CornerBeside = 22;

    private const float MostInUprightWindow = 1.35f;

    /// <summary>In a narrow window the widgets are smaller, for the sake of the widest dialogs; the others may make up for it.</summary>
    public static float MostInNarrowWindow => MathF.Min(MostInUprightWindow, UiRoot.ActiveHeight / UiRoot.UsualHeight);

    /// <summary>A sheet of paper with a ribbon over its upper edge. What is too large for the screen becomes smaller.</summary>
    public static Element Dialog(string ribbon, string title, Element content, float width = 700) => Frame("panel-large", 48, 48, content)
        .Named("Sheet").Shape(box => (box.MostWidth, box.RoomBesideOver) = (width, 165)).FitsWindow().Add<HitArea>()
        .Do(o => o.LocalPosition = new(0, -12, 0)) // the ribbon stands out above
        .Over(.5f, 0, Ribbon(ribbon, title).Named("Title"), 0, 12);

    /// <summary>A sheet that has one thing to say, as most have: a picture, a few words, and what can be done, below each other.</summary>
    public static Element Notice(string ribbon, string title, params ReadOnlySpan<Element> rows) =>
        Dialog(ribbon, title, Column(18, [Space(420, 10), .. rows]), 600);

    /// <summary>A round button in the sheet's corner.</summary>
    public static Element Corner(this Element sheet, Element button) => sheet.Over(1, 0, button, -8, 12);

    /// <summary>A sheet that becomes smaller where the window has no room for it and what stands out from it, and larger in a narrow one.</summary>
    /// <param name="above">How far something stands out above it. Where that is more than a ribbon, both together have the middle of the window.</param>
    public static Element FitsWindow(this Element sheet, float above = RibbonAbove) => sheet
        .Shape(box => box.Placed = placed => FitScreen(placed, (above + RibbonAbove) / 2)).Add<RefitsWithWindow>()
        .Do(o => o.LocalPosition = new(0, (RibbonAbove - above) / 2, 0));

    /// <summary>Room for a scene that is composed for the usual window. What lies over it keeps its place in it.</summary>
    public static Element Scene() => Scene(new SceneShape());

    /// <summary>One whose things have other places in an upright window, or one that is hardly wider than high, where they are larger for it.</summary>
    public static Element Scene(float uprightWidth, float uprightHeight) => Scene(new SceneShape(Upright: new(uprightWidth, uprightHeight)));

    public static Element Scene(SceneShape shape) => new Element("Stage", static box =>
        (box.FixedWidth, box.FixedHeight) = (SceneShape.UsualWidth, UiRoot.UsualHeight))
        .Add<KeepsShape>(scene => scene.Shape = shape);

    /// <summary>Hands on what is written on the ribbon, for a title that is known only later.</summary>
    public static Element Title(this Element sheet, Action<Label> use) => sheet.Do(built => use(built.Child("Title")!.GetBelow<Label>(true)!));

    /// <summary>As <see cref="FitsWindow"/>, for a sheet that is placed by somebody else.</summary>
    public static void FitScreen(Box sheet) => FitScreen(sheet, RibbonAbove);

    private static void FitScreen(Box sheet, float above) =>
        sheet.Object.LocalScale = new(MathF.Min(MostInNarrowWindow, MathF.Min(
            (UiRoot.ActiveHeight / 2 - 10) / (sheet.Size.Y / 2 + above),
            UiRoot.ScreenSize.X / 2 / (sheet.Size.X / 2 + CornerBeside))));
}
