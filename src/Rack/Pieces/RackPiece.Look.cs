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
        if (!_rack.DisableGraphics) customGraphicTemplate = template ??= Templates.Find(path);
    }
}
