using System.Globalization;
using static Stage.Ui;

/// <summary>
/// Gifts along a bar, each over the number at which it is given: those the player has are stamped, the next one is warm. A click tells what is in one.
/// </summary>
public sealed class GiftMeter : Component
{
    private const float Height = 146;
    private const float FillTime = 1.2f;
    private const float GiftSize = 64;

    private ProgressBar _bar = null!;
    private float _goal;

    public static Element Layout(CountingEventContext counter, float width)
    {
        if (counter.RewardData is not { } gifts || counter.CurrentEventInstance?.UIData is not GatherEvent_UIData look) return Space(width);
        var (tiers, step) = (gifts.RewardTierInfo, width / gifts.RewardTierInfo.Count);
        var meter = new Element("Meter", box => (box.FixedWidth, box.FixedHeight) = (width, Height))
            .Over(.5f, 1, Bar(look.bar, gifts.GetTierNormalizedProgress(counter.LevelStartEventItemAmount), width - 20), 0, -18);
        for (var i = 0; i < tiers.Count; i++)
        {
            var (tier, before) = (tiers[i], i == 0 ? 0 : tiers[i - 1].gatherAmountRequired);
            var (hasIt, isNext) = (tier.gatherAmountRequired <= counter.EventItemAmount,
                before <= counter.EventItemAmount && counter.EventItemAmount < tier.gatherAmountRequired);
            var right = (i + 1) * step - 56;
            var gift = Icon(look.PictureOf(tier, i, hasIt), GiftSize).With<PictureWidget>(picture => picture.Alpha = hasIt ? .5f : 1);
            meter = meter.Over(0, 0,
                GiftTip.Layout(
                    Frame(isNext ? "row-own" : hasIt ? "well" : "row", 16, 10, hasIt ? gift.Over(.5f, .5f, Icon("stamp", 58)) : gift).Sized(100, 88),
                    tier.rewardInfo)
                        .Named($"Gift{i + 1}"), right, 50)
                .Over(0, 1, Chip(hasIt ? look.bar : "white", tier.gatherAmountRequired.ToString(CultureInfo.InvariantCulture), "", 32), right, -18);
        }

        return meter.Add<GiftMeter>(shown => shown._goal = gifts.GetTierNormalizedProgress(counter.EventItemAmount));
    }

    protected override void OnFirstRun()
    {
        _bar = Object.GetBelow<ProgressBar>(true)!;
        _bar.To(_goal, FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
    }
}
