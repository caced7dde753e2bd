public sealed class AnimationReturnToPool : RackBehaviour
{
    public void ReturnToPool() => Get<ChildFxNode>()?.ReturnToPool();
}
