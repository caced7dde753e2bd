namespace Stage;

/// <summary>Whole sheets.</summary>
public static partial class Ui
{
    private const float SceneWidth = 1280;
    private const float RibbonAbove = 45;
    private const float CornerBeside = 22;

    // there the widgets are smaller, for the sake of the widest dialogs; narrow ones may make up for it
    private const float MostInUprightWindow = 1.35f;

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

    /// <summary>A sheet that becomes smaller where the window has no room for it and what stands out from it, and larger in an upright one.</summary>
    public static Element FitsWindow(this Element sheet) => sheet.Shape(static box => box.Placed = FitScreen).Add<RefitsWithWindow>();

    /// <summary>How much smaller a scene becomes that was composed for the usual window.</summary>
    public static float SceneScale => MathF.Min(1, UiRoot.ScreenSize.X / SceneWidth);

    /// <summary>Room for such a scene. What lies over it keeps its place in it.</summary>
    public static Element Scene() => Scene(static () => SceneScale);

    /// <summary>
    /// One whose things have other places in an upright window, so that they are larger there. That much around its middle has to be seen then.
    /// </summary>
    public static Element Scene(float uprightWidth, float uprightHeight) => Scene(() => Screen.Width < Screen.Height
        ? MathF.Min(MostInUprightWindow, MathF.Min(UiRoot.ScreenSize.X / uprightWidth, UiRoot.ActiveHeight / uprightHeight)) : SceneScale);

    private static Element Scene(Func<float> scale) => new Element("Stage", box =>
        (box.FixedWidth, box.FixedHeight, box.Placed) = (SceneWidth, UiRoot.UsualHeight, scene => scene.Object.LocalScale = new(scale())))
        .Add<RefitsWithWindow>();

    /// <summary>Hands on what is written on the ribbon, for a title that is known only later.</summary>
    public static Element Title(this Element sheet, Action<Label> use) => sheet.Do(built => use(built.Child("Title")!.GetBelow<Label>(true)!));

    /// <summary>As <see cref="FitsWindow"/>, for a sheet that is placed by somebody else.</summary>
    public static void FitScreen(Box sheet) =>
        sheet.Object.LocalScale = new(MathF.Min(Screen.Width < Screen.Height ? MostInUprightWindow : 1, MathF.Min(
            (UiRoot.ActiveHeight / 2 - 10) / (sheet.Size.Y / 2 + RibbonAbove),
            UiRoot.ScreenSize.X / 2 / (sheet.Size.X / 2 + CornerBeside))));
}
