namespace Stage;

/// <summary>A striped box, as large as a piece on a board and as an icon on a screen.</summary>
internal static class TemplatePlaceholder
{
    private const int Size = Placeholder.Size / 2;

    public static void Build(SceneObject root, string path)
    {
        var box = new Picture(path, Placeholder.Page) { Width = Size, Height = Size, PivotX = Size / 2f, PivotY = Size / 2f };
        if (Layers.Name(root.Layer) == UiRoot.LayerName) root.Add<PictureWidget>(w => (w.Picture, w.Width, w.Height) = (box, Size, Size));
        else root.Add<SpriteRenderer>(s => s.Picture = box);
    }
}
