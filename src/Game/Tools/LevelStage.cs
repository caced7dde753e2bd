using System.Collections;

/// <summary>
/// A developer's way into a level, past the map: the scene "Level" wakes the managers, opens the level that was asked for, and hands it the
/// finger.
/// </summary>
public sealed class LevelStage : Component
{
    public const string SceneName = "Level";

    private const float CameraDistance = 100;

    /// <summary>The script to play: one of the game's by its name, or a file.</summary>
    public static string ScriptName { get; set; } = "level_001";

    /// <summary>The seed of its chance; below 0 it is the level's own.</summary>
    public static int Seed { get; set; } = -1;

    public static void Build() => new SceneObject("Level").Add<LevelStage>();

    protected override void OnCreated()
    {
        GameProtoDatabase.AddPackagedFiles();
        Scenes.LoadBeside(JXBootstrap.GlobalScene);
        StartRoutine(Open());
        RackNotifications.RackLoaded += Listen;
    }

    protected override void OnDestroyed() => RackNotifications.RackLoaded -= Listen;

    protected override void OnFrame()
    {
        if (GameSession.RackView.OrNull() is not { } view) return;
        var mouse = Input.Mouse;
        if (mouse.WasPressed) view.UpdateInput(true, mouse.Position);
        else if (mouse.WasReleased) view.UpdateInput(false, mouse.Position);
        else if (mouse.IsDown) view.UpdateInputViaDrag(mouse.Position);
    }

    private static void Listen() => GameSession.Rack!.GamePing += OnGamePing;

    private static void OnGamePing(object? sender, GamePingEventArgs ping)
    {
        if (ping.Type == GamePingType.GameOver) GameSession.Rack!.ActionManager.QueueAction<RackActionGameOver>(null);
    }

    private IEnumerator Open()
    {
        while (!JXBootstrap.LoadComplete) yield return null;
        if (File.Exists(ScriptName)) GameTuningManager.Instance.OrNull()?.SetLevel(ScriptName, File.ReadAllText(ScriptName));
        if (GameTuningManager.Instance.OrNull()?.GetLevel(ScriptName) == null) throw new ArgumentException($"There is no level {ScriptName}.");
        var managers = Object.AddChild("Managers");
        managers.Add<RackRoutines>();
        var parameters = managers.Add<TransitionManager>().LevelLoadParameters;
        JXGlobals.Register(managers);
        parameters.SetLevel(DevLoadingManager.GetLevelFromScriptName(ScriptName) ?? new ProtoArcadeLevel { name = ScriptName, scriptName = ScriptName }, Seed);
        var camera = new SceneObject("Camera", Object) { LocalPosition = new Vector3(0, 0, -CameraDistance) }.Add<Camera>(static camera =>
        {
            camera.LayerMask = ~Layers.Mask(UiRoot.LayerName);
            camera.Background = Color.Hex("B8D8E8");
        });
        if (!HUDTweenManager.Instance.Exists()) managers.Add<HUDTweenManager>();
        if (!JXUIManager.HasLoaded) UiRoot.Create().Object.AddChild("Screens").Add<JXUIManager>();
        JXUIManager.Instance!.SwitchHUD(Templates.Find(GameHudTemplates.GameHud));
        BoardTexts.Build(Object);
        Object.AddChild("GameFlow").Add<GameFlow>(flow => flow.game3DCamera = camera);
    }
}
