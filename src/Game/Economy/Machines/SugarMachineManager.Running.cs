/*
 * Starts machines, takes payment for them and turns their state into saved data and back.
 * StartMachine pays, writes the end time, grants bars and raises the start event; Watch raises the
 * end event once the time is up. RestoreFromBlobData loads the state, carries out saved commands,
 * renews the clock offset and watches a running machine again. End times are in server time, so
 * serverTimeOffset, the device's clock minus the server's, must be settled before one is written.
 */
using System.Collections;
using System.Globalization;

/// <summary>Starting machines, paying for them, and what is kept of them.</summary>
public partial class SugarMachineManager
{
    private const string Economy = "machine";

    /// <summary>
    /// One command for each machine, at the index of its id; null asks for nothing.
    /// </summary>
    private readonly string?[] _sugarMachineOverrides = new string?[NUM_OF_MACHINES];

    private static string LastLevel => (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>A machine that can't be paid stays as it is.</summary>
    /// <param name="debug">It costs nothing.</param>
    /// <param name="MarzelbarGrantCallback">Learns whether there were chocolate bars, too.</param>
    /// <returns>Whether it runs now.</returns>
    public bool StartMachine(int machineId, bool debug, Action<bool>? MarzelbarGrantCallback = null, long? overrideMachineRuntimeInSeconds = null)
    {
        if (TryGetSugarMachineFromId(machineId) is not { } machine) return false;
        // Payment precedes every change, so a failed Remove or a missing inventory leaves the
        // machine untouched. A price of 0 skips the inventory altogether.
        if (!debug && machine._cost > 0 && JXInventoryManager.Instance.OrNull()?.Remove(
            JXInventoryManager.CurrencyInventoryName, InventoryId, machine._cost, StatManager.econReasonField(Economy, null, null, LastLevel, null)) != true)
            return false;
        // The end time needs a fresh offset. With the device at 1000, 50 ahead, and a runtime of
        // 600, the end is 1550, and TimeLeft gives 1550 + 50 - 1000 = 600.
        RefreshOffset(true);
        // The setter also clears LastLeft; otherwise TimeLeft could take the longer time for a
        // changed clock and put the old one back.
        machine._productionEndTime = (overrideMachineRuntimeInSeconds ?? machine._runtimeInSeconds) + Now - serverTimeOffset;
        machine._available = true;
        _lastMachineUsed = machineId;
        _lastMarzelBarsGranted = GrantMarzelBarIfApplicable();
        MarzelbarGrantCallback?.Invoke(_lastMarzelBarsGranted > 0);
        GameNotifications.RaiseSugarMachineAnimationsEvent(true, machineId);
        StartRoutine(Watch(machineId));
        JXGameManager.RequestSaveUserBlob();
        return true;
    }

    public void UnlockSugarMachine(int machineId)
    {
        if (TryGetSugarMachineFromId(machineId) is { } machine) machine._unlocked = true;
        GameNotifications.RaiseSugarMachineUnlocked(machineId);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public void ToggleSugarMachine(int machineId)
    {
        if (TryGetSugarMachineFromId(machineId) is { } machine) machine._unlocked = !machine._unlocked;
        GameNotifications.RaiseSugarMachineUnlocked(machineId);
    }

    public void ResetProductionForSugarMachine()
    {
        // An end time above 0 drops to 0. The setter clears LastLeft as well, without which
        // TimeLeft would take the drop for a changed clock and let the machine run on.
        foreach (var machine in _sugarMachines) machine._productionEndTime = Math.Min(0, machine._productionEndTime);
    }

    /// <summary>The sugar comes only when the gold was there.</summary>
    public bool BuyMissingSugar(int amount, int machineId)
    {
        // The amount is the price in gold, not the sugar. Nothing is bought for a free machine,
        // for less than 1 gold, or when the stock already covers the cost.
        if (TryGetSugarMachineFromId(machineId) is not { _cost: > 0 } machine || amount < 1 || machine._cost <= NumSugar) return false;
        if (JXInventoryManager.Instance.OrNull() is not { } inventory) return false;
        var isPaid = false;
        JXGameManager.SaveTogether(() =>
        {
            isPaid = inventory.Debit(GameProtoDatabase.GetHardCostCurrencyName(), amount, Reason("TopOffSugarMachine"));
            // The credit is just the shortfall: at a cost of 50 with 30 in stock, 20 are added.
            if (isPaid) inventory.Credit(InventoryId, machine._cost - NumSugar, Reason("BoughtForTopOff"));
        });
        return isPaid;

        static string Reason(string phylum) => StatManager.econReasonField(Economy, phylum, null, LastLevel, null);
    }

    /// <summary>How many bars came: none where there is no room for more.</summary>
    public int GrantMarzelBarIfApplicable()
    {
        if (!IsMarzelBarRewardUnlocked || MarzelBarManager.Instance.OrNull() is not { } bars) return 0;
        // The result is the growth of the stock, not the drop that was asked for, so bars that
        // found no room don't count.
        var before = bars.NumMarzelBars;
        bars.AwardMarzelBar(bars.SugarMachineDrop, SourceType.SugarMachine);
        return bars.NumMarzelBars - before;
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var (machines, overrides) = (new BlobSaveList(), new BlobSaveList());
        foreach (var machine in _sugarMachines)
            machines.Add(new BlobSaveDictionary
            {
                { "machineOperational", machine._unlocked },
                { "prodEndTime", machine._productionEndTime },
                { "isFirstActivationDone", machine.IsFirstActivationDone },
                { "available", machine._available },
                { "timeLeft", machine._available ? Math.Max(0, TimeLeft(machine)) : 0 },
            });
        // Empty places are written too, since the position in the list is the machine's id.
        foreach (var command in _sugarMachineOverrides) overrides.Add(command!);
        return new()
        {
            { "sugarMachines", machines },
            { "machineOverrides", overrides },
            { "FtueStep", (int)ftueStep },
            { "lm", _lastMachineUsed },
            { "sto", serverTimeOffset }
        };
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        // Without a list of machines nothing is restored, the lesson's step and the clock offset
        // included.
        if (data.GetValueOrDefault("sugarMachines") is not JsonList machines) return;
        for (var i = 0; i < Math.Min(machines.Count, NUM_OF_MACHINES); i++)
        {
            if (machines[i] is not JsonMap saved) continue;
            var machine = _sugarMachines[i];
            machine._unlocked = OrvaneUtil.GetOrDefault(saved, "machineOperational", false);
            machine._productionEndTime = OrvaneUtil.GetOrDefault(saved, "prodEndTime", 0L);
            machine.IsFirstActivationDone = OrvaneUtil.GetOrDefault(saved, "isFirstActivationDone", false);
            machine._available = OrvaneUtil.GetOrDefault(saved, "available", false);
            // This must follow the end time, whose setter clears LastLeft. The saved value lets
            // TimeLeft notice a clock that was changed between two sessions.
            machine.LastLeft = OrvaneUtil.GetOrDefault(saved, "timeLeft", 0L);
        }

        if (data.GetValueOrDefault("machineOverrides") is JsonList overrides)
            for (var i = 0; i < Math.Min(overrides.Count, NUM_OF_MACHINES); i++) _sugarMachineOverrides[i] = overrides[i] as string;
        ftueStep = (FTUEState)OrvaneUtil.GetOrDefault(data, "FtueStep", 0);
        // The field is set rather than FTUEStep, whose setter would give an available first
        // machine its whole time anew.
        if (ftueStep != FTUEState.None && JXQuestManager.IsQuestComplete(FTUE_ID)) ftueStep = FTUEState.None;
        _lastMachineUsed = OrvaneUtil.GetOrDefault(data, "lm", 0);
        serverTimeOffset = OrvaneUtil.GetOrDefault(data, "sto", 0L);
        ProcessMachineOverrides();
        RefreshOffset(false);
        // Routines aren't part of the save, so a machine still running needs a new Watch for its
        // end event.
        if (_sugarMachines.Find(machine => TimeLeft(machine) > 0) is { } running) StartRoutine(Watch(running._machineId));
    }

    /// <summary>Whoever helps a player can leave a word in his saved game.</summary>
    private void ProcessMachineOverrides()
    {
        foreach (var machine in _sugarMachines)
        {
            var command = _sugarMachineOverrides[machine._machineId];
            // Both commands also set the end time to 0 and so stop a running machine.
            if (command is "Unlocked" or "Locked") (machine._unlocked, machine._productionEndTime) = (command == "Unlocked", 0);
            else if (command == "StartMachine" && GetTimeLeftForAnyProduction() < 1) StartMachine(machine._machineId, true);
        }

        // Once cleared, the commands go into the next save as null and aren't carried out again.
        Array.Clear(_sugarMachineOverrides);
    }

    /// <summary>Whoever is offline when a machine starts goes by his own clock.</summary>
    private void RefreshOffset(bool evenOffline)
    {
        // A difference of up to 2 seconds counts as none: 2 gives 0, 3 stays 3. Without the
        // server's time, a start sets the offset to 0, while a restore keeps the saved one.
        if (Packages.IsOnline && JXTime.CurrentServerTime != 0)
            serverTimeOffset = Now - JXTime.CurrentServerTimeWithOffset is var offset && Math.Abs(offset) > ClockTolerance ? offset : 0;
        else if (evenOffline) serverTimeOffset = 0;
    }

    /// <summary>
    /// Looking every second, rather than waiting out the runtime, lets it follow an end time that
    /// is reset or moved meanwhile.
    /// </summary>
    private IEnumerator Watch(int machineId)
    {
        while (GetTimeLeftToFinishProductionForId(machineId) > 0) yield return Wait.Seconds(1);
        GameNotifications.RaiseSugarMachineAnimationsEvent(false, machineId);
    }
}
