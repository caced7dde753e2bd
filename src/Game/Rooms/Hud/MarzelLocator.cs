/// <summary>On Marzel, wherever he is.</summary>
public sealed class MarzelLocator : Component
{
    private static MarzelLocator? _instance;

    public static SceneObject? Marzel => _instance.OrNull()?.Object;

    protected override void OnCreated() => _instance = this;
}
