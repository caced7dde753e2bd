/// <summary>The name of something that the data describes, and what it is good for.</summary>
public sealed class ItemTooltip : HoverTip
{
    public ProtoData? Item { get; set; }

    protected override string Words => Item == null ? "" : $"[b]{Item.GetItemName()}[/b]\n{Item.GetItemDescription()}".TrimEnd();
}
