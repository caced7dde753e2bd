public enum TabbedHudCellTypes
{
    InboxLabelCell = 0,
    FriendLabelCell = 1,
    HelpLabelCell = 2,
}

/// <summary>A section of the social tab: how much of it is shown.</summary>
public class TabbedSocialSectionInfo
{
    public const int DEFAULT_DISPLAY_ITEMS = 10;

    public TabbedHudCellTypes cellType;
    public bool isExpandState = true;
    public int displayLimit = DEFAULT_DISPLAY_ITEMS;
    public int numItems;
    public int lastNumListInfo;
}
