/// <summary>Ties an object in the scene to a record of the game's data, and tells the saved game how to make it again.</summary>
public class JXDataScript : Component
{
    private ProtoData? _data;

    public string ProtoInstanceName = "";
    public string TemplateName = "";
    public bool ForceLeaveOnMap;

    /// <summary>Null while there is no such record.</summary>
    public ProtoData? Data => _data ??= JXProtoDatabase.GetDataByTypeAndId<ProtoData>(ProtoInstanceName);
}
