/*
 * Draws each belt as a row of tiles and, while a belt runs, lets extra arrows slide along its
 * straight stretches. OnCreated builds the tiles from the paths of RackFeatureConveyors, then
 * listens for cells being revealed and belts running. The tiles are kept by cell, for scrolling,
 * revealing and running alike. WayIn and WayOut give the direction in which a belt enters and
 * leaves a cell, and the choice and angle of each picture follow from these two.
 */
using System.Collections;

namespace CoreRack;

/// <summary>What one sees of the belts: arrows that run while a belt runs, and rails beside them.</summary>
public sealed class ConveyorArrows : RackPicture
{
    private const string Tile = "RackItem_ConveyorArrow";
    private const float Depth = -.021f;

    private readonly Dictionary<Vector2, SceneObject> _tiles = [];
    private SceneObject _belts = null!;

    protected override void OnCreated()
    {
        _belts = Object.AddChild("Belts").Add<StandingMarks>().Object;
        foreach (var path in rack.RackDef.GetFeature<RackFeatureConveyors>()!.ConveyorPaths) Build(path);
        HideUnrevealed();
        Notifications.RevealCells += OnRevealCells;
        rack.Signs.BeltRuns += Run;
    }

    protected override void OnDestroyed()
    {
        Notifications.RevealCells -= OnRevealCells;
        base.OnDestroyed();
    }

    public override void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        CoreRackUtilityLibrary.UpdateVisibleTiles(_tiles, bottomRow, topRow, leftColumn, rightColumn);
        // Comes last, so that a cell not yet playable stays hidden even inside the window.
        HideUnrevealed();
    }

    private void Run(RackFeatureConveyors.ConveyorPath path, float seconds)
    {
        if (!DisableGraphics) StartRoutine(RunArrows(path, seconds));
    }

    private void OnRevealCells()
    {
        foreach (var (cell, tile) in _tiles) tile.IsActive = rack.IsCoordVisible((int)cell.X, (int)cell.Y);
        HideUnrevealed();
    }

    private void HideUnrevealed()
    {
        if (!rack.Exists()) return;
        foreach (var (cell, tile) in _tiles)
            if (!rack.IsCoordPlayable(cell)) tile.IsActive = false;
    }

    /// <summary>Where a belt goes on straight, its picture wanders by one cell over itself: that looks as if it ran.</summary>
    private IEnumerator RunArrows(RackFeatureConveyors.ConveyorPath path, float seconds)
    {
        var moving = new List<(SceneObject Arrow, Vector2 Way)>();
        for (var i = 0; i < path.coords.Count; i++)
        {
            var way = WayOut(path, i);
            // The arrow ends on the next cell, so that one must go straight on too. With cells
            // (0,0), (1,0), (2,0), (2,1) only the first gets an arrow: the second leads into the
            // bend.
            if (path.LeadsBack(i) || way != WayIn(path, i) || way != WayOut(path, (i + 1) % path.coords.Count)) continue;
            var arrow = _tiles[path.coords[i]].AddMark("Running", Tile, z: -.001f).Object;
            arrow.Angle = AngleOf(way);
            moving.Add((arrow, way));
        }

        for (var time = 0f; time < seconds; time += Time.deltaTime)
        {
            // The offset grows from nothing to one whole cell, where the next tile's own arrow
            // stands, so removing the moving one leaves no gap.
            foreach (var (arrow, way) in moving) arrow.LocalPosition = new Vector3(way * (time / seconds), -.001f);
            yield return null;
        }

        foreach (var (arrow, _) in moving) arrow.Destroy();
    }

    private void Build(RackFeatureConveyors.ConveyorPath path)
    {
        for (var i = 0; i < path.coords.Count; i++)
        {
            var (enters, leaves) = (WayIn(path, i), WayOut(path, i));
            var tile = _belts.AddChild(Tile);
            tile.LocalPosition = new Vector3(path.coords[i], Depth);
            _tiles[path.coords[i]] = tile;
            var bends = enters != leaves;
            var arrow = tile.AddMark("Arrow", bends ? Tile + "_Bend" : Tile);
            arrow.Object.Angle = AngleOf(enters);
            // The bend is painted for a belt that comes from the left and leaves downwards.
            if (bends && Turn(enters) == leaves) arrow.FlipY = true;
            var before = i == 0 ? path.coords.Count - 1 : i - 1;
            foreach (var side in (ReadOnlySpan<Vector2>)[Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY, Vector2.UnitX])
            {
                if (IsOpen(side)) continue;
                // Painted for the upper side, whose angle of 90 less 90 leaves it unturned.
                tile.AddMark("Rail", Tile + "_Rail", z: -.002f).Object.Angle = AngleOf(side) - 90;
                // Looking only at the side to the left finds each corner between two rails once.
                // The last cell of a belt running right is open only on its left and gets two
                // corners, both on its right.
                if (!IsOpen(Turn(side))) AddStud(tile, side + Turn(side));
            }

            // A belt that enters rightwards and leaves upwards is open left and above; (0,1) -
            // (1,0) gives (-1,1), the upper left corner.
            if (bends) AddStud(tile, leaves - enters); // where the rails of its neighbours meet

            bool IsOpen(Vector2 side) => side == leaves && !path.LeadsBack(i) || side == -enters && !path.LeadsBack(before);
        }
    }

    /// <summary>Painted for the upper right corner.</summary>
    private static void AddStud(SceneObject tile, Vector2 corner) => tile.AddMark("Corner", Tile + "_Corner", z: -.003f).Object.Angle = AngleOf(corner) - 45;

    /// <summary>
    /// A cell that leads back has no neighbour ahead and keeps the direction of the step before it.
    /// </summary>
    private static Vector2 WayOut(RackFeatureConveyors.ConveyorPath path, int index) =>
        !path.LeadsBack(index) ? path.coords[(index + 1) % path.coords.Count] - path.coords[index]
            : index == 0 ? Vector2.UnitX
            : path.coords[index] - path.coords[index - 1];

    /// <summary>
    /// The first cell of a belt with an end has none before it; it takes its own way out and so
    /// counts as straight.
    /// </summary>
    private static Vector2 WayIn(RackFeatureConveyors.ConveyorPath path, int index)
    {
        var before = index == 0 ? path.coords.Count - 1 : index - 1;
        return path.LeadsBack(before) ? WayOut(path, index) : path.coords[index] - path.coords[before];
    }

    /// <summary>
    /// A quarter turn to the left: right (1,0) becomes up (0,1).
    /// </summary>
    private static Vector2 Turn(Vector2 way) => new(-way.Y, way.X);

    private static float AngleOf(Vector2 way) => MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
}
