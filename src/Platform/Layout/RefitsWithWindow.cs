namespace Stage;

/// <summary>Lays its box out again when the window has another size.</summary>
internal sealed class RefitsWithWindow : Component
{
    protected override void OnEnabled() => Screen.Resized += Refit;

    protected override void OnDisabled() => Screen.Resized -= Refit;

    private void Refit() => Object.Get<Box>()?.Change();
}
