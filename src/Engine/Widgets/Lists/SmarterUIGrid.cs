/// <summary>
/// A grid in which only what can be pressed keeps a cell. It looks again by itself now and then: buttons are switched on and off without a word.
/// </summary>
public class SmarterUIGrid : Grid
{
    private const float SecondsBetween = 2;

    public override List<SceneObject> GetChildren()
    {
        var children = base.GetChildren();
        if (SkipsInactive) children.RemoveAll(static child => !SmarterGetActive(child));
        return children;
    }

    public static bool SmarterGetActive(SceneObject child) =>
        child.IsActive
            && (child.Get<Button>() is { IsEnabled: true } || child.Children.Any(static inner => inner.IsActive && inner.Get<Button>() is { IsEnabled: true }));

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        CallEvery(SecondsBetween, SecondsBetween, Reposition);
    }
}
