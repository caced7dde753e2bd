namespace Stage;

/// <summary>The ears of the game: sounds with a place are heard from here.</summary>
public sealed class Listener : Component
{
    private static Listener? _current;

    public static Listener? Current => _current.OrNull();

    protected override void OnEnabled() => _current = this;

    protected override void OnDisabled()
    {
        if (_current == this) _current = null;
    }
}
