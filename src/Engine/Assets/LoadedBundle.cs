/// <summary>A bundle of content that is in memory. Its things stand in a folder of its own.</summary>
public sealed class LoadedBundle
{
    private const string PrefixFormat = "Assets/DownloadableContent/{0}/";

    public LoadedBundle(AssetBundle? bundle, long size)
        : this(bundle, string.Format(PrefixFormat, bundle?.Name)) => Size = size;

    public LoadedBundle(AssetBundle? bundle, string prefixPath)
    {
        Bundle = bundle;
        PrefixPath = prefixPath;
    }

    public string PrefixPath { get; }

    public AssetBundle? Bundle { get; private set; }

    public long Size { get; }

    public string? Filename => Bundle?.Name;

    public bool Contains(string name, bool usePrefix = true) => Bundle != null && Bundle.Contains(FullName(name, usePrefix));

    /// <summary>Of a kind of component: the one that the template of that name has.</summary>
    public T? LoadAsset<T>(string name, bool usePrefix = true) where T : class
    {
        if (Bundle == null) return null;
        var fullName = FullName(name, usePrefix);
        if (!typeof(Component).IsAssignableFrom(typeof(T))) return Bundle.Load<T>(fullName);
        return Bundle.Load<Template>(fullName)?.Sample.Get<T>();
    }

    /// <summary>What is in memory is there at once: the callback comes before this returns.</summary>
    public void LoadAssetAsyncWithCallback<T>(string name, Action<T?>? callback) where T : class =>
        CallbackUtil.SafeCallback(callback, LoadAsset<T>(name));

    public void Clean()
    {
        Bundle?.Unload();
        Bundle = null;
    }

    private string FullName(string name, bool usePrefix) => usePrefix ? PrefixPath + name : name;
}
