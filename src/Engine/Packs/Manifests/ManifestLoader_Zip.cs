namespace Orvane.Glenmark.DLC;

/// <summary>Reads manifests as they are published.</summary>
public class ManifestLoader_Zip(DlcFrameworkConfig config, FileRef persistentFileRef, FileRef tempFileRef)
    : ManifestLoader(config, persistentFileRef, tempFileRef);
