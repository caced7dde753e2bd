/// <summary>A public summary of the player, and the name under which it is kept among the preferences.</summary>
public delegate object GetBlobSummaryDataToSaveDelegate(out string blobName);
