using Orvane.Core.Util;

/// <summary>When the list opens by itself, at the moments at which cards may come: seldom, and only for whoever has nothing to furnish just now.</summary>
public partial class MarzelTasksManager
{
    private const string AutoPop = "tasklist_autopop_";
    private const int SecondsInAnHour = 3600;

    /// <summary>For cards that the data describes.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        ProtoExpression.RegisterFunction("MarzelTasksEnabled", null, static (_, arguments) =>
        {
            ProtoExpression.CheckArgCount("MarzelTasksEnabled", arguments);
            return ProtoExpression.ToObject(IsEnabled);
        });
        ProtoExpression.RegisterFunction("ShowSpot", null, static (context, arguments) =>
        {
            ProtoExpression.CheckArgCount("ShowSpot", arguments, "the spot");
            if (context is not { IsEditor: true } && SpotNow(arguments[0] as string) is { } spot)
                RoomManager.Instance.OrNull()?.StartRoutine(Instance!.FocusOnSocketForTask(spot));
            return ProtoExpression.ToObject(true);
        });
        Register("LostNote", static tasks => Stars >= 1 && !tasks.AnyAffordableTasks(true) && tasks.CanWeAutoPopTaskDialog("throttle_Hrs")
            && DiscoverablesManager.IsDiscoverablesFeatureEnabled && DiscoverablesManager.Instance.OrNull()?.AvailableDiscoverables.Count > 0);
        Register("Reveal", static tasks => tasks.CanWeAutoPopTaskDialog("throttle_Hrs") && OpenSecrets().Count > 0
            && GameLivesManager.Instance.OrNull() is { } lives
            && (lives.InfiniteLivesActive() || lives.GetLivesCount() > 0)
            && !tasks.AnyAffordableTasks(false));
        Register("InBox", static tasks =>
            tasks.CanWeAutoPopTaskDialog("throttle_Hrs")
                && GameLivesManager.Instance.OrNull() is { } lives
                && !lives.InfiniteLivesActive()
                && lives.GetLivesCount() == 0
                && InboxManager.Instance.OrNull()?.InboxItems.Exists(static letter => letter.ItemType == InboxItemType.LivesReceived) == true
                && !tasks.AnyAffordableTasks(false));
        Register("BeenAWhile", static tasks => tasks.CanWeAutoPopTaskDialog("beenAWhile_Hrs"));
    }

    private static int Stars => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0;

    /// <summary>A card asks with its condition; its setting switches it off.</summary>
    private static void Register(string reason, Predicate<MarzelTasksManager> isDue) => ProtoExpression.RegisterFunction("ShouldAutoPop_" + reason, null,
        (_, _) =>
            ProtoExpression.ToObject(
                IsEnabled
                    && JXProtoDatabase.GetSetting(AutoPop + char.ToLowerInvariant(reason[0]) + reason[1..])
                    && Instance.OrNull() is { } tasks
                    && isDue(tasks)));

    private bool CanWeAutoPopTaskDialog(string hoursSetting) =>
        FactoryRevealManager.Instance.OrNull()?.LastPlayedFactoryReveal != true
            && !FTUEManager.IsFTUEActive
            && RuxManager.Instance.OrNull() is not { CanClaimStarReward: true }
            && (long)JXProtoDatabase.GetSetting(AutoPop + hoursSetting) * SecondsInAnHour is var pause
            && new Rest(_lastViewed + pause, pause).IsOver(JXTime.CurrentUnix());

    /// <param name="mustHaveStars">The answer for whoever has no star at all.</param>
    private bool AnyAffordableTasks(bool mustHaveStars) => Stars < 1 ? mustHaveStars
        : UpdateCurrentTasks(false, false)
            .Exists(static task => task is { IsComplete: false, Data: ProtoSocket { costAmount: > 0 and var cost } } && Stars >= cost);

    private static void TrackSession(bool isPausing, int sessionsToday)
    {
        if (!IsEnabled) return;
        List<string?> tasks = [.. Candidates().Select(static task => task.id)];
        if (DiscoverablesManager.IsDiscoverablesFeatureEnabled)
            tasks.AddRange(DiscoverablesManager.Instance.OrNull()?.AvailableDiscoverables.Select(static find => find.id) ?? []);
        StatManager.TrackCount(
            "game_stats", "tasks", isPausing ? "session_end" : "session_start", string.Join(';', tasks), "", $"{sessionsToday}", tasks.Count);
    }
}
