using static Stage.Ui;

/// <summary>The face of somebody who stands in a list.</summary>
public static class MemberFace
{
    /// <summary>It leads to his page.</summary>
    public static Element Layout(BaseLeaderboardMember member, float size) => PlayerProfileManager.HasPages
        ? Still(member, size).AsButton().Named("Who").OnClick(() => PlayerProfileManager.ShowRichProfile(member.PlayerId))
        : Still(member, size);

    /// <summary>Where nothing shall lead away.</summary>
    public static Element Still(BaseLeaderboardMember member, float size) =>
        FacePictureUpdater.Layout(size).With<FacePictureUpdater>(face => face.Show(member));

    /// <summary>Beside the name of somebody whom the computer moves; resting on it, the mouse learns that.</summary>
    public static Element Cog(BaseLeaderboardMember member) => member.IsComputer
        ? Mark("gear", 24, TextStyle.SoftInk)
            .Add<HitArea>(static area => area.Size = new(34, 34, 0))
            .Add<TooltipShower>(static words => words.Key = "RichProfile_Computer")
        : Space(0);
}
