/// <content>What is kept of the fair.</content>
public sealed partial class GoldenTicketManager
{
    private readonly Dictionary<string, int> _pastEventMilestoneMap = [];
    private string _lastDecoAnnouncementSeen = "";

    /// <summary>The lantern was won in this time, and not before.</summary>
    public bool GrantedBaseTrophyInCurrentTimeframe { get; internal set; }

    /// <inheritdoc cref="GrantedBaseTrophyInCurrentTimeframe"/>
    public bool GrantedEliteTrophyInCurrentTimeframe { get; internal set; }

    public bool HasSeenRevampDialogForLeg2 { get; internal set; }
    public bool HasSeenRevampDialogForLeg3 { get; internal set; }

    /// <summary>For which times he has begun the picture once more.</summary>
    public List<string> Leg3EventsStartedIdList { get; } = [];

    /// <summary>And for which he has had what it brings.</summary>
    public List<string> Leg3EventsCompletedIdList { get; } = [];

    /// <summary>When the round of the ranking began whose prize he hasn't had yet; 0 for none.</summary>
    public long PendingLeaderboardRewardStartTime { get; internal set; }

    /// <summary>So many pieces of the picture has he seen falling into their places.</summary>
    public int PuzzlePieceUnlocksSeen { get; internal set; }

    /// <summary>The publisher's people may send a player to another ranking.</summary>
    public string LeaderboardIdOverride { get; private set; } = "";

    public int GetSavedMilestoneForEvent(string eventId) => _pastEventMilestoneMap.GetValueOrDefault(eventId);

    /// <summary>How many pieces he had in that time: the ranking may bring one more when it is over.</summary>
    internal void UpdateEventMilestone(ProtoGoldenTicketTimeframe? timeframe, int milestone)
    {
        if (timeframe != null) _pastEventMilestoneMap[timeframe.id] = milestone;
    }

    internal void MarkLeg3Completed(string eventId)
    {
        if (!Leg3EventsCompletedIdList.Contains(eventId)) Leg3EventsCompletedIdList.Add(eventId);
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var (sets, milestones, earlier) = (new BlobSaveDictionary(), new BlobSaveDictionary(), new BlobSaveDictionary());
        foreach (var (id, had) in _earlier) earlier.AddObject(id, had, true);
        foreach (var (theme, last) in _previouslevelSetDataForTheme) sets.Add($"{(int)theme}", new BlobSaveList(last.GetEnumerator(), false));
        foreach (var (id, count) in _pastEventMilestoneMap) milestones.Add(id, count);
        var data = new BlobSaveDictionary
        {
            { "rh", RushHelper.GetBlobSaveData() },
            { "gl", _nextLivesRefillTime },
            { "rc", RushesCompleted },
            { "lrt", (int)LastRushTheme },
            { "lastSeenGoldenTicketReminder", _lastSeenGoldenTicketReminder },
            { "at", ActiveTimeframe?.id },
            { "tv2", _timeframeIsV2 },
            { "v2rush", V2RushPlayed },
            { "ppus", PuzzlePieceUnlocksSeen },
            { "lbt", PendingLeaderboardRewardStartTime },
            { "lern", _lowEngagementReminderLastTimestamp },
            { "ldas", _lastDecoAnnouncementSeen },
            { "pls", sets },
            { "tokensperday", new BlobSaveList(_tokensPerDay.ToPackedList().GetEnumerator(), false) },
            { "lmile", milestones },
            { "earlier", earlier },
            { "l3ecl", new BlobSaveList(Leg3EventsCompletedIdList.GetEnumerator(), false) },
            { "l3esl", new BlobSaveList(Leg3EventsStartedIdList.GetEnumerator(), false) },
            { "gbtictf", GrantedBaseTrophyInCurrentTimeframe },
            { "getictf", GrantedEliteTrophyInCurrentTimeframe },
            { "hsrdfl2", HasSeenRevampDialogForLeg2 },
            { "hsrdfl3", HasSeenRevampDialogForLeg3 },
            { "ndcicr", DbsCompletedForCurrentRush },
        };
        LeaderboardHelper.Save(data);
        if (LeaderboardIdOverride != "") data.Add("lbOver", LeaderboardIdOverride);
        Records.Save(data);
        return data;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        ActiveTimeframe = Calendar.Find(OrvaneUtil.GetOrDefault(data, "at", ""));
        RushHelper.RestoreBlobData(OrvaneUtil.GetDictionary(data, "rh"), Calendar);
        _nextLivesRefillTime = OrvaneUtil.GetOrDefault(data, "gl", 0L);
        RushesCompleted = OrvaneUtil.GetOrDefault(data, "rc", 0);
        LastRushTheme = (GoldenTicketTheme)OrvaneUtil.GetOrDefault(data, "lrt", 0);
        _lastSeenGoldenTicketReminder = OrvaneUtil.GetOrDefault(data, "lastSeenGoldenTicketReminder", 0L);
        _timeframeIsV2 = OrvaneUtil.GetOrDefault(data, "tv2", false);
        V2RushPlayed = OrvaneUtil.GetOrDefault(data, "v2rush", false);
        LeaderboardIdOverride = OrvaneUtil.GetOrDefault(data, "lbOver", "")!;
        PuzzlePieceUnlocksSeen = OrvaneUtil.GetOrDefault(data, "ppus", 0);
        PendingLeaderboardRewardStartTime = OrvaneUtil.GetOrDefault(data, "lbt", 0L);
        _lowEngagementReminderLastTimestamp = OrvaneUtil.GetOrDefault(data, "lern", 0L);
        _lastDecoAnnouncementSeen = OrvaneUtil.GetOrDefault(data, "ldas", "")!;
        GrantedBaseTrophyInCurrentTimeframe = OrvaneUtil.GetOrDefault(data, "gbtictf", false);
        GrantedEliteTrophyInCurrentTimeframe = OrvaneUtil.GetOrDefault(data, "getictf", false);
        HasSeenRevampDialogForLeg2 = OrvaneUtil.GetOrDefault(data, "hsrdfl2", false);
        HasSeenRevampDialogForLeg3 = OrvaneUtil.GetOrDefault(data, "hsrdfl3", false);
        DbsCompletedForCurrentRush = OrvaneUtil.GetOrDefault(data, "ndcicr", 0);
        LeaderboardHelper.Restore(data);
        Records.Restore(data);
        RestoreLists(data);
    }

    private void RestoreLists(JsonMap data)
    {
        _previouslevelSetDataForTheme.Clear();
        foreach (var (theme, last) in OrvaneUtil.GetDictionary(data, "pls") ?? [])
            if (int.TryParse(theme, out var number) && last is JsonList { Count: 2 } sets)
                _previouslevelSetDataForTheme[(GoldenTicketTheme)number] = [.. sets.Select(static set => StringUtil.ParseInt($"{set}", -1))];
        _pastEventMilestoneMap.Clear();
        foreach (var (id, count) in OrvaneUtil.GetDictionary(data, "lmile") ?? []) _pastEventMilestoneMap[id] = StringUtil.ParseInt($"{count}", 0);
        _earlier.Clear();
        foreach (var (id, had) in OrvaneUtil.GetDictionary(data, "earlier") ?? [])
            _earlier[id] = [.. (had as JsonList ?? []).Select(static count => StringUtil.ParseInt($"{count}", 0))];
        _tokensPerDay.Setup(OrvaneUtil.GetList<long>(data, "tokensperday"));
        _tokensPerDay.Add(0);
        Refill(Leg3EventsCompletedIdList, "l3ecl");
        Refill(Leg3EventsStartedIdList, "l3esl");

        void Refill(List<string> ids, string key)
        {
            ids.Clear();
            ids.AddRange(OrvaneUtil.GetList<string>(data, key) ?? []);
        }
    }
}
