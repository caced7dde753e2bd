/// <summary>A few words in the shape of a small bubble, below a button.</summary>
public class SpeechTooltip : Component
{
    public Label? TextLabel;

    public void SetTextLabel(string text)
    {
        if (TextLabel.Exists()) TextLabel.Text = text;
    }

    public override void Destroy() => Object.Destroy();
}
