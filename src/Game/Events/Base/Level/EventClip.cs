using static Stage.Ui;

/// <summary>Some more for an event, for a clip. The button goes when it was watched.</summary>
[TemplateBook]
public sealed class EventClip : EventWidget
{
    public const string Path = "UITemplateFolder/EventClip";

    private const float Width = 190;
    private const float Border = 12;

    private IClipOffer _offer = null!;
    private bool _hasWon;

    public bool IsWatching { get; private set; }

    /// <summary>There was something for it.</summary>
    public event Action? Watched;

    /// <summary>So much; 0 for whoever didn't want to see the end.</summary>
    public int Gained { get; private set; }

    public static void Register() => Templates.Add(Path, static root => Column(0).Add<EventClip>().Fill(root));

    public static Element Layout(IClipOffer offer, bool hasWon, float width = Width, float height = 56) => Aside.Offer(
        QLoc.T2("Dialogs", "+Amount", "n", offer.GetAwardAmount(hasWon)),
        width, height, "film").Named("Clip").Do(
        button =>
        {
            var clip = button.Add<EventClip>();
            (clip._offer, clip._hasWon) = (offer, hasWon);
            if (offer is PostLevelWatchToEarn counted) counted.TrackOffer(hasWon, "display");
            button.GetBelow<Button>(true)!.Clicked += clip.Watch;
        });

    /// <summary>Beside the sheet of a lost level. What it reaches is shown on the event's own page.</summary>
    protected override void Show()
    {
        if (Kind.Context?.WatchToEarn.OrNull() is not PostLevelWatchToEarn offer) return;
        EventCards.Entry(Border, 10,
            Column(6, Icon(Kind.Icon, 48), Layout(offer, false, EventCard.Width - 2 * Border).With<EventClip>(clip => clip.Watched += OnWatched)))
            .Shape(static box => box.FixedWidth = EventCard.Width).Build(Object);
    }

    private void OnWatched()
    {
        Object.IsActive = false;
        if (Kind is IGiftEvent gifts) gifts.ShowEventMainDialog();
        else Kind.OpenFromHome();
    }

    private void Watch()
    {
        if (IsWatching || _offer is Component gone && !gone.Exists()) return;
        IsWatching = true;
        StartRoutine(_offer.Watch(_hasWon, points =>
        {
            (IsWatching, Gained) = (false, points);
            if (points == 0) return;
            Object.IsActive = false;
            Watched.Tell();
        }));
    }
}
