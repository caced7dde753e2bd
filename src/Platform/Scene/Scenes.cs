namespace Stage;

/// <summary>
/// Scenes by name: each is a function that puts its objects on the stage. Loading one takes the others away, or puts it
/// beside them.
/// </summary>
public static class Scenes
{
    private static Dictionary<string, Action> _known = [];
    private static List<string> _loaded = [];
    private static List<SceneLoad> _coming = [];

    /// <summary>Where new objects without a parent belong.</summary>
    public static string Active { get; set; } = "";

    public static IReadOnlyList<string> Loaded => _loaded;

    public static event Action<string>? Arrived;
    public static event Action<string>? Left;

    /// <summary>Says how a scene is built. Usually from a <see cref="TemplateBookAttribute">template book</see>.</summary>
    public static void Add(string name, Action build) => _known[name] = build;

    public static bool IsKnown(string name)
    {
        Templates.ReadBooks();
        return _known.ContainsKey(name);
    }

    public static bool IsLoaded(string name) => _loaded.Contains(name);

    /// <summary>Takes all other scenes away, and builds this one at the beginning of the next tick.</summary>
    public static SceneLoad Load(string name) => Ask(name, false);

    public static SceneLoad LoadBeside(string name) => Ask(name, true);

    /// <summary>Destroys what belongs to the scene.</summary>
    public static void Unload(string name)
    {
        if (!_loaded.Remove(name)) return;
        for (var i = World.RootList.Count - 1; i >= 0; i--)
            if (World.RootList[i].Scene == name) World.RootList[i].Destroy();
        if (Active == name) Active = _loaded.Count > 0 ? _loaded[0] : "";
        Left.Tell(name);
    }

    /// <summary>The object outlives all scenes.</summary>
    public static void Keep(SceneObject thing) => thing.Scene = "";

    internal static void Arrive()
    {
        if (_coming.Count == 0) return;
        SceneLoad[] coming = [.. _coming];
        _coming.Clear();
        foreach (var load in coming)
        {
            if (!load.IsBeside)
                for (var i = _loaded.Count - 1; i >= 0; i--) Unload(_loaded[i]);
            var before = Active;
            Active = load.Scene;
            _loaded.Add(load.Scene);
            try
            {
                _known[load.Scene]();
            }
            catch (Exception error)
            {
                load.Error = error;
                StageLog.Error($"The scene {load.Scene} could not be built", error);
            }

            if (load.IsBeside && before != "") Active = before;
            StageClock.SceneStart = StageClock.Now;
            load.IsDone = true;
            Arrived.Tell(load.Scene);
        }
    }

    private static SceneLoad Ask(string name, bool beside)
    {
        var load = new SceneLoad(name, beside);
        if (IsKnown(name))
        {
            _coming.Add(load);
            return load;
        }

        load.Error = new KeyNotFoundException($"No scene is called {name}");
        load.IsDone = true;
        StageLog.Error(load.Error.Message);
        return load;
    }
}
