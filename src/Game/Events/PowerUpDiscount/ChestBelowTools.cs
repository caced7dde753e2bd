using System.Collections;
using static Stage.Ui;

namespace Game.PowerUpDiscount;

/// <summary>On tool days the way to the next chest stands below the tools of a level. Who rests the mouse on it reads what it is for.</summary>
public sealed class ChestBelowTools : HoverTip
{
    private const float Width = 92, NarrowWidth = 62, Height = 22;
    private const float OpenTime = 2;

    private PictureWidget _chest = null!;
    private ProgressBar _bar = null!;
    private Label _points = null!;
    private int _opened;

    protected override string Words => Tools.OrNull() is { } tools ? $"{tools.GetInfo(1)}\n{tools.GetInfo(2)}" : "";

    private static PowerUpDiscountEventManager? Tools => PowerUpDiscountEventManager.Instance;

    public static Element Layout() => new Element("ToolDays", static box => (box.FixedWidth, box.FixedHeight) = (Width + 20, Height + 6)).Do(static built =>
        {
            var meter = built.Add<ChestBelowTools>();
            (meter._bar, meter._points, meter._chest) = (
                built.GetBelow<ProgressBar>(true)!, built.Find("Points")!.Get<Label>()!, built.Find("Chest")!.Get<PictureWidget>()!);
            built.IsActive = false; // until the tools have been laid out for a level
        })
        .Over(.5f, .5f, Bar("gold", 0, Width, Height), 10)
        .Over(.5f, .5f, Text("", TextStyle.Figure.Sized(17)).Named("Points").Sized(Width - 20, Height), 16)
        .Over(0, .5f, Icon("chest-wood", 34).Named("Chest"), 13, -2)
        .Add<HitArea>().Add<Button>().OnClick(static () => Tools.OrNull()?.TrackChest("in_level_screen"));

    /// <summary>Where there is little room the chest stands over its number: below a column of tools, or beside a row at the window's edge.</summary>
    public void Turn(bool isBelowColumn, bool isAtEdge)
    {
        var isNarrow = isBelowColumn || isAtEdge;
        Reshape(Object, isAtEdge ? new(0, .5f, -44, 0) : isBelowColumn ? new(.5f, 1, 0, 36) : new(.5f, 1, 0, 23));
        Reshape(_bar.Object, isNarrow ? BoxCorner.FromMiddle(0, 15) : BoxCorner.FromMiddle(10, 0), isNarrow ? NarrowWidth : Width);
        Reshape(_points.Object.Parent!, isNarrow ? BoxCorner.FromMiddle(0, 15) : BoxCorner.FromMiddle(16, 0));
        Reshape(_chest.Object, isNarrow ? BoxCorner.FromMiddle(0, -9) : new(0, .5f, 13, -2));

        static void Reshape(SceneObject part, BoxCorner place, float width = 0)
        {
            var box = part.Get<Box>()!;
            box.Over = place;
            if (width > 0) box.FixedWidth = width;
            box.Change();
        }
    }

    protected override void OnEnabled()
    {
        PowerUpDiscountEventManager.PointsChanged += Refresh;
        _opened = Tools.OrNull()?.EventContext.MilestoneCount ?? 0;
        Refresh();
        Tools.OrNull()?.TrackMeter("view");
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        PowerUpDiscountEventManager.PointsChanged -= Refresh;
        _chest.PictureName = "chest-wood";
        Tools.OrNull()?.TrackMeter("close");
    }

    /// <summary>The bar shows already what the tool in hand would add.</summary>
    private void Refresh()
    {
        if (Tools.OrNull() is not { EventContext: var way } tools) return;
        _bar.Value = Math.Clamp(tools.PredictedPoints / (float)Math.Max(1, way.TargetPoints), 0, 1);
        _points.Text = $"{way.CurrentPoints}/{way.TargetPoints}";
        if (_opened == way.MilestoneCount) return;
        _opened = way.MilestoneCount;
        StartRoutine(Open());
    }

    private IEnumerator Open()
    {
        _chest.PictureName = "chest-wood-open";
        _chest.Object.Punch(.3f, .4f);
        yield return Wait.Seconds(OpenTime);
        _chest.PictureName = "chest-wood";
    }
}
