/// <summary>How long the candle still burns, or how long the fair stays.</summary>
public sealed class FairClock : Component
{
    private Label? _time;
    private int _shown = -1;

    protected override void OnFirstRun() => _time = Object.GetBelow<Label>(true);

    protected override void OnFrame()
    {
        if (_time.OrNull() is not { } label || GoldenTicketManager.Instance.OrNull() is not { } fair) return;
        var left = fair.RushHelper.ActiveRush?.SecondsLeft ?? (int)Math.Max(0, fair.TimeLeftForTimeframeSeconds);
        if (left == _shown) return;
        _shown = left;
        label.Text = LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(left);
    }
}
