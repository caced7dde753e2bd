/// <summary>Asks to wait from when something is about to be dropped onto the board until the player may move again.</summary>
public sealed class VignetteWaitHUD : Component
{
    public Animator _animator = null!;

    /// <summary>The animator's flag that says whether it is there.</summary>
    public string _showTrigger = "";

    private bool _isShowing;

    protected override void OnFirstRun() => RackNotifications.Shown.OnRackActionDropAnimationStarted += TriggerStart;

    protected override void OnDestroyed() => RackNotifications.Shown.OnRackActionDropAnimationStarted -= TriggerStart;

    protected override void OnFrame()
    {
        if (_isShowing && GameSession.Rack.OrNull() is { GamePlayable: true }) Show(false);
    }

    private void TriggerStart(RackActionDrop? drop) => Show(true);

    private void Show(bool isShown)
    {
        if (_isShowing == isShown) return;
        _isShowing = isShown;
        _animator.SetBool(_showTrigger, isShown);
    }
}
