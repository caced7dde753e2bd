/// <summary>The places between which the player goes.</summary>
[TemplateBook]
internal static class GameScenes
{
    /// <summary>
    /// Used as a negative z, so the camera stands at -100 from its root.
    /// </summary>
    private const float CameraDistance = 100;

    private static Color _sky = Color.Hex("B8D8E8");

    /// <summary>
    /// Hands over the two builders under their scene names; the methods themselves are passed, not
    /// called here.
    /// </summary>
    public static void Register()
    {
        Scenes.Add("Map", BuildMap);
        Scenes.Add("Game", BuildGame);
    }

    private static void BuildMap() => Templates.Build("MapRoot", static root =>
    {
        AddCamera(root);
        root.Add<MapRegionManager>();
        root.Add<MapGestureManager>();
        root.Add<MainMenuState>();
        // The template for the HUD is looked up inside the callback, while the state is being set
        // up.
        root.Add<MapState>(static state => state.HudTemplate = Templates.Find(MapHudTemplate.Path));
    });

    private static void BuildGame() => Templates.Build("GameRoot", static root =>
    {
        root.Add<GameGestureHandler>();
        root.Add<GameState>(static state => state.HudTemplate = Templates.Find("UITemplateFolder/GameHud"));
        // The camera is kept because GameFlow, added last, is given it; it must therefore be made
        // before GameFlow.
        var camera = AddCamera(root);
        BoardTexts.Build(root);
        root.AddChild("GameFlow").Add<GameFlow>(flow => flow.game3DCamera = camera);
    });

    /// <summary>Sees everything but the screens.</summary>
    private static Camera AddCamera(SceneObject root) => root.AddChild("Camera", static thing => thing.LocalPosition = new(0, 0, -CameraDistance))
        .Add<Camera>(static camera => (camera.LayerMask, camera.Background) = (~Layers.Mask(UiRoot.LayerName), _sky));
}
