using MarzelMatch.Data;

/// <summary>Players compete, each with the best that he has reached.</summary>
public sealed class SimplePeriodicLeaderboard(ProtoSimplePeriodicLeaderboard record) : ServicePeriodicLeaderboard(record)
{
    public ProtoSimplePeriodicLeaderboard LeaderboardData => record;

    /// <summary>For which they compete.</summary>
    public IEventAtHome? Event { get; set; }

    /// <summary>0 for whoever took no part.</summary>
    public int GetPreviousPeriodRank() => Previous?.Rank ?? 0;

    /// <inheritdoc cref="GetPreviousPeriodRank"/>
    public long GetPreviousPeriodScore() => Previous?.Score ?? 0;

    private BaseLeaderboardMember? Previous =>
        History.GetData(GetPeriodicStartTimeForTimestamp(StartTimestamp) - record.periodSeconds)?.Members.Find(member => member.PlayerId == OwnId);

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        Register("GetPreviousPeriodicLeaderboardRank", static board => board?.GetPreviousPeriodRank() ?? -1);
        Register("GetPreviousPeriodicLeaderboardScore", static board => board?.GetPreviousPeriodScore() ?? -1);

        static void Register(string name, Func<SimplePeriodicLeaderboard?, object> answer) => ProtoExpression.RegisterFunction(name, "'leaderboardId'",
            (_, arguments) =>
            {
                ProtoExpression.CheckArgCount(name, arguments, "leaderboardId");
                return answer(FeatureLeaderboardManager.Instance.OrNull()?.GetLeaderboardById(arguments[0] as string) as SimplePeriodicLeaderboard);
            });
    }

    /// <param name="extraData">How he shows himself: <see cref="BaseLeaderboardMember.EncodeExtraData"/>.</param>
    /// <param name="begunIn">The start of the period for which he has played. When that is over, but not settled yet, his score stands here and
    /// nobody is told.</param>
    public void SetPlayerScore(long score, string? extraData, long begunIn = 0)
    {
        if (PlayerMember?.Score != score) ChangeOwnScore(score, extraData, period => Send(period, score, extraData), begunIn);
    }

    /// <summary>He is called otherwise now, or has another face: those who stand beside him see it.</summary>
    public void OnPlayerMetaUpdate()
    {
        if (PlayerMember is { } own && BaseLeaderboardMember.EncodeExtraData() is { } face && face != own.Extra)
            ChangeOwnScore(own.Score, face, period => Send(period, own.Score, face));
    }

    protected override void OnOwnScoreBehind(BaseLeaderboardMember own, LeaderboardHistory.PeriodData period) => Send(period, own.Score, own.Extra);

    protected override string? TitleKey => Event is { TitleKey: not "" and var title } ? title : null;
    protected override void OnWon() => FeatureLeaderboardManager.Instance.OrNull()?.CountWon();
    protected override long Settle(long final, long known) => Math.Max(final, known);

    private static void Send(LeaderboardHistory.PeriodData period, long score, string? extra) =>
        Service?.SetScore(period.LeaderboardId, score, period.Tier, extra);
}
