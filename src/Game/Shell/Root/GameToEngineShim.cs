/// <summary>Tells the saved game by what the player will know it again.</summary>
public class GameToEngineShim : Component, IUserBlobProgressCallbacks
{
    public JsonMap GetBlobProgressDetailsToSave()
    {
        var details = new JsonMap { ["lastPlayed"] = JXTime.CurrentUnix() };
        if (GameProgressManager.Instance.OrNull() is { } progress) details["level"] = progress.GetMaxLevelPassed();
        if (InventoryHelper.Currency is not { } currency) return details;
        foreach (var name in (string[])[GameProtoDatabase.GetSoftCostCurrencyName(), GameProtoDatabase.GetHardCostCurrencyName()]) details[name] = currency.GetCount(name);
        return details;
    }

    protected override void OnCreated() => JXGameManager.Instance.OrNull()?.RegisterForUserBlobProgress(this);
}
