/*
 * Shows a rope's strength on the portal it crosses, by switching one of several indicators on in
 * place of the default one. SetIndicator remembers the level, so SetVisibility can restore the
 * right indicator after hiding; hiding brings the portal's default indicator back.
 */
namespace CoreRack;

/// <summary>Where a rope meets a portal.</summary>
public sealed class CellDividerPortalCapView : CellDividerView
{
    /// <summary>One for each strength, in place of the usual one.</summary>
    public List<SceneObject?> additionalIndicatorGOs = [];

    public SceneObject? DefaultPortalIndicator;

    private int _currentLevel;

    public override void SetIndicator(int level)
    {
        base.SetIndicator(level);
        _currentLevel = level;
        // Levels are indices from 0 here, one below the rope's strength. An index outside the list
        // leaves the indicators unchanged, though it is remembered.
        if (level < 0 || level >= additionalIndicatorGOs.Count) return;
        if (DefaultPortalIndicator.Exists()) DefaultPortalIndicator.IsActive = false;
        HideAllAdditionalIndicators();
        if (additionalIndicatorGOs[level].OrNull() is { } indicator) indicator.IsActive = true;
    }

    public override void SetVisibility(bool visible)
    {
        base.SetVisibility(visible);
        if (visible)
        {
            SetIndicator(_currentLevel);
            return;
        }

        if (DefaultPortalIndicator.Exists()) DefaultPortalIndicator.IsActive = true;
        HideAllAdditionalIndicators();
    }

    private void HideAllAdditionalIndicators()
    {
        foreach (var indicator in additionalIndicatorGOs)
            if (indicator.Exists()) indicator.IsActive = false;
    }
}
