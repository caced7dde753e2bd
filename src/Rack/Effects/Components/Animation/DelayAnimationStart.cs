using System.Collections;
using Orvane.Core.CustomCoroutines;

/// <summary>Begins its clip some seconds after the start, each at another moment: things of one kind that stand side by side don't move in step.</summary>
public sealed class DelayAnimationStart : RackBehaviour
{
    private const float Longest = 10;

    protected override void OnFirstRun() => StartRoutine(Begin());

    private IEnumerator Begin()
    {
        yield return new WaitForSeconds(Random.Shared.NextSingle() * Longest);
        if (Get<ClipPlayer>() is { Clips: [var clip, ..] } player) player.Play(clip.Name);
    }
}
