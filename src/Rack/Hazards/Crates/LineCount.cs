/*
 * Shows the length of the player's line as a text over its first cell. Each LineCounted sign
 * updates the text, and a count of 0 or a line without points gives it back to its pool.
 */
using System.Globalization;

namespace CoreRack;

/// <summary>How many fruits the player's line has stands over its beginning.</summary>
[ShownOnBoard]
public sealed class LineCount : RackPicture
{
    /// <summary>In cells.</summary>
    private static readonly Vector2 _aboveFirst = new(0, 0.6f);

    private SceneObject? _dragCountText;

    protected override void OnCreated() => rack.Signs.LineCounted += DisplayCrateDragCount;

    protected override void OnDestroyed()
    {
        // A count of 0 returns the pooled text before this picture goes.
        DisplayCrateDragCount(0);
        base.OnDestroyed();
    }

    private void DisplayCrateDragCount(int count)
    {
        if (count > 0 && rack.Selection.Points is [var first, ..])
        {
            JXFlyOffTextManager.Instance.OrNull()?.FixedCrateText(
                ref _dragCountText, count.ToString(CultureInfo.InvariantCulture), Rack.RackToUI(rack, first + _aboveFirst));
        }
        else if (_dragCountText.Exists())
        {
            JXFlyOffTextManager.ReturnGameObjectToPool(JXFlyOffTextManager.CRATE_TEXT_POOL_NAME, _dragCountText);
            _dragCountText = null;
        }
    }
}
