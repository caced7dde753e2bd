using System.Numerics;

namespace Stage;

/// <summary>More than fits on a screen.</summary>
public static partial class Ui
{
    /// <summary>So much of what lies at the upper and the lower edge of such a window fades: a row that is to be seen whole keeps this distance.</summary>
    public const float SoftEdge = 5;

    private const float BarRoom = 34;

    /// <summary>A row below the mouse grows, and keeps its edges.</summary>
    private const float RowOverhang = 12;

    /// <summary>A window through which one sees a part of something taller; a bar beside it shows which.</summary>
    public static Element Scroll(float width, float height, Element content) => Window(width, height, Hang(content, width - BarRoom, height));

    /// <summary>The same without a bar, where nobody needs what isn't in view: drag it, or turn the wheel.</summary>
    public static Element ScrollQuietly(float width, float height, Element content) =>
        new("Scroll", box => (box.FixedWidth, box.FixedHeight) = (width, height), View(width, height, Hang(content, width, height)));

    /// <summary>Rows of one height, as many as wanted: only those that are seen are made. Show fills one with what belongs to a number.</summary>
    public static Element Rows(float width, float height, float rowHeight, int count, Func<Element> row, Action<SceneObject, int> show) => Window(
        width, height, new Element("Rows").Loose().Add<RowList>(list =>
        {
            (list.RowHeight, list.Count, list.Show) = (rowHeight, count, show);
            list.Make = parent => row().Shape(box => (box.MostWidth, box.FixedWidth) = (width - BarRoom, width - BarRoom)).Build(parent);
        }));

    /// <summary>A field that drops down its choices.</summary>
    public static Element Choice(string chosen, float width, params ReadOnlySpan<string> items)
    {
        List<string> all = [.. items];
        return new Element(
            "Choice", box => (box.FixedWidth, box.FixedHeight, box.Padding) = (width, 52, new(18, 0)),
            Row(8, Line(chosen), Mark("arrow-down", 22, TextStyle.SoftInk).Named("Arrow")))
            .Add<PictureWidget>(frame => frame.PictureName = "field").Add<HitArea>()
            .Add<DropDown>(choice => (choice.Items, choice.Value, choice.Label) = (all, chosen, choice.Object.GetBelow<Label>(true)));
    }

    /// <summary>A field for more than a line.</summary>
    public static Element LongField(float width, float height, string hint = "")
    {
        const float Margin = 16;
        var (wide, high) = (width - 2 * Margin - BarRoom, height - Margin);
        var page = new Element(
            "Written", null, Icon("selection").Named("Marked").Loose().With<Widget>(static marked => marked.Height = 30),
            new Element("Letters").Loose().Add<Label>(label => (label.Alignment, label.Pivot, label.Width) = (TextLayout.Alignment.Left, Pivot.TopLeft, wide))
                .Do(text => text.LocalPosition = new(-wide / 2, high / 2, 0)),
            Icon("caret").Named("Caret").Loose().With<Widget>(static caret => (caret.Width, caret.Height) = (3, 28))).Loose();
        return new Element("Field", box => (box.FixedWidth, box.FixedHeight) = (width, height), Window(width - 2 * Margin, high, page))
            .Add<PictureWidget>(static frame => frame.PictureName = "field").Add<HitArea>()
            .Add<TextInput>(input =>
            {
                var view = input.Page = input.Object.GetBelow<ScrollView>(true)!;
                view.Object.Get<HitArea>()!.IsEnabled = false; // dragging marks letters, as in any field
                (input.ActivePicture, input.RestingPicture, input.Hint) = ("field-active", "field", hint);
                input.Label = view.Object.Find("Letters")!.Get<Label>();
                input.Caret = view.Object.Find("Caret")!.Get<Widget>();
                input.Marked = view.Object.Find("Marked")!.Get<Widget>();
            });
    }

    private static Element Window(float width, float height, Element content)
    {
        var view = View(width - BarRoom, height, content).Do(o => o.LocalPosition = new(-BarRoom / 2, 0, 0));
        var bar = Icon("scroll-track").Named("Bar").Add<HitArea>()
            .Shape(box => (box.FixedWidth, box.FixedHeight, box.Placed) = (16, height, placed => placed.Object.Get<ScrollBar>()!.UpdateLook()))
            .Do(track => track.AddChild("Thumb", thumb => thumb.Add<PictureWidget>(w => (w.PictureName, w.Width) = ("scroll-thumb", 22))))
            .Add<ScrollBar>(b => b.Thumb = b.Object.Child("Thumb")!.Get<Widget>());
        return new Element("Scroll", box => (box.FixedWidth, box.FixedHeight) = (width, height), view)
            .Over(1, .5f, bar, -11)
            .With<ScrollView>(scroll => scroll.VerticalBar = scroll.Object.Parent!.Child("Bar")!.Get<ScrollBar>());
    }

    private static Element View(float width, float height, Element content)
    {
        var clip = Rect.Around(default, new(width + 2 * RowOverhang, height));
        return new Element("View", null, content).Loose()
            .Add<Panel>(panel => (panel.Clips, panel.BaseClip, panel.ClipSoftness) = (true, clip, new(0, SoftEdge)))
            .Add<HitArea>().Add<ScrollView>();
    }

    private static Element Hang(Element content, float width, float height) => content
        .Shape(box => (box.MostWidth, box.Pivot, box.Placed) = (width, Pivot.Top, TellView))
        .Do(inside => inside.LocalPosition = new(0, height / 2, 0));

    private static void TellView(Box content) => content.Object.GetAbove<ScrollView>()?.ContentChanged();
}
