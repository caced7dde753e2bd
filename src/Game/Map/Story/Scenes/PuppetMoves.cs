/// <summary>The animator's object, or the figure below it, does this as long as the state lasts.</summary>
internal sealed class PuppetMoves(string move) : StateBehavior
{
    protected override void OnEntered(Animator animator) => animator.Object.GetBelow<FigureRenderer>()?.Puppet?.Play(move);
}
