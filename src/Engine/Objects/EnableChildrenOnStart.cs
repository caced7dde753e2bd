public sealed class EnableChildrenOnStart : Component
{
    protected override void OnFirstRun()
    {
        foreach (var child in Object.Children) child.IsActive = true;
    }
}
