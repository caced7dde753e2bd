/// <summary>The nails for posters on both wings of a door.</summary>
internal sealed class DoorPosters : Component
{
    private const float Height = 336;
    private const float Width = 235;

    private readonly List<(PictureWidget Sheet, Label Words)> _nails = [];

    public void AddNail(SceneObject wing, int side) => wing.AddChild("Poster", nail =>
    {
        nail.LocalPosition = new(side * 84, 10, 0);
        nail.Angle = side * -4;
        var sheet = nail.Add<PictureWidget>(static sheet => (sheet.Width, sheet.Height, sheet.Depth) = (Width, Height, 1));
        nail.AddChild("Words", words =>
        {
            words.LocalPosition = new(0, -131, 0);
            _nails.Add(
                (sheet,
                    words.Add<Label>(static label =>
                        (label.Style, label.Width, label.Height, label.Depth, label.MaxLines) = (TextStyle.Body.Sized(16), 190, 40, 2, 2))));
        });
    });

    /// <summary>When the door begins to close.</summary>
    public void Hang()
    {
        var posters = TravelPosterManager.Instance.OrNull()?.Hang() ?? [];
        for (var i = 0; i < _nails.Count; i++)
        {
            var (sheet, words) = _nails[i];
            sheet.Object.IsActive = i < posters.Length;
            if (i < posters.Length) (sheet.PictureName, words.Text) = (posters[i].assetPath, QLoc.T("Dialogs", posters[i].assetPath + "_name"));
        }
    }
}
