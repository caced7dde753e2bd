/// <summary>A thing with two forms: one while it moves, made of parts, and one for its rest, which costs nothing.</summary>
public sealed class SkinnedMeshAnimation : RackBehaviour
{
    public SceneObject? skinnedObject;
    public SceneObject? staticObject;
    public ClipPlayer? animComponent;

    protected override void OnFirstRun() => StartUpdateRoutine(Look, 1);

    private void Look()
    {
        if (!animComponent.Exists()) return;
        if (skinnedObject.Exists()) skinnedObject.IsActive = animComponent.IsPlaying;
        if (staticObject.Exists()) staticObject.IsActive = !animComponent.IsPlaying;
    }
}
