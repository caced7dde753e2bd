namespace Stage;

/// <summary>
/// Things that can be asked for by a name with an extension: .prefab a <see cref="Template"/>, .wav a <see cref="SoundClip"/>, .png and .tga
/// a <see cref="Picture"/>, .controller an <see cref="AnimatorTable"/>, .asset whatever data it is.
/// </summary>
public abstract class AssetBundle
{
    public abstract string Name { get; }

    public abstract bool Contains(string name);

    /// <summary>Null if there is nothing of that name and kind.</summary>
    public abstract object? Load(string name, Type kind);

    public T? Load<T>(string name) where T : class => Load(name, typeof(T)) as T;

    /// <summary>Its things can't be asked for any more; those in use stay.</summary>
    public virtual void Unload() { }
}
