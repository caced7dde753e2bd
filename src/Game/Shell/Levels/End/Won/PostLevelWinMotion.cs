/// <summary>How the dialog of a won level comes and goes: the stars one after the other, then the numbers.</summary>
internal static class PostLevelWinMotion
{
    private const string Sheet = "Won/Sheet";
    private const float Small = .01f;

    public static AnimatorTable Table => new AnimatorTable(
            new("Waiting"),
            new("Coming", new Clip("Coming", 1.9f).Between(Ease.OutBack)
                .Scale(Sheet + "/Star1", (0, Small), (.35f, Small), (.7f, 1))
                .Scale(Sheet + "/Star2", (0, Small), (.6f, Small), (.95f, 1))
                .Scale(Sheet + "/Star3", (0, Small), (.85f, Small), (1.2f, 1))
                .Fade("Won/Light", (0, 0), (.6f, 0), (1.4f, 1))
                .Call(.55f, nameof(PostLevelWinDialog.OnStar), 0)
                .Call(.8f, nameof(PostLevelWinDialog.OnStar), 1)
                .Call(1.05f, nameof(PostLevelWinDialog.OnStar), 2)
                .Call(.3f, nameof(PostLevelWinDialog.StartBarUpdate))
                .Call(1, nameof(PostLevelWinDialog.StartRewardIncrements))),
            new("Revealing", new Clip("Revealing", 1.9f).Between(Ease.OutBack) // what is behind a secret turns up in the middle, and nothing else
                .Scale(Sheet + "/Star2", (0, Small), (.3f, Small), (.9f, 1.3f), (1.2f, 1))
                .Turn(Sheet + "/Star2", (0, -200), (.3f, -200), (.9f, 0))
                .Fade("Won/Light", (0, 0), (.3f, 0), (.9f, 1))
                .Call(.8f, nameof(PostLevelWinDialog.OnStar), 1)
                .Call(.3f, nameof(PostLevelWinDialog.StartBarUpdate))
                .Call(1, nameof(PostLevelWinDialog.StartRewardIncrements))),
            new("Going", new Clip("Going", .35f).Between(Ease.InBack).Scale("Won", (0, 1), (.35f, Small))))
        .On(PostLevelWinViewModel.ANIM_TRIGGER_REGULAR, "Coming")
        .On(PostLevelWinViewModel.ANIM_TRIGGER_REVEAL, "Revealing")
        .On(PostLevelWinViewModel.ANIM_TRIGGER_OUT, "Going");
}
