/// <summary>The colour in which a collected piece's score is written.</summary>
public class JXScoreColor : RackBehaviour
{
    public Color scoreColor;
}
