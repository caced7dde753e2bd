using System.Collections;
using static Stage.Ui;

/// <summary>
/// What a won level has brought for an event, on a card beside the level's sheet. Nobody has to press anything for it: the player may look as long as the sheet
/// stands, and the way on waits only for a card that still has something to open, or for a clip.
/// </summary>
public abstract class EventPostLevelWinWidget : Component
{
    protected const float Inside = EventCard.Width - 2 * Border;

    private const float Border = 12;
    private const float LongestShow = 8;
    private const float FirstLook = .7f; // at the stars of the level

    private IEnumerator? _show;
    private float _end;

    /// <summary>What it had to give has been given.</summary>
    public bool ReadyToClose { get; private set; }

    /// <summary>The player would miss something.</summary>
    public bool IsBusy => Object.GetBelow<EventClip>().OrNull() is { IsWatching: true } || _show != null && StageClock.Now < _end;

    /// <summary>Whoever has nothing to say closes at once.</summary>
    public virtual void Initialize(IEventTypeContext context) { }

    public virtual void Close() => ReadyToClose = true;

    /// <summary>What is too large for a card comes when the level's sheet has gone, and leaves by itself.</summary>
    public virtual IEnumerator ShowMore()
    {
        yield break;
    }

    protected void Build(params ReadOnlySpan<Element> rows) =>
        EventCards.Entry(Border, 9, Column(5, rows)).Named("Card").Shape(static box => box.FixedWidth = EventCard.Width).Add<HitArea>().Build(Object);

    /// <summary>So many more.</summary>
    protected static Element Gain(string icon, int count, Action<Label>? use = null) =>
        Row(6, Icon(icon, 40), Text(More(count), TextStyle.Figure.Sized(25)).With<Label>(label => use?.Invoke(label)));

    protected static string More(int count) => QLoc.T2("Dialogs", "+Amount", "n", count);

    /// <param name="again">The card is played once more with what the clip has brought.</param>
    protected Element ClipFor(IClipOffer? offer, Func<int, IEnumerator> again) => offer == null ? Space(0)
        : EventClip.Layout(offer, true, Inside, 46).With<EventClip>(clip => clip.Watched += () => Play(again(clip.Gained)));

    protected void Play(IEnumerator show, float delay = 0, float longest = LongestShow)
    {
        (_show, _end) = (show, StageClock.Now + delay + longest);
        StartRoutine(PlayToEnd(show, delay));
    }

    protected void PlayWithSheet(IEnumerator show) => Play(show, FirstLook);

    private IEnumerator PlayToEnd(IEnumerator show, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        yield return show;
        if (_show == show) _show = null;
    }
}
