using System.Globalization;

/// <summary>Brings the characters that stand beside the board, and takes them away with the level.</summary>
public sealed class Game3DManager : RackPart
{
    public const string ForegroundName = "ForegroundVignetteRoot";

    public static Game3DManager? Instance => JXGlobals.GetManager<Game3DManager>();

    /// <summary>A level without characters of its own has those of this one.</summary>
    public int DefaultLevelBackground { get; set; } = 1;

    /// <summary>Above all characters.</summary>
    public SceneObject? ForegroundVignetteRoot { get; private set; }

    public void OnCreateAvatars()
    {
        if (!ForegroundVignetteRoot.Exists() || OrderBoardMachineManager.GetOrderBoardMachineIdForLevel() > 0) return; // a machine stands there
        var level = TransitionManager.Instance.OrNull()?.LevelLoadParameters._level;
        var usual = DefaultLevelBackground.ToString(CultureInfo.InvariantCulture);
        var own = level?.avatarBytes is { Length: > 0 } ? level : DevLoadingManager.GetLevelFromName(usual);
        if (own?.avatarBytes is { Length: > 0 } description)
            VignetteFactory.CreateAvatarVignette(ForegroundVignetteRoot, description);
    }

    public void UnloadAll()
    {
        if (!ForegroundVignetteRoot.Exists()) return;
        for (var i = ForegroundVignetteRoot.Children.Count - 1; i >= 0; i--) ForegroundVignetteRoot.Children[i].DestroyNow();
    }

    protected override void OnCreated()
    {
        ForegroundVignetteRoot = World.Find(ForegroundName) ?? Object.AddChild(ForegroundName);
        Notifications.CreateAvatars += OnCreateAvatars;
        JXGlobals.Register(Object);
    }

    protected override void OnDestroyed()
    {
        Notifications.CreateAvatars -= OnCreateAvatars;
        JXGlobals.Unregister<Game3DManager>(Object);
        base.OnDestroyed();
    }
}
