/// <summary>The number of a goal, and the tick that takes its place when it is reached.</summary>
public class RackCellLabel : Component
{
    public Label? LabelObject;
    public SceneObject? CheckMark;

    /// <summary>Shows the share that is reached.</summary>
    public ProgressBar? Bar;

    public string Label
    {
        get => LabelObject.OrNull()?.Text ?? "";
        set
        {
            if (LabelObject.Exists()) LabelObject.Text = value;
        }
    }

    public void SetCheckMark(bool isShown)
    {
        if (CheckMark.Exists()) CheckMark.IsActive = isShown;
    }

    protected override void OnCreated() => SetCheckMark(false);
}
