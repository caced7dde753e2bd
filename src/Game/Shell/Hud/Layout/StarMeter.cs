using static Stage.Ui;

/// <summary>
/// The score on its way to three stars, which look like blossoms: stars are what one pays with. They stand evenly, however close together their
/// points are: from one to the next the bar runs at its own pace.
/// </summary>
internal sealed class StarMeter : Component
{
    private const float NearlyThere = .001f;

    private static readonly float[] _places = [.33f, .66f, .97f];

    /// <summary>How much of the way to the third star is done.</summary>
    public ProgressBar Progress = null!;

    private readonly List<PictureWidget> _stars = [];
    private ProgressBar _bar = null!;
    private int _shown;
    private int _given;

    public static Element Bar(float width) => Ui.Bar("gold", 0, width).Named("Meter").Do(static o =>
    {
        var meter = o.Add<StarMeter>();
        meter._bar = o.Get<ProgressBar>()!;
        meter.Progress = o.AddChild("Progress").Add<ProgressBar>();
        foreach (var place in _places)
            meter._stars.Add(Icon("blossom-empty", 44).Named("Star").Shape(box => box.Over = new(place, .42f)).Build(o).Get<PictureWidget>()!);
    });

    protected override void OnCreated()
    {
        Progress.Changed += Show;
        RackNotifications.Shown.RackWin += ShowGiven;
    }

    protected override void OnDestroyed() => RackNotifications.Shown.RackWin -= ShowGiven;

    /// <summary>A first win brings one, however few points it has.</summary>
    private void ShowGiven()
    {
        _given = (int)(GameSession.Rack.OrNull()?.Stars ?? 0);
        Show(Progress.Value);
    }

    private void Show(float share)
    {
        if (share == 0) _given = 0;
        var reached = _bar.Value = ThroughStars(share);
        var earned = Math.Max(_given, _places.Count(place => reached >= place - NearlyThere));
        for (var i = 0; i < _stars.Count; i++)
        {
            _stars[i].PictureName = i < earned ? "blossom" : "blossom-empty";
            if (i >= _shown && i < earned) _stars[i].Object.Punch(.4f, .6f);
        }

        _shown = earned;
    }

    private static float ThroughStars(float share)
    {
        if (GameSession.Rack.OrNull()?.RackDef is not { } rackDef || rackDef.GetStarGoal(2) is not (> 0 and var top)) return share;
        var (fromValue, fromPlace) = (0f, 0f);
        for (var i = 0; i < _places.Length; i++)
        {
            var value = (float)rackDef.GetStarGoal(i) / top * GameHudViewModel.BASICALLY_FULL;
            if (share < value) return fromPlace + (_places[i] - fromPlace) * (share - fromValue) / (value - fromValue);
            (fromValue, fromPlace) = (value, _places[i]);
        }

        return MathF.Min(1, fromPlace + share - fromValue);
    }
}
