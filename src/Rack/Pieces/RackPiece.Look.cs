namespace CoreRack;

/// <summary>The template from which the piece is drawn, if its colour alone doesn't say it.</summary>
public abstract partial class RackPiece
{
    public Template? customGraphicTemplate { get => _rare?.Look; set => HasRare.Look = value; }

    public virtual Template? CustomGraphicTemplate => customGraphicTemplate;

    /// <summary>A copy, called like its template.</summary>
    public virtual SceneObject? InstantiateGraphicObject()
    {
        if (CustomGraphicTemplate is not { } template) return null;
        var copy = template.Copy();
        copy.Name = template.Name;
        return copy;
    }

    /// <summary>What a piece of that name is drawn with.</summary>
    public static string GetLookPath(string name) => "RackArt/RackItem_" + name;

    /// <summary>The same for a kind that is always drawn with it.</summary>
    protected void LoadLook(string name, ref Template? template) => LoadCustomGraphicTemplate(GetLookPath(name), ref template);

    /// <summary>A kind keeps its template, which all its pieces share.</summary>
    public void LoadCustomGraphicTemplate(string path, ref Template? template)
    {
        if (!_rack.DisableGraphics) customGraphicTemplate = template ??= Templates.Find(path) ?? StandIn(path);
    }

    /// <summary>A piece that nobody has painted must be seen, or the player touches an empty cell.</summary>
    private static Template StandIn(string path)
    {
        StageLog.Error($"There is no picture {path[(path.LastIndexOf('/') + 1)..]}: paint it, or name another one for it in content/pictures/templates.txt");
        return new Template(path, root => Templates.Placeholder(root, path));
    }
}
