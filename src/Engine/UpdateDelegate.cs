/// <summary>Calls others once a frame, as long as its object is active and anybody wants it.</summary>
public class UpdateDelegate : Component
{
    private event Action? UpdateEvent;

    public static void RegisterForUpdate(SceneObject thing, Action handler) => thing.GetOrAdd<UpdateDelegate>().UpdateEvent += handler;

    public static void DeregisterForUpdate(SceneObject thing, Action handler)
    {
        if (thing.Get<UpdateDelegate>() is not { } updates) return;
        updates.UpdateEvent -= handler;
        if (updates.UpdateEvent == null) updates.Destroy();
    }

    protected override void OnFrame() => UpdateEvent?.Invoke();
}
