using System.Collections;
using System.Globalization;
using static Stage.Ui;

/// <summary>
/// After a win: what the level has added to an event's counter, and how near the next gift is. A gift that is reached opens here. The card leaves by itself,
/// and whoever has seen enough clicks.
/// </summary>
[TemplateBook]
public sealed class EventWinCard : EventPostLevelWinWidget
{
    public const string Path = "UITemplateFolder/EventWinCard";

    private const float BarWidth = 180;
    private const float ClipWidth = 130;
    private const float FillTime = .8f;
    private const float GiftTime = 2.2f;
    private const float LookTime = 1.2f;

    private CountingEventContext? _counter;
    private SceneObject _more = null!;
    private PictureWidget _icon = null!;
    private PictureWidget _gift = null!;
    private Label _gained = null!;
    private ProgressBar _bar = null!;
    private SceneObject _prizes = null!;

    public static void Register() => Templates.Add(Path, static root =>
    {
        var card = root.Add<EventWinCard>();
        root.Add<Panel>(static panel => panel.Depth = 60);
        root.Add<ScreenCorner>(static place => place.Corner = new(.5f));
        Frame("panel-medium", 22, 12, Column(8,
            Row(16, Icon("", 58).With<PictureWidget>(icon => card._icon = icon), Text("", TextStyle.Figure.Sized(30)).With<Label>(gained => card._gained = gained),
                Bar("gold", 0, BarWidth).With<ProgressBar>(bar => card._bar = bar), Icon("", 62).With<PictureWidget>(gift => card._gift = gift), Row(0).Named("More").Do(more => card._more = more)),
            Row(0).Named("Prizes").Do(prizes => card._prizes = prizes))).Build(root);
    });

    /// <summary>Nobody is taken out of a clip.</summary>
    public override float LongestWait => float.PositiveInfinity;

    public override void Initialize(IEventTypeContext context)
    {
        _counter = context as CountingEventContext;
        if (_counter is { PrevInLevelEventItemAmount: > 0, RewardData: { } gifts } && context.CurrentEventInstance?.UIData is GatherEvent_UIData look)
        {
            _icon.PictureName = look.icon;
            _gained.Text = QLoc.T2("Dialogs", "+Amount", "n", _counter.PrevInLevelEventItemAmount.ToString(CultureInfo.InvariantCulture));
            StartRoutine(Show(_counter, gifts, look));
        }
        else
        {
            Object.IsActive = false;
            Close();
        }
    }

    public override void Close()
    {
        base.Close();
        _counter?.GrantPendingRewards();
    }

    private IEnumerator Show(CountingEventContext counter, EventTierData gifts, GatherEvent_UIData look)
    {
        var before = counter.EventItemAmount;
        var offer = counter.WatchToEarn.OrNull() is PostLevelWatchToEarn clip && clip.Enabled() ? clip : null;
        if (offer.Exists()) EventClip.Layout(offer, true, ClipWidth).Build(_more);
        yield return Fill(counter.LevelStartEventItemAmount, before, gifts, look);
        if (_more.GetBelow<EventClip>() is { } button)
        {
            yield return button.Offer(Object.Get<Panel>()!);
            if (button.Gained > 0) yield return Fill(before, counter.EventItemAmount, gifts, look);
        }

        yield return Look(LookTime);
        Close();
    }

    private IEnumerator Fill(int from, int goal, EventTierData gifts, GatherEvent_UIData look)
    {
        for (var i = 0; i < gifts.RewardTierInfo.Count; i++)
        {
            var (tier, start) = (gifts.RewardTierInfo[i], i == 0 ? 0 : gifts.RewardTierInfo[i - 1].gatherAmountRequired);
            if (tier.gatherAmountRequired <= from) continue;
            var (size, isReached) = ((float)(tier.gatherAmountRequired - start), tier.gatherAmountRequired <= goal);
            var gift = $"{look.giftPictures}-{Math.Min(i + 1, 4)}";
            (_gift.PictureName, _bar.Value) = (gift, (Math.Max(from, start) - start) / size);
            _prizes.DestroyChildren();
            yield return _bar.To(isReached ? 1 : (goal - start) / size, FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
            if (!isReached) break;
            _gift.PictureName = gift + "-open";
            _gift.Object.Punch(.3f, .5f);
            JXEngineNotifications.RaiseAudio("rux_main_giftbox_open");
            RewardSigns.Row(44, tier.rewardInfo ?? []).Build(_prizes);
            yield return Look(GiftTime);
        }
    }

    private static IEnumerator Look(float seconds)
    {
        for (var end = StageClock.Now + seconds; StageClock.Now < end && !Input.Mouse.WasPressed && !Input.WasPressed(Key.Enter);) yield return null;
    }
}
