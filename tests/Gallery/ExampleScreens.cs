using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Screens of the game as they were painted first, put together from the real widgets.</summary>
[TemplateBook]
internal static class ExampleScreens
{
    public static void Register()
    {
        Scenes.Add("BeforeLevel", () => Show(BeforeLevel()));
        Scenes.Add("Settings", () =>
            Show(Settings("Settings", "Music", "Sounds", "Show hints", "Full screen", "Language", "English", "Help", "About", "Quit game")));
        Scenes.Add("SettingsGerman", () => Show(Settings(
            "Einstellungen", "Musik", "Geräusche", "Hinweise zeigen", "Ganzer Bildschirm", "Sprache", "Deutsch", "Hilfe", "Über das Spiel", "Spiel beenden")));
    }

    private static Element BeforeLevel() => Dialog("rose", "Level 24", Column(
        12, Space(400, 10), Text("Goals", TextStyle.Lead),
        Row(48, Goal("18", Icon("RackItem_Red", 88)), Goal("6", Stack(Icon("RackItem_Orange", 88), Icon("Hazard_Ice_1", 88)))),
        Divider(330), Text("Take something along", TextStyle.Lead),
        Row(18, Helper("rocket", "2"), Helper("basket", ""), Helper("prize", "4")),
        Space(0, 6), Button("green", "Play", 280, 84).With<Button>(play => play.IsDefault = true))).Corner(Close());

    private static Element Goal(string count, Element piece) => Column(2, piece.Sized(106, 106), Text(count, TextStyle.Figure.Sized(35)));

    /// <summary>A helper with the number one has, or with a tick once it is chosen.</summary>
    private static Element Helper(string icon, string left) => left == ""
        ? Press("square-amber", Icon(icon, 70), 98).Over(.88f, .9f, Press("round-green", Mark("tick", 18, TextStyle.Cream), 32))
        : Press("square-white", Icon(icon, 70), 98).Over(.88f, .9f, Badge(left, "blue"));

    private static Element Settings(params string[] words) => Dialog("rose", words[0], Column(
        12, Space(520, 12),
        Setting("music", words[1], Slider(.7f, 200)), Setting("sound", words[2], Slider(.45f, 200)),
        Setting("question", words[3], Switch(true)), Setting("full-screen", words[4], Switch(false)),
        Setting("words", words[5], Button("blue", words[6], 150, 46, "language")),
        Space(0, 4), Row(16, Button("white", words[7], 130), Button("white", words[8], 130), Button("red", words[9], 130))), 640).Corner(Close());

    private static Element Setting(string mark, string name, Element control) =>
        Frame("row", 20, 0, Row(16, Mark(mark, 32, TextStyle.SoftInk), Line(name), Row(0, Spring(), control).Sized(214, 60)));

    private static void Show(Element screen)
    {
        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("5D5577");
        screen.Build(root.Object);
    }
}
