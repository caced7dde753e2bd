/*
 * Plays a short scene with its child objects when paint is made or the popup is asked for
 * directly. Both events end in AttemptTrigger, which switches children and animator on;
 * AnimationEnded switches them off again. The animator's enabled state doubles as the mark that a
 * scene is running. The object itself stays active throughout, so it goes on listening.
 */
namespace CoreRack;

/// <summary>When the player has made paint, the painters run past below the board. Nobody waits for them.</summary>
public sealed class BrindlecrewPopup : RackBehaviour
{
    public const string TemplatePath = FriendTemplates.Folder + "Brindlecrew";
    public const string Landscape = "intro_landscape";
    public const string Portrait = "intro_portrait";

    private const float SecondsOfSilence = 4;

    private Animator? brindlecrewAnimator;

    /// <summary>Called by their animation.</summary>
    public void AnimationEnded() => ActivateChildren(false);

    protected override void OnCreated()
    {
        // Fetched first, because ActivateChildren switches the animator, too.
        brindlecrewAnimator = Get<Animator>();
        ActivateChildren(false);
    }

    protected override void OnEnabled()
    {
        RackNotifications.BrindlecrewPopup += AttemptTrigger;
        RackNotifications.PaintPieceCreated += OnPaintPieceCreated;
    }

    protected override void OnDisabled()
    {
        RackNotifications.BrindlecrewPopup -= AttemptTrigger;
        RackNotifications.PaintPieceCreated -= OnPaintPieceCreated;
    }

    /// <summary>Only the player's own move calls them, not what falls together after it.</summary>
    private void OnPaintPieceCreated()
    {
        // Without a board or a view the patterns don't match, and nothing happens.
        if (GameSession.Rack.OrNull() is { CollapseCountThisTurn: 0 } && GameSession.RackView.OrNull() is { IsInitialized: true }) AttemptTrigger();
    }

    private void AttemptTrigger()
    {
        // Also returns when there is no board. An enabled animator means that the scene still
        // runs, so further calls are dropped until AnimationEnded.
        if (GameSession.Rack.OrNull() is not { HeroModeActive: false } || !brindlecrewAnimator.Exists() || brindlecrewAnimator.IsEnabled) return;
        ActivateChildren(true);
        // A square screen counts as portrait.
        brindlecrewAnimator.SetTrigger(Screen.Height < Screen.Width ? Landscape : Portrait);
        ImpactTextManager.Instance.OrNull()?.Disable(SecondsOfSilence);
    }

    private void ActivateChildren(bool value)
    {
        if (brindlecrewAnimator.Exists()) brindlecrewAnimator.IsEnabled = value;
        foreach (var child in Object.Children) child.IsActive = value;
    }
}
