/// <summary>Writes its label in the size in which the text is as wide as wanted.</summary>
public class JXScaledLabel : Component
{
    public Label? Label;
    public float MinScale = 8;
    public float MaxScale = 18;
    public float MaxWidth = 100;

    protected override void OnLateFrame()
    {
        if (!Label.Exists() || Label.FontSize <= 0) return;
        var widthOfOne = Label.Measure().X / Label.FontSize;
        if (widthOfOne > 0) Label.FontSize = Math.Clamp(MaxWidth / widthOfOne, MinScale, MaxScale);
    }
}
