/// <summary>How the sheet before a level comes and goes while the row of levels stays.</summary>
internal static class PreLevelMotion
{
    private const string Play = "Sheet";

    public static AnimatorTable Table => new AnimatorTable(
            new("Away", new Clip("Away", .01f).Switch(Play, (0, false))),
            new("Coming", new Clip("Coming", .3f).Switch(Play, (0, true)).Between(Ease.OutBack).Scale(Play, (0, .8f), (.3f, 1)), "There"),
            new("There"),
            new("Going", new Clip("Going", .16f).Between(Ease.InQuad).Scale(Play, (0, 1), (.16f, .8f)), "Away"))
        .On("changelevel_intro", "Coming").On("changelevel_outro", "Going", "There").On("changelevel_outro", "Going", "Coming");
}
