using Orvane.Core.Util;

/// <summary>Knows which of the loaded atlases holds a picture; the one that was added first wins.</summary>
public class JXIconManager : Component
{
    private const string ListInfo = "JXUIManagerListInfo";

    private static JXIconManager? _instance;

    private readonly SODictionary<IconAtlas> _atlases = [];
    private readonly Dictionary<string, IconAtlas> _spriteToAtlasCache = [];

    public static JXIconManager? Instance => _instance.OrNull();

    /// <summary>Loads the atlases that the game's data lists, those of its last record first.</summary>
    public void Init()
    {
        _instance = this;
        _atlases.Clear();
        var lists = JXProtoDatabase.GetTopLevelMultiscopeEntries<ProtoUIManagerData>(ListInfo);
        for (var i = lists.Count - 1; i >= 0; i--)
            foreach (var path in lists[i].atlasTemplates ?? []) LoadAtlas(path);
    }

    public void LoadAtlas(string path)
    {
        if (!_atlases.ContainsKey(path) && JXAssetManager.Load<IconAtlas>(path) is { } atlas) _atlases.Add(path, atlas);
    }

    /// <summary>Whoever has been told of it may go on using it.</summary>
    public void UnloadAtlas(string path) => _atlases.Remove(path);

    public IconAtlas? GetAtlasForSpriteName(string? spriteName)
    {
        if (!this.Exists() || string.IsNullOrEmpty(spriteName)) return null;
        if (_spriteToAtlasCache.TryGetValue(spriteName, out var known)) return known;
        foreach (var path in _atlases.Keys)
            if (_atlases[path] is var atlas && atlas.GetSprite(spriteName) != null) return _spriteToAtlasCache[spriteName] = atlas;
        return null;
    }

    public Picture? GetSpriteWithName(string? spriteName)
    {
        if (!this.Exists() || string.IsNullOrEmpty(spriteName)) return null;
        foreach (var path in _atlases.Keys)
            if (_atlases[path].GetSprite(spriteName) is { } sprite) return sprite;
        return null;
    }

    protected override void OnDestroyed()
    {
        _atlases.Clear();
        if (_instance == this) _instance = null;
    }
}
