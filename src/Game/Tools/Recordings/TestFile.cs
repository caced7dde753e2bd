/// <summary>A recorded level, and whether it still plays the same way.</summary>
public sealed class TestFile
{
    public bool selected;
    public string filename = "";
    public string displayName = "";
    public bool tested;
    public bool passed;
}
