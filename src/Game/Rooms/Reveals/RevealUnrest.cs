/// <summary>What can be opened moves.</summary>
public sealed class RevealUnrest : Component
{
    protected override void OnFirstRun()
    {
        Get<FactoryRevealViewModel>()!.PropertyChanged += OnChanged;
        Show();
    }

    protected override void OnDestroyed()
    {
        if (Get<FactoryRevealViewModel>() is { } emblem) emblem.PropertyChanged -= OnChanged;
    }

    private void OnChanged(ViewModelBase model, string property) => Show();

    private void Show() => Get<Animator>()!.SetBool("open", Get<FactoryRevealViewModel>()!.getState == FactoryRevealViewModel.State.Unlocked);
}
