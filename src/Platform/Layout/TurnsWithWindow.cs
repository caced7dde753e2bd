namespace Stage;

/// <summary>Its box has another shape while its scene, or else the window, stands upright: unless somebody says what else, a row is a column then.</summary>
public sealed class TurnsWithWindow : Component
{
    /// <summary>Called with whether the window stands upright.</summary>
    public Action<Box, bool> Shape { get; set; } = static (box, isUpright) => box.Flow = isUpright ? BoxFlow.Column : BoxFlow.Row;

    protected override void OnEnabled()
    {
        Screen.Resized += Turn;
        Turn();
    }

    protected override void OnDisabled() => Screen.Resized -= Turn;

    private void Turn()
    {
        var box = Object.Get<Box>()!;
        Shape(box, SceneShape.IsUprightAt(Object));
        box.Change();
    }
}
