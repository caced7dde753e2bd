using System.Collections;
using static Stage.Ui;

/// <summary>
/// After a win: what the season's jobs have brought, and how near the flower's next leaf is. What hangs on a new one is seen here, and picked at the flower.
/// </summary>
[TemplateBook]
public sealed class SeasonWinCard : JobsWinCard
{
    private const float GrowTime = .7f;

    private BattlePassContext _season = null!;
    private ProgressBar _bar = null!;

    public static new void Register() => Templates.Add("UITemplateFolder/SeasonWinCard", static root => Column(0).Add<SeasonWinCard>().Fill(root));

    protected override IEnumerator? ShowGoal(IEventTypeContext context, int gained)
    {
        if (context is not BattlePassContext season || gained + season.SeedsOfLevel == 0) return null;
        _season = season;
        var seeds = gained > 0 ? gained : season.SeedsOfLevel;
        var (leaves, before) = season.Before(seeds);
        ShowWay(leaves, before);
        return Grow();

        IEnumerator Grow()
        {
            for (; leaves < season.CurrMilestoneTier; leaves++)
            {
                yield return _bar.FillTo(1, GrowTime);
                JXEngineNotifications.RaiseAudio("PlantGrows");
                yield return ShowGifts(GiftsOn(leaves));
                ShowWay(leaves + 1, 0);
            }

            yield return _bar.FillTo(ShareOf(season.CurrMilestoneTier, season.MilestonePoint), GrowTime);
        }

        void ShowWay(int leaves, int points) => Put("seeds", Gain(gained + season.SeedsOfLevel, "green", ShareOf(leaves, points), bar => _bar = bar));
    }

    /// <summary>For him: the golden one only with the pass.</summary>
    private IEnumerable<GameReward> GiftsOn(int leaf) =>
        new[] { _season.GetRewardByTier(leaf, false), _season.IsPremiumUser ? _season.GetRewardByTier(leaf, true) : null }.OfType<GameReward>();

    /// <summary>Of the way to the next leaf; 1 at the roof.</summary>
    private float ShareOf(int leaves, int seeds) =>
        leaves < _season.GetMaxTier() && _season.GetMilestoneDataByTier(leaves)?.targetPoint is > 0 and var target ? seeds / (float)target : 1;
}
