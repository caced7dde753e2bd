/// <summary>Lets the region's camera know that there is something to touch. It needs a HitArea, and a <see cref="MapTouchDelegate"/> that answers.</summary>
public sealed class MapInteractableObject : Component
{
    protected override void OnFirstRun() => MapCameraManager.Instance.OrNull()?.RegisterInteractableObjects(this);
}
