/// <summary>The colour in which a collected piece's score is written.</summary>
public sealed class JXScoreColor : RackBehaviour
{
    public Color scoreColor;
}
