using System.Collections;

namespace CoreRack;

/// <summary>The mouth of a portal: it shows how strong it is, and flashes when a piece goes through.</summary>
public sealed class PortalIndicatorView : RackBehaviour
{
    public SpriteRenderer? sr;

    /// <summary>A picture for each strength.</summary>
    public List<Picture?> indicators = [];

    public float AnimationTime = 1.5f;
    public SceneObject? ActiveState;
    public SceneObject? DisabledState;

    public bool IsFlashing { get; private set; }

    public void SetIndicator(int level)
    {
        if (level >= 0 && level < indicators.Count && sr.Exists()) sr.Picture = indicators[level];
    }

    public void PlayAnimation()
    {
        if (!IsFlashing) StartRoutine(Flash());
    }

    private IEnumerator Flash()
    {
        IsFlashing = true;
        Show(true);
        yield return new WaitForSeconds(AnimationTime);
        Show(false);
        IsFlashing = false;
    }

    private void Show(bool isActive)
    {
        if (ActiveState.Exists()) ActiveState.IsActive = isActive;
        if (DisabledState.Exists()) DisabledState.IsActive = !isActive;
    }
}
