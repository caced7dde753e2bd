/*
 * Builds a row that hands itself to its listeners when it is clicked: the button calls
 * OnCellSelectionButtonPushed, which raises OnCellSelected, and the listener reads the id from the
 * cell.
 */
using static Stage.Ui;

namespace Orvane.Ads.Engine.DebugMenu;

/// <summary>A row to choose.</summary>
public sealed class QADECell : Component
{
    private const float Height = 54;

    public event Action<QADECell>? OnCellSelected;

    public string id { get; private set; } = "";

    public static QADECell Build(SceneObject parent, string id, string text, Color? color = null)
    {
        var words = TextStyle.Body with { Color = color ?? TextStyle.Ink };
        var row = new Element(
                "Row", static box => (box.FixedWidth, box.FixedHeight, box.Padding) = (DebugMenuLayout.Width - 60, Height, new(20, 0)),
                Row(8, Line(text, words).With<Label>(static label => label.HasMarkup = false), Mark("arrow-right", 20, TextStyle.SoftInk)))
            .Add<PictureWidget>(static paper => paper.PictureName = "row").AsButton().Named(id);
        // The id is set and the click attached before the cell is returned, so the caller has only
        // to add its own listener.
        return row.Add<QADECell>(cell => cell.id = id).Do(static built => built.Get<Button>()!.Clicked += built.Get<QADECell>()!.OnCellSelectionButtonPushed)
            .Build(parent).Get<QADECell>()!;
    }

    public void OnCellSelectionButtonPushed() => OnCellSelected?.Invoke(this);
}
