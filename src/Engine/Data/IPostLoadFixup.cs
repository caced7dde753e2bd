/// <summary>A record that links itself to others once every file is in.</summary>
public interface IPostLoadFixup
{
    void PostLoadFixup(JXProtoDatabase database);
}
