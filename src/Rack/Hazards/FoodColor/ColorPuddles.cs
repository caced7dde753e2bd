/*
 * Draws the puddles, one picture for each cell, and keeps them in step with the board. OnCreated
 * copies a template per puddle, then listens: a dye signal starts the animation, a dried signal
 * destroys the picture, and reveals and scrolling decide again which ones are active.
 */
namespace CoreRack;

/// <summary>The puddles of food colouring on the ground. They aren't seen while the board scrolls.</summary>
[ShownOnBoard(typeof(RackFeatureColorCell))]
public sealed class ColorPuddles : RackPicture
{
    private const float Depth = -0.022f;

    private readonly Dictionary<Vector2, SceneObject> _puddles = [];
    /// <summary>
    /// Remembered between calls, so that a RevealCells in the middle of a scroll doesn't bring the
    /// puddles back early.
    /// </summary>
    private bool _isScrolling;

    protected override void OnCreated()
    {
        var ground = View!.BackgroundObject.AddChild("Puddles").Add<StandingMarks>().Object;
        foreach (var (cell, color) in rack.RackDef.GetFeature<RackFeatureColorCell>()!.FoodIndicies)
        {
            // The colour set depends on the cell, so one colour index can have different pictures
            // in different places. A puddle without a template stays undrawn, and Dye and Dry then
            // find no entry and do nothing.
            if (Templates.Find($"RackArt/RackItem_ColorCell_{rack.Progress.GetCurrentCoordColorSet(cell).GetColorHintName(color)}") is not { } template)
                continue;
            var puddle = template.Copy(ground);
            puddle.LocalPosition = new Vector3(cell, Depth);
            _puddles[cell] = puddle;
        }

        Refresh();
        rack.Signs.PuddleDyes += Dye;
        rack.Signs.PuddleDried += Dry;
        Notifications.RevealCells += Refresh;
        Notifications.ScrollingStarted += OnScrollStarted;
        Notifications.ScrollCompleted += OnScrollCompleted;
    }

    protected override void OnDestroyed()
    {
        Notifications.RevealCells -= Refresh;
        Notifications.ScrollingStarted -= OnScrollStarted;
        Notifications.ScrollCompleted -= OnScrollCompleted;
        base.OnDestroyed();
    }

    private void Dye(Vector2 cell)
    {
        if (_puddles.TryGetValue(cell, out var puddle)) puddle.Get<Animator>()?.SetTrigger("fc_start");
    }

    private void Dry(Vector2 cell)
    {
        // Leaves the dictionary as it is destroyed, so that no later Refresh touches it.
        if (_puddles.Remove(cell, out var puddle)) puddle.Destroy();
    }

    private void OnScrollStarted() => Refresh(true);

    private void OnScrollCompleted() => Refresh(false);

    private void Refresh(bool isScrolling)
    {
        _isScrolling = isScrolling;
        Refresh();
    }

    private void Refresh()
    {
        if (!rack.Exists()) return;
        foreach (var (cell, puddle) in _puddles)
            puddle.IsActive = !_isScrolling && rack.IsOnCurrentPanel(cell) && rack.IsCoordVisible((int)cell.X, (int)cell.Y) && rack.IsCoordPlayable(cell);
    }
}
