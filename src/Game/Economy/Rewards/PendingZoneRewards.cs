/// <summary>What a finished zone pays out, until it is in the player's purse.</summary>
public class PendingZoneRewards
{
    public static PendingZoneRewards? Instance => GameProgressManager.Instance.OrNull()?.pendingZoneRewards;

    public void SetRewards(ProtoSocketZone? zone) => throw new NotImplementedException();
    public void GrantRewards(bool deferBlobSave = false) => throw new NotImplementedException();
}
