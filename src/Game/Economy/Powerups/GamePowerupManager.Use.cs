public partial class GamePowerupManager
{
    /// <summary>Stands in a level's list where a tool will lie later.</summary>
    public const string LockedSlot = "powerup_locked";

    /// <summary>Not a thing: Lumara comes to help.</summary>
    public const string Lumara = "powerup_lumara";

    public const string Palette = "powerup_super_ColorChanger";

    private const string Moves = "move";

    private readonly Dictionary<string, bool> powerupsDisabled = [];

    /// <summary>Whether the player has come to a level in which he can use it.</summary>
    public static bool IsOpen(string? powerupId)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(powerupId) is not { } powerup) return false;
        var first = powerup.levellockStore;
        var opensAt = PrelevelPowerupManager.Instance.OrNull()?.LevelUnlockDict.GetValueOrDefault(powerup.id!, first) ?? first;
        return opensAt <= (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() ?? int.MaxValue);
    }

    /// <summary>What one costs in gold, beside a board or before a level. What is only given is worth as much as the dearest.</summary>
    public static int GoldFor(string? powerupId)
    {
        return JXProtoDatabase.GetDataByTypeAndId<ProtoPowerup>(powerupId) is not { } powerup ? 0
            : PriceOf(powerup) is > 0 and var price ? price
            : JXProtoDatabase.GetDataByType<ProtoPowerup>(true)!.Values.Max(PriceOf);

        static int PriceOf(ProtoPowerup powerup) => Math.Max(powerup.inLevelCost, powerup.PreLevelCost);
    }

    /// <summary>What else the player has that goes into a level with him.</summary>
    public List<string> GetAdditionalPreLevelPowerups(RackDef rackDef) =>
    [
        .. (JXProtoDatabase.GetDataByType<ProtoPowerup>(true)
            ?? []).Where(entry => entry.Value.levelLoadPowerup && _universalPowerupInventory.TryGetValue(entry.Key, out var info)
            && info.Count > 0 && PrelevelPowerupManager.IsInvalidPrelevelPowerup(entry.Key) && rackDef.Kind.TakesAlong?.Contains(entry.Key) != false)
            .Select(entry => entry.Key),
    ];

    public List<ProtoPowerup> GetPreLevelPowerups(RackDef rackDef)
    {
        List<string> ids = [.. rackDef.PreLevelPowerups];
        var hasMoves = PrelevelPowerupManager.Instance.OrNull() is { } chosen
            && (chosen.ActivatedPrelevelPowerupIds.Contains(RackBonuses.BOOST_PRELEVEL_PLUS3)
                || chosen.WatchToEarnPrelevelPowerupIds.Contains(RackBonuses.BOOST_PRELEVEL_PLUS3));
        foreach (var id in GetAdditionalPreLevelPowerups(rackDef))
            if (!ids.Contains(id) && !(hasMoves && id.Contains(Moves))) ids.Add(id);
        return BuildProtoPowerupListFromIds(ids);
    }

    public List<ProtoPowerup> GetInLevelPowerups() => GameSession.Rack.OrNull() is { } rack ? BuildProtoPowerupListFromIds(rack.RackDef.InLevelPowerups) : [];

    public List<ProtoPowerup> BuildProtoPowerupListFromIds(IEnumerable<string> powerupIds) =>
        [.. powerupIds.Select(id => id == LockedSlot ? new ProtoPowerup { id = LockedSlot } : GetPowerupDef(id)).OfType<ProtoPowerup>()];

    /// <summary>The level is about to load: it takes along what the player has for its beginning.</summary>
    public void UseLevelLoadPowerups(ProtoArcadeLevel level, LevelLoadParameters lParams)
    {
        if (LevelScript.Instance.BuildRackDef(level, "") is not { } rackDef) return;
        var ids = new List<string>();
        var boosts = new Dictionary<RackBonuses.BoostType, List<RackBonuses.LevelLoadBoost>>();
        foreach (var powerup in GetPreLevelPowerups(rackDef))
        {
            if (powerup is not { levelLoadPowerup: true, id: { } id } || CountLeft(id) <= 0) continue;
            if (id.Contains(Moves))
            {
                if (ids.Exists(other => other.Contains(Moves))) continue;
                ids.Add(id);
            }

            var reason = StatManager.econReasonField("consume", "in_level", GetPowerupName(id), level.name, PlayedCount(level.name));
            LevelCosts.AddHelper(id, () => Take(id, reason));
            var type = powerup.watchToEarn ? RackBonuses.BoostType.WatchToEarnBoost : RackBonuses.BoostType.MiscBoost;
            if (!boosts.TryGetValue(type, out var list)) boosts[type] = list = [];
            list.Add(new RackBonuses.LevelLoadBoost
            {
                ProtoId = id,
                Position = new(-1, -1),
                Extra = id.Contains(RackBonuses.BOOST_SPLITTER_PREFIX) ? SplitterModifier.DirectionEnum.Horizontal : null,
            });
        }

        if (NeighborBoostManager.Instance.OrNull() is { } friends && NeighborBoostManager.IsFeatureEnabled() && NeighborBoostManager.IsLevelValid(rackDef)
            && friends.AwardBoost() is { } lent) ids.Add(LevelLoadParameters.NeighborBoostPrefix + lent);
        lParams.SetPowerups(ids);
        foreach (var (type, list) in boosts) lParams.SetLevelLoadBoosts(type, list);
    }

    /// <summary>Uses up what was chosen for a level. What is free for a while stays.</summary>
    /// <param name="usingAsBoosts">For the next board, and when it stands; otherwise for the running one, at once.</param>
    /// <param name="reason">May hold "{0}" for the power-up's name.</param>
    public void UseLevelLoadPowerups(List<ProtoPowerup> protoPowerups, bool usingAsBoosts = false, string reason = "")
    {
        var used = new List<string>();
        foreach (var powerup in protoPowerups)
        {
            if (powerup is not { levelLoadPowerup: true, id: { } id } || CountLeft(id) <= 0) continue;
            used.Add(id);
            if (IsTimedActivePowerup(id)) continue;
            if (usingAsBoosts) LevelCosts.AddHelper(id, () => TakeChosen(powerup, reason));
            else TakeChosen(powerup, reason);
        }

        if (usingAsBoosts) return;
        JXGameManager.SaveUserBlobImmediate(true);
        GameSession.Rack.OrNull()?.RackDef.GetFeature<RackFeatureLevelLoadBoosts>()?.InitializePowerups(used);
    }

    public void levelLoadPowerupStat(string powerupId) { }

    public bool CanUsePowerup(string powerupId) =>
        GetPowerupCount(powerupId) > 0 && GameSession.Rack.OrNull()?.CurrentInputState.OrNull() is { } state && state.IsReady();

    /// <summary>The board waits for the player to say where.</summary>
    public bool PrepareForPowerup(string powerupId)
    {
        if (GetPowerupDef(powerupId) is not { } powerup || !CanUsePowerup(powerupId)) return false;
        var rack = GameSession.Rack!;
        if (rack.InputMode == RackEnums.InputMode.Swap)
        {
            rack.Selection.Clear();
            GameSession.RackView.OrNull()?.RemoveLastSelectedHighlight();
        }

        if (!Enum.TryParse<RackEnums.InputMode>(powerup.inputMode, out var mode)) return false;
        rack.InputSetModeExternal(mode);
        HighlightValidPieces(rack, mode);
        if (rack.RackDef.isHourglassLevel && powerup.PauseHourglassWhenUsed) rack.HourglassPUState = Rack.HourglassPowerupState.InPowerupUse;
        return true;
    }

    public bool UsePowerup(string powerupId)
    {
        if (!CanUsePowerup(powerupId)) return false;
        var rack = GameSession.Rack!;
        var (level, name) = (RunningLevel, GetPowerupName(powerupId));
        StatManager.TrackCount("gameplay", level, "level_in_progress", "powerup_usage", name, PlayedCount(level), Text(rack.WinLose.GetMove()), 1);
        rack.AddPowerupUsed(1);
        useCounts[powerupId] = useCounts.GetValueOrDefault(powerupId) + 1;
        _powerupInventoryDelta[powerupId] = _powerupInventoryDelta.GetValueOrDefault(powerupId) + 1;
        Take(powerupId, StatManager.econReasonField("consume", "in_level", name, level, PlayedCount(level)));
        if (rack.CurrentInputState.OrNull() is { } state && state.IsInteractivePowerupMode())
        {
            if (rack.HourglassPUState == Rack.HourglassPowerupState.InPowerupUse) rack.HourglassPUState = Rack.HourglassPowerupState.UsedPowerup;
            rack.InputAccept();
        }

        rack.HourglassValidMoveHandler();
        JXGameManager.SaveUserBlobImmediate(true);
        return true;
    }

    public void CancelUsePowerup()
    {
        GameNotifications.RaisePowerupHide();
        PowerupActive = false;
        allowedToClickPowerups = true;
        if (GameSession.Rack.OrNull() is not { } rack || !rack.CurrentInputState.Exists()) return;
        rack.InputCancel();
        rack.HourglassPowerupCancelledHandler();
    }

    /// <summary>The player has said where.</summary>
    public void HandleInteractivePowerUpClick()
    {
        if (string.IsNullOrEmpty(PowerupId)) return;
        PowerupActive = false;
        allowedToClickPowerups = true;
        if (UsePowerup(PowerupId)) GameNotifications.RaisePowerupUsed(PowerupId);
    }

    /// <summary>For so many seconds the power-up isn't used up; a time that still runs gets longer.</summary>
    public void ActivateTimedPowerup(string powerupId, long duration)
    {
        if (Find(powerupId) is not { } info) return;
        var now = JXTime.SteadyUnix;
        info.TimedPowerupEndTime = (info.IsTimedActive ? Math.Max(info.TimedPowerupEndTime, now) : now) + duration;
        info.IsTimedActive = true;
    }

    public void DeactivateTimedPowerup(string powerupId)
    {
        if (Find(powerupId) is not { } info) return;
        info.TimedPowerupEndTime = 0;
        info.IsTimedActive = false;
    }

    public bool IsTimedActivePowerup(string powerupId) => Find(powerupId)?.IsTimedActive ?? false;

    /// <summary>In seconds.</summary>
    public int GetPreLevelPowerUpActiveDuration(string powerupId) =>
        Find(powerupId) is { IsTimedActive: true } info ? (int)(info.TimedPowerupEndTime - JXTime.SteadyUnix) : 0;

    public void SetPowerupDisabled(string? powerupID, bool disabled)
    {
        if (!string.IsNullOrEmpty(powerupID)) powerupsDisabled[powerupID] = disabled;
        RackNotifications.Shown.RaisePowerupStatusChanged();
    }

    public bool GetPowerupDisabled(string? powerupID)
    {
        if (string.IsNullOrEmpty(powerupID)) return false;
        if (powerupsDisabled.TryGetValue(powerupID, out var disabled)) return disabled;
        if (GetPowerupDef(powerupID) != null) return false;
        JXDebugLog.SplunkLog("PowerupID missing data: " + powerupID, LOG_GROUP);
        return true;
    }

    public void SetAllPowerupsDisabled(bool disabled)
    {
        powerupsDisabled.Clear();
        if (disabled)
            foreach (var id in _universalPowerupInventory.Keys) powerupsDisabled[id] = true;
        RackNotifications.Shown.RaisePowerupStatusChanged();
    }

    public bool GetAllPowerupsDisabled() => _universalPowerupInventory.Keys.All(id => powerupsDisabled.GetValueOrDefault(id));

    public string GetPowerUpLocName(string powerupID, bool isPreLevel) => TextOf(powerupID, $"{Place(isPreLevel)}_{powerupID}_Name");

    public string GetPowerUpLocDescription(string powerupID, bool isPreLevel) => TextOf(powerupID, $"{Place(isPreLevel)}_{powerupID}_Description");

    public string GetPowerUpLocUnlockedName(string powerupID) => TextOf(powerupID, $"PreLevel_{powerupID}_UnlockedName");

    public string GetPowerUpLocUnlockedDescription(string powerupID) => TextOf(powerupID, $"PreLevel_{powerupID}_UnlockedDescription");

    /// <summary>The board darkens, but for the pieces that the power-up can be used on.</summary>
    private static void HighlightValidPieces(Rack rack, RackEnums.InputMode mode)
    {
        Func<Vector2, bool>? isValid = mode switch
        {
            RackEnums.InputMode.Shovel => rack.isValidShovelPiece,
            RackEnums.InputMode.PlaceDragger => rack.isValidPlaceDraggerPiece,
            RackEnums.InputMode.PlaceBarrel => rack.isValidPlaceBarrelPiece,
            RackEnums.InputMode.RowClear => rack.isValidRowClearPiece,
            RackEnums.InputMode.ColorChanger => rack.isValidPlaceColorChangerPiece,
            _ => null,
        };
        if (isValid == null || GameSession.RackView.OrNull()?.RackScrimEffect.OrNull() is not { } veil || FTUEManager.Instance.OrNull() is not { } tutorial)
            return;
        tutorial.ScrimList.Clear();
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is { IsVisibleFruit: true } && piece.fruit.Exists() && isValid(piece.Position)) tutorial.ScrimList.Add(piece.fruit.Position);
        veil.ShowScrim();
    }

    private static string Place(bool isPreLevel) => isPreLevel ? "PreLevel" : "InGame";

    private string TextOf(string powerupID, string key) =>
        GetPowerupDef(powerupID) is { } powerup
            ? QLoc.T("Dialogs", key, powerup.GetGameSettings().ToDictionary(entry => entry.Key, entry => (object?)entry.Value))
            : "";

    /// <summary>Without those that go along into the level that is being started.</summary>
    private int CountLeft(string id) => GetPowerupCount(id) - LevelCosts.CountHelpers(id);

    private void TakeChosen(ProtoPowerup powerup, string reason)
    {
        var id = powerup.id!;
        var level = RunningLevel is { Length: > 0 } running ? running : Text(PrelevelPowerupManager.Instance.OrNull()?._cachedLevelNumber ?? 0);
        Take(id, reason.Replace("{0}", powerup.StatsId, StringComparison.Ordinal));
        if (!PrelevelPowerupManager.IsInvalidPrelevelPowerup(id))
            StatManager.TrackEconomy(-1, "powerup", "consume", reason, powerup.StatsId, level, PlayedCount(level), GetPowerupCount(id), "free_spend");
    }

    private void Take(string powerupId, string reason)
    {
        StatManager.TrackUse(GetPowerupName(powerupId));
        Find(powerupId)!.Count--; // what is told about it names how many there are now
        if (JXInventoryManager.Instance.OrNull() is not { } inventory || inventory.Remove(InventoryName, powerupId, 1, reason, true)) return;
        // One of the first few, which no purchase brought.
        JXTransaction.RaiseJXTransactionCommit([], new SODictionary<List<JXTransaction.ItemAmount>> { { InventoryName, [new(powerupId, 1)] } }, reason);
    }
}
