/// <summary>Stands so far from the left edge of the window, or with a number below 0 from the right one; closer in a narrow one.</summary>
internal sealed class StandsAtEdge : Component
{
    private const float UsualWidth = 1280;

    public float Distance;

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        Place();
    }

    protected override void OnDisabled() => Screen.Resized -= Place;

    private void Place()
    {
        var width = UiRoot.ScreenSize.X;
        Object.LocalPosition = Object.LocalPosition with { X = Distance * MathF.Min(1, width / UsualWidth) - MathF.CopySign(width / 2, Distance) };
    }
}
