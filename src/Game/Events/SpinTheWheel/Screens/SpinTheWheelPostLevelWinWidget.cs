using System.Collections;
using static Stage.Ui;

/// <summary>After a win: so many tickets more, and how near the next turn is.</summary>
[TemplateBook]
public sealed class SpinTheWheelPostLevelWinWidget : EventPostLevelWinWidget
{
    private const float FillTime = .8f;
    private const float LookTime = 1.5f;
    private const float BarWidth = 190;
    private const float ClipWidth = 130;

    private SceneObject _place = null!;
    private SceneObject _icon = null!;
    private ProgressBar _bar = null!;
    private Label _count = null!;

    public static void Register() => Templates.Add("UITemplateFolder/SpinTheWheelPostLevelWinWidget", static root =>
    {
        root.Add<Panel>(static panel => panel.Depth = 60);
        root.Add<ScreenCorner>(static place => place.Corner = new(.5f));
        root.Add<SpinTheWheelPostLevelWinWidget>(card => card._place = root);
    });

    public override void Initialize(IEventTypeContext context)
    {
        if (context is SpinTheWheelContext { EnergyGumsWonCached: > 0 } wheel) StartRoutine(Show(wheel));
        else Close();
    }

    /// <summary>Nobody is taken out of a clip.</summary>
    public override float LongestWait => float.PositiveInfinity;

    private IEnumerator Show(SpinTheWheelContext wheel)
    {
        var cost = wheel.EnergyGumsNeededToSpin;
        var before = wheel.EnergyGumWalletCount - wheel.EnergyGumsWonCached;
        var offer = wheel.TimerWatchToEarn.OrNull() is { } clip && clip.Enabled() ? EventClip.Layout(clip, true, ClipWidth) : Space(0);
        Frame("panel-medium", 24, 12, Row(16, Icon("ticket", 54), Text(QLoc.T2("Dialogs", "+Amount", "n", wheel.EnergyGumsWonCached), TextStyle.Figure.Sized(32)),
            Bar("gold", Math.Clamp(before / (float)cost, 0, 1), BarWidth, 26).With<ProgressBar>(bar => _bar = bar).Over(.5f, .5f, Text("", TextStyle.Plate.Sized(17).On("gold")).With<Label>(count => _count = count)),
            Icon("event-wheel", 66).Do(icon => _icon = icon), offer)).Build(_place);
        yield return Fill(wheel.EnergyGumWalletCount, cost);
        if (_place.GetBelow<EventClip>() is { } button)
        {
            yield return button.Offer(Object.Get<Panel>()!);
            if (button.Gained > 0) yield return Fill(wheel.EnergyGumWalletCount, cost);
        }

        yield return Leave(LookTime);
    }

    private IEnumerator Fill(int tickets, int cost)
    {
        _count.Text = QLoc.T2("Dialogs", "SpinTheWheel_Progress", "num", tickets, "total", cost);
        yield return _bar.To(Math.Min(1, tickets / (float)cost), FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
        if (tickets >= cost) _icon.Punch(.3f, .6f);
    }
}
