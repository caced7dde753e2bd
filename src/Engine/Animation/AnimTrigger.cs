/// <summary>One parameter of an animator, and what it is to become.</summary>
public sealed class AnimTrigger
{
    public enum TriggerType
    {
        Trigger = 0,
        Bool = 1,
        Integer = 2,
        Float = 3,
    }

    public TriggerType type;
    public string trigger = "";

    /// <summary>The value as text; a trigger has none.</summary>
    public string nonTriggerValue = "";

    public Animator? animator;
}
