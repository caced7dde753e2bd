/// <summary>Reads and writes within the call.</summary>
public interface IJXLocalBlobStorageImmediate : IJXLocalBlobStorage
{
    void ReadContentsFromLocalStorageImmediate(bool decompress);
    void WriteContentsToLocalStorageImmediate();
}
