/// <summary>A text for a button that is only a picture.</summary>
public sealed class TooltipShower : HoverTip
{
    public string Package { get; set; } = "Dialogs";
    public string Key { get; set; } = "";

    protected override string Words => Key == "" ? "" : QLoc.T(Package, Key);
}
