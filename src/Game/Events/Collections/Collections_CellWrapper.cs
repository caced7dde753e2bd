/// <summary>A thing in the album. Its texts go by its id.</summary>
public sealed record Collections_CellWrapper(string Id, string Icon)
{
    public string Name => QLoc.T2("Dialogs", Id + "_name");

    public string Description => QLoc.T2("Dialogs", Id + "_description");
}
