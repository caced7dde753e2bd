using Orvane.Core.OstelUtil;

/// <summary>What nobody sees stands still: while a zone is hidden for long, the animators below this object rest.</summary>
public sealed class DisableAnimatorOnHiddenZone : Component
{
    /// <summary>The zone's record.</summary>
    public string zoneId = "";

    private readonly List<JXAnimator> _animators = [];

    protected override void OnCreated() => SocketManager.OnSocketZoneVisibilityChanged.Subscribers += OnSocketZoneVisibilityChanged;

    protected override void OnDestroyed() => SocketManager.OnSocketZoneVisibilityChanged.Subscribers -= OnSocketZoneVisibilityChanged;

    private void OnSocketZoneVisibilityChanged(object? sender, SocketZoneVisibilityEventArgs change)
    {
        if (change.SocketZone.OrNull()?.ProtoZone?.id != zoneId) return;
        if (change.VisibilityState == SocketZoneVisibilityEventArgs.eSocketZoneVisibilityState.Visible)
        {
            foreach (var animator in _animators) animator.OrNull()?.TempOverrideAnimatorDisabledCulling(true);
            _animators.Clear();
        }
        else if (change.VisibilityState == SocketZoneVisibilityEventArgs.eSocketZoneVisibilityState.InvisibleDespawnZone
            && SocketManager.Instance.OrNull() is { DisableSocketsOnHiddenZone: true })
        {
            SceneObjectUtil.GetComponentsInChildren(Object, _animators);
            foreach (var animator in _animators) animator.TempOverrideAnimatorDisabledCulling(false);
        }
    }
}
