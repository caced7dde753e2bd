using System.Collections;
using static Stage.Ui;

/// <summary>After a win: so many tickets more, and how near the next turn is.</summary>
[TemplateBook]
public sealed class SpinTheWheelPostLevelWinWidget : EventPostLevelWinWidget
{
    private const float FillTime = .8f;

    private ProgressBar _bar = null!;

    public static void Register() =>
        Templates.Add("UITemplateFolder/SpinTheWheelPostLevelWinWidget", static root => Column(0).Add<SpinTheWheelPostLevelWinWidget>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not SpinTheWheelContext { CachedEnergyGumsToWin: > 0 and var won } wheel)
        {
            Close();
            return;
        }

        var (before, cost) = (wheel.EnergyGumWalletCount - won, wheel.EnergyGumsNeededToSpin);
        Label gain = null!;
        Build(ClipFor(wheel.TimerWatchToEarn.OrNull() is { } clip && clip.Enabled() ? clip : null, more =>
        {
            gain.Text = More(won + more);
            return Fill(wheel, more);
        }));
        Put("ticket", Gain(won, "gold", before < cost ? before / (float)cost : 0, bar => _bar = bar, label => gain = label));
        PlayWithSheet(Fill(wheel, won));
    }

    /// <summary>Up to the next turn; and when that can be paid for, what is left begins the one after it.</summary>
    private IEnumerator Fill(SpinTheWheelContext wheel, int added)
    {
        var (tickets, cost, next) = (wheel.EnergyGumWalletCount, wheel.EnergyGumsNeededToSpin, wheel.EnergyGumsForNextAttainableSpin);
        var (before, left) = (tickets - added, next - wheel.EnergyGumsToEarnForOneMoreSpin);
        if (tickets < cost)
        {
            yield return Fill(before, tickets, cost);
            yield break;
        }

        if (before < cost)
        {
            yield return Fill(before, cost, cost);
            added = left;
        }

        Picture.Punch(.3f, .6f);
        yield return Fill(Math.Max(0, left - added), left, next);
    }

    private IEnumerator Fill(int from, int to, int cost)
    {
        _bar.Value = from / (float)cost;
        yield return _bar.FillTo(to / (float)cost, FillTime);
    }
}
