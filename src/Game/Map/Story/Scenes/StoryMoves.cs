/// <summary>How everybody and everything moves in the scenes that end a region's story. The scenes ask for it by these names.</summary>
[TemplateBook]
internal static class StoryMoves
{
    private const string Folder = "Controllers/Story/";

    public static void Register()
    {
        // The picture comes to rest, and what lies in the distance moves less
        Add("Frame", static () => new StoryRole(-1).Glides(0, 7, Ease.OutSine).Rests());
        Add("Distance", static () => new StoryRole(-.6f).Glides(0, 7, Ease.OutSine).Rests());

        Add("CatGoesAhead", static () => new StoryRole(-5).Waits(.6f).Walks(0, 3.2f).Does("stretch", 2.6f).Stays("idle", "stretch"));
        Add("HedgehogFollows", static () => new StoryRole(-6).Waits(1.6f).Walks(0, 3.4f).Does("cheer", 1.8f, "PFXPlay", 0).Stays("wave"));

        Add("Full", static () => new StoryRole().Stays("sit", "sit"));
        Add("Counts", static () => new StoryRole().Does("point", 3.6f).Does("talk", 2.4f).Does("point", 3.6f).Stays("idle", "wave"));
        Add("ComesHome", static () => new StoryRole(-8).Glides(0, 6, Ease.OutQuad).Rests());
        Add("Rocks", static () =>
            new AnimatorTable(new AnimatorState("Rocks", new Clip("Rocks", 3.2f, true).Turn("", (0, -1.6f), (1.6f, 1.6f), (3.2f, -1.6f)))));
        Add("Turns", static () => new AnimatorTable(new AnimatorState("Turns", new Clip("Turns", 9, true).Between(Ease.Linear).Turn("", (0, 0), (9, -360)))));

        Add("Explains", static () => new StoryRole().Waits(.8f).Does("point", 1.8f).Stays("talk", "wave"));
        Add("Marvels", static () => new StoryRole().Does("idle", 2).Does("point", 1.8f).Does("cheer", 1.8f, "PFXPlay", 0).Stays("idle"));
        Add("Looks", static () => new StoryRole().Does("work", 4.8f).Stays("point", "cheer"));
        Add("Paints", static () => new StoryRole().Does("work", 4.8f).Does("point", 1.8f, "PFXPlay", 0).Stays("work", "cheer"));
    }

    private static void Add(string name, Func<AnimatorTable> make) => BuiltInAssets.Add(Folder + name, make);
}
