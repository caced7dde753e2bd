using System.Collections;
using System.Globalization;
using static Stage.Ui;

/// <summary>
/// Gifts along a bar, each over the number at which it is given: those the player has are stamped, the next one is warm. A click tells what is in one.
/// Those that he has just reached open when the bar is there; when it is full, all of them are glad.
/// </summary>
public sealed class GiftMeter : Component
{
    private const float Height = 146;
    private const float FillTime = 1.2f;
    private const float GiftSize = 64;
    private const float BetweenGifts = .12f;
    private const float Taken = .5f;

    /// <summary>The bar ends below the middle of the last gift.</summary>
    private const float LeftOfBar = 10, RightOfBar = 56;

    private ProgressBar _bar = null!;
    private List<(SceneObject Stamp, string Open)> _reached = [];
    private List<SceneObject> _gifts = [];
    private float _goal;

    public static Element Layout(CountingEventContext counter)
    {
        if (counter.RewardData is not { } gifts || counter.CurrentEventInstance?.UIData is not GatherEvent_UIData look) return Space(WideSheet.Width);
        var tiers = gifts.RewardTierInfo;
        var (reached, all) = (new List<(SceneObject, string)>(), new List<SceneObject>());
        var meter = new Element("Meter", static box => box.FixedHeight = Height).Wide(static () => WideSheet.Width)
            .Over(.5f, 1,
                Bar(look.bar, gifts.GetTierNormalizedProgress(counter.LevelStartEventItemAmount), 0)
                    .Wide(static () => WideSheet.Width - LeftOfBar - RightOfBar),
                (LeftOfBar - RightOfBar) / 2, -18);
        for (var i = 0; i < tiers.Count; i++)
        {
            var (tier, before) = (tiers[i], i == 0 ? 0 : tiers[i - 1].gatherAmountRequired);
            var (hasIt, isNext) = (tier.gatherAmountRequired <= counter.EventItemAmount,
                before <= counter.EventItemAmount && counter.EventItemAmount < tier.gatherAmountRequired);
            var (across, open) = ((i + 1f) / tiers.Count, look.PictureOf(tier, i, true));
            var right = LeftOfBar - (LeftOfBar + RightOfBar) * across;
            var isNew = hasIt && tier.gatherAmountRequired > counter.LevelStartEventItemAmount;
            var gift = Icon(look.PictureOf(tier, i, hasIt && !isNew), GiftSize).With<PictureWidget>(picture => picture.Alpha = hasIt && !isNew ? Taken : 1)
                .Do(all.Add);
            var stamp = Icon("stamp", 58).Do(stamp =>
            {
                if (!isNew) return;
                stamp.IsActive = false;
                reached.Add((stamp, open));
            });
            meter = meter.Over(across, 0,
                GiftTip.Layout(
                    Frame(isNext ? "row-own" : hasIt ? "well" : "row", 16, 10, hasIt ? gift.Over(.5f, .5f, stamp) : gift).Sized(100, 88),
                    tier.rewardInfo)
                        .Named($"Gift{i + 1}"), right, 50)
                .Over(across, 1, Chip(hasIt ? look.bar : "white", tier.gatherAmountRequired.ToString(CultureInfo.InvariantCulture), "", 32), right, -18);
        }

        return meter.Add<GiftMeter>(shown =>
            (shown._goal, shown._reached, shown._gifts) = (gifts.GetTierNormalizedProgress(counter.EventItemAmount), reached, all));
    }

    protected override void OnFirstRun()
    {
        _bar = Object.GetBelow<ProgressBar>(true)!;
        StartRoutine(Fill());
    }

    private IEnumerator Fill()
    {
        yield return _bar.FillTo(_goal, FillTime);
        foreach (var (stamp, open) in _reached)
        {
            var gift = stamp.Parent!.Get<PictureWidget>()!;
            (gift.PictureName, gift.Alpha, stamp.IsActive) = (open, Taken, true);
            gift.Object.Punch(.3f, .5f);
            JXEngineNotifications.RaiseAudio("rux_main_giftbox_open");
        }

        if (_goal < 1) yield break;
        foreach (var gift in _gifts)
        {
            gift.Punch(.2f, .5f);
            yield return Wait.Seconds(BetweenGifts);
        }
    }
}
