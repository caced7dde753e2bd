using static Stage.Ui;

/// <summary>What several of the squads' screens show.</summary>
internal static class SquadParts
{
    private const float Shadow = 208f / 192; // the picture is so much larger than the badge

    public static string BadgePicture(int badge) => FormattableString.Invariant($"SquadBadge_{badge}");

    public static Element Badge(int badge, float size) => Icon(BadgePicture(badge), size * Shadow).Named("Badge");

    /// <summary>A name, and below it something smaller. Others have written both.</summary>
    /// <param name="lines">So many the smaller one may take before it shrinks.</param>
    public static Element Named(string name, string note, int lines = 1) => Column(
        0,
        Line(name).Named("Name").AsWritten().With<Label>(static label => label.MaxLines = 1),
        Line(note, TextStyle.Note).Named("Note").AsWritten().With<Label>(label => label.MaxLines = lines))
        .Growing();

    public static Element Crowns(long crowns, float width = 110) =>
        Row(8, Icon("crown", 32), Text(LocaleFormatter.formatNumber(crowns), TextStyle.Figure).Named("Crowns")).Sized(width, 36);

    /// <summary>At the corner of a button: what pressing it brings the squad.</summary>
    public static Element Worth(int crowns) => Chip("white", "+" + LocaleFormatter.formatNumber(crowns), "crown", 26).Named("Worth");

    /// <summary>A picture, a number, and what it counts.</summary>
    public static Element Count(string picture, long number, string what, float width) =>
        Column(0, Icon(picture, 44), Text(LocaleFormatter.formatNumber(number), TextStyle.Figure), Text(QLoc.T("Dialogs", what), TextStyle.Note)).Sized(width);
}
