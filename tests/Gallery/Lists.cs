using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Lists that scroll, one of them a thousand rows long, and choices that drop down.</summary>
[TemplateBook]
internal static class Lists
{
    private static readonly string[] _animals = ["fox", "owl", "cat", "bear", "mouse", "badger", "rabbit", "duck", "frog", "hedgehog"];

    public static void Register() => Scenes.Add("Lists", Build);

    private static void Build()
    {
        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("5D5577");
        Dialog("teal", "Letters", Column(
            18, Space(680, 14),
            Row(
                30, Rows(500, 420, 86, 1000, Letter, Show),
                Column(
                    20, Choice("Deutsch", 240, "English", "Deutsch", "Français"), Space(0, 150),
                    Scroll(
                        240, 180,
                        Text(
                            "A long text about the garden, its plums and its pears, which nobody reads to its end, but everybody may. It has several lines."))))),
            900).Corner(Close()).Build(root.Object);
    }

    private static Element Letter() => Frame("row", 16, 0, Row(14, Icon("fox", 58), Line("").Sized(0, 76).Growing(), Button("green", "Take", 112, 46)));

    private static void Show(SceneObject row, int index)
    {
        row.GetBelow<Label>()!.Text = $"Letter {index + 1}";
        row.Find("Icon")!.Get<PictureWidget>()!.PictureName = _animals[index % _animals.Length];
    }
}
