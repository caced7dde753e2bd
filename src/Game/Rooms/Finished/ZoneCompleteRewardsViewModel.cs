/// <summary>What is said and given when a room is finished.</summary>
public class ZoneCompleteRewardsViewModel : ViewModelBase
{
    /// <summary>
    /// Order and names both count: AdvancePhase adds one to get the next step and uses its name as
    /// the animator's trigger.
    /// </summary>
    public enum ZoneCompletePhase
    {
        Intro = 0,
        Rewards = 1,
        Doobers = 2,
        Outro = 3,
    }

    /// <summary>How rewards fly to their purses, and how power-ups do, which have none here.</summary>
    public DooberParams? CurrencyDooberParams;

    public DooberParams? PowerupDooberParams;

    private ProtoSocketZone? _protoSocketZone;

    public ZoneCompleteDialog? Dialog { get; set; }

    public ZoneCompletePhase CurrentState { get; private set; }

    public string Title => SayOfZone("Title");

    public string Subtitle => SayOfZone("TitleSub");

    /// <summary>
    /// The step decides which text it is, so AdvancePhase has to notify when Intro ends.
    /// </summary>
    public string PoemLabel => CurrentState == ZoneCompletePhase.Intro ? SayOfZone("Poem") : QLoc.T("Dialogs", "ZoneComplete_Completed");

    public bool ShowRewards => CurrentState != ZoneCompletePhase.Intro;

    /// <summary>What the room gives; if the game ended in the middle of this, the player has it since the start.</summary>
    public KeyValuePair<string, int>[] Rewards => PendingZoneRewards.Instance?.Rewards ?? _protoSocketZone?.RewardInfo ?? [];

    public bool HasNext => Next != null;

    public string NextTitle => Next == null ? "" : QLoc.T2("Dialogs", FormattableString.Invariant($"Reveal_Zone_{Next.zoneNumber}_Title"));

    /// <summary>Marzel's drawing of the room that comes.</summary>
    public string NextIcon => Next?.iconName + "-pencil";

    /// <summary>
    /// None without a zone or after the last one with content; otherwise the number after it, so 4
    /// after 3. With none, NextIcon is only "-pencil", but HasNext hides it.
    /// </summary>
    private ProtoSocketZone? Next =>
        _protoSocketZone == null || SocketManager.Instance.OrNull()?.IsEndOfContentZone(_protoSocketZone.id) == true
            ? null
            : SocketManager.GetZone(_protoSocketZone.zoneNumber + 1);

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        CurrentState = ZoneCompletePhase.Intro;
        // Only a list of exactly one string counts. Otherwise there is no zone, and the texts made
        // from it are empty.
        _protoSocketZone = models is [string zoneId] ? JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(zoneId) : null;
        base.Initialize(parent, models);
        NotifyAllPropertiesChanged();
    }

    public void AdvancePhase()
    {
        if (CurrentState == ZoneCompletePhase.Outro) return;
        CurrentState++;
        // The texts depend on the step only in being Intro or not, so this is the one change that
        // has to be told.
        if (CurrentState == ZoneCompletePhase.Rewards) NotifyAllPropertiesChanged();
        // Sent before the trigger, while the cells still stand on the open sheet.
        if (CurrentState == ZoneCompletePhase.Doobers) SendRewards();
        Get<Animator>()?.SetTrigger(CurrentState.ToString());
    }

    private void SendRewards()
    {
        // The flights are only for show: without them the step goes on all the same, and the
        // dialog grants the rewards.
        if (!CurrencyDooberParams.Exists() || !PowerupDooberParams.Exists()) return;
        PowerupDooberParams.EndTarget = RoomHudController.GetGoToGameBtnWidget().OrNull()?.Object; // helpers are for levels
        var cells = Object.AllBelow<ZoneCompleteRewardCellViewModel>();
        for (var i = 0; i < cells.Count; i++)
        {
            var flight = cells[i].IsCurrency ? CurrencyDooberParams : PowerupDooberParams;
            // Currencies share one flight, so its target is set anew for each cell, right before
            // it starts.
            if (cells[i].IsCurrency) flight.EndTarget = JXDoober.GetDooberTarget(cells[i].Item);
            JXDoober.ControlDoober(flight, cells[i].Object, i);
        }
    }

    /// <summary>
    /// For zone 3, "Title" becomes the key "CineTitle-Zone3-Title".
    /// </summary>
    private string SayOfZone(string what) =>
        _protoSocketZone == null ? "" : QLoc.T2("Dialogs", FormattableString.Invariant($"CineTitle-Zone{_protoSocketZone.zoneNumber}-{what}"));
}
