public sealed class PlaySoundBehavior : SoundStateBehavior
{
    public string SoundId = "";
    public string ConditionFlag = "";
    public bool ConditionIsTrue;
    public float PlayDelay;
    public float fadeInSeconds;

    /// <summary>The sound follows the animated object...</summary>
    public bool is3D;

    /// <summary>...or the one that stands for it.</summary>
    public bool useAlternatePosition;

    protected override float DelayInState => PlayDelay;

    protected override void Act(Animator animator)
    {
        if (SoundId == "" || !Fits(animator, ConditionFlag, ConditionIsTrue)) return;
        var position = is3D ? animator.Object : null;
        if (useAlternatePosition && position.OrNull()?.Get<AlternateGameObject>()?.AltGameObject.OrNull() is { } other) position = other;
        JXEngineNotifications.RaiseAudio(SoundId, false, 0, position, fadeInSeconds);
    }
}
