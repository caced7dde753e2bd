using static Stage.Ui;

/// <summary>A windmill over the screens while the game waits for something. There is one at a time, however often it was asked for.</summary>
[TemplateBook]
public sealed class LoadingSpinner : Component
{
    private const string Path = "UITemplateFolder/LoadingSpinner";
    private const int Depth = 9_500;
    private const float Round = 1.6f;

    private static LoadingSpinner? _instance;

    public static void Register() => Templates.Add(Path, static root =>
    {
        root.Add<Panel>(static panel => panel.Depth = Depth);
        root.Add<LoadingSpinner>();
        Windmill(96).Build(root);
    });

    public static void Show()
    {
        if (_instance.Exists() || !JXUIManager.HasLoaded || JXUIManager.Instance!.Object.GetAbove<UiRoot>() is not { } root) return;
        JXAssetManager.LoadPrefab(Path, JXAssetManager.CachePolicy.EvictOnLevelEntryAndExit)?.Copy(root.Object);
    }

    public static void Hide() => _instance.OrNull()?.Destroy();

    public static Element Windmill(float size) => Icon("windmill", size).Named("Windmill").Add<Animator>(static animator => animator.Table = new AnimatorTable(
        new AnimatorState("Turning", new Clip("Turning", Round, true).Between(Ease.Linear).Turn("", (0, 0), (Round, -360)))));

    public override void Destroy()
    {
        _instance = null;
        Object.Destroy();
    }

    protected override void OnCreated() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }
}
