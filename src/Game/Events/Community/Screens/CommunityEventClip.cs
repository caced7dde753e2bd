using static Stage.Ui;

/// <summary>Some more for the kettle, for a clip. It goes when it was watched.</summary>
[TemplateBook]
public sealed class CommunityEventClip : EventWidget
{
    public const string Path = "Events/Community/Clip";

    private const float Width = 190;
    private const float Border = 12;

    private bool _hasWon;
    private SceneObject? _place;

    /// <summary>He has had it, or doesn't want to see the end.</summary>
    public event Action? Watched;

    public bool IsWatching { get; private set; }

    private static CommunityEvent_WatchToEarn? Offer => CommunityEventManager.Instance.OrNull()?.EventContext.WatchToEarn as CommunityEvent_WatchToEarn;

    public static void Register() => Templates.Add(Path, static root => Frame("panel-medium", Border, 10, Column(6, Icon("event-jam", 48), Layout(false, EventCard.Width - 2 * Border).With<CommunityEventClip>(clip => clip._place = root)))
        .Shape(static box => box.FixedWidth = EventCard.Width).Fill(root));

    public static Element Layout(bool hasWon, float width = Width) => Button("blue", QLoc.T2("Dialogs", "+Amount", "n", CommunityEvent_WatchToEarn.GetAwardAmount(hasWon)), width, 56, "film").Named("Clip").Do(button =>
    {
        var clip = button.Add<CommunityEventClip>();
        (clip._hasWon, clip._place) = (hasWon, button);
        button.GetBelow<Button>(true)!.Clicked += clip.Watch;
    });

    protected override void Show() { }

    private void Watch()
    {
        if (IsWatching || Offer.OrNull() is not { } offer) return;
        IsWatching = true;
        StartRoutine(offer.Watch(_hasWon, points =>
        {
            IsWatching = false;
            if (points > 0) _place.OrNull()?.IsActive = false;
            Watched.Tell();
        }));
    }
}
