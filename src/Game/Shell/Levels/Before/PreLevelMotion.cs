/// <summary>How the sheet before a level comes and goes while the row of levels stays.</summary>
internal static class PreLevelMotion
{
    public const string Intro = "changelevel_intro";
    public const string Outro = "changelevel_outro";

    private const string Sheet = "Sheet";

    public static AnimatorTable Table => new AnimatorTable(
            new("Away", new Clip("Away", .01f).Switch(Sheet, (0, false))),
            new("Coming", new Clip("Coming", .3f).Switch(Sheet, (0, true)).Between(Ease.OutBack).Scale(Sheet, (0, .8f), (.3f, 1)), "There"),
            new("There"),
            new("Going", new Clip("Going", .16f).Between(Ease.InQuad).Scale(Sheet, (0, 1), (.16f, .8f)), "Away"))
        .On(Intro, "Coming").On(Outro, "Going", "There").On(Outro, "Going", "Coming");
}
