/// <summary>Stands where a picture that covers the window wants it, or so far within the sides when a narrow window cuts that place off.</summary>
internal sealed class StaysInView : Component
{
    public float Place;
    public float HalfWidth;

    protected override void OnEnabled()
    {
        Screen.Resized += Stand;
        Stand();
    }

    protected override void OnDisabled() => Screen.Resized -= Stand;

    private void Stand()
    {
        var most = MathF.Max(0, UiRoot.ScreenSize.X / 2 / Object.Parent!.GetAbove<CoversScreen>()!.Object.LocalScale.X - HalfWidth);
        Object.LocalPosition = Object.LocalPosition with { X = Math.Clamp(Place, -most, most) };
    }
}
