/// <summary>The records of one data file, or of all files merged, in the order in which their ids came first.</summary>
public class ProtoDatabase
{
    public Dictionary<string, ProtoData>? datas { get; set; }
}
