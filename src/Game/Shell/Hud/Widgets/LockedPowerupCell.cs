/// <summary>A power-up that the player doesn't have yet.</summary>
public sealed class LockedPowerupCell : Component
{
    private const int BehindTheOthers = 100;

    public SceneObject? _backing;

    private PictureWidget? _backingSprite;
    private int _slot;

    public void Setup(bool isPreLevel, int slot)
    {
        _slot = slot;
        if (_backing.Exists())
        {
            _backing.IsActive = true;
            _backingSprite = _backing.Get<PictureWidget>();
            if (_backingSprite.Exists()) _backingSprite.IsEnabled = !isPreLevel;
        }

        if (isPreLevel) return;
        foreach (var widget in Object.AllBelow<Widget>(true)) widget.Depth -= BehindTheOthers;
    }

    /// <summary>Says from which level on there is something in its place.</summary>
    public void Explain()
    {
        var played = GameSession.Rack.OrNull()?.RackDef.Level?.levelNum ?? 0;
        var opens = DevLoadingManager.GetAllLevels()
            .Find(level =>
                level.levelNum > played && ProtoArcadeLevel.GetTool(level.GetOrDecompressScript(), _slot) is not (null or GamePowerupManager.LockedSlot));
        if (opens != null) ToasterHelper.ShowInfoToaster(QLoc.T2("Dialogs", "PreLevel_Powerup_OpensAt", "level", opens.levelNum), 1.5f, "padlock");
    }
}
