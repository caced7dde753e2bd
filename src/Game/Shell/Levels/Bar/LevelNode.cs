using System.Collections;
using System.Globalization;
using static Stage.Ui;

/// <summary>One level in the row: its number, how it was won, or that it is still shut.</summary>
public class LevelNode : Component
{
    public const float Size = 84;

    /// <summary>From so many stars on a level is mastered.</summary>
    private const int MasteryThreshold = 3;

    private const float Growth = .25f;
    private const string ActiveSprite = "round-amber";
    private const string CurrentSprite = "round-green";
    private const string UnLockedSprite = "round-disabled";

    private static readonly TextStyle _open = TextStyle.Press.Sized(34);
    private static readonly TextStyle _shut = _open with { Edge = TextStyle.GreyInk };

    public SceneObject LevelParentGO = null!;
    public SceneObject EndOfContentParentGO = null!;
    public Label LevelLabel = null!;
    public SceneObject Lock = null!;
    public SceneObject HardLevelIndicator = null!;

    /// <summary>How that looks on a level that is won: nothing there waits any more.</summary>
    public SceneObject HardLevelWon = null!;

    public SceneObject LumaraLevelIndicator = null!;
    public SceneObject VersusIndicator = null!;
    public Button NodeButton = null!;

    /// <summary>What the level was won with.</summary>
    public List<PictureWidget> Stars = [];

    /// <summary>One for each star from the third on.</summary>
    public List<SceneObject> MasteryStars = [];

    private SceneObject _body = null!;
    private PictureWidget _emblem = null!;
    private SceneObject _resting = null!;
    private LevelFriendWidget _friends = null!;
    private bool _isCurrent;

    public ProtoArcadeLevel? Level { get; private set; }

    /// <summary>The player hasn't come that far.</summary>
    public bool IsLocked { get; private set; }

    public WidgetBouncer Bouncer => Object.Get<WidgetBouncer>()!;

    public static SceneObject Build(SceneObject parent) => Templates.Build("LevelNode", static root =>
    {
        var node = root.Add<LevelNode>();
        var body = node._body = root.AddChild("Body");
        node.LevelParentGO = body.AddChild("Level");
        Press(ActiveSprite,
            Stack(
                Text("", _open).With<Label>(label => node.LevelLabel = label),
                Mark("padlock", 30, TextStyle.Cream).Do(padlock => node.Lock = padlock)),
            Size)
            .With<Button>(button => (node.NodeButton, button.DisabledPicture) = (button, UnLockedSprite)).OnClick(node.OnNodePressed)
            .Over(.5f, 1, Row(0, Star(node, -5), Star(node, 0), Star(node, -5)).Named("Stars"), 0, 2)
            .Over(.12f, .08f, Icon("crown", 34).Do(crown => node.MasteryStars.Add(crown)))
            .Over(.9f, .12f, Badge("!").Over(.5f, .5f, Badge("!", "white").Do(badge => node.HardLevelWon = badge)).Do(badge => node.HardLevelIndicator = badge))
            .Over(.12f, .12f, Icon("sugar", 34).Do(sugar => node.LumaraLevelIndicator = sugar)) // a crown comes there only when the sugar is gone
            .Over(.9f, .12f, Icon("RackItem_TileIndicator_Yours", 30).Do(square => node.VersusIndicator = square))
            .Over(.5f, 0, LevelFriendWidget.Layout(36, 2).With<LevelFriendWidget>(faces => node._friends = faces), 0, -12)
            .Build(node.LevelParentGO);
        node.EndOfContentParentGO = body.AddChild("EndOfContent");
        Press("round-white", Icon("", 52).With<PictureWidget>(emblem => node._emblem = emblem), Size).OnClick(node.OnNodePressed)
            .Over(.88f, .86f, Icon("lock", 34).Do(padlock => node._resting = padlock)).Build(node.EndOfContentParentGO);
        root.Add<WidgetBouncer>(bouncer => (bouncer.SpriteTransform, bouncer.UpperDeviation) = (body, new(0, 7, 0)));
    }, parent);

    public void Setup(ProtoArcadeLevel? level, bool isRevealLevel, bool isCurrent)
    {
        if (level == null) return;
        Level = level;
        _isCurrent = isCurrent;
        LevelParentGO.IsActive = !level.IsPlaceholder;
        EndOfContentParentGO.IsActive = level.IsPlaceholder;
        if (level.IsPlaceholder)
        {
            IsLocked = true;
            _emblem.PictureName = EndOfLevels.EmblemOf(level);
            _resting.IsActive = !level.IsEndOfContent;
            return;
        }

        LevelLabel.Text = level.GetLevelNumberInRegion().ToString(CultureInfo.InvariantCulture);
        HardLevelIndicator.IsActive = ProtoArcadeLevel.IsHardLevel(level.GetOrDecompressScript());
        SetUnlockAndStars(false);
        LumaraLevelIndicator.IsActive = IsSugarLevel();
        VersusIndicator.IsActive = ProtoArcadeLevel.IsVersusLevel(level.GetOrDecompressScript());
        _friends.Setup(level.name ?? "");
    }

    public void SetUnlockAndStars(bool skipStars)
    {
        if (Level == null) return;
        var progress = GameProgressManager.Instance.OrNull();
        // One that was unlocked just now is shown so when its turn comes.
        var waits = TransitionManager.Instance.OrNull() is { unlockedLevel: { Length: > 0 } name } && name == Level.name;
        SetLocked(waits || !progress.Exists() || !progress.GetLevelUnlocked(Level));
        if (!IsLocked && !skipStars) SetStars((int)progress!.GetLevelStars(Level.name));
    }

    /// <summary>In the middle of the row it is largest.</summary>
    /// <param name="distance">In nodes.</param>
    public void ShowDistance(float distance) => _body.LocalScale = new(1 + Growth * MathF.Max(0, 1 - distance));

    /// <summary>Looks shut for a while, whatever it is.</summary>
    public void SetLockedOverride(bool locked) => ShowLocked(locked);

    public void SetStars(int stars)
    {
        HardLevelWon.IsActive = stars > 0;
        for (var i = 0; i < Stars.Count; i++)
        {
            Stars[i].PictureName = stars > i ? "blossom" : "blossom-empty";
            Stars[i].Object.IsActive = stars > 0;
        }

        for (var i = 0; i < MasteryStars.Count; i++) MasteryStars[i].IsActive = stars >= i + MasteryThreshold;
    }

    /// <summary>Its stars light up one after another.</summary>
    public IEnumerator DelayedProgressStars()
    {
        var stars = (int)(GameProgressManager.Instance.OrNull()?.GetLevelStars(Level?.name) ?? 0);
        SetStars(0);
        for (var i = 1; i <= stars; i++)
        {
            GameNotifications.RaiseStarAnimated();
            SetStars(i);
            if (i <= Stars.Count) Stars[i - 1].Object.Punch(.5f, .4f);
            yield return Wait.Seconds(.22f);
        }
    }

    /// <summary>The next level has opened.</summary>
    public void DoLevelActiveFX()
    {
        Object.Punch(.25f, .6f);
        RewardSparks.Burst(Object);
    }

    public void OnNodePressed()
    {
        if (Level != null) UIGameNotifications.RaiseLevelNodePressed(Level, IsLocked);
    }

    protected override void OnCreated()
    {
        GameNotifications.LevelUnlocked += OnLevelUnlocked;
        GameNotifications.LoadingTransitionOpening += Enable;
        GameNotifications.LoadingTransitionClosing += Disable;
    }

    protected override void OnDestroyed()
    {
        GameNotifications.LevelUnlocked -= OnLevelUnlocked;
        GameNotifications.LoadingTransitionOpening -= Enable;
        GameNotifications.LoadingTransitionClosing -= Disable;
    }

    private static Element Star(LevelNode node, float lift) => Icon("blossom-empty", 26).Padded(0, MathF.Max(0, lift)).With<PictureWidget>(node.Stars.Add);

    private bool IsSugarLevel() =>
        GameProgressManager.Instance.OrNull() is { } progress
            && ProtoArcadeLevel.IsSugarLevel(Level!.GetOrDecompressScript())
            && (int)progress.GetLevelStars(Level!.name) == 0;

    private void SetLocked(bool locked)
    {
        IsLocked = locked;
        ShowLocked(locked);
        if (locked) SetStars(0);
    }

    private void ShowLocked(bool locked)
    {
        var picture = locked ? UnLockedSprite : _isCurrent ? CurrentSprite : ActiveSprite;
        NodeButton.Pictures = locked ? "" : picture; // the grey one has no other looks
        if (NodeButton.Face is PictureWidget face) face.PictureName = picture;
        LevelLabel.Style = locked ? _shut : _open;
        Lock.IsActive = locked && IsBeyondContent;
        LevelLabel.Object.IsActive = !Lock.IsActive;
    }

    /// <summary>Nobody can come there yet.</summary>
    private bool IsBeyondContent =>
        Level is { Region.omitFromProgression: false } && EndContentManager.Instance.OrNull()?.MaxLevelPossible < Level.levelNum;

    private void OnLevelUnlocked(string levelName)
    {
        if (levelName == Level?.name) SetUnlockAndStars(false);
    }

    private void Enable() => Answer(true);

    private void Disable() => Answer(false);

    /// <summary>While the door closes it doesn't, and looks as before.</summary>
    private void Answer(bool answers) => NodeButton.Get<HitArea>().OrNull()?.IsEnabled = answers;
}
