/// <summary>
/// Hands back the very list of friends who play, not a copy, and ignores the others.
/// </summary>
public sealed class MFSPaddingAppUserOnly(List<Friend> appFriends, List<Friend> nonAppFriends, int bucketSize, int nonAppSlotSize)
    : MFSPadding(appFriends, nonAppFriends, bucketSize, nonAppSlotSize)
{
    public override List<Friend> PaddingFriends() => AppFriends;
}
