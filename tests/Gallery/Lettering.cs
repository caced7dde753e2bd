using System.Numerics;
using Stage;
using static Stage.Ui;

namespace Gallery;

/// <summary>Ways to write, markup, effects, letters that move, and letters of the system's fonts.</summary>
[TemplateBook]
internal static class Lettering
{
    public static void Register() => Scenes.Add("Lettering", Build);

    private static void Build()
    {
        LetterFont.Symbols[":coin:"] = "coin";
        var root = UiRoot.Create();
        root.Object.GetBelow<Camera>()!.Background = Color.Hex("EBDEC3");
        Row(
            40,
            Column(
                8, Text("Title", TextStyle.Title), Text("Headline", TextStyle.Headline), Text("Lead", TextStyle.Lead), Text("Body"),
                Text("Note", TextStyle.Note),
                Text("1 234 567", TextStyle.Figure), Text("+12", TextStyle.BigFigure), Text("Press", TextStyle.Press),
                Text("Small press", TextStyle.SmallPress),
                Text("Plate", TextStyle.Plate)),
            Column(
                10, Text("[b]bold[/b] [i]slanted[/i] [u]below[/u] [s]through[/s]"), Text("H[sub]2[/sub]O and 5[sup]th[/sup]"),
                Text("[C0392B]red [2E86C1]blue[-] red[-] [80]half[FF] full"), Text("Play on for :coin: 900"), Text("a [url=PP][u]link[/u][/url] in a text"),
                Text("Ünïcödé, Łódź, Привет, Ελλάδα"), Text("日本語 中文 한국어 ★ ☺ 🍑"),
                Effect("Shadow", TextEffect.Shadow), Effect("Outline", TextEffect.Outline8), Effect("Double shadow", TextEffect.DoubleShadow),
                Text("Gradient", TextStyle.Headline).With<Label>(label =>
                    (label.HasGradient, label.Color, label.GradientTop, label.GradientBottom) = (true, Color.White, Color.Hex("F39C12"), Color.Hex("8E44AD")))),
            Column(
                14, Text("Letters can dance!", TextStyle.Title.On("violet")).With<Label>(label => label.MoveLetters = Dance),
                Text("A text whose lines are about equally long, whatever its words", TextStyle.Body).Sized(300, 60),
                Text("This one is too long and made smaller", TextStyle.Lead).Sized(220, 30),
                Text("This one is too long and ends", TextStyle.Lead)
                    .With<Label>(label => (label.Overflow, label.HasEllipsis) = (TextOverflow.Clamp, true))
                    .Sized(220, 32),
                Field("Plum garden", 260).Named("Field"))).Build(root.Object);
    }

    private static Element Effect(string text, TextEffect effect) => Text(text, TextStyle.Headline).With<Label>(label =>
    {
        (label.Effect, label.Color, label.EffectColor, label.EffectDistance) = (effect, Color.Hex("F9E79F"), Color.Hex("6E1533"), new(1.5f, 1.5f));
        if (effect != TextEffect.DoubleShadow) return;
        (label.EffectColor2, label.EffectDistance2) = (label.EffectColor, label.EffectDistance); // the second lies over the first
        (label.EffectColor, label.EffectDistance) = (Color.Hex("2E86C1"), new(3, 3));
    });

    private static void Dance(LetterPose[] letters, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var wave = MathF.Sin(i * .7f);
            letters[i].Shift = new Vector2(0, wave * 8);
            letters[i].Angle = wave * 15;
        }
    }
}
