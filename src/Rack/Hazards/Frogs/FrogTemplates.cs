/*
 * Builds the templates and animations of the frogs: one frog for each board colour, and the thief
 * that drops in to take a piece. Register adds them under paths by which other code finds them.
 * The triggers named in the two tables are the contract with that code: RackActionMoveFrogs sends
 * the moves, FrogThieves sends the flight to the counter and the thefts, and waits for Grab.
 */
namespace CoreRack;

/// <summary>They sit, and stretch when they leap.</summary>
[TemplateBook]
internal static class FrogTemplates
{
    public const string ThiefPath = "RackArt/FrogThief";
    public const string Thief = "Thief";
    /// <summary>
    /// FrogThieves destroys the loot after this same time, so it goes when the leaving clip ends.
    /// </summary>
    public const float Leaving = .45f;

    private const int InFront = 500;

    /// <summary>
    /// Leaps names Sits as the state that follows, so a frog settles by itself. Flies and Escapes
    /// name none; a frog that has flown comes back to sitting through DeductMoveCounter, which
    /// plays Leaps.
    /// </summary>
    private static readonly AnimatorTable _leaps = new AnimatorTable(
            new("Sits", Show(new Clip("Sits", 2.4f, true), false).Scale("Sitting", (0, 1, 1), (1.2f, 1.03f, .97f), (2.4f, 1, 1))),
            new("Leaps", Show(new Clip("Leaps", .3f), true).Scale("Leaping", (0, .9f, 1.1f), (.15f, 1.15f, 1.15f), (.3f, 1, .9f)), "Sits"),
            new("Flies", Show(new Clip("Flies", .3f), true).Scale("Leaping", (0, 1), (.3f, 1.15f))),
            new("Escapes", new Clip("Escapes", .6f).Fade("Sitting", (0, 0)).Fade("Leaping", (0, 1), (.3f, 1), (.6f, 0)).Scale("Leaping", (0, 1), (.6f, 1.3f))))
        .On("Move", "Leaps")
        .On("FinalMove", "Escapes")
        .On("FlyToMoveCounter", "Flies")
        .On("DeductMoveCounter", "Leaps")
        .On(RackPieceFrog.GOAL_COLLECTED_TRIGGER, "Flies");

    /// <summary>One that comes back from above, takes something and is off again.</summary>
    private static readonly AnimatorTable _thefts = new AnimatorTable(
            new("Away", new Clip("Away", 0).Switch(Thief, (0, false))),
            new(
                "Comes",
                new Clip("Comes", .35f)
                    .Between(Ease.InQuad)
                    .Switch(Thief, (0, true))
                    .Move(Thief, (0, 2.2f, 2.6f), (.35f, .1f, .35f))
                    .Scale(Thief, (0, .9f, 1.1f), (.35f, 1.1f, .9f)),
                "Leaves"),
            new(
                "Leaves",
                new Clip("Leaves", Leaving)
                    .Between(Ease.OutQuad)
                    .Move(Thief, (0, .1f, .35f), (Leaving, -2.4f, 3))
                    .Scale(Thief, (0, .85f, 1.15f), (Leaving, 1, 1)),
                "Away", Behaviors: [new Grabs()]))
        .On("Spawn", "Comes").Knows("Grab");

    public static void Register()
    {
        Templates.Add(ThiefPath, static root =>
        {
            // The clips move this child, while FrogThieves places and mirrors the root. The path
            // is thus relative to the stolen piece: with a root scale of -1 the start at x 2.2
            // becomes -2.2.
            root.AddChild(Thief).AddPiece(PictureAtlas.Find("RackItem_FrogGreen_Leap")).SortingOrder = InFront;
            root.Add<Animator>(static animator => animator.Table = _thefts);
        });
        foreach (var color in BoardArt.Colors)
        {
            Templates.Add("RackArt/RackItem_Frog" + color, root =>
            {
                // The names of the two children must match those in the clips of _leaps.
                root.AddChild("Sitting").AddPiece(PictureAtlas.Find("RackItem_Frog" + color));
                root.AddChild("Leaping").AddPiece(PictureAtlas.Find($"RackItem_Frog{color}_Leap"));
                root.Add<Animator>(static animator => animator.Table = _leaps);
            });
        }
    }

    /// <summary>
    /// Sets both pictures at time 0, one to full and the other to nothing, so that a state doesn't
    /// inherit what the last one showed.
    /// </summary>
    private static Clip Show(Clip clip, bool leaps) => clip.Fade("Sitting", (0, leaps ? 0 : 1)).Fade("Leaping", (0, leaps ? 1 : 0));

    private sealed class Grabs : StateBehavior
    {
        /// <summary>
        /// Entered when Comes has ended, which is the moment the frog reaches the piece. Steal
        /// waits for this flag and clears it before the next theft.
        /// </summary>
        protected override void OnEntered(Animator animator) => animator.SetBool("Grab", true);
    }
}
