/// <summary>Asks friends for a life.</summary>
public sealed class MFSModelAskForLives : MFSModel
{
    public override string mfsType => "inbox_AskForLives";
    public override string Kingdom => "ask_for_lives_MFS";

    /// <summary>
    /// Must already be in seconds, as it goes out unchanged, where the other gifts multiply a
    /// setting in hours.
    /// </summary>
    public override int GetFeatureCooldown() => GameLivesManager.LIVES_COOLDOWN;

    /// <summary>
    /// StatsOf counts those chosen, before anybody is reached.
    /// </summary>
    protected override Task<List<string>?> Send(FacebookGiftingManager gifts, IReadOnlyList<string> userIds) =>
        gifts.SendRequestsToInbox(userIds, InboxItem.CreateItemFromSelf(InboxItemType.AskForLives, customData: StatsOf(userIds.Count)), mfsType);
}
