using static Stage.Ui;

/// <summary>How the week's race has ended: all beanstalks climb to where they stand now. Thanks to whoever has brought the squad most.</summary>
/// <param name="crowns">What he has won; 0 when nobody knows any more.</param>
public sealed class SquadRaceEndDialog(IReadOnlyList<SquadLBEntry> squads, SquadsMember? hero, long crowns) : ModalDialog, IHasLayout
{
    /// <summary>The first grows in the middle, the next ones left and right of it.</summary>
    private static readonly int[] _lanes = [4, 3, 5, 2, 6, 1, 7, 0, 8];

    public static SquadRaceEndDialog Example => new([], new SquadsMember("7", 12, 0, 0, "Theodora", "avatar:5", 0), 312);

    public Element Layout() => Dialog("gold", Say("Race_Title"), Column(
        16, Space(0, 12), SquadsTrack.Layout(),
        Row(20, hero == null ? Space(0) : Thanks(hero).Growing(), Button("green", Say("Race_Open"), 280, 72).Named("Next").OnEnter().Answers("Close", true))
            .Sized(SquadsTrack.Width - 8, 92)), 1120);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        SquadsManager.TrackCounter("hero_of_the_week", hero?.PlayerId ?? "");
        Object.GetBelow<SquadsTrack>()!.Show(squads, static squad => _lanes[Math.Clamp(squad.Rank, 0, _lanes.Length - 1)], static _ => SquadsTrack.Lanes);
        JXEngineNotifications.RaiseAudio("RaceFinished");
        CallLater(SquadsTrack.Seconds, () =>
        {
            if (Object.Find("Hero") is not { } portrait) return;
            portrait.Punch(.25f, .9f);
            JXEngineNotifications.RaiseAudio("HeroRevealed");
        });
    }

    private Element Thanks(SquadsMember hero)
    {
        var portrait = Icon("laurel", 88)
            .Named("Hero")
            .Over(.5f, .5f, Icon(JXSocialPictureCache.Find(hero.GetPlayerImageUrl()), 58), 0, -3)
            .Over(.5f, .5f, Icon("crown", 27), 0, -34);
        var most = Row(8, Text(Say("Race_Hero"), TextStyle.Lead), Icon("crown", 28), Text(LocaleFormatter.formatNumber(crowns), TextStyle.Figure), Spring());
        var thanks = hero.IsOwn ? Say("Race_Hero_You") : Say("Race_Hero_Thanks", "name", hero.GetDisplayName());
        return Row(16, portrait, Column(4, crowns > 0 ? most : Space(0), Line(thanks, TextStyle.Headline).AsWritten()));
    }
}
