/// <summary>Writes a section of the saved game, and gets it back after a load.</summary>
public interface IUserBlobCallbacks2 : IUserBlobCallbacksBase
{
    /// <summary>A new container at every save; null or an empty one leaves no section.</summary>
    BlobSaveDictionary? GetBlobDataToSave();

    /// <summary>Called only when the save holds the section. Whole numbers come as long, others as double.</summary>
    void RestoreFromBlobData(JsonMap data);
}
