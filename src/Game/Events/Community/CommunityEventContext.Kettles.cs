/// <content>One kettle after the other, each a little larger. How full it is follows from what the team has on its board; no two games have to agree
/// on it.</content>
public sealed partial class CommunityEventContext
{
    private const string Tuning = "community_event_challenge_config";
    private const string Growth = "community_event_challenge_multiplier";

    /// <summary>What the team has put into the kettle that is on the fire.</summary>
    public long GetTeamContributionForCurrentQuest()
    {
        var left = Manager.LeaderboardHelper.TeamScore;
        foreach (var target in _questTargetScores.SkipLast(1))
        {
            if (left < target) break; // somebody has gone, and what he had brought
            left -= target;
        }

        return left;
    }

    /// <summary>Of the kettle on the fire; 0 when it is full, and never before.</summary>
    public int MissingPercentage =>
        CurrentQuestTargetScore - GetTeamContributionForCurrentQuest() is > 0 and var missing
            ? (int)Math.Clamp(missing * 100 / CurrentQuestTargetScore, 1, 100)
            : 0;

    /// <summary>
    /// The team may have filled the kettle meanwhile, or several. Whoever has brought something gets his share first; to the others the next one comes at once.
    /// </summary>
    public void SyncCurrentQuestNumberWithTeam()
    {
        while (CurrentQuestTargetScore > 0 && !IsQuestCompleteRewardPending && Manager.LeaderboardHelper.TeamScore >= _questTargetScores.Sum())
        {
            if (EventItemAmount < 1)
            {
                if (!InitiateNextQuest()) return;
                continue;
            }

            IsQuestCompleteRewardPending = true;
            JXGameManager.RequestSaveUserBlob();
            StatManager.TrackCount("community", "challenge_completed", $"{CurrentQuestNumber + 1}", "", "", "", BucketExpressionStat, 1);
            Manager.OfferMainDialog();
        }
    }

    /// <summary>He has had his share. The others may be further on already.</summary>
    public void BeginNextQuest()
    {
        IsQuestCompleteRewardPending = false;
        InitiateNextQuest();
        SyncCurrentQuestNumberWithTeam();
    }

    public void UpdateLastSeenTeamScoreToLatest()
    {
        LastSeenTeamScore = GetTeamContributionForCurrentQuest();
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>False when there is none for such a team.</summary>
    private bool InitiateNextQuest()
    {
        var number = _questTargetScores.Count;
        if (GetQuestItemByBucketAndQuestNumber(number) is not { } quest) return false;
        _questTargetScores.Add(quest.TargetScore);
        (CurrentQuestRewards, LastSeenTeamScore) = (quest.Rewards, 0);
        JXGameManager.RequestSaveUserBlob();
        if (number > 0) StatManager.TrackCount("community", "new_challenge_started", $"{number}", "", "", "", BucketExpressionStat, 1);
        return true;
    }

    /// <summary>Null when the data have none for such a team.</summary>
    private (long TargetScore, Dictionary<string, int> Rewards)? GetQuestItemByBucketAndQuestNumber(int number)
    {
        if (RewardData is not { } data) return null;
        string tuning = JXProtoDatabase.GetSetting(Tuning);
        var ofTeam = Array.FindAll(data.quests, quest => quest.bucket == Bucket);
        if ((Array.Find(ofTeam, quest => quest.tuning == tuning) ?? ofTeam.FirstOrDefault()) is not { } first) return null;
        var growth = Math.Max(0, (int)JXProtoDatabase.GetSetting(Growth)); // a kettle that shrinks would never be the last
        return (
            Math.Max(1, Grow(first.targetScore)),
            first.rewards.ToDictionary(static reward => reward.Key, reward => (int)Math.Min(int.MaxValue, Grow(reward.Value))));

        long Grow(long amount)
        {
            for (var step = 0; step < number && amount < int.MaxValue; step++) amount += amount * growth / 100;
            return amount;
        }
    }
}
