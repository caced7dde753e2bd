using System.Collections;
using static Stage.Ui;

/// <summary>
/// How the story of a region ends: a small scene over the whole window, and the words to it. It comes after the region's last level is won for the first time,
/// and from the map whenever the player wants to see it again.
/// </summary>
[Dialog(Results = ["Close"])]
public class VignetteComplete : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    /// <summary>What everybody in the scene hears when the player has seen enough.</summary>
    public const string EndTrigger = "PlayerTriggeredStart";

    // Both lie above the game and all its screens, so that nothing of them is seen, or drawn, meanwhile
    private const string SceneLayer = "Region0", WordsLayer = "UIRegion0";
    private const float SceneDepth = 20, WordsDepth = 21;

    private const string EndOf = "_end";
    private const float FadeSeconds = .45f;
    private const float FarewellSeconds = 1.1f;
    private const float Upright = 1.3f;

    private static readonly Color _paper = Color.Hex("F6EBD6");

    private ProtoRegion? _region;
    private SceneObject? _scene;
    private FlatWidget _cover = null!;
    private SceneObject _words = null!;
    private Label _text = null!;
    private Label _title = null!;
    private Button _collect = null!;
    private bool _collectPressed;

    /// <summary>The player leaves a level: nothing of it is seen again.</summary>
    private bool _waitsForDoor;

    public static bool HasStory(ProtoRegion? region) => StoryOf(region) != null;

    /// <summary>Once for each region, when its last level is won. It takes the place of the sheet that waits for the door.</summary>
    public static IEnumerator ShowOnce(ProtoRegion? region, ModalDialog? sheet)
    {
        if (region == null
            || !HasStory(region)
            || GameProgressManager.Instance.OrNull()?.GetFirstCompletion(DevLoadingManager.GetRegionIndex(region, false)) != true)
            yield break;
        if (sheet.Exists()) Dialogs.Close(sheet, immediately: true);
        yield return WaitOnClose(DoModal<VignetteComplete>(region.id, true));
    }

    public static void OpenExample() => DoModal<VignetteComplete>(DevLoadingManager.getRegions()?.FirstOrDefault()?.id);

    public Element Layout() => new Element("Story").Loose().Do(story =>
    {
        var frame = Object.Get<JXDialog>()!;
        (frame.inputBlockerMode, frame.overrideDefaultOpenTransitionSettings, frame.openDuration) = (EInputBlockerMode.None, true, 0);
        story.Add<HitArea>(static area => area.Size = new(4000, 4000, 0));
        story.AddChild("Cover").Add<FlatWidget>(cover => (cover.Width, cover.Height, cover.Color, _cover) = (4000, 4000, _paper, cover));
        _words = story.AddChild("Words");
        _words.AddChild("Above", above =>
        {
            above.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(.5f, 1), new(0, -62)));
            Ribbon("rose", "", 48).With<Label>(label => _title = label).Build(above);
            EnlargeUpright(above);
        });
        _words.AddChild("Below", below =>
        {
            below.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(.5f, 0), new(0, 28)));
            Row(18, Frame("panel-medium", 34, 14, Text("", TextStyle.Lead).With<Label>(label => _text = label)).Shape(static box => box.MostWidth = 500),
                Button("green", Say("Story_Collect"), 190, 72)
                    .Named("Collect")
                    .OnClick(OnButton_CollectReward)
                    .With<Button>(button => (button.IsDefault, _collect) = (true, button)))
                .Shape(static row => row.Pivot = Pivot.Bottom)
                .Build(below);
            EnlargeUpright(below);
        });
    });

    /// <summary>A window that is higher than wide has room for larger words.</summary>
    private static void EnlargeUpright(SceneObject words)
    {
        words.LocalScale = new(Upright);
        words.Add<LandscapeScaler>(static own => own.LandscapeScaleAdjust = 1 / Upright);
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        var wanted = setupArgs.ElementAtOrDefault(0) as string;
        _waitsForDoor = setupArgs.ElementAtOrDefault(1) is true;
        _region = DevLoadingManager.getRegions()?.FirstOrDefault(region => region.id == wanted);
        if (_region == null) return;
        ByItself.Take(); // an end is enough for one evening
        _title.Text = QLoc.T2("Regions", _region.nameLocKey ?? "");
        _text.Text = QLoc.T2("Regions", _region.fictionSolutionLocKey ?? "");
    }

    public void OnButton_CollectReward()
    {
        if (_collectPressed || !_words.IsActive) return; // or there is nothing to see yet
        (_collectPressed, _collect.IsUsable) = (true, false);
        if (_region != null && GameProgressManager.Instance.OrNull() is { } progress)
        {
            var index = DevLoadingManager.GetRegionIndex(_region, false);
            progress.DoCompletedVignetteFlow(index, false);
            progress.RewardCollected(index);
        }

        StartRoutine(ExitFlow());
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        flags.CloseDialogInEngine = false;
        OnButton_CollectReward();
    }

    protected override void OnFirstRun()
    {
        Get<JXDialog>()!.OwnLayer = WordsLayer;
        var eye = Object.AddChild("Eye");
        eye.Add<Camera>(static camera => (camera.OrthographicSize, camera.LayerMask, camera.Depth) = (1, Layers.Mask(WordsLayer), WordsDepth));
        eye.Add<UiCamera>();
        StartRoutine(Show());
    }

    protected override void OnDestroyed()
    {
        if (_scene.Exists()) _scene.Destroy();
        if (!string.IsNullOrEmpty(_region?.SolutionVignetteMusic)) GameSounds.ReleaseZoneMusicOverride(true);
        base.OnDestroyed();
    }

    private static ProtoVignetteScene? StoryOf(ProtoRegion? region) =>
        region == null ? null : JXProtoDatabase.GetDataByTypeAndId<ProtoVignetteScene>(region.id + EndOf);

    private IEnumerator Show()
    {
        _words.IsActive = false;
        _scene = new SceneObject("Story");
        yield return VignetteFactory.CreateMapVignette(_scene, StoryOf(_region));
        VignetteFactory.SetLayerAndMask(_scene, Layers.Index(SceneLayer));
        VignetteFactory.SetCameraDepth(_scene, SceneDepth);
        if (_scene.GetBelow<MapRegion>() is { MainCamera: { } camera }) camera.Background = _paper;
        JXEngineNotifications.RaiseAudio("RegionFinished");
        if (!string.IsNullOrEmpty(_region?.SolutionVignetteMusic)) GameSounds.OverrideMusic(_region.SolutionVignetteMusic, 0);
        yield return Drawing.Prepare([]);
        _words.IsActive = true;
        yield return Fade(0);
    }

    /// <summary>Everybody takes his leave, and the page is turned.</summary>
    private IEnumerator ExitFlow()
    {
        GameNotifications.RaiseTriggerAllAnim(EndTrigger);
        yield return Wait.Seconds(FarewellSeconds);
        JXEngineNotifications.RaiseAudio("PageTurned");
        yield return Fade(1);
        _words.IsActive = false;
        _scene.OrNull()?.Destroy();
        if (_waitsForDoor)
        {
            Get<JXDialog>()!.OwnLayer = ""; // the door closes before it
            var isClosed = false;
            GameNotifications.LoadingTransitionClosed += OnClosed;
            (Clicked, IsOpen, Get<JXDialog>()!.IgnoreOpen) = (true, false, true); // whoever waits for the end goes on, to the door
            while (!isClosed) yield return null;
            void OnClosed(LoadingTransitionController.TransitionStage stage)
            {
                GameNotifications.LoadingTransitionClosed -= OnClosed;
                isClosed = true;
            }
        }
        else yield return Fade(0);

        Clicked = true;
        Dialogs.Close(this, immediately: true);
    }

    private IEnumerator Fade(float goal)
    {
        for (var alpha = _cover.Color.A; alpha != goal;)
        {
            alpha = Math.Clamp(alpha + (goal > alpha ? 1 : -1) * StageClock.Delta / FadeSeconds, 0, 1);
            _cover.Color = _paper.WithAlpha(alpha);
            yield return null;
        }
    }
}
