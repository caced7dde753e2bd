/// <summary>Something heavy lands: whoever looks closely feels it.</summary>
internal sealed class ShakesView : Component
{
    protected override void OnEnabled() => JXFocusAtCameraController.Instance.OrNull()?.Get<FactoryCameraShake>()?.ShakeCamera(0);
}
