using System.Collections;

/// <summary>
/// What a screen shows, as plain properties, and what its buttons do, as functions without parameters. Binders on the widgets below read and
/// call them by name, and look again when the model says that a name has changed.
/// </summary>
public abstract partial class ViewModelBase : Component
{
    public event Action? Destroyed;

    /// <summary>The model and the name of the property that has changed.</summary>
    public event Action<ViewModelBase, string>? PropertyChanged;

    public ViewModelBase? Parent { get; private set; }

    /// <summary>Binders wait for it.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Gives it what it is to show. Whoever overrides this takes the models apart with <see cref="ValidateArguments{T1}"/>.</summary>
    public virtual void Initialize(ViewModelBase? parent, object?[]? models)
    {
        if (!this.Exists()) return;
        Parent = parent;
        observedProperties ??= FindObserved();
        IsInitialized = true;
        if (IsRunning) TryStartObservers();
    }

    public virtual void UpdateModels(object?[]? models) { }

    public void NotifyPropertyChanged(string propertyName) => PropertyChanged.Tell(this, propertyName);

    /// <summary>A little later; never, if the object is switched off before.</summary>
    public void NotifyPropertyChanged(string propertyName, float delay) => StartRoutine(NotifyLater(propertyName, delay));

    /// <summary>Every binder below looks again.</summary>
    public void NotifyAllPropertiesChanged()
    {
        foreach (var property in ViewModelMethodCache.PropertiesOf(GetType())) NotifyPropertyChanged(property.Name);
    }

    protected override void OnEnabled() => TryStartObservers();

    protected override void OnDisabled() => observersActive = false;

    protected override void OnDestroyed()
    {
        observersActive = false;
        Destroyed.Tell();
    }

    private IEnumerator NotifyLater(string propertyName, float delay)
    {
        yield return Wait.Seconds(delay);
        NotifyPropertyChanged(propertyName);
    }
}
