/// <summary>Nothing but its colour.</summary>
public class FlatWidget : Widget
{
    protected override void Draw(Painter painter)
    {
        if (FinalAlpha > .002f) painter.Fill(LocalRect, Color.White);
    }
}
