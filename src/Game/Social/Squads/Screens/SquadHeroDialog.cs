using static Stage.Ui;

/// <summary>The week is over: thanks to whoever has brought the squad most, and to all others.</summary>
/// <param name="crowns">What he has won; 0 when nobody knows any more.</param>
public sealed class SquadHeroDialog(string squad, SquadsMember hero, long crowns, IReadOnlyList<string> faces) : ModalDialog, IHasLayout
{
    private const int MostFaces = 11;

    public static SquadHeroDialog Example => new("Plum Street", new SquadsMember("7", 12, 0, 0, "Theodora", "avatar:5", 0), 312, ["avatar:1", "avatar:2"]);

    public Element Layout()
    {
        var portrait = Icon("laurel", 206).Named("Hero").Over(.5f, .5f, Icon(JXSocialPictureCache.Find(hero.FacePicture), 136), 0, -6).Over(.5f, .5f, Icon("crown", 62), 0, -80);
        var most = Row(8, Text(Say("Race_Hero"), TextStyle.Lead), Icon("crown", 32), Text(LocaleFormatter.formatNumber(crowns), TextStyle.Figure));
        return Dialog("gold", squad, Column(
            8, Space(560, 14), portrait, Text(Say("Race_Hero_Thanks", "name", hero.GetDisplayName()), TextStyle.Headline).AsWritten(), crowns > 0 ? most : Space(0), Divider(420), Text(Say("Race_Hero_All")),
            Row(4, [.. faces.Take(MostFaces).Select(static other => Icon(JXSocialPictureCache.Find(other), 44))]), Space(0, 4),
            Button("green", Say("Race_Hero_Go"), 260, 72).Named("Next").OnEnter().Answers("Close", true)), 700).Title(static title => title.HasMarkup = false);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Object.Find("Hero")!.Punch(.25f, .9f);
        JXEngineNotifications.RaiseAudio("HeroRevealed");
    }
}
