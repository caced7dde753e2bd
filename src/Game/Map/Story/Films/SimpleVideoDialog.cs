using System.Collections;
using static Stage.Ui;

/// <summary>A film over the whole window: it grows dark, the film runs, and the game comes back. Who has seen enough skips it.</summary>
[Dialog(Results = ["Close"])]
public class SimpleVideoDialog : ModalDialog, IHasLayout, IHidesHud, IHardwareBackButtonHandler
{
    private const string Scene = "Scene";

    private static readonly Color _dark = Color.Hex("2A1F36");

    private readonly float _fadeInTime = 1;
    private readonly float _fadeOutTime = .75f;
    private string _videoId = "";
    private ProtoVideo? _protoVideo;
    private UIVideoPlayer? _videoPlayer;
    private SceneObject _words = null!;
    private Label _subtitles = null!;
    private bool _isOver;

    /// <summary>It has ended, and still hides what lies below it.</summary>
    public Action? OnFinishedPlayingBeforeFadeOut { get; set; }

    public static void OpenExample() => DoModal<SimpleVideoDialog>("six-chairs");

    public Element Layout() => new Element(Scene).Loose().Do(scene =>
    {
        var frame = Object.Get<JXDialog>()!;
        (frame.inputBlockerMode, frame.overrideDefaultOpenTransitionSettings, frame.openDuration) = (EInputBlockerMode.None, true, 0);
        scene.Add<Panel>();
        scene.Add<HitArea>(static area => area.Size = new(4000, 4000, 0));
        scene.AddChild("Dark").Add<FlatWidget>(static dark => (dark.Width, dark.Height, dark.Color) = (4000, 4000, _dark));
        var film = scene.AddChild("Film", static film => film.Add<FilmScreen>());
        film.IsActive = false;
        _words = scene.AddChild("Words", static words =>
        {
            words.Add<Panel>(static panel => panel.Depth = 1);
            words.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(.5f, 0), new(0, 48)));
        });
        Frame("panel-medium", 34, 14, Text("", TextStyle.Lead).With<Label>(label => _subtitles = label))
            .Shape(static box => box.MostWidth = MathF.Min(940, UiRoot.ScreenSize.X - 40))
            .Build(_words);
        film.Add<UIVideoPlayer>(player => player.SubtitlesLabel = _subtitles);
        Button("white", Say("Lesson_Skip"), 110)
            .Named("Skip")
            .OnClick(Skip)
            .Shape(static box => box.Pivot = Pivot.TopRight)
            .Add<Panel>(static panel => panel.Depth = 1)
            .Add<ScreenCorner>(static corner => (corner.Corner, corner.Offset) = (Vector2.One, new(-28, -30))).Build(scene);
        scene.Parent!.Add<Animator>(animator => animator.Table = new AnimatorTable(
                new("Waiting", new Clip("Waiting", .01f).Fade(Scene, (0, 0))),
                new("FadeIn", new Clip("FadeIn", _fadeInTime).Fade(Scene, (0, 0), (_fadeInTime, 1))),
                new("FadeOut", new Clip("FadeOut", _fadeOutTime).Fade(Scene, (0, 1), (_fadeOutTime, 0))))
            .On("FadeIn", "FadeIn").On("FadeOut", "FadeOut"));
    });

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs.ElementAtOrDefault(0) is string id) _videoId = id;
    }

    /// <summary>Also before it has begun.</summary>
    public void Skip()
    {
        if (_isOver) return;
        _isOver = true;
        _videoPlayer.OrNull()?.Stop();
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        Skip();
    }

    public void CloseDialog() => Dialogs.Close(this, immediately: true);

    protected override void OnFirstRun()
    {
        _videoPlayer = Object.GetBelow<UIVideoPlayer>(true);
        _protoVideo = JXProtoDatabase.GetDataByTypeAndId<ProtoVideo>(_videoId);
        if (!_videoPlayer.Exists() || _protoVideo == null) CloseDialog();
        else StartRoutine(Go(_videoPlayer, _protoVideo));
    }

    protected override void OnFrame() => _words.IsActive = _subtitles.Text != "";

    private IEnumerator Go(UIVideoPlayer player, ProtoVideo video)
    {
        var animator = Get<Animator>();
        if (_fadeInTime > 0 && animator.Exists())
        {
            animator.SetTrigger("FadeIn");
            yield return Wait.Seconds(_fadeInTime);
        }

        player.Object.IsActive = true;
        player.FinishedPlaying += _ => _isOver = true;
        if (!_isOver) player.PlayVideo(video);
        while (!_isOver) yield return null;
        OnFinishedPlayingBeforeFadeOut?.Invoke();
        if (_fadeOutTime > 0 && animator.Exists())
        {
            animator.SetTrigger("FadeOut");
            yield return Wait.Seconds(_fadeOutTime);
        }

        CloseDialog();
    }
}
