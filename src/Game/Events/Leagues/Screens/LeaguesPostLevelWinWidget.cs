using System.Collections;
using static Stage.Ui;

/// <summary>
/// After a won level the kite climbs. Whoever comes above the line sees it among the others; it can be looked at from the card, too, where its wind
/// can count twice.
/// </summary>
[TemplateBook]
public sealed class LeaguesPostLevelWinWidget : EventPostLevelWinWidget
{
    public const string Path = "UITemplateFolder/Leagues_PostLevelWin";

    private const float ArrowSize = 22;

    private LeaguesEventContext? _context;
    private bool _wasLookedAt;
    private int _won;

    public static void Register() => Templates.Add(Path, static root => Column(0).Add<LeaguesPostLevelWinWidget>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not LeaguesEventContext { InLevelEventItemAmount: > 0 } leagues)
        {
            Close();
            return;
        }

        (_context, _won) = (leagues, leagues.InLevelEventItemAmount);
        leagues.UpdateScore(true);
        StatManager.TrackCount(
            "leagues", GameplayStats.GetCurrentLevelName(), "post_level_win", "status", $"{leagues.Score}", $"{_won}", GameplayStats.GetPlayedCountText(), 1);
        Show();
    }

    public override IEnumerator ShowMore()
    {
        if (_wasLookedAt || !HasCrossedTheLine) yield break;
        yield return Dialogs.Open(new LeaguesWinDialog(_context!.Owner));
    }

    public override void Close()
    {
        base.Close();
        _context?.ResetInLevelEventItemAmount();
    }

    /// <summary>Otherwise what he has won waits for the next one, and his place is that of last week.</summary>
    private bool IsWeekRunning => !_context!.IsBetweenWeeks;

    /// <summary>From here one moves to a better hill on Monday, and didn't before this level.</summary>
    private bool HasCrossedTheLine
    {
        get
        {
            if (!IsWeekRunning) return false;
            var before = _context!.Score - _context.InLevelEventItemAmount;
            var (from, to) = (PlaceWith(before), PlaceWith(_context.Score));
            return to < from && _context.InPromotionZone(to) && (before == 0 || !_context.InPromotionZone(from));
        }
    }

    private IEnumerable<BaseLeaderboardMember> Others => _context!.Owner.LeaderboardHelper.Leaderboard?.Members?.Where(static member => !member.IsOwn) ?? [];

    private int PlaceWith(int score) => Others.Count(member => member.Score >= score);

    private void Show()
    {
        Object.DestroyChildren();
        var isOffered = _context!.InLevelEventItemAmount == _won && IsWeekRunning && LeaguesWinDialog.HasOffer(_context.Owner);
        Build(!isOffered ? null : Offer(QLoc.T2("Dialogs", "XAmount", "n", 2), LeaguesWinDialog.PictureOfPrice(_context.Owner)).Named("Kites")
            .OnClick(() => Play(Look(), longest: float.PositiveInfinity)));
        var ranks = _context.Rank > 0 && IsWeekRunning;
        if (ranks) About = () => QLoc.T2("Dialogs", "Leagues_Reward_Rank", "rank", _context.Rank);
        var hasRisen = ranks && PlaceWith(_context.Score - _context.InLevelEventItemAmount) > PlaceWith(_context.Score);
        Put("kite-wind", Row(2, Figure(More(_context.InLevelEventItemAmount)), hasRisen ? Mark("arrow-up", ArrowSize, Color.Hex("4E9A4B")) : Space(0)));
    }

    private IEnumerator Look()
    {
        _wasLookedAt = true;
        yield return Dialogs.Open(new LeaguesWinDialog(_context!.Owner, true));
        Show();
    }
}
