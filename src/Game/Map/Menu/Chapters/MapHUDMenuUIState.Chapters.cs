/// <summary>The journey in chapters, and the rooms of the house.</summary>
public partial class MapHUDMenuUIState
{
    private const string COMING_SOON = "REGION_NAME_OOC";

    /// <summary>Those that are out, and behind them the one that comes next.</summary>
    public static List<RegionCellInfo> InitChapterMapData()
    {
        var cards = new List<RegionCellInfo>();
        foreach (var chapter in ProtoChapter.GetChapters() ?? [])
        {
            if (chapter.isFuture || chapter.GetRegion() is not { omitFromProgression: false } region) continue;
            if (EndContentManager.Instance.OrNull() is { } end && (chapter.firstLevel > end.MaxLevelPossible || end.IsPastLastLevel(chapter.firstLevel)))
                continue;
            var card = CardOf(chapter, cards.Count);
            var before = cards.LastOrDefault();
            card.offsetInRegion = before?.regionID == card.regionID ? before.offsetInRegion + before.totalLevels : 0;
            cards.Add(card);
        }

        if (ProtoChapter.GetFutureChapter() is { } future)
            cards.Add(CardOf(future, cards.Count) with { isRegionLocked = true, isFutureRegion = true });
        return cards;
    }

    private static RegionCellInfo CardOf(ProtoChapter chapter, int place)
    {
        var card = new RegionCellInfo
        {
            regionID = chapter.GetRegion() is { } region ? DevLoadingManager.GetRegionIndex(region, false) : -1,
            regionCount = place,
            regionName = string.IsNullOrEmpty(chapter.nameLocKey) ? COMING_SOON : chapter.nameLocKey,
            mainMenuIconName = chapter.iconName ?? "",
            backgroundName = chapter.backgroundName ?? "",
            firstLevelOfRegion = chapter.firstLevel,
            totalLevels = chapter.levelCount,
            lastLevelOfRegion = chapter.firstLevel + chapter.levelCount - 1,
            playerLevel = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? 0,
        };
        GameProgressManager.Instance.OrNull()?.GetChapterCompletionInfo(chapter, out card.levelCompleted, out card.starsCompleted, out card.isRegionLocked);
        return card;
    }
}
