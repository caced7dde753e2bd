using System.Collections;
using static Stage.Ui;

/// <summary>After a win: so many tickets more, and how near the next turn is.</summary>
[TemplateBook]
public sealed class SpinTheWheelPostLevelWinWidget : EventPostLevelWinWidget
{
    private const float FillTime = .8f;
    private const float IconSize = 38;

    private SceneObject _icon = null!;
    private ProgressBar _bar = null!;
    private Label _count = null!;

    public static void Register() => Templates.Add("UITemplateFolder/SpinTheWheelPostLevelWinWidget", static root => Column(0).Add<SpinTheWheelPostLevelWinWidget>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not SpinTheWheelContext { EnergyGumsWonCached: > 0 and var won } wheel)
        {
            Close();
            return;
        }

        var before = wheel.EnergyGumWalletCount - won;
        Build(Gain("ticket", won), Row(4, Bar("gold", Math.Clamp(before / (float)wheel.EnergyGumsNeededToSpin, 0, 1), Inside - IconSize - 4, 24).With<ProgressBar>(bar => _bar = bar)
                .Over(.5f, .5f, Text("", TextStyle.Plate.Sized(15).On("gold")).With<Label>(count => _count = count)), Icon("event-wheel", IconSize).Do(icon => _icon = icon)),
            ClipFor(wheel.TimerWatchToEarn.OrNull() is { } clip && clip.Enabled() ? clip : null, _ => Fill(wheel)));
        PlayWithSheet(Fill(wheel));
    }

    private IEnumerator Fill(SpinTheWheelContext wheel)
    {
        var (tickets, cost) = (wheel.EnergyGumWalletCount, wheel.EnergyGumsNeededToSpin);
        _count.Text = QLoc.T2("Dialogs", "SpinTheWheel_Progress", "num", tickets, "total", cost);
        yield return _bar.To(Math.Min(1, tickets / (float)cost), FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
        if (tickets >= cost) _icon.Punch(.3f, .6f);
    }
}
