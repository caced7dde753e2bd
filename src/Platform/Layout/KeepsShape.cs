namespace Stage;

/// <summary>Scales a scene so that what has to be seen of it is seen.</summary>
public sealed class KeepsShape : Component
{
    public SceneShape Shape { get; set; } = null!;

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit() => Object.LocalScale = new(Shape.Scale);
}
