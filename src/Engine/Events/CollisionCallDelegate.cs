/// <summary>Is told when its hit area gets into that of a <see cref="ColliderEvent"/>.</summary>
public sealed class CollisionCallDelegate : Component
{
    private static List<CollisionCallDelegate> _all = [];

    public Action<CollisionCallDelegate>? OnActivateMethod;

    public static IReadOnlyList<CollisionCallDelegate> All => _all;

    public void OnActivate() => OnActivateMethod?.Invoke(this);

    protected override void OnEnabled() => _all.Add(this);

    protected override void OnDisabled() => _all.Remove(this);
}
