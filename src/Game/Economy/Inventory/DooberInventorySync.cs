/// <summary>Rewards that were still flying when the game ended, or that nobody had collected yet, are given when it starts again. Once.</summary>
public class DooberInventorySync : Component
{
    private const string Reason = "dooberInventorySync";

    protected override void OnFirstRun() => JXEngineNotifications.GameDidLoad += GrantWhatWaits;

    protected override void OnDestroyed() => JXEngineNotifications.GameDidLoad -= GrantWhatWaits;

    private void GrantWhatWaits()
    {
        JXEngineNotifications.GameDidLoad -= GrantWhatWaits;
        if (JXInventoryManager.Instance.OrNull() is not { } inventories) return;
        if (InventoryHelper.Doobers is { } doobers)
            foreach (var (item, count) in doobers.Items.ToArray())
            {
                doobers.Unset(item);
                if (item == MarzelBarManager.MARZEL_BAR_ITEM_NAME)
                    MarzelBarManager.Instance.OrNull()?.AwardMarzelBar(count, SourceType.Discoverable, reasonOverride: Reason);
                else inventories.Add(JXInventoryManager.CurrencyInventoryName, item, count, Reason, true);
            }

        PendingLevelRewards.Instance?.GrantRewards(true);
        if (PendingZoneRewards.Instance is { WaitForZoneEnd: false } zone) zone.GrantRewards(true);
        JXGameManager.SaveUserBlobImmediate(true);
        Destroy();
    }
}
