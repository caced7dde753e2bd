/// <summary>What he has found and not yet taken.</summary>
public sealed partial class AdventureEventFeatureManager
{
    public static List<AdventureEventReward> GetWaitingRewards() =>
        [.. GameRewardManager.Instance.OrNull()?.GetPendingRewards(SourceType.Adventure).OfType<AdventureEventReward>() ?? []];

    /// <summary>They are his, and the way goes on: both stand in one save. Whatever flies about on the screen flies afterwards.</summary>
    public void TakeRewards(IReadOnlyCollection<AdventureEventReward> taken, string phylum)
    {
        if (GameRewardManager.Instance.OrNull() is not { } rewards) return;
        JXGameManager.SaveTogether(() =>
        {
            foreach (var reward in taken)
            {
                reward.CustomTaxonomy = new TaxonomyWrapper(phylum: phylum, family: CurrentAdventurePathId);
                rewards.GrantMatchingPendingReward(SourceType.Adventure, reward);
                if (reward is { RewardType: GameRewardType.Sticker, Extra: { Length: > 0 } sticker }) StickerFeatureManager.ChangeActiveSticker(sticker);
            }

            if (!rewards.HasPendingRewards(SourceType.Adventure)) OnRewardsClaimed();
        });
    }

    /// <summary>What he got at the end without a walk. The last sheet shows it.</summary>
    public List<AdventureEventReward> GivenAtTheEnd { get; private set; } = [];

    /// <summary>The event is over, and there was still something for him.</summary>
    public void TakeWhatIsLeft()
    {
        GivenAtTheEnd = GetWaitingRewards();
        TakeRewards(GivenAtTheEnd, "cya_milestone_reward");
    }

    /// <summary>Nothing waits any more: he walks on, chooses the next path, or has been everywhere.</summary>
    private void OnRewardsClaimed()
    {
        if (!InRewardState) return;
        if (CurrentAdventurePath is { IsComplete: false } path) path.CompletionStatus = ECompletionStatus.IN_PROGRES;
        else LeavePath();
        ForceTrigger(HasCompletedAllPaths ? StateTrigger.Completed : StateTrigger.Active);
        JXGameManager.RequestSaveUserBlob();
    }
}
