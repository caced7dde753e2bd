using System.Globalization;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.LeaderboardV2;

/// <summary>
/// Squads compete, and each member adds to the score of his. What he adds arrives once: it is sent again until there is an answer, with a number by which the
/// publisher knows what it has counted.
/// </summary>
public sealed class SimplePeriodicNonPlayerLeaderboard(ProtoSimplePeriodicNonPlayerLeaderboard record) : ServicePeriodicLeaderboard(record)
{
    private readonly List<Increment> _unsent = [];
    private bool _isSending;

    public ProtoSimplePeriodicNonPlayerLeaderboard LeaderboardData => record;

    /// <summary>Whose entry is the own one.</summary>
    public long QID { get; private set; }

    protected override string OwnId => QID.ToString(CultureInfo.InvariantCulture);

    public void SetQid(long id)
    {
        QID = id;
        ClearCachedPlayerMember();
    }

    /// <summary>Nothing is known of any period any more.</summary>
    public void ClearData()
    {
        History.ClearData();
        _unsent.Clear();
        ClearCachedPlayerMember();
    }

    public void IncrementScore(long scoreIncrement, string? extraData) => ChangeOwnScore((PlayerMember?.Score ?? 0) + scoreIncrement, extraData, period =>
    {
        // No other one has that number, from whichever computer.
        _unsent.Add(new Increment(period.StartTime, QID, scoreIncrement, Random.Shared.NextInt64(1, long.MaxValue)));
        SendNext();
    });

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var saved = base.GetBlobDataToSave();
        if (_unsent.Count == 0) return saved;
        var unsent = new BlobSaveList();
        foreach (var (start, squad, value, request) in _unsent)
            unsent.Add(new BlobSaveDictionary { { "st", start }, { "q", squad }, { "v", value }, { "r", request } });
        saved.Add("un", unsent);
        return saved;
    }

    public override void RestoreFromBlobData(JsonMap data)
    {
        base.RestoreFromBlobData(data);
        _unsent.Clear();
        _unsent.AddRange((OrvaneUtil.GetList<JsonMap>(data, "un") ?? []).Select(static saved =>
            new Increment(
                OrvaneUtil.GetOrDefault(saved, "st", 0L), OrvaneUtil.GetOrDefault(saved, "q", 0L), OrvaneUtil.GetOrDefault(saved, "v", 0L),
                OrvaneUtil.GetOrDefault(saved, "r", 0L))));
    }

    /// <summary>Another squad passes: each member hears it for himself.</summary>
    protected override string TitleKey => "Squads_HUD";

    protected override void RefreshScores()
    {
        SendNext();
        base.RefreshScores();
    }

    /// <summary>One after another. What belongs to a period that is over, or to a squad that he has left, is too late.</summary>
    private void SendNext()
    {
        if (_isSending || Service is not { } service || History.Current is not { } period) return;
        _unsent.RemoveAll(increment => increment.Start != period.StartTime || increment.Squad != QID);
        if (_unsent.Count == 0) return;
        var next = _unsent[0];
        _isSending = true;
        service.IncrementScore(period.LeaderboardId, next.Value, period.Tier, null, new Pid(next.Squad), next.Request).ContinueWithCallback(result =>
        {
            _isSending = false;
            // Nobody has said no: it is sent again with the next look at the board.
            if (result is not { IsSuccessful: true } && result?.ErrorValue is null or LeaderboardError.InternalError) return;
            _unsent.Remove(next);
            JXGameManager.RequestSaveUserBlob();
            SendNext();
        });
    }

    private sealed record Increment(long Start, long Squad, long Value, long Request);
}
