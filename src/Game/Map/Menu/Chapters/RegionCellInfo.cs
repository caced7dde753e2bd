/// <summary>A chapter of the journey as its card shows it.</summary>
public record RegionCellInfo
{
    /// <summary>Of its region in the catalog of levels.</summary>
    public int regionID;

    /// <summary>Its place among the cards.</summary>
    public int regionCount;

    /// <summary>A text of "Regions".</summary>
    public string regionName = "";

    public string mainMenuIconName = "";
    public string backgroundName = "";
    public bool isRegionLocked;
    public int levelCompleted;
    public int totalLevels;
    public int firstLevelOfRegion;
    public int lastLevelOfRegion;
    public int playerLevel;
    public int starsCompleted;

    /// <summary>How many levels of its region lie before it.</summary>
    public int offsetInRegion;

    /// <summary>It isn't there yet.</summary>
    public bool isFutureRegion;
}
