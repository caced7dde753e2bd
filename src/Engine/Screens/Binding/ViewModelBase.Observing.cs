using System.Collections;
using System.Reflection;

/// <summary>Looking at the marked properties from time to time: one in each frame, so that no frame gets long.</summary>
public abstract partial class ViewModelBase
{
    private static object?[] _noArguments = [];
    private static float[] _periods = [.1f, .99f, 60];
    private static HashSet<object?> _seen = new(ReferenceEqualityComparer.Instance);

    private List<ObservableProperty>? observedProperties;
    private bool observersActive;
    private bool _observingEnabled = true;

    public bool observingEnabled
    {
        get => _observingEnabled;
        set
        {
            _observingEnabled = value;
            if (value) TryStartObservers();
            else observersActive = false;
        }
    }

    public void UpdateObservingEnabled() => observingEnabled = _observingEnabled;

    private List<ObservableProperty> FindObserved()
    {
        var found = new List<ObservableProperty>();
        foreach (var property in ViewModelMethodCache.PropertiesOf(GetType()))
            if (property.IsDefined(typeof(ObserveAttribute)))
                foreach (var mark in property.GetCustomAttributes<ObserveAttribute>()) found.Add(new(property, mark.frequency, mark.alwaysNew));
        return found;
    }

    private void TryStartObservers()
    {
        if (observersActive || !_observingEnabled || observedProperties is not { Count: > 0 }) return;
        observersActive = true;
        for (var frequency = ObserveFrequency.Frame; frequency <= ObserveFrequency.Minute; frequency++)
            if (observedProperties.Exists(property => property.freq == frequency)) StartRoutine(Observe(frequency));
    }

    private IEnumerator Observe(ObserveFrequency frequency)
    {
        var pause = Wait.Seconds(_periods[(int)frequency]);
        while (observersActive)
        {
            yield return pause;
            for (var i = 0; i < observedProperties!.Count; i++)
            {
                var property = observedProperties[i];
                if (property.freq != frequency) continue;
                if (ViewModelCacheManager.GetPropertyInfo(this, property.propInfo.Name) is { } getter)
                {
                    var value = DelegateSupport.FastInvoke(getter, this, _noArguments);
                    if (property.alwaysNew || HasChanged(property.lastValue, value))
                    {
                        NotifyPropertyChanged(property.propInfo.Name);
                        observedProperties[i] = property with { lastValue = value };
                    }
                }

                yield return null;
            }
        }
    }

    /// <summary>Lists are compared by what they hold, whatever its order.</summary>
    private static bool HasChanged(BindableValue before, BindableValue now)
    {
        if (before.Reference is not object?[] old || now.Reference is not object?[] current) return before != now;
        if (old.Length != current.Length) return true;
        _seen.Clear();
        foreach (var element in old) _seen.Add(element);
        var kept = 0;
        foreach (var element in current)
            if (_seen.Remove(element)) kept++;
        return kept != current.Length;
    }
}
