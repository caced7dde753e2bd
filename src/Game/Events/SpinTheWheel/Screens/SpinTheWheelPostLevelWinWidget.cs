using System.Collections;
using static Stage.Ui;

/// <summary>After a win: so many tickets more, and how near the next turn is.</summary>
[TemplateBook]
public sealed class SpinTheWheelPostLevelWinWidget : EventPostLevelWinWidget
{
    private const float FillTime = .8f;
    private const float LookTime = 1.5f;
    private const float BarWidth = 190;

    private SceneObject _place = null!;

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

    private IEnumerator Show(SpinTheWheelContext wheel)
    {
        float cost = wheel.EnergyGumsNeededToSpin;
        ProgressBar bar = null!;
        SceneObject icon = null!;
        Frame("panel-medium", 24, 12, Row(16, Icon("ticket", 54), Text(QLoc.T2("Dialogs", "+Amount", "n", wheel.EnergyGumsWonCached), TextStyle.Figure.Sized(32)),
            Bar("gold", Math.Clamp((wheel.EnergyGumWalletCount - wheel.EnergyGumsWonCached) / cost, 0, 1), BarWidth, 26).With<ProgressBar>(built => bar = built)
                .Over(.5f, .5f, Text(QLoc.T2("Dialogs", "SpinTheWheel_Progress", "num", wheel.EnergyGumWalletCount, "total", cost), TextStyle.Plate.Sized(17).On("gold"))), Icon("event-wheel", 66).Do(built => icon = built))).Build(_place);
        yield return bar.To(Math.Min(1, wheel.EnergyGumWalletCount / cost), FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
        if (wheel.EnergyGumWalletCount >= cost) icon.Punch(.3f, .6f);
        yield return Leave(LookTime);
    }
}
