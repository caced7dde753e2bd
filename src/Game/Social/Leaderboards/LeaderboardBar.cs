using System.Globalization;
using static Stage.Ui;

/// <summary>Who has played a level, the best first. Four are in view, among them the player; the others are a turn of the wheel away.</summary>
public class LeaderboardBar : Component
{
    public const float Width = 340;

    private const int kMaxFriendsToDisplay = 49;
    private const int InView = 4;
    private const float Gap = 8;
    private const float ForAllHeight = 48;
    private const int MostQuestions = 25;
    private const float LongestPause = 30;
    private const float SecondsUntilWaiting = .4f;

    private string _level = "";
    private SceneObject? _rows;
    private int _questions;
    private float _nextQuestion = float.PositiveInfinity;
    private float _askedAt = float.PositiveInfinity;

    /// <summary>Where the player stands in the list, once the rows have their places.</summary>
    private float? _scrollTo;

    /// <summary>The list stands, or stands anew; it has nobody when nobody has played there.</summary>
    public event Action<List<LeaderboardPosition>>? Populated;

    /// <summary>On which sheet it stands: what the player does here is counted under that.</summary>
    public string StatsKingdom { get; set; } = "";

    /// <summary>What friends have reached is still on its way. An answer that comes at once is no wait.</summary>
    public bool IsWaiting => StageClock.Now - _askedAt > SecondsUntilWaiting;

    /// <summary>The player has just passed somebody.</summary>
    public bool HasRisen { get; set; }

    public void SetLevel(string inLevel)
    {
        (_level, _questions, _nextQuestion, _askedAt) = (inLevel, 0, float.PositiveInfinity, float.PositiveInfinity);
        Populate();
    }

    /// <summary>What is known is shown at once, what is new when it comes.</summary>
    public void Populate()
    {
        if (LeaderboardManager.Instance.OrNull() is not { } boards || _level == "") return;
        PopulateCells(boards.GetLeadeboardPos(_level, true));
        if (!SocialManager.FacebookChannelAuthenticated) return;
        if (boards.isLeaderboardDataOld(_level)) Ask();
        if (!int.TryParse(_level, NumberStyles.None, CultureInfo.InvariantCulture, out var number) || number < 2) return;
        var previous = (number - 1).ToString(CultureInfo.InvariantCulture); // who looks at one level often looks at the one before
        if (boards.isLeaderboardDataOld(previous) && boards.GetLeadeboardPos(previous, false).Count == 0) boards.getScoreForLevel(previous, null, null);
    }

    protected override void OnCreated() => JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;

    protected override void OnDestroyed() => JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;

    protected override void OnFrame()
    {
        if (StageClock.Now >= _nextQuestion) Ask();
        if (_scrollTo is not { } share || _rows.OrNull() is not { } rows || rows.Get<Box>() is not { Size.Y: > 0 }) return;
        _scrollTo = null;
        rows.GetBelow<ScrollView>()?.SetDragAmount(0, share, true);
    }

    /// <summary>A life for everybody here; nothing when the hearts beside them say it all.</summary>
    private static Element? LivesForAll(List<Friend> friends)
    {
        var lives = new MFSModelSendLives();
        return friends.Count(lives.CanSendTo) < 2
            ? null
            : SendGiftButton.Layout(lives, friends, Button("white", QLoc.T("Dialogs", "MapHUD_Social_SendLives"), 0, ForAllHeight, "heart"));
    }

    private void OnFriendsDataUpdated(bool error)
    {
        if (!error) Populate();
    }

    private void Ask()
    {
        var level = _level;
        _nextQuestion = float.PositiveInfinity;
        _questions++;
        _askedAt = StageClock.Now;
        LeaderboardManager.Instance.OrNull()?.getScoreForLevel(level, positions =>
        {
            if (!this.Exists() || level != _level) return;
            _askedAt = float.PositiveInfinity;
            PopulateCells(positions);
        }, _ =>
        {
            if (!this.Exists() || level != _level) return;
            _askedAt = float.PositiveInfinity;
            if (_questions < MostQuestions) _nextQuestion = StageClock.Now + MathF.Min(LongestPause, MathF.Pow(2, _questions));
        });
    }

    private void PopulateCells(List<LeaderboardPosition> positions)
    {
        positions = [.. positions.Take(kMaxFriendsToDisplay).Where(static position => position.Score > 0)];
        _rows.OrNull()?.Destroy();
        List<LeaderboardPosition> shown = [.. positions];
        if (shown.Count > 0 && !shown.Exists(static position => position.Owner) && BlobSummaryManager.GetActivePlayer() is { } player)
            shown.Add(new(0, QLoc.T("Dialogs", "TabbedHUD_YouLabel"), player.Picture, true, 0, BlobSummaryManager.PlayerID, player.StickerPicture, false));
        List<Element> cells = [.. shown.Select(position => LeaderboardCell.Layout(position, position.Owner && HasRisen, StatsKingdom))];
        List<Friend> friends =
            [.. shown.Where(static position => !position.Owner).Select(static position => SocialManager.GetFriendByPID(position.Playerid)).OfType<Friend>()];
        var forAll = LivesForAll(friends);
        if (forAll != null) cells.Add(forAll);
        var rows = Column(Gap, [.. cells]);
        var own = shown.FindIndex(static position => position.Owner);
        _rows = (shown.Count <= InView
            ? rows.Shape(static box => box.FixedWidth = Width)
            : ScrollQuietly(Width, InView * (LeaderboardCell.Height + Gap) - Gap + 2 * SoftEdge, rows)).Build(Object);
        _scrollTo = shown.Count > InView
            ? Math.Clamp(
                own - 2, 0, shown.Count - InView) / (shown.Count - InView + (forAll == null ? 0 : (ForAllHeight + Gap) / (LeaderboardCell.Height + Gap)))
            : null;
        Populated?.Invoke(positions);
    }
}
