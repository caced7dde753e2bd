/// <summary>Stands in for somebody who moves: who comes in its place goes on with its manners and on its way.</summary>
public sealed class AttachPrefabAndAnimate : AttachTemplate
{
    /// <summary>What he does as soon as he is there.</summary>
    public string Trigger = "";

    /// <summary>Leads the placeholder's animator, and his from then on.</summary>
    public AnimatorReferenceHelper? OtherGameObjectReferencingThis;

    /// <summary>What he is doing, for whoever taps him.</summary>
    public string EmojiTapActionOverride = "";

    public override SceneObject? AttachTemplateObject()
    {
        var copy = base.AttachTemplateObject();
        if (!copy.Exists()) return null;
        if (Get<Animator>() is { } before && copy.Get<Animator>() is { } animator) HandOver(before, animator);
        if (copy.Get<WaypointPathFollower>() is not { } walker) return copy;
        if (Get<WaypointPathFollower>() is { } way) walker.Path = way.Path;
        else walker.Destroy();
        return copy;
    }

    private void HandOver(Animator before, Animator animator)
    {
        if (before.Table != null) animator.Table = before.Table;
        if (OtherGameObjectReferencingThis.Exists() && OtherGameObjectReferencingThis.TargetAnimator == before)
            OtherGameObjectReferencingThis.TargetAnimator = animator;
        if (Get<AnimationEventHelper>() is { } calls) animator.Object.Add<AnimationEventHelper>().CopyFrom(calls);
        if (animator.HasParameter(Trigger)) animator.SetTrigger(Trigger);
        if (EmojiTapActionOverride != "") animator.Get<EmojiTapTrigger>()?.SetEmojiBank(EmojiTapActionOverride);
    }
}
