using System.Collections;
using static Stage.Ui;

/// <summary>After a won level the kite climbs. Whoever has passed somebody sees it among the others; it can be looked at from the card, too, where its wind can count twice.</summary>
[TemplateBook]
public sealed class LeaguesPostLevelWinWidget : EventPostLevelWinWidget
{
    public const string Path = "UITemplateFolder/Leagues_PostLevelWin";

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
        Show();
    }

    public override IEnumerator ShowMore()
    {
        if (_wasLookedAt || !HasPassedSomebody) yield break;
        yield return Dialogs.Open(new LeaguesWinDialog(_context!.Owner));
    }

    public override void Close()
    {
        base.Close();
        _context?.ResetInLevelEventItemAmount();
    }

    private bool HasPassedSomebody
    {
        get
        {
            var (now, before) = (_context!.Score, _context.Score - _context.InLevelEventItemAmount);
            return _context.Owner.LeaderboardHelper.Leaderboard?.Members?.Any(member => !LeaguesLeaderboard.IsOwn(member) && member.Score >= before && member.Score < now) == true;
        }
    }

    private void Show()
    {
        Object.DestroyChildren();
        Build(Gain("kite-wind", _context!.InLevelEventItemAmount), _context.Rank > 0 ? Text(QLoc.T2("Dialogs", "Leagues_Reward_Rank", "rank", _context.Rank), TextStyle.Body.Sized(17)).Sized(Inside) : Space(0),
            _context.InLevelEventItemAmount == _won && LeaguesWinDialog.HasOffer(_context.Owner) ? Button("blue", QLoc.T("Dialogs", "Leagues_Twice"), Inside, 46).Named("Kites").OnClick(() => Play(Look(), longest: float.PositiveInfinity)) : Space(0));
    }

    private IEnumerator Look()
    {
        _wasLookedAt = true;
        yield return Dialogs.Open(new LeaguesWinDialog(_context!.Owner, true));
        Show();
    }
}
