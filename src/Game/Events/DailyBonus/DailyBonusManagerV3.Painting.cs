using MarzelMatch.DLC;

/// <summary>Each seventh chest holds a piece of a painting. Four make it whole, and it goes into the album.</summary>
public sealed partial class DailyBonusManagerV3
{
    public const int MaxPaintingPieces = 4;

    /// <summary>How many paintings are whole.</summary>
    public int PaintingNumber { get; private set; }

    /// <summary>Of the next one.</summary>
    public int PaintingPiecesCollected { get; private set; }

    /// <summary>What comes with a whole painting.</summary>
    public static IReadOnlyList<DailyBonusV2Reward> FinalRewardList =>
        Read(((JsonMap?)JXProtoDatabase.GetSetting("dailybonusv3_final_reward_dict"))?.GetValueOrDefault("rewards"), 0);

    /// <summary>A painting has just become whole, and is still shown.</summary>
    public bool LoadPreviousPainting => PaintingPiecesCollected % MaxPaintingPieces == 0 && GetCurrentDay() == LastDay && HasClaimedCurrentDay();

    /// <summary>It hangs in the album, and the next one begins. Answers what came with it.</summary>
    public IReadOnlyList<GameReward> ClaimPaintingAndRewards()
    {
        if (PaintingPiecesCollected < MaxPaintingPieces) return [];
        var rewards = FinalRewardList;
        foreach (var reward in rewards) reward.CustomTaxonomy = new TaxonomyWrapper("DailyLoginV3_FinalReward", null, reward.RewardId);
        GameRewardManager.Give(rewards, () => (PaintingNumber, PaintingPiecesCollected) = (PaintingNumber + 1, 0));
        Track($"{GetCurrentDay() + 1}", "puzzle_reward_collect", $"painting{PaintingNumber}");
        FetchNext();
        return rewards;
    }

    /// <summary>Pictures may come later than the program, and the next painting has begun. What doesn't come now comes at the next start.</summary>
    private void FetchNext()
    {
        if (DLCCoordinatorBase.Instance.OrNull() is { } content && CollectionsManager.Instance.OrNull() is { } album)
            StartRoutine(CoroutineExtension.RunCoroutine(
                content.DoDlcCheckpoint(DlcGameStateFactory.BuildDailyBonusV3DlcGameState(album.GetPaintingBundles(true))), static (_, _) => { }));
    }
}
