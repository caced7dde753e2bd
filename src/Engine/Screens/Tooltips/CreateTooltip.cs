/// <summary>What the code has to say about a thing, asked for when somebody wants to know.</summary>
public sealed class CreateTooltip : HoverTip
{
    public Func<string>? TooltipText { get; set; }

    protected override string Words => TooltipText?.Invoke() ?? "";
}
