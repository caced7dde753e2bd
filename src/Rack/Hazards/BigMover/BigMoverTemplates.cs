/*
 * Registers the mover's template: a body with one look for each direction, three clips and the
 * table that ties triggers to them. BigMoverSprites switches on the look that fits, and
 * RackPieceBigMover sends triggers that end in the same direction names, so a name must change in
 * all these places at once. The clips drive all four looks alike, which is why the four move
 * triggers can share one clip.
 */
namespace CoreRack;

/// <summary>A snail of two by two cells. It looks the way that it goes.</summary>
[TemplateBook]
internal static class BigMoverTemplates
{
    private static readonly (string Name, string Picture, Vector2 Way)[] _looks =
    [
        ("Right", "RackItem_BigMover", Vector2.UnitX), ("Left", "RackItem_BigMover", -Vector2.UnitX),
        ("Up", "RackItem_BigMover_Up", Vector2.UnitY), ("Down", "RackItem_BigMover_Down", -Vector2.UnitY),
    ];

    public static void Register() => Templates.Add("RackArt/RackItem_BigMover", static root =>
    {
        root.Add<BigMoverSprites>();
        var body = root.AddChild("Body", static body => body.LocalPosition = new Vector3(.5f, .5f, 0));
        foreach (var (name, picture, way) in _looks)
        {
            var look = body.AddChild("RackItem_Arrow_" + name);
            // All looks start hidden; without BigMoverSprites.Show none would be seen.
            look.IsActive = false;
            foreach (var (mood, face) in new[] { ("Calm", picture), ("Happy", "RackItem_BigMover_Happy") })
                look.AddChild(mood).AddPiece(PictureAtlas.Find(face)).FlipX = name == "Left";
            // The way becomes an angle in degrees: up is (0, 1), which gives 90, and down gives
            // -90.
            look.AddMark("Way", "Way_Arrow", way.X * .8f, way.Y * .8f, -.01f).Object.Angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
        }

        var still = Show(new Clip("Still", 3, true), false).Scale("Body", (0, 1, 1), (1.5f, 1.02f, .98f), (3, 1, 1));
        var move = Show(new Clip("Move", .4f), false).Scale("Body", (0, 1, 1), (.12f, 1.1f, .9f), (.24f, .95f, 1.05f), (.4f, 1, 1));
        // It lasts 1 second, as long as the move action waits before the flight.
        var end = Show(new Clip("End", 1), true).Scale("Body", (0, 1, 1), (.15f, .9f, 1.12f), (.35f, 1.08f, .92f), (.55f, .95f, 1.08f), (.8f, 1, 1));
        root.Add<Animator>(animator =>
        {
            var table = new AnimatorTable(new("Still", still), new("Move", move, "Still"), new("End", end));
            foreach (var (name, _, _) in _looks) table.On("MoveAnim" + name, "Move").On("EndAnim" + name, "End");
            animator.Table = table;
        });
    });

    /// <summary>
    /// Sets all three parts of every look at time 0, so a clip does not keep the face that the clip
    /// before it has left.
    /// </summary>
    private static Clip Show(Clip clip, bool isHappy)
    {
        foreach (var (name, _, _) in _looks)
            clip.Fade($"Body/RackItem_Arrow_{name}/Calm", (0, isHappy ? 0 : 1))
                .Fade($"Body/RackItem_Arrow_{name}/Happy", (0, isHappy ? 1 : 0))
                .Fade($"Body/RackItem_Arrow_{name}/Way", (0, isHappy ? 0 : 1));
        return clip;
    }
}
