using System.Collections;
using static Stage.Ui;

/// <summary>
/// What a won level has brought for an event: one line beside the level's sheet, with a picture and one thing to say, and sometimes an offer behind it.
/// Nobody has to press anything for it: the player may look as long as the sheet stands, and the way on waits only for a line that still has something to open,
/// or for a clip.
/// </summary>
public abstract class EventPostLevelWinWidget : Component
{
    private const float Border = 12;
    private const float Gap = 7;
    private const float Height = 46;
    protected const float PictureSize = 42;
    private const float WordsWidth = 82;
    private const float OfferWidth = 90;
    private const float OfferHeight = 37;
    private const float BarHeight = 14;
    private const float GiftTime = .9f;
    private const float LongestShow = 8;
    private const float FirstLook = .7f; // at the stars of the level

    private SceneObject _picture = null!;
    private SceneObject _words = null!;
    private SceneObject _offer = null!;
    private IEnumerator? _show;
    private float _end;

    /// <summary>In words, for whoever rests the mouse on the line.</summary>
    public Func<string> About { get; set; } = static () => "";

    /// <summary>What it had to give has been given.</summary>
    public bool ReadyToClose { get; private set; }

    /// <summary>The player would miss something.</summary>
    public bool IsBusy => Object.GetBelow<EventClip>().OrNull() is { IsWatching: true } || _show != null && StageClock.Now < _end;

    /// <summary>Whoever has nothing to say closes at once.</summary>
    public virtual void Initialize(IEventTypeContext context) { }

    public virtual void Close() => ReadyToClose = true;

    /// <summary>Where no line has an offer, none keeps the room for it.</summary>
    public void LeaveRoomForOffer(bool isNeeded)
    {
        if (_offer.Exists()) _offer.IsActive = isNeeded;
    }

    /// <summary>What is too large for a line comes when the level's sheet has gone, and leaves by itself.</summary>
    public virtual IEnumerator ShowMore()
    {
        yield break;
    }

    protected void Build(Element? offer = null) => EventCards.Entry(Border, 5, Row(Gap,
            Place(PictureSize).Do(place => _picture = place),
            Place(WordsWidth).Do(place => _words = place),
            Place(OfferWidth, offer ?? Space(0)).Do(place => _offer = place)))
        .Named("Card").Add<HitArea>().Add<CreateTooltip>(tip => tip.TooltipText = () => About()).Build(Object);

    /// <summary>In place of what stands there.</summary>
    protected void Put(string picture, Element words) => Put(Icon(picture, PictureSize), words);

    protected void Put(Element picture, Element words)
    {
        _picture.DestroyChildren();
        _words.DestroyChildren();
        picture.Build(_picture);
        words.Build(_words);
    }

    /// <summary>One after another, in place of what stands there.</summary>
    protected IEnumerator ShowGifts(IEnumerable<GameReward> gifts)
    {
        foreach (var gift in gifts)
        {
            Put(
                RewardCards.Picture(gift, PictureSize).Named("Reward"),
                Figure(gift.RewardType == GameRewardType.Sticker ? "" : gift.GetAmountOrDurationText()));
            _picture.Punch(.25f, .5f);
            yield return Wait.Seconds(GiftTime);
        }
    }

    /// <summary>Where pickups begin to fly.</summary>
    protected SceneObject Picture => _picture;

    protected static Element Figure(string words, Action<Label>? use = null) => Text(words, TextStyle.Figure.Sized(25)).With<Label>(label =>
    {
        label.MaxLines = 1;
        use?.Invoke(label);
    });

    /// <summary>So many more, and how near they have come to what they are gathered for.</summary>
    protected static Element Gain(int count, string colour, float share, Action<ProgressBar> use, Action<Label>? useLabel = null) =>
        Count(More(count), colour, share, use, useLabel);

    protected static Element Count(string words, string colour, float share, Action<ProgressBar> use, Action<Label>? useLabel = null) =>
        Column(1, Figure(words, useLabel), Bar(colour, share, WordsWidth, BarHeight).With(use));

    protected static string More(int count) => QLoc.T2("Dialogs", "+Amount", "n", count);

    /// <summary>The line goes on with what the clip has brought.</summary>
    protected Element? ClipFor(IClipOffer? offer, Func<int, IEnumerator> again) =>
        offer == null ? null : EventClip.Layout(offer, true, OfferWidth, OfferHeight).With<EventClip>(clip => clip.Watched += () => Play(again(clip.Gained)));

    protected static Element Offer(string text, string icon) => Aside.Offer(text, OfferWidth, OfferHeight, icon);

    protected void Play(IEnumerator show, float delay = 0, float longest = LongestShow)
    {
        (_show, _end) = (show, StageClock.Now + delay + longest);
        StartRoutine(PlayToEnd(show, delay));
    }

    protected void PlayWithSheet(IEnumerator show) => Play(show, FirstLook);

    private static Element Place(float width, params ReadOnlySpan<Element> inside) =>
        new("Place", box => (box.Flow, box.FixedWidth, box.FixedHeight) = (BoxFlow.Stack, width, Height), inside);

    private IEnumerator PlayToEnd(IEnumerator show, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        yield return show;
        if (_show == show) _show = null;
    }
}
