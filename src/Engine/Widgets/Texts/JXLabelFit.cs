/// <summary>Gives its label a width, and letters that are no larger than allowed.</summary>
public class JXLabelFit : Component
{
    public const float kMinFontSize = 10;
    public const float kDefaultMaxWidth = 200;
    public const float kDefaultMaxHeight = 100;

    public float MaxWidth = kDefaultMaxWidth;
    public float MaxHeight = kDefaultMaxHeight;
    public float DesiredFontSize = 60;
    public bool ContinuousUpdate;
    public string? lastProcessedText;

    private Label? _label;

    public Label? label => _label.OrNull() ?? (_label = Object.Get<Label>());

    /// <summary>Tries the desired size first and then goes down one by one, never below the smallest.</summary>
    public static void fitLabelToArea(Label? label, float maxWidth, float maxHeight, float desiredSize)
    {
        if (!label.Exists()) return;
        label.Width = (int)maxWidth;
        label.MaxLines = 0;
        var size = desiredSize;
        while (size > maxHeight)
        {
            size = Within(size - 1, kMinFontSize, desiredSize);
            if (size <= kMinFontSize) break;
        }

        label.FontSize = size;
    }

    public void refresh()
    {
        DesiredFontSize = Within(DesiredFontSize, kMinFontSize, MaxHeight);
        MaxWidth = MathF.Max(0, MaxWidth);
        MaxHeight = MathF.Max(0, MaxHeight);
        fitLabelToArea(label, MaxWidth, MaxHeight, DesiredFontSize);
    }

    protected override void OnFirstRun() => fitLabelToArea(label, MaxWidth, MaxHeight, DesiredFontSize);

    protected override void OnLateFrame()
    {
        var own = label;
        if (!ContinuousUpdate || !own.Exists() || own.ProcessedText == lastProcessedText) return;
        refresh();
        lastProcessedText = own.ProcessedText;
    }

    /// <summary>The lower end wins where it lies above the upper one.</summary>
    private static float Within(float value, float least, float most) => value < least ? least : value > most ? most : value;
}
