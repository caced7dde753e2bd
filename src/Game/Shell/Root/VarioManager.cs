using System.Collections;

/// <summary>Experiments of the publisher. None reaches this build: each record keeps the values that the game's data gives it.</summary>
public class VarioManager : Component
{
    private readonly Dictionary<string, string> _attributes = [];

    /// <summary>The answers are about to be asked for: whoever knows something about this player and his machine says it now.</summary>
    public static event Action<VarioManager>? OnUpdateAttributes;

    /// <summary>What an experiment makes of a field of the game's data; null when it leaves it alone.</summary>
    public static event Action<ProtoDataOverride, string?>? OnOverrideValue;

    public static void RaiseOverrideValue(ProtoDataOverride entry, string? value) => OnOverrideValue.Tell(entry, value);

    public IReadOnlyDictionary<string, string> Attributes => _attributes;

    public void AddAttribute(string name, string value) => _attributes[name] = value;

    protected override void OnCreated() => JXStartupManager.AddInitializer(StartupInitializer, typeof(JXOrvaneAuthInitializer));

    private IEnumerator StartupInitializer()
    {
        OnUpdateAttributes.Tell(this);
        yield break;
    }
}
