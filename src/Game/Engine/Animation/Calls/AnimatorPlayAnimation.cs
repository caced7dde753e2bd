/// <summary>An animation begins others.</summary>
public sealed class AnimatorPlayAnimation : RackBehaviour
{
    public List<ClipPlayer> animations = [];

    public void PlayAnimation(int index)
    {
        // Cast to uint, a negative index becomes a huge one, so -1 fails the same test as one past
        // the end.
        if ((uint)index < (uint)animations.Count && animations[index].Exists() && animations[index].PlaysAtOnce is { } clip) animations[index].Play(clip);
    }
}
