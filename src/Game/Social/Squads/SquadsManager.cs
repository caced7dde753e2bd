using System.Collections;
using System.Globalization;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Conversation;
using Orvane.Qkit.Services.Guilds;

/// <summary>
/// The player's squad: whether he is in one, who else is, what they say, how they help each other and what they have won together. The publisher
/// reckons, this manager asks and shows. Screens read it and listen to its events; each of its calls answers, whatever happens on the way.
/// </summary>
public sealed partial class SquadsManager : Manager<SquadsManager>, IUserBlobCallbacks2
{
    public const int MAX_MEMBERS = 20;
    public const int MAX_BADGES = 15;
    public const int CHANGE_LEVEL = 50;
    public const int MAX_BOOSTERS = 5;

    private const long Unresolved = -1;
    private const float SecondsBetweenChecks = 15;

    private long _currGuildId = Unresolved;
    private int _currGuildLevel;
    private bool _joinRewardCollected;
    private Pid? _currentPid;

    /// <summary>What a player is told once.</summary>
    [Flags]
    public enum FTUEGroup
    {
        None = 0,

        /// <summary>How one comes by crowns.</summary>
        Group1 = 1,

        /// <summary>What the lanterns are for.</summary>
        Group2 = 2,

        /// <summary>That the members give each other lives.</summary>
        Group3 = 4,

        /// <summary>What there is to win in the race.</summary>
        Group4 = 8,

        /// <summary>That there are squads.</summary>
        Group5 = 16,
    }

    /// <summary>His squad is known anew, with its members.</summary>
    public static event Action? PostGuildReceived;

    /// <summary>The squad's record has changed.</summary>
    public static event Action? OnGuildBlobValueSet;

    /// <summary>A new squad's number; or -1 and, if it has said so, why the publisher refused.</summary>
    public static event Action<long, ErrorInfo?>? OnSquadsGuildCreated;

    /// <summary>He has left, or was asked to.</summary>
    public static event Action? OnLeftGuild;

    /// <summary>-1 as long as nobody has said, 0 for whoever is in none.</summary>
    public long PlayerGuildId => _currGuildId;

    public bool InGuild => _currGuildId > 0;

    /// <summary>The squad's level for which he has had his prize; 0 as long as it isn't known.</summary>
    public int PlayerGuildLevel => _currGuildLevel;

    public FTUEGroup FTUESeen { get; private set; }
    public bool CollectedJoinReward => _joinRewardCollected;
    public static int GetCreateCost => JXProtoDatabase.GetSetting("squads_master_create_fee");
    public static int GetJoinPayoutCoin => JXProtoDatabase.GetSetting("squads_master_reward_for_joining");
    public static int MainDefaultTab => JXProtoDatabase.GetSetting("squads_master_main_default_tab");
    public static int CreateJobDefaultTab => JXProtoDatabase.GetSetting("squads_master_create_join_default_tab");

    /// <summary>Whoever has won that level has squads; no squad asks for less.</summary>
    public static int DEFAULT_LEVEL => JXProtoDatabase.GetSetting("squads_master_level_unlock");

    public static bool IsExperimentEnabled => JXProtoDatabase.GetSetting("squads_master_enabled");
    public static bool PassedLevelLock => DEFAULT_LEVEL >= 1 && HasWon(DEFAULT_LEVEL);
    public static bool IsEligibleCriteria => IsExperimentEnabled && PassedLevelLock;
    public static bool IsOnline => GlobalHelper.IsOnline;

    private static GuildsServiceBase? Guilds => Packages.Guild?.Service;
    private static Pid Own => JXGameManager.GetPlayerIdOrDefault();
    internal static string OwnId => Own.ToString() ?? "";

    /// <summary>Known, open for him, and not used yet.</summary>
    private static bool ShouldShowSquadsCreateJoin =>
        IsEligible(true) && Instance.OrNull() is { PlayerGuildId: 0 } squads && squads.IsFTUEComplete(FTUEGroup.Group5);

    /// <summary>For cards and events that the data describes.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        ProtoExpression.RegisterFunction("IsSquadsFeatureEnabled", null, static (_, _) => IsEligible(true));
        ProtoExpression.RegisterFunction("ShouldShowSquadsCreateJoin", null, static (_, _) => ShouldShowSquadsCreateJoin);
        ProtoExpression.RegisterFunction("ShouldShowSquadsReIntroMOTD", null, static (_, _) => ShouldShowSquadsCreateJoin && IsOnline);
    }

    public static bool IsEligible(bool checkNet) => (!checkNet || Packages.IsOnline) && IsEligibleCriteria;

    public BlobSaveDictionary GetBlobDataToSave()
    {
        BlobSaveDictionary notes = new()
        {
            { "currGuildId", _currGuildId }, { "jrc", _joinRewardCollected }, { "ftueSeen", (int)FTUESeen }, { "lstReqLives", LastRequestedLivesTime },
            { "cgl", _currGuildLevel },
            { "fee", _reservedFee },
            { "seenSquad", _seenSquad },
            { "ledByOther", _ledByOther },
        };
        Week.Save(notes);
        Promises.Save(notes);
        return notes;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        _currGuildId = OrvaneUtil.GetOrDefault(data, "currGuildId", 0L);
        _joinRewardCollected = OrvaneUtil.GetOrDefault(data, "jrc", false);
        FTUESeen = (FTUEGroup)OrvaneUtil.GetOrDefault(data, "ftueSeen", 0);
        LastRequestedLivesTime = OrvaneUtil.GetOrDefault(data, "lstReqLives", 0L);
        Week.Restore(data);
        Promises.Restore(data);
        _currGuildLevel = OrvaneUtil.GetOrDefault(data, "cgl", 0);
        _seenSquad = OrvaneUtil.GetOrDefault(data, "seenSquad", _currGuildId);
        _ledByOther = OrvaneUtil.GetOrDefault(data, "ledByOther", 0L);
        _reservedFee = OrvaneUtil.GetOrDefault(data, "fee", 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ProtoExpressionInit();
        JXEntityChunkManager.LoadAddedEntitiesComplete += RefreshGuildId;
        JXEngineNotifications.Authenticate += OnAuthenticate;
        GameNotifications.PlayerFaceChanged += CheckAndUpdatePlayerMeta;
        JXEngineNotifications.BlobConflictResolved += OnBlobConflictResolved;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelResults;
        if (Packages.Beacon?.Client is { } line) line.SessionEstablished += OnLineEstablished;
        if (Packages.Guild?.Notifier is { } guilds)
        {
            guilds.PlayerEjected += OnPlayerRemoved;
            guilds.PlayerJoined += OnPlayerJoined;
            guilds.PlayerLeft += OnPlayerLeft;
            guilds.AttributesChanged += OnSquadChanged;
            guilds.RoleAdded += OnSquadChanged;
            guilds.RoleRemoved += OnSquadChanged;
        }

        if (Packages.Conversation?.Notifier is not { } talks) return;
        talks.ChatMessageReceived += OnMessageRecieved;
        talks.MessageEdited += OnMessageEdited;
        talks.MessageDeleted += OnMessageDeleted;
    }

    protected override void OnEnabled() => StartRoutine(Follow());

    protected override void OnDestroyed()
    {
        JXEntityChunkManager.LoadAddedEntitiesComplete -= RefreshGuildId;
        JXEngineNotifications.Authenticate -= OnAuthenticate;
        GameNotifications.PlayerFaceChanged -= CheckAndUpdatePlayerMeta;
        JXEngineNotifications.BlobConflictResolved -= OnBlobConflictResolved;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelResults;
        if (Packages.Beacon?.Client is { } line) line.SessionEstablished -= OnLineEstablished;
        if (Packages.Guild?.Notifier is { } guilds)
        {
            guilds.PlayerEjected -= OnPlayerRemoved;
            guilds.PlayerJoined -= OnPlayerJoined;
            guilds.PlayerLeft -= OnPlayerLeft;
            guilds.AttributesChanged -= OnSquadChanged;
            guilds.RoleAdded -= OnSquadChanged;
            guilds.RoleRemoved -= OnSquadChanged;
        }

        if (Packages.Conversation?.Notifier is not { } talks) return;
        talks.ChatMessageReceived -= OnMessageRecieved;
        talks.MessageEdited -= OnMessageEdited;
        talks.MessageDeleted -= OnMessageDeleted;
    }

    /// <summary>He has seen one of them.</summary>
    public bool IsFTUEComplete(FTUEGroup group) => (FTUESeen & group) != 0;

    public void MarkFTUEComplete(FTUEGroup group)
    {
        FTUESeen |= group;
        JXGameManager.RequestSaveUserBlob();
    }

    private static bool HasWon(int level) => GameProgressManager.Instance.OrNull()?.IsLevelComplete(level.ToString(CultureInfo.InvariantCulture)) == true;

    /// <summary>What happened while it was broken, nobody has told.</summary>
    private void OnLineEstablished(object? sender, EventArgs args)
    {
        if (_isResolved) RefreshGuildIdForced();
    }

    private void OnAuthenticate(ServiceSession session) => RefreshGuildId();
    private void OnBlobConflictResolved(bool keptLocalBlob) => RefreshGuildIdForced();
    private void OnPlayerJoined(object? sender, PlayerJoinedEventArgs args) => GetGuildBlobFull();
    private void OnPlayerLeft(object? sender, PlayerLeftEventArgs args) => GetGuildBlobFull();

    /// <summary>Its name, its words, or who leads it.</summary>
    private void OnSquadChanged(object? sender, GuildEventArgs args)
    {
        if (args.GuildId.Value == _currGuildId) GetGuildBlobFull();
    }

    /// <summary>What has failed is taken up again, and a week that has ended is settled, whenever the publisher can be asked.</summary>
    private IEnumerator Follow()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenChecks);
            if (!JXEntityChunkManager.AllEntitiesLoaded) continue;
            if (!_isResolved) RefreshGuildId();
            TellUntoldWin();
            CheckWeeklyRaceLeaderboardRewardStatus();
            if (PlayerGuildId == 0 && IsEligible(true) && !IsFTUEComplete(FTUEGroup.Group5))
                ByItself.Offer("squads_news", OpenHudFTUEDialog, () => PlayerGuildId == 0 && !IsFTUEComplete(FTUEGroup.Group5));
        }
    }
}
