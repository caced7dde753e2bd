/// <summary>The period of a board that runs, and how some before it have ended: from that, prizes are paid.</summary>
public sealed partial class LeaderboardHistory(ProtoLeaderboardHistorySettings[] historySettings)
{
    private readonly List<PeriodData> _periodHistory = []; // the newest first

    public PeriodData? Current { get; private set; }

    public PeriodData? GetData(long startTime) => _periodHistory.Find(period => period.StartTime == startTime);
    /// <summary>
    /// A start time that isn't in the history leaves Current null.
    /// </summary>
    public void SetActivePeriod(long startTime) => Current = GetData(startTime);
    /// <summary>
    /// The period stays in the history, where GetData still finds it.
    /// </summary>
    public void EndActivePeriod() => Current = null;

    public void ClearData()
    {
        Current = null;
        _periodHistory.Clear();
    }

    /// <summary>False when it runs already.</summary>
    public bool StartPeriod(long newStartTime, string templateId, string templateModifier, string tier)
    {
        if (newStartTime < 1) return false;
        if (GetData(newStartTime) is { } known)
        {
            if (known == Current)
            {
                JXDebugLog.SplunkLog("Leaderboard attempted to restart period while it was still active", JXDebugLog.ErrorType.Leaderboard,
                    $"Leaderboard={known.GetFullTemplateName()}&Period={known.StartTime}", JXDebugLog.LogLevel.ERROR);
                return false;
            }

            // The same board again: the known period is emptied and runs on at its old place in
            // the list. If template, modifier or tier differ, it is dropped below and a new one
            // made, so that GetData can't find the old one under this start.
            if ((known.TemplateId, known.TemplateModifier, known.Tier) == (templateId, templateModifier, tier))
            {
                known.Reopen();
                Current = known;
                return true;
            }

            _periodHistory.Remove(known);
        }

        Current = new PeriodData(newStartTime, templateId, tier, templateModifier);
        _periodHistory.Insert(0, Current);
        // One is kept even without settings, or the period just put at the front would be cut off
        // again. With 2 settings, a third start drops the oldest.
        var kept = Math.Max(1, historySettings.Length);
        if (_periodHistory.Count > kept) _periodHistory.RemoveRange(kept, _periodHistory.Count - kept);
        JXGameManager.RequestSaveUserBlob();
        return true;
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var periods = new BlobSaveList();
        // Paired by place: the newest period goes by the first setting, and periods beyond the
        // last setting aren't saved.
        foreach (var (period, settings) in _periodHistory.Zip(historySettings)) periods.Add(period.GetBlobDataToSave(settings));
        return new BlobSaveDictionary { { "hi", periods } };
    }

    /// <summary>Which of them runs, the board says.</summary>
    public void RestoreFromBlobData(JsonMap data)
    {
        // This drops Current too, so SetActivePeriod or StartPeriod has to name the running period
        // afterwards.
        ClearData();
        _periodHistory.AddRange((OrvaneUtil.GetList<JsonMap>(data, "hi") ?? []).Select(static saved => new PeriodData(saved)));
    }
}
