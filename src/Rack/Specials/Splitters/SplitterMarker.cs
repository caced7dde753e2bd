/*
 * Shows a splitter's arrows on its piece and turns them into beams when it fires. SplitterManager
 * calls PreStart and then registers each beam object; TriggerAnimator, Fire and Release work
 * through that list. Fire moves the beams to the root of the view, gives them lengths taken from
 * the splitter's counts and the edge of the board, and has them destroyed after a delay. In levels
 * that are played by dragging alone, FollowDrag also moves the mark to the point where the drag
 * would fire it, and back again.
 */
namespace CoreRack;

/// <summary>The mark of a splitter on its piece, and its beams when it fires.</summary>
public sealed class SplitterMarker : RackPicture
{
    public const string ObjectName = "SplitterMarker(Clone)";
    public const string kAnimTriggerActivate = "Activate";
    public const float Upright = 90;

    private const string kAnimTriggerFire = "Fire";
    private const string kAnimTriggerFireWide = "FireWide";
    private const float kSplitterLifeDuration = 1.4f;

    /// <summary>Longer beams run to the end of the board.</summary>
    private const int LongestCutBeam = 8;

    public static readonly Vector3 InFront = new(0, 0, -0.001f);

    /// <summary>One for each beam, the marker's own first.</summary>
    private readonly List<SceneObject> _gameObjects = [];

    /// <summary>
    /// Stays set once the splitter has fired, so that FollowDrag leaves the beams where Fire has
    /// put them.
    /// </summary>
    private bool _fired;
    private bool _modifiedByDrag;
    /// <summary>
    /// This and the two fields below count only while _modifiedByDrag is set.
    /// </summary>
    private SceneObject? _preservedParent;
    private Vector3 _preservedLocalPosition;
    private Quaternion _preservedLocalRotation;

    /// <summary>The picture on the piece.</summary>
    public SpriteRenderer? MarkerVisual;

    /// <summary>Shown while the mark is a cross.</summary>
    public SceneObject? crossSplitterVfx;

    /// <summary>What is seen when it fires.</summary>
    public SplitterBeam? Beam;

    /// <summary>None for the mark of a spawner.</summary>
    public Fruit? Fruit;

    public void PreStart(bool isShown)
    {
        if (MarkerVisual.Exists()) MarkerVisual.IsEnabled = isShown;
        if (rack.Exists() && rack.isDragOnlyLevel()) StartUpdateRoutine(FollowDrag, 1);
    }

    public void Register(SceneObject beam, bool isCross)
    {
        _gameObjects.Add(beam);
        // The effect of the cross takes the place of the arrows, so they are hidden on the beams
        // listed so far, the new one included. Without that effect they stay visible.
        if (!isCross || !crossSplitterVfx.Exists()) return;
        crossSplitterVfx.IsActive = true;
        foreach (var part in _gameObjects)
            if (part.Get<SplitterMarker>()?.MarkerVisual.OrNull() is { } arrows) arrows.IsEnabled = false;
    }

    public void MakeCross(SceneObject beam) => Register(beam, true);

    /// <summary>It keeps its parent, and moves to the other visual's cell.</summary>
    public void SetFruit(Fruit fruit)
    {
        Fruit = fruit;
        Object.Position = new Vector3(fruit.Position, InFront.Z);
    }

    public void TriggerAnimator(string trigger)
    {
        // Beams can be destroyed from outside while they are still listed, as they hang below the
        // fruit's objects.
        foreach (var beam in _gameObjects)
            if (beam.Exists()) beam.Get<Animator>()?.SetTrigger(trigger);
    }

    /// <summary>Its sparks are brighter than the fruit.</summary>
    public void Tint(Color color)
    {
        foreach (var sparks in Object.AllBelow<ParticleSystem>(true))
            sparks.StartColor = new Color(Brighten(color.R), Brighten(color.G), Brighten(color.B), sparks.StartColor.A);

        // A part of 1 becomes 0.8125 and one of 0.35 becomes 0; the sparks keep their own alpha.
        static float Brighten(float part) => (part - 0.35f) * 1.25f;
    }

    /// <summary>The beams fly on alone.</summary>
    public void Fire(RackPiece piece, SplitterModifier splitter)
    {
        _fired = true;
        if (View.OrNull() is not { } view) return;
        var beams = GetBeams(splitter);
        // Beams and objects are paired by index and each angle is set anew, so the count from
        // GetAngles in SplitterManager has to match GetBeams, but not the order. What has no
        // partner does not fire.
        for (var i = 0; i < beams.Length && i < _gameObjects.Count; i++) FireOnTransform(view, _gameObjects[i], piece.Position, beams[i], splitter.Width >= 2);
        // Has to come before Release, which empties the list.
        TriggerAnimator(splitter.Width < 2 ? kAnimTriggerFire : kAnimTriggerFireWide);
        Release(kSplitterLifeDuration);
    }

    public void Release(float delay)
    {
        foreach (var beam in _gameObjects)
        {
            if (!beam.Exists()) continue;
            if (delay > 0) beam.DestroyAfter(delay);
            else beam.Destroy();
        }

        // A second Release then finds nothing to destroy.
        _gameObjects.Clear();
    }

    private static (float Angle, int Back, int Forth)[] GetBeams(SplitterModifier splitter)
    {
        // Back counts the cells to the left or down, Forth those to the right or up.
        var level = (0, splitter.horizontalClearLeftCount, splitter.horizontalClearRightCount);
        var upright = (Upright, splitter.verticalClearDownCount, splitter.verticalClearUpCount);
        var (length, eight) = (splitter.SuperCrateLength, splitter.eightWayClearUpCount);
        // The active direction decides, which a cross or a turn may have changed. The eight ways
        // share the upward count, single diagonals use SuperCrateLength, and the corners reach one
        // cell.
        return splitter.ActiveDirection switch
        {
            SplitterModifier.DirectionEnum.Vertical => [upright],
            SplitterModifier.DirectionEnum.Horizontal => [level],
            SplitterModifier.DirectionEnum.Cross => [level, upright],
            SplitterModifier.DirectionEnum.DiagonalDownRight => [(-45, length, length)],
            SplitterModifier.DirectionEnum.DiagonalUpRight => [(45, length, length)],
            SplitterModifier.DirectionEnum.EightWay => [(-45, eight, eight), (0, eight, eight), (45, eight, eight), (Upright, eight, eight)],
            SplitterModifier.DirectionEnum.DiagonalCorners => [(-45, 1, 1), (45, 1, 1)],
            _ => [],
        };
    }

    /// <summary>What stops the blast ends the beam, too.</summary>
    private static void FireOnTransform(RackView view, SceneObject beam, Vector2 cell, (float Angle, int Back, int Forth) course, bool isWide)
    {
        if (!beam.Exists()) return;
        // Below the root the beam no longer hangs on its piece, and its local position can be
        // given as a cell.
        beam.SetParent(view._root);
        beam.LocalScale = Vector3.One;
        beam.LocalPosition = new Vector3(cell, InFront.Z);
        beam.Angle = course.Angle;
        var (sine, cosine) = MathF.SinCos(course.Angle * MathF.PI / 180);
        // Rounding makes a step from cell to cell: 45 degrees gives (1, 1) instead of (0.71,
        // 0.71), -45 gives (1, -1) and 90 gives (0, 1).
        var way = new Vector2(MathF.Round(cosine), MathF.Round(sine));
        beam.Get<SplitterMarker>()?.Beam.OrNull()?.Fire(GetReach(view, cell, -way, course.Back), GetReach(view, cell, way, course.Forth), isWide);
    }

    /// <summary>How far it runs, in cells: to what stops it, or to the end of what shows of the board.</summary>
    private static float GetReach(RackView view, Vector2 cell, Vector2 way, int distance)
    {
        // The own cell counts as a step. A distance of 2 on an open board makes 3 steps and a
        // reach of 2.5, from the middle of the own cell to the far edge of the second; on a
        // diagonal that is multiplied by 1.41. Distances below 1 or above 8 run until the board or
        // its visible part ends. A start outside gives -0.5, for which SplitterBeam shows nothing.
        var steps = 0;
        while (view.IsCoordVisible((int)cell.X, (int)cell.Y)
            && view.Rack.IsWithinRackBoundries(cell)
            && (distance is < 1 or > LongestCutBeam || steps <= distance))
        {
            cell += way;
            steps++;
        }

        return (steps - 0.5f) * way.Length();
    }

    /// <summary>While its piece is being dragged, the mark shows where the splitter would fire.</summary>
    private void FollowDrag()
    {
        if (_fired || !Fruit.Exists() || Fruit.Piece is not { } piece || View.OrNull() is not { } view) return;
        if (piece.GetSplitter is { ActiveFromDrag: true } splitter)
        {
            // With no piece at the active point, the mark stays where it was last.
            if (piece._rack.GetPiece(splitter.ActivePoint) is not { } end || !end.IsThere) return;
            // The old place is saved only on leaving it; saving it again at the root would
            // overwrite what is needed for the way back.
            if (Object.Parent != view._root)
            {
                (_preservedParent, _preservedLocalPosition, _preservedLocalRotation) = (Object.Parent, Object.LocalPosition, Object.LocalRotation);
                Object.SetParent(view._root, true);
                _modifiedByDrag = true;
            }

            var place = splitter.ActivePoint;
            Object.LocalPosition = new Vector3(place, SpriteUtil.GetZSortingOrder(place.Y, InFront.Z));
            // The mark turns like the first beam that would fire, or lies level if there is none.
            Object.Angle = GetBeams(splitter) is [var first, ..] ? first.Angle : 0;
        }
        else if (_modifiedByDrag)
        {
            _modifiedByDrag = false;
            // The parent comes first, because the saved position and rotation are relative to it.
            Object.SetParent(_preservedParent.OrNull());
            (Object.LocalPosition, Object.LocalRotation, Object.LocalScale) = (_preservedLocalPosition, _preservedLocalRotation, Vector3.One);
        }
    }
}
