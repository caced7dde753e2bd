using System.Numerics;

namespace Stage;

/// <summary>What is read: ribbons, plates, purses, bubbles.</summary>
public static partial class Ui
{
    public static Element Ribbon(string colour, string text, float height = 62) => Plated(
        "Ribbon", "ribbon-" + colour, height * 3.2f, height, height * .5f, height * .13f, Text(text, TextStyle.Title.Sized(height * .62f).On(colour)));

    /// <summary>A small enamel plate with a word or a number.</summary>
    public static Element Chip(string colour, string text, string icon = "", float height = 28)
    {
        var words = Text(text, colour == "white" ? TextStyle.Figure.Sized(height * .62f) : TextStyle.Plate.Sized(height * .6f).On(colour));
        return Plated("Chip", "plate-" + colour, height, height, height * .36f, 0, icon == "" ? words : Row(height * .18f, Icon(icon, height * .9f), words));
    }

    public static Element Timer(string left, float height = 28) => Chip("blue", left, "clock", height).Named("Timer");

    public static Element Price(string amount, string money = "coin", float height = 28) => Chip("white", amount, money, height).Named("Price");

    public static Element Badge(string number, string colour = "red") => Chip(colour, number, "", 27).Named("Badge");

    public static Element Flag(string colour, string text) => Plated(
        "Flag", "flag-" + colour, 0, 28, 16, 0, Row(0, Text(text, TextStyle.Plate.Sized(16).On(colour)), Space(6)));

    /// <summary>What one owns: a picture, the amount, and a plus where more can be bought.</summary>
    public static Element Purse(string icon, string amount, bool more = true, float width = 158)
    {
        var figure = Text(amount, TextStyle.Figure).Named("Amount").Sized(width - (more ? 80 : 58), 30);
        var purse = new Element("Purse", box => (box.FixedWidth, box.FixedHeight) = (width, 44))
            .Over(.5f, .5f, Icon("pill").Named("Back").Shape(box => (box.FixedWidth, box.FixedHeight) = (width - (more ? 18 : 14), 42)), more ? 5 : 7)
            .Over(0, .5f, Icon(icon, 52), 20)
            .Over(.5f, .5f, figure, more ? 6 : 17);
        return more ? purse.Over(1, .5f, Press("round-green", Mark("plus", 18, TextStyle.Cream), 34).Named("More"), -8, 1) : purse;
    }

    /// <summary>A drawn line with two leaves in its middle.</summary>
    public static Element Divider(float width)
    {
        var half = width / 2 - 14;
        return new Element("Divider", box => (box.FixedWidth, box.FixedHeight) = (width, 14))
            .Over(1, .5f, Icon("rule").Shape(box => (box.FixedWidth, box.FixedHeight) = (half, 6)), -half / 2)
            .Over(0, .5f, Icon("rule").Shape(box => (box.FixedWidth, box.FixedHeight) = (half, 6)).With<PictureWidget>(rule => rule.MirrorX = true), half / 2)
            .Over(.5f, .5f, Icon("leaves", 14), 0, -2);
    }

    /// <summary>A message that slides in and leaves again.</summary>
    public static Element Toaster(string icon, string title, string text) => Frame("panel-medium", 20, 14, Row(
        14, Icon(icon, 54), Column(0, Line(title).Named("Title"), Line(text, TextStyle.Note).Named("Description")).Sized(230, 50)));

    /// <summary>A bubble of speech whose tail leaves its lower edge at a place from 0 to 1.</summary>
    public static Element Speech(string text, float width, float tail = .3f) =>
        Tailed("speech", Frame("speech", 22, 16, Text(text)), width, tail, 28);

    /// <summary>A short dark hint about what lies below it.</summary>
    public static Element Tip(string text, float width, float tail = .3f) =>
        Tailed("tip", Frame("tip", 16, 10, Text(text, TextStyle.Note with { Color = TextStyle.Cream })), width, tail, 18);

    private static Element Tailed(string kind, Element bubble, float width, float place, float tail) =>
        bubble.Shape(box => box.MostWidth = width).Over(place, 1, Icon(kind + "-tail", tail), 0, tail * .45f);
}
