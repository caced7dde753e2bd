using System.Globalization;
using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Core.Util;

/// <summary>Painting day: who has saved many stars can have much of the house coloured in at once, or the order board worked off.</summary>
public sealed partial class StarSinkManager : Manager<StarSinkManager>, IUserBlobCallbacks2
{
    private const string Target =
        "Cohort2TargetChocoLevel", Cohort = "CurrentCohort", LastShown = "LastShownDialogTimestamp", TimesShown = "NumberOfTimesC{0}MotdShown";
    private const string Reminder = "star_sink_c1_ln";

    private readonly long[] _timesShown = new long[5];

    public StarSinkCohort CurrentCohort { get; private set; }

    /// <summary>The workshop's level for which something was promised; 0 until the player has heard of it.</summary>
    public int Cohort2TargetChocoLevel { get; private set; }

    /// <summary>In Unix seconds.</summary>
    public long LastShownDialogTimestamp { get; private set; }

    public int MinStarsForStarSink => CurrentCohort == StarSinkCohort.None ? int.MaxValue : Read("min_stars");

    public int Cohort2TargetChocoLevelFromVario => JXProtoDatabase.GetSetting("star_sink_cohort_2_target_rezizirodod_level");

    /// <summary>What the player has heard of holds, whatever is promised to others by now.</summary>
    private int PromisedLevel => Cohort2TargetChocoLevel > 0 ? Cohort2TargetChocoLevel : Cohort2TargetChocoLevelFromVario;

    public int Cohort3CxpLevelCap => JXProtoDatabase.GetSetting("star_sink_cohort_3_cxp_level_cap");

    /// <summary>Until it comes again. Who has just come to another offer hears of it sooner.</summary>
    private long CooldownPeriod => _timesShown[(int)CurrentCohort] == 0 && CurrentCohort > StarSinkCohort.Cohort1
        ? (long)JXProtoDatabase.GetSetting($"star_sink_cohort_{(int)CurrentCohort - 1}_next_cohort_cooldown")
        : _timesShown[(int)CurrentCohort] < Read("cooldown_2_trigger") ? Read("popup_cooldown") : Read("popup_cooldown_2");

    private Rest Pause => new(LastShownDialogTimestamp + CooldownPeriod, CooldownPeriod);

    private static int Stars => InventoryHelper.Currency?.GetCount(GameProtoDatabase.GetSoftCostCurrencyName()) ?? 0;

    private static int WorkshopLevel => OrderBoardProgressManager.Instance.OrNull()?.CurrentRezizirododLevel ?? 0;

    /// <summary>It may come now.</summary>
    public bool IsDue => Stars >= MinStarsForStarSink && IsCohortActive && Pause.IsOver(JXTime.CurrentServerTimeWithOffsetAndFallback);

    private bool IsCohortActive => CurrentCohort != StarSinkCohort.None && Read("enabled") > 0
        && JXTime.CurrentLocalTimeWithOffset is var now
        && now >= (long)JXProtoDatabase.GetSetting(Name("start_timestamp"))
        && now <= (long)JXProtoDatabase.GetSetting(Name("end_timestamp"));

    /// <summary>What is still a drawing in the rooms, in the order of the house.</summary>
    public static IEnumerable<ProtoSocket> SpotsOfHouse() =>
        SocketManager.Instance.OrNull()?.SocketData.Values.Where(static spot =>
            spot is { skipPurchase: false, costAmount: > 0, cxpLevel: 0 } && !spot.CheckActive(false))
            ?? [];

    /// <summary>Looks again at how far the player is. It comes by itself when its turn has come.</summary>
    public void UpdateCurrentCohortAndScheduleMotd()
    {
        if (!SocketManager.Instance.Exists() || !OrderBoardProgressManager.Instance.Exists() || StarSinkInProgress) return;
        var before = CurrentCohort;
        CurrentCohort = SpotsOfHouse().Any() ? StarSinkCohort.Cohort1
            : WorkshopLevel < PromisedLevel ? StarSinkCohort.Cohort2
            : WorkshopLevel < Cohort3CxpLevelCap ? StarSinkCohort.Cohort3 : StarSinkCohort.Cohort4;
        if (CurrentCohort != before) JXGameManager.RequestSaveUserBlob();
        SetupLocalNotifications();
        if (IsDue) ByItself.Offer("painting_day", Open, () => IsDue);
    }

    /// <summary>Whoever has found enough stars needn't wait until he comes home again.</summary>
    private void CheckAndUpdateCohort(string inventory, string item, int amount, int delta, string reason)
    {
        if (item == GameProtoDatabase.GetSoftCostCurrencyName() && Stars >= MinStarsForStarSink) UpdateCurrentCohortAndScheduleMotd();
    }

    /// <summary>A sheet of it was opened or closed: the next one waits.</summary>
    public void UpdateLastShownDialogTimestamp()
    {
        LastShownDialogTimestamp = JXTime.CurrentServerTimeWithOffsetAndFallback;
        SetupLocalNotifications();
        JXGameManager.RequestSaveUserBlob();
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        var section = new BlobSaveDictionary { { Target, Cohort2TargetChocoLevel }, { Cohort, (int)CurrentCohort }, { LastShown, LastShownDialogTimestamp } };
        for (var cohort = 1; cohort < _timesShown.Length; cohort++)
            section.Add(string.Format(CultureInfo.InvariantCulture, TimesShown, cohort), _timesShown[cohort]);
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        Cohort2TargetChocoLevel = OrvaneUtil.GetOrDefault(data, Target, 0);
        CurrentCohort = (StarSinkCohort)Math.Clamp(OrvaneUtil.GetOrDefault(data, Cohort, 0), 0, 4);
        LastShownDialogTimestamp = OrvaneUtil.GetOrDefault(data, LastShown, 0L);
        for (var cohort = 1; cohort < _timesShown.Length; cohort++)
            _timesShown[cohort] = OrvaneUtil.GetOrDefault(data, string.Format(CultureInfo.InvariantCulture, TimesShown, cohort), 0L);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXEngineNotifications.GameDidLoad += UpdateCurrentCohortAndScheduleMotd;
        GameNotifications.OnRoomReady += OnRoomReady;
        OrderBoardProgressManager.EventCXPLevelChanged += CheckC2TargetReached;
        JXEngineNotifications.ResourceChanged += CheckAndUpdateCohort;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.GameDidLoad -= UpdateCurrentCohortAndScheduleMotd;
        GameNotifications.OnRoomReady -= OnRoomReady;
        OrderBoardProgressManager.EventCXPLevelChanged -= CheckC2TargetReached;
        JXEngineNotifications.ResourceChanged -= CheckAndUpdateCohort;
        base.OnDestroyed();
    }

    private void OnRoomReady()
    {
        OpenRewardDialog(); // of a day that ended too soon
        UpdateCurrentCohortAndScheduleMotd();
    }

    /// <summary>Comes with what the stars are enough for. Without anything there is no painting day.</summary>
    public void Open()
    {
        if (ModeDialogs.HasPictures<StarSinkDLCSystem>()) OpenWithPictures();
        else ModeDialogs.WithContent(this, DlcGameStateFactory.BuildStarSinkDlcGameState(), OpenWithPictures);
    }

    private void OpenWithPictures()
    {
        var plan = MakePlan();
        if (CurrentCohort != StarSinkCohort.Cohort2 && plan.Stars == 0) return;
        _timesShown[(int)CurrentCohort]++;
        UpdateLastShownDialogTimestamp();
        if (CurrentCohort == StarSinkCohort.Cohort2)
        {
            Cohort2TargetChocoLevel = PromisedLevel; // however he leaves the sheet that says it
            Dialogs.Open(new StarSinkTargetDialog(Cohort2TargetChocoLevel, Cohort2Rewards));
        }
        else
        {
            Dialogs.Open(new StarSinkDialog(plan));
        }
    }

    private void SetupLocalNotifications()
    {
        var hasReason = CurrentCohort != StarSinkCohort.None && Stars >= MinStarsForStarSink && !Pause.IsOver(JXTime.CurrentLocalTimeWithOffset);
        NotificationManager.Remind(
            Reminder, QLoc.T("Dialogs", CurrentCohort == StarSinkCohort.Cohort1 ? "SS_LN_Cohort_1" : "SS_LN_Cohort_2"), hasReason ? Pause.Until : 0);
    }

    /// <summary>The setting of the current offer.</summary>
    private string Name(string setting) => $"star_sink_cohort_{(int)CurrentCohort}_{setting}";

    private int Read(string setting) => JXProtoDatabase.GetSetting(Name(setting));
}
