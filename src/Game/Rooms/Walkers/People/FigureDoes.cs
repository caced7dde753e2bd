/// <summary>In this state somebody's figure makes one of its moves.</summary>
public sealed class FigureDoes(string move) : StateBehavior
{
    protected override void OnEntered(Animator animator) => animator.Get<WalkerFigure>()?.Play(move);
}
