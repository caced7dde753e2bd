using Stage;
using Xunit;

namespace Tests;

public class AlbumTests : SavedGameTest
{
    private static GameRewardManager Rewards => GameRewardManager.Instance!;
    private static CollectionsManager Album => CollectionsManager.Instance!;

    public AlbumTests() => Start();

    [Fact]
    public void ASeasonsClothesAreNewUntilTheyAreSeenAndWornOnlyByWhoHasThem()
    {
        Assert.False(Album.IsAnyCollectionDirty);
        Assert.False(Rewards.SetCurrInLevelTheme("board-slate"));
        Rewards.AddNewInLevelTheme("board-slate");
        Assert.True(Album.IsCollectionDirty(CollectionsManager.Themes));
        Assert.Equal(1, Album.UpdateLastSeenCount(CollectionsManager.Themes));
        Assert.True(Rewards.SetCurrInLevelTheme("board-slate"));
        Start();
        Assert.False(Album.IsAnyCollectionDirty);
        Assert.Equal("slate", Rewards.ThemeOfBoard!.hudTheme);
        Assert.Equal("board-slate-level", Game3DBackground.SceneryOf(null).Name); // on every level
        Rewards.SetCurrInLevelTheme(GameRewardManager.DefaultTheme);
        Assert.Equal("orchard", Game3DBackground.SceneryOf(null).Name);
    }

    /// <summary>On the doors, until he has seen them all.</summary>
    [Fact]
    public void ANewPosterHangsAlone()
    {
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(10);
        Assert.Equal("1 2 3", string.Join(' ', Enumerable.Range(0, 3).Select(static _ => Assert.Single(TravelPosterManager.Instance!.Hang()).zoneNumber)));
        Save();
        Start();
        Assert.Equal(2, TravelPosterManager.Instance!.Hang().Length);
    }

    [Fact]
    public void WhatWasLentGoesWithItsSeason()
    {
        JXTime.CurrentServerTime = 1_000_000;
        const long end = 1_000_100;
        Rewards.AddNewInLevelTheme("board-linen");
        Rewards.AddNewInLevelTheme("board-meadow", end);
        Rewards.AddBattlePassCustomSticker(GameReward.Create("Reward_Sticker", "1", SourceType.Event, extra: "sticker-lookout")!, end);
        Rewards.SetCurrInLevelTheme("board-meadow");
        Assert.Equal("sticker-lookout", StickerFeatureManager.GetActiveSticker());
        Save();
        Start(static () => JXTime.CurrentServerTime = end);
        Assert.Equal((null, true, false), (Rewards.CurrInLevelTheme, Rewards.IsLockedTheme("board-meadow"), Rewards.IsLockedTheme("board-linen")));
        Assert.Empty(StickerFeatureManager.Instance!.GetPlayerStickerIDS());
        Assert.Equal("", StickerFeatureManager.GetActiveSticker() ?? "");
    }
}
