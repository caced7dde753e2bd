namespace CoreRack;

/// <summary>When the player has made paint, or somebody calls them, the painters run past below the board. Nobody waits for them.</summary>
public sealed class BrindlecrewPopup : RackPart
{
    public const string TemplatePath = FriendTemplates.Folder + "Brindlecrew";
    public const string Landscape = "intro_landscape";
    public const string Portrait = "intro_portrait";

    /// <summary>They are gone by then.</summary>
    public const float Seconds = 2.4f;

    private const float SecondsOfSilence = 4;

    private SceneObject? _crew;

    protected override void OnEnabled()
    {
        Notifications.BrindlecrewPopup += AttemptTrigger;
        Notifications.PaintPieceCreated += OnPaintPieceCreated;
    }

    protected override void OnDisabled()
    {
        Notifications.BrindlecrewPopup -= AttemptTrigger;
        Notifications.PaintPieceCreated -= OnPaintPieceCreated;
    }

    /// <summary>Only the player's own move calls them, not what falls together after it.</summary>
    private void OnPaintPieceCreated()
    {
        if (rack.OrNull() is { CollapseCountThisTurn: 0 } && rack.RackView.OrNull() is { IsInitialized: true }) AttemptTrigger();
    }

    private void AttemptTrigger()
    {
        if (rack.OrNull() is not { HeroModeActive: false } || _crew.Exists() || JXAssetManager.LoadPrefab(TemplatePath) is not { } template) return;
        _crew = template.Copy(Object);
        _crew.Get<Animator>()?.SetTrigger(Screen.Height < Screen.Width ? Landscape : Portrait);
        _crew.DestroyAfter(Seconds);
        ImpactTextManager.Instance.OrNull()?.Disable(SecondsOfSilence);
    }
}
