/// <summary>Brings its object back to the stack from which it came. The stack has the object's name.</summary>
public sealed class GameObjectPoolComponent : RackBehaviour
{
    public GameObjectPoolSystem? Owner { get; set; }

    public void ReturnToPool(float delay = 0)
    {
        if (delay > 0) CallLater(delay, ReturnToPool_impl);
        else ReturnToPool_impl();
    }

    public void ReturnToPool_impl()
    {
        StopAllRoutines();
        CancelCalls();
        if (Owner.Exists() && Object.Name != "") Owner.ReleaseObjectToStack(Object.Name, Object);
    }
}
