namespace Stage;

/// <summary>Gives a scene the size in which all is seen that has to be.</summary>
public sealed class KeepsShape : Component
{
    public SceneShape Shape { get; set; } = null!;

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit()
    {
        Object.LocalScale = new(Shape.Scale);
        if (Shape.Middle != SceneShape.UsualWidth / 2) Object.LocalPosition = Object.LocalPosition with { X = Shape.Aside };
        Object.Get<Box>().OrNull()?.Change(); // what lies over it may have another place
    }
}
