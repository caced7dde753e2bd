namespace Stage;

/// <summary>Whole sheets.</summary>
public static partial class Ui
{
    private const float RibbonAbove = 45;

    /// <summary>A sheet of paper with a ribbon over its upper edge and a button to close it. What is too tall for the screen becomes smaller.</summary>
    public static Element Dialog(string ribbon, string title, Element content, float width = 700, bool canClose = true)
    {
        var sheet = Frame("panel-large", 48, 48, content).Named("Sheet").Shape(box => (box.MostWidth, box.RoomBesideOver, box.Placed) = (width, 165, FitScreen)).Add<HitArea>()
            .Do(o => o.LocalPosition = new(0, -12, 0)) // the ribbon stands out above
            .Over(.5f, 0, Ribbon(ribbon, title).Named("Title"), 0, 12);
        return canClose ? sheet.Over(1, 0, Close(), -8, 12) : sheet;
    }

    private static void FitScreen(Box sheet) =>
        sheet.Object.LocalScale = new(MathF.Min(1, (UiRoot.UsualHeight / 2 - 10) / (sheet.Size.Y / 2 + RibbonAbove)));
}
