namespace Stage;

/// <summary>Tells whoever asked how far along it is.</summary>
internal sealed class ActionTween(SceneNode? target, float seconds, Action<float> move, Action? begin) : Tween(target, seconds)
{
    protected override void ReadStart() => begin?.Invoke();

    protected override void Set(float share) => move(Eased(share));
}
