using System.Collections;
using System.Globalization;
using static Stage.Ui;

/// <summary>The three boxes, with the knots that are still in their string. Those that are ready open when the player touches them.</summary>
public sealed class TrackingEventDialog(TrackingContext boxes) : ModalDialog, IHidesHud, IFollows
{
    private const float Width = 620;
    private const float BoxHeight = 120;
    private const float PrizeHeight = 76;
    private const float TimeToLook = .8f;

    private Routine? _flying;

    public static TrackingEventDialog Example =>
        new(new() { CurrentEventId = "TrackingEvent001", EventInstanceScheduler = BaseEvent_SchedulerData.Load("TrackingEventInstanceScheduler_01") });

    /// <summary>What he has opened on this sheet stays to be seen on it.</summary>
    public object? Facts => boxes.SecondsLeft > 0 ? (boxes.RollOverTime, boxes.EventItemAmount, Clip?.Quantity) : null;

    /// <summary>Where clips loosen the knots, the next one of the day; null when there is none.</summary>
    private GameReward? Clip => boxes.manager.OrNull() is TrackingEventManager_WatchToEarn && WatchToEarnDailyRewardManager.Instance.OrNull() is { } clips
        && GlobalHelper.IsInRoomState() && clips.MeetsSurfacingRequirements(false) && clips.CheckIfAdAvailable ? clips.GetCurrentReward() : null;

    /// <summary>All are open, and the last thing to know about them is when there are new ones.</summary>
    private bool WaitsForNext => boxes.TrackData is { dailyRewardReset: true } && boxes.Boxes.All(boxes.IsOpen);

    public Element Layout()
    {
        var look = boxes.CurrentEventInstance?.UIData ?? new();
        return Dialog(look.ribbon, Say(look.texts + "_Title"), Column(
            14, Space(0, 8), Text(Say(look.texts + (WaitsForNext ? "_Info3" : "_Story")), TextStyle.Lead.Sized(21)).Sized(Width),
            Row(18, [.. boxes.Boxes.Select((box, i) => Box(box, i + 1))]),
            Bar(look.bar, boxes.NormalizedProgress, Width - 20),
            EventTimer.Layout(() => ((boxes.manager.OrNull() as IEventAtHome)?.NextTimestamp ?? 0) - JXTime.CurrentServerTimeWithOffsetAndFallback),
            Space(0, 2),
            Row(18, [.. Watch(), Button("green", Say("OK"), 250, 72).OnEnter().Answers("OK", true)])), 740).CanClose().WithHelp(Explain);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        boxes.LastInteractionWithDialog = JXTime.CurrentServerTimeWithOffsetAndFallback;
        Track("view");
        if (Clip != null) StatManager.TrackCount("dialog", boxes.manager.OrNull()?.EventTypeId, "daily_gold_attachment", "view_dialog_attachment", 1);
    }

    public override void OnClose()
    {
        base.OnClose();
        Track(Result == "OK" && boxes.Boxes.All(boxes.IsOpen) ? "click_ok_after_last_milestone" : "click_close");
    }

    private void Track(string classValue) =>
        StatManager.TrackCount("dialog", boxes.manager.OrNull()?.EventTypeId, "", classValue, "", $"{StatManager.GetMaxLevelReached()}", 1);

    private IEnumerable<Element> Watch()
    {
        if (Clip is { } clip)
            yield return Button("blue", Say("+Amount", "n", clip.Quantity), 170, 72, "film")
                .Over(1, 0, Icon(clip.IconName ?? "", 44), -8, 8)
                .Named("Clip")
                .OnClick(WatchClip);
    }

    private static void WatchClip()
    {
        StatManager.TrackCount("dialog", "w2e_incentive_feature", "daily_gold_attachment", "click_dialog_attachment", 1);
        WatchToEarnDailyDiamondWidget.OnClickDefaultHUD();
    }

    private Element Box(EventRewardTier box, int number)
    {
        var isReady = boxes.Ready.Contains(box);
        var shown = Frame(isReady ? "row-own" : "row", 20, 12, Column(
            6, Icon((boxes.IsOpen(box) ? "parcel-open-" : "parcel-") + number, BoxHeight).Named("Gift").Sized(140, BoxHeight),
            boxes.IsOpen(box) ? Icon("check-on", 32)
                : isReady ? Text(Say("Event_Unwrap"), TextStyle.Lead)
                : Chip(
                    "white",
                    Math.Min(boxes.EventItemAmount, box.gatherAmountRequired).ToString(CultureInfo.InvariantCulture) + "/" + box.gatherAmountRequired,
                    "", 32)));
        return !isReady ? shown : shown.AsButton().Named($"Box{number}").Do(built => built.Get<Button>()!.Clicked += () => Open(built, box, number));
    }

    private void Explain()
    {
        StatManager.TrackCount("dialog", "tracking_event", "click_info", "", boxes.ScoreData?.statId ?? "unknown", $"{StatManager.GetMaxLevelReached()}", 1);
        (boxes.manager.OrNull() as IGiftEvent)?.ShowEventInfoDialog();
    }

    private void Open(SceneObject place, EventRewardTier box, int number)
    {
        if (boxes.Open(box) is not { } found) return;
        JXEngineNotifications.RaiseAudio("rux_main_giftbox_open");
        var gift = place.Find("Gift")!;
        gift.GetBelow<PictureWidget>(true)!.PictureName = $"parcel-open-{number}";
        gift.Punch(.3f, .5f);
        var words = place.GetBelow<Label>(true)!.Object;
        var row = words.Parent!;
        words.IsActive = false;
        if (GameReward.Create(found.Key, found.Value, SourceType.Event) is not { } reward) return;
        // As high as the words.
        Chip("white", GameRewardManager.GetRewardAmountText(reward), reward.IconName ?? "", 32).Build(row);
        _flying = StartRoutine(Hand(reward, gift, _flying));
    }

    /// <summary>It comes out of the box and flies to where it is counted; the sign below still says what it was.</summary>
    private IEnumerator Hand(GameReward reward, SceneObject gift, Routine? before)
    {
        var prize = Icon(reward.IconName ?? "", PrizeHeight).Add<Panel>(static panel => panel.Depth = 10).Build(gift);
        prize.LocalScale = default;
        prize.ScaleTo(1, .35f).With(Ease.OutBack);
        yield return Wait.Seconds(TimeToLook);
        while (before is { IsDone: false }) yield return null;
        yield return RewardFlights.FlyFromOpenSheet(Object, [reward], [prize]);
    }
}
