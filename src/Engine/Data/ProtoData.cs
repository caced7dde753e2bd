/// <summary>The base of every record of the game's data.</summary>
public class ProtoData
{
    /// <summary>The record's key in the database. A file gives it beside the record, not in it.</summary>
    public string id { get; set; } = "";
}
