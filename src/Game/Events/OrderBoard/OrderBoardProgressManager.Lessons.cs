/// <summary>What Marzel says about the board, the map, the machines and the gadgets: each thing once, one after the other, where it can be seen.</summary>
public partial class OrderBoardProgressManager
{
    /// <summary>In their order; saves know them by name.</summary>
    public enum FTUE_States
    {
        basic,
        starSink,
        globe,
        globeView,
        basic_final,
        globeForceInfo,
        machine,
        maintenance,
        cta_collection_dialog,
        intro_collection_dialog,
        intro_powerup_1,
        intro_powerup_2,
        intro_powerup_3,
        intro_powerup_4,
    }

    private const string Lessons = "obftue";

    /// <summary>Null in saves from before there were any.</summary>
    private List<string>? _ftueStates;

    /// <summary>A machine can be built, and nobody has said how: the board opens for that.</summary>
    public bool ForceOpenOBUIMachineFTUE => IsFirstOpen(FTUE_States.machine);

    /// <summary>The same for something to be repaired.</summary>
    public bool ForceOpenOBUIMaintenanceFTUE => IsFirstOpen(FTUE_States.maintenance);

    public bool IsFTUESeen(FTUE_States ftueState) => _ftueStates?.Contains(ftueState.ToString()) == true;

    public void MarkFTUESeen(FTUE_States ftueState)
    {
        if (IsFTUESeen(ftueState)) return;
        (_ftueStates ??= []).Add(ftueState.ToString());
        StatManager.TrackCount("ftue", Kingdom(IsV2Active), $"{(int)ftueState}_{ftueState}", "", "", "", 1);
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>
    /// Its time has come, and what has to be said before it was said. What can't come any more holds back nothing, nor does what is said at a second
    /// visit to the map, or a repair that nobody has ordered yet.
    /// </summary>
    public bool CanSeeFTUE(FTUE_States ftueState)
    {
        if (IsFTUESeen(ftueState) || !CheckForFtuePreReq(ftueState)) return false;
        if (ftueState == FTUE_States.basic) return true;
        var previous = GetPrevFTUEState(ftueState);
        while (!IsFTUESeen(previous) && (previous == FTUE_States.globeForceInfo || !CanStillCome(previous))) previous = GetPrevFTUEState(previous);
        return IsFTUESeen(previous);
    }

    private static FTUE_States GetPrevFTUEState(FTUE_States ftueState) => ftueState <= FTUE_States.starSink ? FTUE_States.basic : ftueState - 1;

    private bool CheckForFtuePreReq(FTUE_States ftueState) => ftueState switch
    {
        FTUE_States.basic or FTUE_States.machine or FTUE_States.maintenance =>
            OrderInfos.Exists(order => !order.IsOrderComplete && order.ProtoOrder.orderType == KindOf(ftueState)),
        FTUE_States.starSink => !AreAllOrdersComplete,
        FTUE_States.globeForceInfo => CurrentRezizirododLevel > 0,
        FTUE_States.cta_collection_dialog => IsV2Active,
        >= FTUE_States.intro_powerup_1 =>
            OrderBoardPowerupManager.Instance.OrNull()?.ObPowerupList.ElementAtOrDefault(ftueState - FTUE_States.intro_powerup_1) is { IsUnlocked: true },
        _ => true,
    };

    private bool CanStillCome(FTUE_States ftueState) => ftueState is not (FTUE_States.machine or FTUE_States.maintenance) || CheckForFtuePreReq(ftueState)
        || ftueState == FTUE_States.machine
            && Enumerable.Range(CurrentGroupNumber + 1, OrderGroupsList.Count)
                .Any(number => OrderGroupsList.GetValueOrDefault(IdOfGroup(number))?.orders?.Any(OrderKinds.IsMachine) == true);

    private static string KindOf(FTUE_States ftueState) =>
        ftueState switch { FTUE_States.machine => "Machine", FTUE_States.maintenance => "Maintenance", _ => "Basic" };

    private bool IsFirstOpen(FTUE_States ftueState) => !AreAllOrdersComplete && !IsFTUESeen(ftueState) && CheckForFtuePreReq(ftueState);

    /// <summary>Whoever has played without these lessons isn't told what he has long been using.</summary>
    private void MarkWhatIsKnown()
    {
        if (_ftueStates != null || !obMachineClicked && Cxp == 0) return;
        var last = HasSeenV2MOTD ? FTUE_States.intro_collection_dialog
            : machineProgressInfo.Values.Any(static level => level >= 0) || CheckForFtuePreReq(FTUE_States.machine) ? FTUE_States.machine
            : Cxp > 0 ? FTUE_States.globeForceInfo : FTUE_States.basic;
        _ftueStates = [.. Enum.GetValues<FTUE_States>()
            .Where(step => step <= last || step >= FTUE_States.intro_powerup_1 && CheckForFtuePreReq(step))
            .Select(static step => step.ToString())];
    }
}
