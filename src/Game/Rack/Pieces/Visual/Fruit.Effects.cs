namespace CoreRack;

/// <summary>What moves or hangs on the visual.</summary>
public sealed partial class Fruit
{
    /// <summary>Effects that wrap the picture; none where nobody looks.</summary>
    public ChildFxList? ChildFxList { get; private set; }

    public void DestroyGravityEffect() { }

    public void DestroyAllEffects() => DestroyGravityEffect();

    private void AddEffectList(SceneObject? item)
    {
        ChildFxList = Object.Add<ChildFxList>();
        ChildFxList.PreStart(item);
    }

    private void UpdateEffects()
    {
        if (ChildFxList.Exists()) ChildFxList.FrameUpdate();
    }
}
