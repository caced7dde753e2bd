using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Words that move, fit, or lead somewhere.</summary>
[TemplateBook]
internal static class Letters
{
    public static void Register() => Scenes.Add("Letters", static () => WidgetShelf.Show("Words and figures",
        ("Writes itself",
            Text("Dear Marzel, the pears are ripe. Bring the large basket, and somebody tall.")
                .Sized(230, 80)
                .With<Label>(static label => label.Object.Add<UILabelAnimate>(static letters =>
                    (letters.Animator, letters.AnimateOnStart) = (new() { AlwaysRestartAnimOnBind = true }, true)))),
        ("A counter that pops", Counted(static thing => thing.Add<UIPopEffect>().SetupAndStart(.12f, .2f, 1.3f))),
        ("One that hops", Counted(static thing => thing.Add<UIBounceEffect>().SetupAndStart(.12f, .16f, 16))),
        (
            "Links in a text: a click opens the page",
            Text("We keep to our [url=TOS][u]rules[/u][/url] and to what we say about [url=PP][u]your data[/u][/url].")
                .Sized(230, 80)
                .With<Label>(static label =>
                {
                    label.Object.Add<HitArea>();
                    label.Object.Add<UIClickableLinkHandler>();
                })),
        (
            "Plums in Hebrew and in Arabic, which run from right to left",
            Text("12 plums: \u05E9\u05D6\u05D9\u05E4\u05D9\u05DD (12), \u0628\u0631\u0642\u0648\u0642").Sized(230, 60)),
        ("As large as its place allows",
            Text("Plum")
                .Sized(200, 60)
                .With<Label>(static label =>
                    label.Object.Add<JXScaledLabel>(scaled => (scaled.Label, scaled.MinScale, scaled.MaxScale, scaled.MaxWidth) = (label, 12, 60, 150)))),
        ("A field with its caption", Column(2, Text("Name of your garden", TextStyle.Note), Field("Plum hill", 200)).Add<LabelledTextBox>(static box =>
            (box.Label, box.Input) = (box.Object.GetBelow<Label>(true), box.Object.GetBelow<TextInput>(true)))),
        ("A page to write on", LongField(230, 90, "Dear neighbour")),
        ("A clock that goes right", Icon("round-white", 90).Do(static face =>
        {
            var (hour, minute) = (Hand(face, 22, 7), Hand(face, 32, 4));
            face.Add<LiveClockHands>(clock => (clock.hourHand, clock.minuteHand, clock.reverseRotation) = (hour, minute, true));
        }))));

    private static Element Counted(Action<SceneObject> pop) => Text("0", TextStyle.Title).Sized(120, 60).With<Label>(label =>
    {
        var count = 0;
        label.CallEvery(1, 1.2f, () =>
        {
            label.Text = $"{++count}";
            pop(label.Object);
        });
    });

    private static SceneObject Hand(SceneObject face, float length, float width) => face.AddChild("Hand", hand => hand.AddChild("Line").Add<FlatWidget>(line =>
        (line.Width, line.Height, line.Pivot, line.Depth, line.Color) = (width, length, Pivot.Bottom, 5, TextStyle.Ink)));
}
