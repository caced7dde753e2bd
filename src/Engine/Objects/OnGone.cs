/// <summary>Does something when its object is destroyed, by whatever way.</summary>
public sealed class OnGone : Component
{
    public Action? Action;

    protected override void OnDestroyed() => Action?.Invoke();
}
