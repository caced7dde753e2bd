using System.Globalization;

/// <summary>What a finished zone pays out, until it is in the player's purse.</summary>
public class PendingZoneRewards
{
    private const string PENDING_REWARDS = "pr";
    private const string Zone = "zone";

    public static PendingZoneRewards? Instance => GameProgressManager.Instance.OrNull()?.pendingZoneRewards;

    /// <summary>Items and their amounts; null when nothing waits.</summary>
    public KeyValuePair<string, int>[]? Rewards { get; set; }

    public int RewardedZone { get; private set; }

    /// <summary>The player hasn't seen the end of that zone yet: there they fly to where they are counted.</summary>
    public bool WaitForZoneEnd => Rewards != null && SocketManager.GetZone(RewardedZone) is { } zone && !ZoneEnd.IsSeen(zone.id);

    /// <summary>Those of an earlier zone that wait are given first.</summary>
    public void SetRewards(ProtoSocketZone? pendingZoneRewards)
    {
        if (pendingZoneRewards?.RewardInfo is not { Length: > 0 } rewards) return;
        if (Rewards != null) GrantRewards(true);
        RewardedZone = pendingZoneRewards.zoneNumber;
        Rewards = rewards;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>All of them in one save.</summary>
    public void GrantRewards(bool deferBlobSave = false)
    {
        using (JXGameManager.GetBlobSavePauseHandle()) Grant();
        if (!deferBlobSave) JXGameManager.SaveUserBlobImmediate(true);
    }

    private void Grant()
    {
        var rewards = Rewards ?? [];
        Rewards = null;
        string[] currencies = [GameProtoDatabase.GetSoftCostCurrencyName(), GameProtoDatabase.GetHardCostCurrencyName(), JXInventory.SUGAR_ITEM];
        foreach (var (item, amount) in rewards)
        {
            var reason = StatManager.econReasonField("game_grant", "zone_complete", item, RewardedZone.ToString(CultureInfo.InvariantCulture), null,
                amount4: amount.ToString(CultureInfo.InvariantCulture));
            if (currencies.Contains(item)) JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, item, amount, reason, true);
            else GamePowerupManager.Instance.OrNull()?.AwardPowerup(item, amount, reason);
        }
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary();
        if (Rewards == null) return section;
        var amounts = new BlobSaveDictionary();
        foreach (var (item, amount) in Rewards) amounts.Add(item, amount);
        section.Add(PENDING_REWARDS, amounts);
        section.Add(Zone, RewardedZone);
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        if (OrvaneUtil.GetDictionary(data, PENDING_REWARDS) is { } amounts)
            Rewards = [.. amounts.Keys.Select(item => KeyValuePair.Create(item, OrvaneUtil.GetOrDefault(amounts, item, 0)))];
        RewardedZone = OrvaneUtil.GetOrDefault(data, Zone, 0);
    }
}
