/// <summary>First all who play.</summary>
public sealed class MFSPaddingAppNonAppPadding(List<Friend> appFriends, List<Friend> nonAppFriends, int bucketSize, int nonAppSlotSize)
    : MFSPadding(appFriends, nonAppFriends, bucketSize, nonAppSlotSize)
{
    /// <summary>
    /// Builds a new list, so neither source list changes; block and slot sizes play no part.
    /// </summary>
    public override List<Friend> PaddingFriends() => [.. AppFriends, .. NonAppFriends];
}
