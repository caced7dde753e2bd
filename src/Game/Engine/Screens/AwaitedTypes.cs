// What dialogs ask of the game around them and isn't built yet. Whoever builds one deletes it here.

public static class JXSystemMessageManager
{
    /// <summary>Meanwhile nothing else opens.</summary>
    public static bool checkingSystemMessages { get; set; }
}

public class W2EErrorTooltip : Component
{
    public static W2EErrorTooltip? Instance => null;
}

public class TellmarUIButton : Button
{
    public string? Phylum;
}

/// <summary>Writes a text letter by letter.</summary>
public class UILabelAnimator
{
    public void StartTextAnimation(Component host, Label? label, bool animateIn, bool forceRestart, int firstCharacter) { }
    public void CompleteText() { }
}

public static class JXSocialPictureCache
{
    public class Handle
    {
        public Picture? Picture;
        public static Handle? GetHandle(string address, int size) => null;
        public Wait Load() => Wait.Seconds(0);
    }
}

public class BouncyArrow : Component
{
    public enum ArrowDirection
    {
        Down = 0,
        Up = 1,
        Left = 2,
        Right = 3,
    }

    public void AttachArrow(SceneObject target, ArrowDirection dir, float uiOffsetX, float uiOffsetY, ArrowDirection landscapeUIDir, float landscapeUIOffsetX, float landscapeUIOffsetY) { }
    public void PlayParticles(SceneObject target) { }
}

public class BouncyArrowPool
{
    public static BouncyArrowPool Instance { get; } = new();
    public BouncyArrow? GetArrow(bool isPowerUpArrow) => null;
    public void DetachArrow(BouncyArrow arrow, SceneObject attached) { }
    public void ReleaseAllArrows() { }
}
