/// <summary>What it tells depends on the language, and is told again when that changes.</summary>
public abstract class LocaleViewModel : ViewModelBase
{
    protected override void OnFirstRun()
    {
        Initialize(null, null);
        QLocManager.LocaleChanged += OnLocaleChanged;
    }

    protected override void OnDestroyed()
    {
        QLocManager.LocaleChanged -= OnLocaleChanged;
        base.OnDestroyed();
    }

    protected abstract void OnLocaleChanged();
}
