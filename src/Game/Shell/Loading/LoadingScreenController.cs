using static Stage.Ui;

/// <summary>
/// Covers the game from its first moment until the map is there, and is where a start that fails says so. It speaks before
/// the language manager exists.
/// </summary>
public class LoadingScreenController : Component
{
    private const string Package = "BootstrapIntro";

    /// <summary>Hardly anybody who has just seen the opening asks sooner what there is to wait for.</summary>
    private const float SecondsOfPatience = 1.5f;

    private PictureWidget _background = null!;
    private Label _progressLabel = null!;
    private ProgressBar _progressBar = null!;
    private Label _message = null!;
    private SceneObject _messageSheet = null!;
    private SceneObject _progress = null!;
    private Label _notes = null!;
    private SceneObject _aboutWait = null!;
    private float _silence;
    private SceneObject _tryAgain = null!;
    private SceneObject _tryLoadingAnyway = null!;
    private SceneObject _tryDownloadingAFix = null!;

    public event EventHandler? TryLoadingAnywayClicked;
    public event EventHandler? TryDownloadingAFixClicked;
    public event EventHandler? TryAgainClicked;

    /// <param name="isQuiet">For a moment it says nothing about waiting.</param>
    /// <param name="isPlain">A white page hides its picture, which the title needs next.</param>
    public static LoadingScreenController Create(bool isQuiet = false, bool isPlain = false)
    {
        QLocManager.LoadBootTexts();
        var root = UiRoot.Create("LoadingScreen").Object;
        if (isPlain) root.GetBelow<Camera>()!.Background = Color.White;
        return Templates.Build("Content", content => content.Add<LoadingScreenController>().Write(isQuiet, isPlain), root).Get<LoadingScreenController>()!;
    }

    public void UpdateProgress(string locKey, float progress, object?[] replacements)
    {
        _progressLabel.Text = QLoc.T2(Package, locKey, replacements);
        _progressBar.Value = progress;
    }

    public void ShowOutOfStorage() => ShowTryAgain(QLoc.T2(Package, "OutOfStorage"));

    public void ShowUnauthorizedAccess() => ShowTryAgain(QLoc.T2(Package, "UnauthorizedAccess"));

    /// <summary>Something that only trying again can help; the details name it for whoever is asked for help.</summary>
    /// <param name="isDamaged">What is installed lacks something.</param>
    public void ShowFailure(string details, bool isDamaged = false) => ShowTryAgain(
        $"{QLoc.T2(Package, isDamaged ? "DamagedGame" : "TechnicalDifficulties")}\n\n{Breaking(details)}");

    /// <summary>Newer content may be to blame: the player can go in without it, or have it brought anew.</summary>
    public void ShowTechnicalDifficultiesElements(bool show, bool useFailedAgainMessage, Exception? exception)
    {
        _message.Text = exception?.Message ?? QLoc.T2(Package, useFailedAgainMessage ? "TechnicalDifficulties2" : "TechnicalDifficulties");
        _messageSheet.IsActive = _tryLoadingAnyway.IsActive = _tryDownloadingAFix.IsActive = show;
    }

    /// <summary>Without a key, what it said last.</summary>
    public void ShowTechnicalDifficultiesMessage(bool show, string? messageKey)
    {
        if (messageKey != null) _message.Text = QLoc.T2(Package, messageKey);
        _messageSheet.IsActive = show;
    }

    protected override void OnCreated()
    {
        JXStartupManager.LoadingScreenProgressFunc += UpdateProgress;
        GameNotifications.StartMapState += Leave;
        Screen.Resized += Cover;
    }

    protected override void OnFrame()
    {
        _notes.Text = Breaking(JXBootstrap.GetNotes());
        _silence -= StageClock.Delta;
        _aboutWait.IsActive = _silence <= 0 || _messageSheet.IsActive;
    }

    protected override void OnDestroyed()
    {
        JXStartupManager.LoadingScreenProgressFunc -= UpdateProgress;
        GameNotifications.StartMapState -= Leave;
        Screen.Resized -= Cover;
    }

    private void Leave() => Object.Parent!.Destroy();

    /// <summary>The picture fills any window, and loses what is too much at its edges.</summary>
    private void Cover()
    {
        var screen = UiRoot.ScreenSize;
        _background.Height = MathF.Max(screen.Y, screen.X / _background.NaturalSize.X * _background.NaturalSize.Y);
        _background.Width = _background.Height / _background.NaturalSize.Y * _background.NaturalSize.X;
        _notes.Object.LocalPosition = new(UiRoot.Area.X + 20, UiRoot.Area.Top - 14, 0);
    }

    /// <summary>A long path breaks between its folders; in one piece it would make all letters small.</summary>
    private static string Breaking(string text) => text.Replace("/", "/\u200B").Replace("\\", "\\\u200B").Replace("_", "_\u200B");

    private void ShowTryAgain(string message)
    {
        _message.Text = message;
        _progress.IsActive = false; // nothing goes on behind the sheet, and it needs the room
        _messageSheet.IsActive = _tryAgain.IsActive = true;
    }

    private void Write(bool isQuiet, bool isPlain)
    {
        Icon("title").Loose().With<PictureWidget>(picture => _background = picture).Build(Object);
        LandingTemplates.WordMark().Build(Object).LocalPosition = LandingTemplates.WordMarkPlace;
        var front = Object.AddChild("Front");
        front.Add<Panel>(static panel => panel.Depth = 1);
        if (isPlain) front.AddChild("Page").Add<FlatWidget>(static page => (page.Width, page.Height, page.Depth, page.Color) = (4000, 4000, -10, Color.White));
        (_aboutWait, _silence) = (front.AddChild("AboutWait"), isQuiet ? SecondsOfPatience : 0);
        _aboutWait.IsActive = !isQuiet;
        Line("", TextStyle.Plate).Loose().With<Label>(label => (_notes, label.Pivot, label.Width) = (label, Pivot.TopLeft, 290)).Build(_aboutWait);
        Cover();
        Column(8,
            Text("", TextStyle.SmallPress.Sized(24)).With<Label>(label => _progressLabel = label),
            Bar("green", 0, 420).With<ProgressBar>(bar => _progressBar = bar))
            .Do(part => (_progress, part.LocalPosition) = (part, new(0, -270, 0)))
            .Build(_aboutWait);
        Frame("panel-medium", 40, 32, Column(20,
            Text("").With<Label>(label => _message = label),
            Row(16,
                Choice("green", "TryAgain", () => TryAgainClicked?.Invoke(this, EventArgs.Empty)).Do(part => _tryAgain = part),
                Choice("blue", "TryLoadingAnyway", () => TryLoadingAnywayClicked?.Invoke(this, EventArgs.Empty)).Do(part => _tryLoadingAnyway = part),
                Choice("amber", "TryDownloadingAFix", () => TryDownloadingAFixClicked?.Invoke(this, EventArgs.Empty)).Do(part => _tryDownloadingAFix = part))))
            .Shape(static box => (box.MostWidth, box.Pivot) = (620, Pivot.Top))
            .Do(part => (_messageSheet, part.LocalPosition) = (part, new(0, 10, 0))) // below the word mark
            .Build(front);
        foreach (var part in (SceneObject[])[_messageSheet, _tryAgain, _tryLoadingAnyway, _tryDownloadingAFix]) part.IsActive = false;
    }

    private static Element Choice(string colour, string key, Action chosen) => Button(colour, QLoc.T2(Package, key), 160).OnClick(chosen);
}
