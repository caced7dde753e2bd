/// <summary>How friends who play and friends who don't yet stand in one list. Each keeps his place among his like.</summary>
public abstract class MFSPadding(List<Friend> appFriends, List<Friend> nonAppFriends, int bucketSize, int nonAppSlotSize)
{
    protected List<Friend> AppFriends => appFriends;
    protected List<Friend> NonAppFriends => nonAppFriends;

    /// <summary>The list is filled in blocks of so many.</summary>
    protected int BucketSize => bucketSize;

    /// <summary>So many places at the end of each block are for those who don't play yet.</summary>
    protected int NonAppSlotSize => nonAppSlotSize;

    public abstract List<Friend> PaddingFriends();
}
