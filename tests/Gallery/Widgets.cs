using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Every word of the layout, row by row.</summary>
[TemplateBook]
internal static class Widgets
{
    public static void Register() => Scenes.Add("Widgets", Build);

    private static void Build()
    {
        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("EBDEC3");
        Column(
            20,
            Row(
                18, Purse("coin", "1 240"), Purse("star", "7", false, 116), Timer("2 d 5 h"), Timer("04:59", 36), Price("300"), Price("12", "gem", 36),
                Badge("3"), Badge("99", "blue"), Badge("12", "green"), Flag("red", "New"), Flag("gold", "Best value")),
            Row(
                24, Stars(.7f, 280), Bar("blue", .4f, 170), Bar("violet", .8f, 120, 30), Slider(.5f, 170), Switch(true), Switch(false), Check(true),
                Check(false, 1)),
            Row(
                24, Toaster("trophy", "Ten levels in a row!", "A silver chest is waiting."), Speech("Good morning! The plums are ripe.", 230, .7f),
                Tip("Full again in 12 minutes", 180, .7f), Dots(5, 1), Icon("windmill", 60)),
            Row(
                24, Button("green", "Play", 170, 72), Button("amber", "Buy", 120, 48, "coin", "300"), Button("blue", "Ask", 100), Button("red", "Quit", 100),
                Button("white", "Later", 100), Press("square-white", Icon("hammer", 52), 72).Over(.86f, .94f, Badge("3", "green")), Close()),
            Row(110, Ribbon("rose", "Level 24", 50), Ribbon("teal", "Inbox", 40), Field("Plum garden", 260), Field("", 200, "Your name")),
            Row(24, Button("green", "Play", 460, 78), Button("green", "Not now", 150).With<Button>(button => button.IsUsable = false),
                Slider(.5f, 150).With<Slider>(slider => slider.IsUsable = false), Switch(true).With<Toggle>(toggle => toggle.IsUsable = false),
                Switch(false).With<Toggle>(toggle => toggle.IsUsable = false), Check(true).With<Toggle>(toggle => toggle.IsUsable = false))).Build(root.Object);
    }
}
