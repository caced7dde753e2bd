/// <summary>An animation begins others.</summary>
public sealed class AnimatorPlayAnimation : RackBehaviour
{
    public List<ClipPlayer> animations = [];

    public void PlayAnimation(int index)
    {
        if ((uint)index >= (uint)animations.Count || animations[index].OrNull() is not { } player) return;
        if ((player.PlaysAtOnce ?? player.Clips.FirstOrDefault()?.Name) is { } clip) player.Play(clip);
    }
}
