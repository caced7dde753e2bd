using static Stage.Ui;

/// <summary>The clock of the fair: a candle that burns down, and the time in figures for who wants to know.</summary>
public sealed class FairCandle : Component
{
    private const int Lengths = 5;

    /// <summary>How high the wick of each stands above the candle's foot.</summary>
    private static readonly float[] _wicks = [128, 104, 80, 57, 40];

    private SceneObject _stand = null!;
    private SceneObject _flame = null!;
    private int _shown;

    /// <param name="hasPurses">With the lives of the fair, and the lanterns.</param>
    public static Element Layout(float size, bool hasPurses = false) => Column(hasPurses ? 14 : 0,
        [Candle(size),
            Timer(" ", 34).Add<FairClock>(),
            .. hasPurses
                ? (Element[])[
                    Purse("heart", $"{GoldenTicketManager.NumLives}", false, 120),
                    Purse("event-lanterns", $"{GoldenTicketManager.Instance.OrNull()?.RushHelper.Token}", false, 120)]
                : []]);

    public static Element Candle(float size) => new Element("Candle", box => (box.FixedWidth, box.FixedHeight) = (150 * size, 170 * size))
        .Add<FairCandle>()
        .Do(place => place.AddChild("Stand", stand =>
        {
            (stand.LocalScale, stand.LocalPosition) = (new(size), new(0, -70 * size, 0));
            var clock = place.Get<FairCandle>()!;
            clock._stand = stand;
            clock._flame = stand.AddChild("Flame", static flame =>
                flame.Add<FigureWidget>(static fire => (fire.Figure, fire.Pivot, fire.Height) = ("fair-flame", Pivot.Bottom, 60)));
        }));

    protected override void OnFirstRun() => _flame.Get<FigureWidget>()?.Puppet?.Play("burn");

    protected override void OnFrame()
    {
        var left = GoldenTicketManager.Instance.OrNull()?.RushHelper.ActiveRush is { } rush ? rush.Left : 0;
        var length = left <= 0 ? Lengths : Math.Clamp(1 + (int)((1 - left) * (Lengths - 1)), 1, Lengths - 1);
        if (length == _shown) return;
        if (_shown > 0 && length == Lengths) JXEngineNotifications.RaiseAudio("CandleOut");
        _shown = length;
        FairStreet.Stand(_stand, FormattableString.Invariant($"fair-candle-{length}"));
        (_flame.IsActive, _flame.LocalPosition) = (length < Lengths, new(0, _wicks[length - 1], 0));
    }
}
