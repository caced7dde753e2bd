/*
 * Builds a splitter's marker out of three children, Arrows, Cross and Beam, and registers the
 * builder by name with Templates. Build hands the children to a SplitterMarker and adds an
 * Animator that reacts to Activate, Fire and FireWide. The clips find their targets by child name,
 * so renaming a child means renaming it in the clips too.
 */
namespace CoreRack;

/// <summary>The arrows on a piece that will clear a row or column, and the light that then runs along it.</summary>
internal static class SplitterTemplates
{
    public static void Register() => Templates.Add(BoardArt.Folder + "Effects/SplitterMarker", Build);

    private static void Build(SceneObject root)
    {
        var arrows = AddArrows(root, "Arrows", "H", "V");
        var cross = AddArrows(root, "Cross", "X");
        // Starts hidden; the clips move Arrows and Cross alike, so the same triggers serve
        // whichever is shown.
        cross.Object.IsActive = false;
        var beam = root.AddChild("Beam").Add<SplitterBeam>();
        beam.Object.LocalPosition = new Vector3(0, 0, -5);
        beam.Right = AddHalf(beam.Object, "Right", 0);
        beam.Left = AddHalf(beam.Object, "Left", 180);
        root.Add<SetChildSortingOrder>();
        root.Add<SplitterMarker>(marker => (marker.MarkerVisual, marker.crossSplitterVfx, marker.Beam) = (arrows, cross.Object, beam));
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still"),
                new(
                    "Activate",
                    new Clip("Activate", .35f)
                        .Scale("Arrows", (0, .3f), (.16f, 1.25f), (.26f, .94f), (.35f, 1))
                        .Scale("Cross", (0, .3f), (.16f, 1.25f), (.26f, .94f), (.35f, 1)),
                    "Still"),
                new("Fire", _leave),
                new("FireWide", _leave))
            .On("Activate", "Activate").On("Fire", "Fire").On("FireWide", "FireWide"));
    }

    /// <summary>
    /// Shared by Fire and FireWide, which unlike Activate name no state to follow.
    /// </summary>
    private static readonly Clip _leave = new Clip("Leave", .2f)
        .Scale("Arrows", (0, 1), (.2f, 1.5f))
        .Fade("Arrows", (0, 1), (.2f, 0))
        .Scale("Cross", (0, 1), (.2f, 1.5f))
        .Fade("Cross", (0, 1), (.2f, 0));

    /// <summary>
    /// The first direction gives the starting picture, so at least one must be passed. The binder
    /// gets one state per colour and direction: H and V give Blue two, Blue_SplitterH and
    /// Blue_SplitterV.
    /// </summary>
    private static SpriteRenderer AddArrows(SceneObject root, string name, params string[] directions)
    {
        var child = root.AddChild(name);
        var sprite = child.AddPiece(PictureAtlas.Find("Blue_Splitter" + directions[0]));
        child.Add<RackStateSwitchBinder>(binder => binder.array =
            [.. BoardArt.Colors.SelectMany(color => directions.Select(direction => $"{color}_Splitter{direction}"))
                .Select(static state => new RackStateSpritePair(state, PictureAtlas.Look(state)))]);
        return sprite;
    }

    /// <summary>
    /// Left is the same half turned by 180 degrees.
    /// </summary>
    private static SceneObject AddHalf(SceneObject beam, string name, float angle)
    {
        var half = beam.AddChild(name);
        (half.Angle, half.IsActive) = (angle, false);
        half.AddMark("Ray", "Beam", .5f).Glow = 1;
        half.AddMark("Head", "SoftLight", 1, scale: 1.6f).Glow = 1;
        return half;
    }
}
