using System.Collections;
using static Stage.Ui;

/// <summary>
/// After a win: what the season's jobs have brought, and how near the flower's next leaf is. What hangs on a new one is seen here, and picked at the flower.
/// </summary>
[TemplateBook]
public sealed class SeasonWinCard : JobsWinCard
{
    private const float GiftSize = 34;
    private const float GrowTime = .7f;
    private const float LookTime = .8f;

    private BattlePassContext _season = null!;
    private SceneObject _gain = null!;
    private ProgressBar _bar = null!;
    private PictureWidget _next = null!;
    private SceneObject _gifts = null!;

    public static new void Register() => Templates.Add("UITemplateFolder/SeasonWinCard", static root => Column(0).Add<SeasonWinCard>().Fill(root));

    protected override Element? MakeGoal(IEventTypeContext context)
    {
        if (context is not BattlePassContext season) return null;
        _season = season;
        return Column(
            3,
            Row(0, Icon("seeds", GiftSize)).Do(gain => _gain = gain), // what the clip brings, too, when there was no job to do
            Row(4,
                Bar("green", 0, Inside - GiftSize - 4, 18).With<ProgressBar>(bar => _bar = bar),
                Icon("", GiftSize).With<PictureWidget>(next => _next = next)),
            Column(0).Do(gifts => _gifts = gifts)).Do(_ =>
        {
            var (leaves, seeds) = season.Before(season.SeedsOfLevel);
            ShowWay(leaves, seeds);
        });
    }

    protected override IEnumerator FillGoal(int gained)
    {
        var seeds = gained > 0 ? gained : _season.SeedsOfLevel;
        if (seeds == 0) yield break;
        _gain.DestroyChildren();
        Gain("seeds", gained + _season.SeedsOfLevel).Build(_gain);
        _gain.Punch(.2f, .4f);
        for (var (leaves, before) = _season.Before(seeds); leaves < _season.CurrMilestoneTier; (leaves, before) = (leaves + 1, 0))
        {
            ShowWay(leaves, before);
            yield return Grow(1);
            JXEngineNotifications.RaiseAudio("PlantGrows");
            _gifts.DestroyChildren();
            Row(14, [.. GiftsOn(leaves).Select(static gift => RewardCards.Card(gift, GiftSize))]).Build(_gifts);
            _gifts.Punch(.25f, .5f);
            yield return Wait.Seconds(LookTime);
            ShowWay(leaves + 1, 0);
        }

        yield return Grow(ShareOf(_season.CurrMilestoneTier, _season.MilestonePoint));
    }

    /// <summary>For him: the golden one only with the pass.</summary>
    private IEnumerable<GameReward> GiftsOn(int leaf) =>
        new[] { _season.GetRewardByTier(leaf, false), _season.IsPremiumUser ? _season.GetRewardByTier(leaf, true) : null }.OfType<GameReward>();

    private Tween Grow(float goal) => _bar.To(goal, GrowTime, static bar => bar.Value, static (bar, value) => bar.Value = value);

    private void ShowWay(int leaves, int seeds)
    {
        _bar.Value = ShareOf(leaves, seeds);
        _next.PictureName = GiftsOn(leaves).FirstOrDefault() is { } gift ? RewardCards.PictureOf(gift) : _season.UIData?.icon ?? "";
    }

    /// <summary>Of the way to the next leaf; 1 at the roof.</summary>
    private float ShareOf(int leaves, int seeds) =>
        leaves < _season.GetMaxTier() && _season.GetMilestoneDataByTier(leaves)?.targetPoint is > 0 and var target ? seeds / (float)target : 1;
}
