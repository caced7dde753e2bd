/*
 * Connects the game to parts that offer only hooks. On creation it registers for the progress
 * details of the saved game and subscribes to events for experiments, log records and loaded
 * racks; on destruction it takes the event handlers off again. The sounds are added later, in the
 * first run.
 */
using System.Globalization;

/// <summary>
/// What the game tells those who don't know it: the saved game by what the player will know it again, the experiments on which machine it
/// runs. With it the game's sounds begin.
/// </summary>
public class GameToEngineShim : Component, IUserBlobProgressCallbacks
{
    public const string Attempts = "attempts";

    public JsonMap GetBlobProgressDetailsToSave()
    {
        var details = new JsonMap { ["lastPlayed"] = JXTime.CurrentUnix() };
        // Level and attempts are left out when there is no progress manager, so a reader can't
        // count on them.
        if (GameProgressManager.Instance.OrNull() is { } progress) (details["level"], details[Attempts]) = (progress.GetMaxLevelPassed(), progress.Attempts);
        // Without a currency store the details end here, still with the time and any progress.
        if (InventoryHelper.Currency is not { } currency) return details;
        foreach (var name in (string[])[GameProtoDatabase.GetSoftCostCurrencyName(), GameProtoDatabase.GetHardCostCurrencyName()])
            details[name] = currency.GetCount(name);
        return details;
    }

    protected override void OnCreated()
    {
        JXGameManager.Instance.OrNull()?.RegisterForUserBlobProgress(this);
        VarioManager.OnUpdateAttributes += AddVarioAttributes;
        JXDebugLog.Describing += AddMoves;
        RackNotifications.Shown.RackLoaded += JXAssetManager.OnRackLoaded;
    }

    protected override void OnFirstRun() => GameSounds.AddGameSounds();

    /// <summary>
    /// Each event handler added in OnCreated is removed here; a new one needs its pair, or it would
    /// still be called after this component is gone.
    /// </summary>
    protected override void OnDestroyed()
    {
        VarioManager.OnUpdateAttributes -= AddVarioAttributes;
        JXDebugLog.Describing -= AddMoves;
        RackNotifications.Shown.RackLoaded -= JXAssetManager.OnRackLoaded;
    }

    private static void AddMoves(JsonMap record)
    {
        // The thread is checked first, so that records described on other threads never touch the
        // game's state. Moves are added only during a game.
        if (MainThread.IsCurrent && GameFlow.IsGameState && RackInputLog.Instance.OrNull() is { } moves) record["rackInputLog"] = moves.ToString();
    }

    private static void AddVarioAttributes(VarioManager experiments)
    {
        // The invariant culture keeps the version's text the same on machines with other number
        // formats.
        experiments.AddAttribute("request.custom.version", JXGameManager.AppVersion.ToString(CultureInfo.InvariantCulture));
        experiments.AddAttribute("request.custom.is_amazon", "false");
        experiments.AddAttribute("request.custom.OS", Environment.OSVersion.VersionString);
        experiments.AddAttribute("request.custom.DeviceModel", JXPlugin.GetModel());
    }
}
