/*
 * Builds one frog template per board colour. Register hangs a sitting and a leaping picture under
 * the root and gives the animator a table that all colours share. Each clip shows one picture and
 * hides the other, and scales the one it shows.
 */
namespace CoreRack;

/// <summary>They sit, and stretch when they leap.</summary>
[TemplateBook]
internal static class FrogTemplates
{
    /// <summary>
    /// The clips reach the pictures by child name, so "Sitting" and "Leaping" must match the names
    /// used in Register.
    /// </summary>
    private static readonly AnimatorTable _leaps = new AnimatorTable(
            new("Sits", Show(new Clip("Sits", 2.4f, true), false).Scale("Sitting", (0, 1, 1), (1.2f, 1.03f, .97f), (2.4f, 1, 1))),
            new("Leaps", Show(new Clip("Leaps", .3f), true).Scale("Leaping", (0, .9f, 1.1f), (.15f, 1.15f, 1.15f), (.3f, 1, .9f)), "Sits"),
            new("Flies", Show(new Clip("Flies", .3f), true).Scale("Leaping", (0, 1), (.3f, 1.15f))))
        .On("Move", "Leaps").On("FinalMove", "Flies").On("FlyToMoveCounter", "Flies").On("DeductMoveCounter", "Leaps").On(RackPieceFrog.GOAL_COLLECTED_TRIGGER, "Flies");

    public static void Register()
    {
        foreach (var color in BoardArt.Colors)
        {
            // For a colour named Red, the pictures are RackItem_FrogRed and RackItem_FrogRed_Leap.
            Templates.Add("RackArt/RackItem_Frog" + color, root =>
            {
                root.AddChild("Sitting").AddPiece(PictureAtlas.Find("RackItem_Frog" + color));
                root.AddChild("Leaping").AddPiece(PictureAtlas.Find($"RackItem_Frog{color}_Leap"));
                root.Add<Animator>(static animator => animator.Table = _leaps);
            });
        }
    }

    /// <summary>
    /// One key at time 0 sets each picture: with leaps true, Sitting gets 0 and Leaping 1, so the
    /// two never show together.
    /// </summary>
    private static Clip Show(Clip clip, bool leaps) => clip.Fade("Sitting", (0, leaps ? 0 : 1)).Fade("Leaping", (0, leaps ? 1 : 0));
}
