using System.Diagnostics.CodeAnalysis;

namespace Stage;

/// <summary>All pictures and letters of the game by name. What asks first loads the index; pages are read when they are first drawn.</summary>
public static class PictureAtlas
{
    private static AtlasReader? _content;
    private static Dictionary<string, Picture> _missing = [];

    /// <summary>Where to look for a picture that the program hasn't brought along.</summary>
    public static Func<string, Picture?>? FindElsewhere { get; set; }

    /// <summary>Whether one that can't be found is still to come: where it belongs, there is nothing until then.</summary>
    public static Func<string, bool>? IsComing { get; set; }

    /// <summary>All pictures, in the order in which they were painted.</summary>
    public static IReadOnlyCollection<Picture> All => Content.Pictures.Values;

    /// <summary>All templates for which it is written down what they show.</summary>
    public static IReadOnlyCollection<string> TemplatePaths => [.. Content.Templates.Keys];

    internal static AtlasReader Content
    {
        get
        {
            if (_content == null)
                Load(ContentFolder.At("pictures"));
            return _content;
        }
    }

    /// <summary>Reads the index of a folder of built pictures.</summary>
    [MemberNotNull(nameof(_content))]
    public static void Load(string folder) => _content = new AtlasReader(folder);

    /// <summary>The picture; one that is missing is logged once and shown as a striped box.</summary>
    public static Picture Find(string name) => Look(name) ?? Missing(name);

    /// <summary>The picture, or null without a word.</summary>
    public static Picture? Look(string name) => Content.Pictures.GetValueOrDefault(name) ?? FindElsewhere?.Invoke(name);

    /// <summary>
    /// See <see cref="Picture.Announce"/>. A name that no picture has is told of here already, whether it is ever drawn or not. Doesn't load the index for it.
    /// </summary>
    public static void Announce(string name)
    {
        if (_content != null && name != "") Find(name).Announce();
    }

    /// <summary>The pages on which these pictures are, to have them brought ahead.</summary>
    public static IEnumerable<PicturePage> PagesOf(params IEnumerable<string> names) =>
        names.Select(Look).OfType<Picture>().Select(static picture => picture.Page).Distinct();

    /// <summary>
    /// What a template shows: one picture, or one for each of its levels, states or frames. Empty if nothing was painted for it.
    /// </summary>
    public static IReadOnlyList<Picture> OfTemplate(string path)
    {
        if (Content.Templates.TryGetValue(path, out var pictures))
            return pictures;
        return Look(path[(path.LastIndexOf('/') + 1)..]) is { } picture ? Content.Templates[path] = [picture] : [];
    }

    private static Picture Missing(string name)
    {
        if (_missing.TryGetValue(name, out var known))
            return known;
        if (IsComing?.Invoke(name) == true) return new Picture(name, Placeholder.Nothing) { Width = 1, Height = 1 };
        StageLog.Error($"There is no picture named {name}: a striped box stands in for it");
        return _missing[name] = new Picture(name, Placeholder.Page)
        {
            Width = Placeholder.Size / 2, Height = Placeholder.Size / 2, PivotX = Placeholder.Size / 4, PivotY = Placeholder.Size / 4,
        };
    }
}
