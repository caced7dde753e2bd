using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>A sheet on which related components stand side by side, each above what it is for.</summary>
internal static class WidgetShelf
{
    private const float Width = 268, Height = 156;

    public static SceneObject Show(string title, params ReadOnlySpan<(string For, Element Thing)> places) => Show(title, static _ => { }, places);

    /// <summary>With what all of them need on the sheet itself.</summary>
    public static SceneObject Show(string title, Action<SceneObject> prepare, params ReadOnlySpan<(string For, Element Thing)> places) =>
        Sheet(title, places).Do(prepare).Build(Dialogs.Build());

    public static Element Sheet(string title, params ReadOnlySpan<(string For, Element Thing)> places)
    {
        List<Element> cells = [];
        foreach (var (use, thing) in places)
            cells.Add(
                Frame("row", 10, 8, Column(4, Stack(thing).Sized(Width - 20, Height - 52), Text(use, TextStyle.Note.Sized(16)).Sized(Width - 20, 36)))
                    .Sized(Width, Height));
        return Dialog("teal", title, Column(10, Space(0, 8), Grid(4, 8, [.. cells])), 1180);
    }
}
