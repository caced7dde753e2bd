/// <summary>A button in a list that is dragged: it answers to every click, switched off or not.</summary>
public class UIButtonForDragPanel : Button
{
    public override void OnClick()
    {
        RaiseClicked();
        GameSounds.OnUIButtonPress();
    }
}
