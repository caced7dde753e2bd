/*
 * Registers how the grass and a single tuft are built. The names used here tie the parts together:
 * the pictures of a tuft are addressed by its clips, and its trigger is the one that
 * GameBoardExpansionView sets when mowing.
 */
namespace CoreRack;

/// <summary>The grass over the hidden part of a board.</summary>
[TemplateBook]
internal static class GrassTemplates
{
    private const string TuftTemplate = "RackArt/GrassTuft";

    public static void Register()
    {
        Templates.Add(RackFeatureRevealCells.NewExpandHudSystemTemplatePath, static root =>
        {
            // The tuft is looked up inside the builder, so its template need only be registered by
            // the time the builder runs.
            root.Add<GameBoardExpansionView>(static view => view.Tuft = Templates.Find(TuftTemplate));
            root.Add<GameboardRevealController>();
            root.Add<Game3DAvatar>(static avatar => avatar.ID = RackFeatureRevealCells.AVATAR_NAME);
        });
        Templates.Add(TuftTemplate, BuildTuft);
    }

    /// <summary>It bends, falls, and leaves a little hay that blows away.</summary>
    private static void BuildTuft(SceneObject root)
    {
        foreach (var (name, picture) in new[] { ("Tall", "Grass"), ("Bent", "Grass_Bent"), ("Mown", "Grass_Mown") }) root.AddMark(name, picture);
        // In the second clip the pictures take turns: tall until 0.08 seconds, bent at its fullest
        // at 0.1, mown from 0.18 to 0.5 and faded out at 0.7.
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Tall", new Clip("Tall", 2.4f, true).Turn("Tall", (0, 0), (.6f, 1.6f), (1.8f, -1.6f), (2.4f, 0)).Fade("Bent", (0, 0)).Fade("Mown", (0, 0))),
                new("Mown", new Clip("Mown", .7f)
                    .Fade("Tall", (0, 1), (.08f, 1), (.1f, 0)).Fade("Bent", (0, 0), (.08f, 0), (.1f, 1), (.18f, 0))
                    .Fade("Mown", (0, 0), (.1f, 0), (.18f, 1), (.5f, 1), (.7f, 0))))
            .On("Start", "Mown"));
    }
}
