using System.Globalization;

namespace CoreRack;

/// <summary>How many fruits the player's line has stands over its beginning.</summary>
[ShownOnBoard]
public sealed class LineCount : RackPicture
{
    /// <summary>In cells.</summary>
    private static readonly Vector2 _aboveFirst = new(0, 0.6f);

    private SceneObject? _number;

    protected override void OnCreated() => rack.Signs.LineCounted += Show;

    protected override void OnDestroyed()
    {
        Show(0);
        base.OnDestroyed();
    }

    private void Show(int count)
    {
        if (count > 0 && rack.Selection.Points is [var first, ..])
        {
            JXFlyOffTextManager.Instance.OrNull()?.FixedCrateText(ref _number, count.ToString(CultureInfo.InvariantCulture), Rack.RackToUI(rack, first + _aboveFirst));
        }
        else if (_number.Exists())
        {
            JXFlyOffTextManager.ReturnGameObjectToPool(JXFlyOffTextManager.CRATE_TEXT_POOL_NAME, _number);
            _number = null;
        }
    }
}
