using static Stage.Ui;

/// <summary>The tools of an offer in a row that has a place for each.</summary>
public sealed class PowerupBundle : Component
{
    public List<PictureWidget> SpriteHelpers = [];
    public Label? CountLabel;

    public static Element Layout(int tools, float size)
    {
        var bundle = new PowerupBundle();
        return Row(8, [.. Enumerable.Range(0, tools).Select(_ => Icon("", size).With<PictureWidget>(bundle.SpriteHelpers.Add))]).Do(row => row.Add(bundle));
    }

    /// <summary>Nothing happens when they are more, or fewer.</summary>
    public void Setup(IReadOnlyList<ProtoPowerup> tools)
    {
        if (tools.Count != SpriteHelpers.Count) return;
        Object.IsActive = true;
        for (var i = 0; i < tools.Count; i++) SpriteHelpers[i].PictureName = tools[i].iconName ?? "";
    }

    public void Disable()
    {
        if (CountLabel.Exists()) CountLabel.Object.IsActive = false;
        Object.IsActive = false;
    }
}
