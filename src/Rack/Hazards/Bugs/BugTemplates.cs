namespace CoreRack;

[TemplateBook]
internal static class BugTemplates
{
    public static void Register() => Templates.Add("RackArt/RackItem_Jitterbug", static root =>
    {
        root.AddChild("Sitting").AddPiece(PictureAtlas.Find("RackItem_Jitterbug"));
        root.AddChild("Flying").AddPiece(PictureAtlas.Find("RackItem_Jitterbug_Flying"));
        root.AddChild("Dizzy").AddPiece(PictureAtlas.Find("RackItem_Jitterbug_Dizzy"));
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Sits", Show(new Clip("Sits", 3, true), "Sitting").Turn("Sitting", (0, 0), (.2f, 6), (.4f, -4), (.6f, 0), (3, 0))),
                new("Flies", Show(new Clip("Flies", .12f, true), "Flying").Scale("Flying", (0, 1, 1), (.06f, .8f, 1), (.12f, 1, 1))),
                new("Falls", Show(new Clip("Falls", 1, true), "Dizzy").Turn("Dizzy", (0, 0), (1, 360))))
            .On("fly", "Flies").On("land", "Sits").On("die", "Falls"));
    });

    private static Clip Show(Clip clip, string look)
    {
        foreach (var other in new[] { "Sitting", "Flying", "Dizzy" }) clip.Fade(other, (0, other == look ? 1 : 0));
        return clip;
    }
}
