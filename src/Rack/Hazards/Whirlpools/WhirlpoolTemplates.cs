/*
 * Registers the whirlpool's picture with its animations: Still loops, Hit falls back to Still, and
 * Death ends in Gone, where nothing is visible. RackPieceWhirlpool sets off "hit" and "death" and
 * hangs its counter on the child "Count", so these names must agree.
 */
namespace CoreRack;

/// <summary>It lies below the four pieces that it holds.</summary>
[TemplateBook]
internal static class WhirlpoolTemplates
{
    /// <summary>Also below two that change places, which are less near than the others.</summary>
    private const float BelowPieces = 2.1f;

    public static void Register() => Templates.Add("RackArt/RackItem_Whirlpool", static root =>
    {
        // The root lies at the master's cell, so half a cell right and up is the middle of the
        // square.
        var body = root.AddChild("Body", static body => body.LocalPosition = new Vector3(.5f, .5f, BelowPieces));
        body.AddMark("Ripples", "Whirlpool_Ripples", z: .02f);
        body.AddChild("Water").AddPiece(PictureAtlas.Find("RackItem_Whirlpool"));
        // Subtracting BelowPieces cancels the depth of the body: 2.1 - 2.5 leaves -.4, in front of
        // the pieces but behind the count at -.5.
        body.AddMark("Foam", "Whirlpool_Foam", z: -.4f - BelowPieces);
        root.AddChild("Count", static count => count.LocalPosition = new Vector3(.5f, .5f, -.5f));
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still", Quiet(new Clip("Still", 6, true)).Turn("Body/Water", (0, 0), (6, 360)).Scale("Body/Ripples", (0, 1), (3, 1.06f), (6, 1))),
                new(
                    "Hit",
                    Quiet(new Clip("Hit", .4f))
                        .Fade("Body/Foam", (0, 1), (.25f, 1), (.4f, 0))
                        .Scale("Body/Foam", (0, .5f), (.25f, 1.15f))
                        .Scale("Body/Water", (0, 1), (.1f, .88f), (.25f, 1.05f), (.4f, 1)),
                    "Still"),
                new(
                    "Death",
                    Quiet(new Clip("Death", .7f))
                        .Turn("Body/Water", (0, 0), (.7f, 540))
                        .Scale("Body/Water", (0, 1), (.15f, 1.1f), (.7f, 0))
                        .Fade("Body/Ripples", (0, 1), (.7f, 0)),
                    "Gone"),
                new("Gone", new Clip("Gone", 0).Fade("Body/Water", (0, 0)).Fade("Body/Ripples", (0, 0)).Fade("Body/Foam", (0, 0))))
            .On("hit", "Hit").On("death", "Death"));
    });

    /// <summary>
    /// Foam belongs to the hit alone, so the other clips that pass through here fade it out from
    /// their start.
    /// </summary>
    private static Clip Quiet(Clip clip) => clip.Name == "Hit" ? clip : clip.Fade("Body/Foam", (0, 0));
}
