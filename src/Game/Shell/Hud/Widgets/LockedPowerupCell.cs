/// <summary>A power-up that the player doesn't have yet.</summary>
public sealed class LockedPowerupCell : Component
{
    private const int BehindTheOthers = 100;

    public SceneObject? _backing;

    private PictureWidget? _backingSprite;

    public void Setup(bool isPreLevel)
    {
        if (_backing.Exists())
        {
            _backing.IsActive = true;
            _backingSprite = _backing.Get<PictureWidget>();
            if (_backingSprite.Exists()) _backingSprite.IsEnabled = !isPreLevel;
        }

        if (isPreLevel) return;
        foreach (var widget in Object.AllBelow<Widget>(true)) widget.Depth -= BehindTheOthers;
    }
}
