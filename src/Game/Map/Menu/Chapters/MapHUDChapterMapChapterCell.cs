/// <summary>A chapter: its levels, and the way to them.</summary>
public class MapHUDChapterMapChapterCell : ViewModelBase
{
    public enum ChapterCellState
    {
        Active = 0,
        Locked = 1,
        Unlocked = 2,
    }

    private RegionCellInfo? _info;
    private int _level = 1;

    public ChapterCellState State { get; private set; } = ChapterCellState.Locked;

    public string Name => QLoc.T2("Regions", _info?.regionName ?? "");

    public string Picture => _info?.mainMenuIconName ?? "";

    public string Paper => State == ChapterCellState.Active ? "row-own" : "row";

    public string Levels => _info == null || _info.isFutureRegion ? ""
        : QLoc.T2("Dialogs", "MapHUD_Chapter_Levels", "first", _info.firstLevelOfRegion, "last", _info.lastLevelOfRegion);

    /// <summary>Of those that its levels have.</summary>
    public string Stars => _info == null ? "" : $"{LocaleFormatter.formatNumber(_info.starsCompleted)} / {LocaleFormatter.formatNumber(_info.totalLevels * 3)}";

    public bool IsOpen => State != ChapterCellState.Locked;

    /// <summary>A friend is in the middle of it.</summary>
    public bool IsHere(Friend friend) => _info != null && FriendFaces.BetweenLevels(_info.firstLevelOfRegion, _info.lastLevelOfRegion)(friend);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(parent, models);
        if (models is not [RegionCellInfo info, ..]) return;
        (_info, _level, State) = (info, info.firstLevelOfRegion, info.isRegionLocked ? ChapterCellState.Locked : ChapterCellState.Unlocked);
        if (IsOpen && info.playerLevel >= info.firstLevelOfRegion && info.playerLevel <= info.lastLevelOfRegion)
            (_level, State) = (info.playerLevel, ChapterCellState.Active);
        NotifyAllPropertiesChanged();
    }

    /// <summary>To its levels: to the one whose turn it is, or to its first, which may still have its padlock.</summary>
    public void OnPressed()
    {
        UIStateManager.Instance.OrNull()?.CloseUIScrim();
        LevelNodesBarState.PushState(bar => bar.StartingLevel = DevLoadingManager.GetLevelFromNumber(_level));
    }
}
