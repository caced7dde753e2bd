/// <summary>Tells many what happens to any widget, where the stage itself tells only one.</summary>
public sealed class GenericTouchListener
{
    private static GenericTouchListener? _instance;

    private GenericTouchListener()
    {
        UiPointer.AnyClick = HandleClick;
        UiPointer.AnyDrag = HandleDrag;
    }

    public static GenericTouchListener Instance => _instance ??= new GenericTouchListener();

    public event Action<SceneObject>? OnClick;
    public event Action<SceneObject, Vector2>? OnDrag;

    public void HandleClick(SceneObject clicked) => OnClick.Tell(clicked);

    public void HandleDrag(SceneObject dragged, Vector2 delta) => OnDrag.Tell(dragged, delta);
}
