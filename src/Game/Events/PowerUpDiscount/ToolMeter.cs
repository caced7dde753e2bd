using System.Globalization;
using static Stage.Ui;

namespace Game.PowerUpDiscount;

/// <summary>
/// How far it is to the next chest of tool days, and what the chosen tools would add. Before a level a click explains it, and says how long it goes on.
/// </summary>
[TemplateBook]
public sealed class ToolMeter : EventWidget
{
    private const string Path = "UITemplateFolder/ToolMeter";
    private const float Width = 112;

    private PictureWidget _icon = null!;
    private ProgressBar _bar = null!;
    private Label _points = null!;
    private Label _coins = null!;

    public static void Register() => Templates.Add(Path, static root => Layout(root).Fill(root));

    /// <summary>Nothing of it is at stake when a level is left.</summary>
    protected override void Show()
    {
        Object.IsActive = Moment != EventMoment.Quit;
        Object.GetBelow<HitArea>(true)!.IsEnabled = Object.GetBelow<Button>(true)!.IsEnabled = LeadsToPage;
        PowerUpDiscountEventManager.PointsChanged -= Refresh;
        PowerUpDiscountEventManager.PointsChanged += Refresh;
        Refresh();
        if (Object.IsActive) PowerUpDiscountEventManager.Instance.OrNull()?.TrackMeter("view");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Object.IsActive) PowerUpDiscountEventManager.Instance.OrNull()?.TrackMeter("close");
        PowerUpDiscountEventManager.PointsChanged -= Refresh;
    }

    private static Element Layout(SceneObject root)
    {
        var meter = root.Add<ToolMeter>();
        return EventCards.Entry(12, 8,
            Column(4, Icon("", 48).With<PictureWidget>(icon => meter._icon = icon), Bar("gold", 0, Width, 20).With<ProgressBar>(bar => meter._bar = bar),
                Text("", TextStyle.Body.Sized(16)).With<Label>(points => meter._points = points).Sized(Width + 6),
                Row(4, Icon("chest-wood", 40), Icon("coin", 24), Text("", TextStyle.Figure.Sized(20)).With<Label>(coins => meter._coins = coins))))
            .AsButton()
            .Named("Meter")
            .OnClick(() =>
            {
                PowerUpDiscountEventManager.Instance.OrNull()?.TrackChest("pre_level_screen");
                meter.OpenPage();
            });
    }

    private void Refresh()
    {
        if (PowerUpDiscountEventManager.Instance.OrNull() is not { } tools) return;
        var counter = tools.EventContext;
        _icon.PictureName = counter.CurrentEventInstance?.UIData?.icon ?? "";
        _bar.Value = Math.Clamp(tools.PredictedPoints / (float)Math.Max(1, counter.TargetPoints), 0, 1);
        _points.Text = tools.Way;
        _coins.Text = counter.RewardAmount.ToString(CultureInfo.InvariantCulture);
    }
}
