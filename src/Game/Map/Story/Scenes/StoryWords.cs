/// <summary>A window that is higher than wide has room for larger words.</summary>
internal sealed class StoryWords : Component
{
    private const float Upright = 1.3f;

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    private void Fit() => Object.LocalScale = new(Screen.Aspect < 1 ? Upright : 1);
}
