/// <summary>Those who don't play yet have a few places in each block. When one kind has run out, the rest of the other follows.</summary>
public sealed class MFSPaddingAppNonAppPaddingWithSlots(List<Friend> appFriends, List<Friend> nonAppFriends, int bucketSize, int nonAppSlotSize)
    : MFSPadding(appFriends, nonAppFriends, bucketSize, nonAppSlotSize)
{
    public override List<Friend> PaddingFriends()
    {
        if (BucketSize < NonAppSlotSize)
        {
            AppFriends.AddRange(NonAppFriends);
            return AppFriends;
        }

        var (players, others) = (new Queue<Friend>(AppFriends), new Queue<Friend>(NonAppFriends));
        List<Friend> all = [];
        for (var slot = 0; players.Count > 0 && others.Count > 0; slot++)
            all.Add((BucketSize > 0 && slot % BucketSize >= BucketSize - NonAppSlotSize ? others : players).Dequeue());
        return [.. all, .. players, .. others];
    }
}
