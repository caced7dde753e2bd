using System.Reflection;
using Orvane.Core.OstelUtil;

namespace Stage;

/// <summary>
/// Everything that can be copied onto the stage, by path. While a template is being built nothing is created; when its
/// function returns, the whole tree is created and enabled, parents first, before the copy is handed out.
/// </summary>
public static class Templates
{
    private static Dictionary<string, Template> _known = [];
    private static List<(string Prefix, Action<SceneObject, string> Build)> _families = [];
    private static List<(string Prefix, Type? Book, Action Register)> _later = [];
    private static bool _haveReadBooks;
    private static Dictionary<string, Type> _books = [];
    private static Type? _book;
    private static int _depth;

    public static bool IsBuilding => _depth > 0;

    /// <summary>All that somebody builds; of families those that were asked for.</summary>
    public static IReadOnlyList<Template> All
    {
        get
        {
            ReadBooks();
            ReadLater(null);
            return [.. _known.Values];
        }
    }

    /// <summary>Builds what stands in for a template that nobody has written yet.</summary>
    public static Action<SceneObject, string> Placeholder { get; set; } = TemplatePlaceholder.Build;

    public static void Add(string path, Action<SceneObject> build)
    {
        if (_book != null && !_books.TryAdd(path, _book) && _books[path] != _book)
            StageLog.Error($"{_books[path].Name} and {_book.Name} both write the template {path}: which of them counts is left to chance");
        _known[path] = new Template(path, build);
    }

    /// <summary>One function for all templates whose paths begin alike; it gets the rest of the path.</summary>
    public static void AddFamily(string prefix, Action<SceneObject, string> build) => _families.Add((prefix, build));

    /// <summary>Templates that take a while to list, and whose paths begin alike: they are added when somebody asks for one.</summary>
    public static void AddLater(string prefix, Action register) => _later.Add((prefix, _book, register));

    /// <summary>A look-up: null when nothing of that path can be built.</summary>
    public static Template? Find(string path)
    {
        ReadBooks();
        ReadLater(path);
        if (_known.TryGetValue(path, out var template)) return template;
        foreach (var (prefix, build) in _families)
            if (path.StartsWith(prefix, StringComparison.Ordinal))
                return _known[path] = new Template(path, root => build(root, path[prefix.Length..]));
        return null;
    }

    /// <summary>A copy of the template; of an unknown one a visible placeholder, which is logged once.</summary>
    public static SceneObject Copy(string path, SceneObject? parent = null)
    {
        if (Find(path) is { } template) return template.Copy(parent);
        StageLog.WarnOnce($"Nothing builds the template {path} yet: a placeholder stands in for it");
        return new Template(path, root => Placeholder(root, path)).Copy(parent);
    }

    /// <summary>Builds a tree that wakes as a whole, without naming it.</summary>
    public static SceneObject Build(string name, Action<SceneObject> build, SceneObject? parent = null) =>
        Build(new Template(name, build), name, parent, false);

    internal static SceneObject Build(Template template, string name, SceneObject? parent, bool asSample)
    {
        SceneObject root;
        _depth++;
        try
        {
            root = new SceneObject(name == "" ? template.Name : name, parent);
            template.Fill(root);
        }
        finally
        {
            _depth--;
        }

        if (asSample) World.RootList.Remove(root);
        else if (_depth == 0) root.Wake();
        return root;
    }

    internal static void ReadBooks()
    {
        if (_haveReadBooks) return;
        _haveReadBooks = true;
        foreach (var assembly in OstelAssemblies.GetScriptAssemblies())
            foreach (var type in assembly.GetTypes())
            {
                if (!type.IsDefined(typeof(TemplateBookAttribute), false)) continue;
                _book = type;
                type.GetMethod("Register", BindingFlags.Public | BindingFlags.Static)!.CreateDelegate<Action>()();
            }

        _book = null;
    }

    /// <summary>Those that the path may name; all for none.</summary>
    private static void ReadLater(string? path)
    {
        for (var i = _later.Count - 1; i >= 0; i--)
        {
            if (path != null && !path.StartsWith(_later[i].Prefix, StringComparison.Ordinal)) continue;
            (_, _book, var register) = _later[i];
            _later.RemoveAt(i);
            register();
            _book = null;
        }
    }
}
