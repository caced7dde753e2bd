/// <summary>What the maker's other games have sent. The lists are those of who keeps them.</summary>
public sealed record GiftInbox(List<BriselReward> RewardItems, List<BriselReward> InstallItems)
{
    public int Count => RewardItems.Count + InstallItems.Count;

    public static GiftInbox GiftInboxFactory(List<BriselReward> rewards, List<BriselReward> installs) => new(rewards, installs);

    public List<BriselReward> GetFullRewardList() => [.. RewardItems, .. InstallItems];
}
