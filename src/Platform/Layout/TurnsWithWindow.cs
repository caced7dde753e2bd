namespace Stage;

/// <summary>Its box is a row, and a column while the window stands upright.</summary>
internal sealed class TurnsWithWindow : Component
{
    protected override void OnEnabled()
    {
        Screen.Resized += Turn;
        Turn();
    }

    protected override void OnDisabled() => Screen.Resized -= Turn;

    private void Turn()
    {
        var box = Object.Get<Box>()!;
        box.Flow = Screen.Width < Screen.Height ? BoxFlow.Column : BoxFlow.Row;
        box.Change();
    }
}
