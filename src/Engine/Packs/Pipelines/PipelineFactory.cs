namespace Orvane.Glenmark.DLC;

/// <summary>Chooses how a file comes into the game, and from where it will be loaded then.</summary>
public class PipelineFactory(DlcFrameworkConfig config)
{
    public DlcFrameworkConfig Config { get; } = config;

    /// <summary>A file that is here at its full length isn't read again at each start.</summary>
    public bool SkipVerifyIfSizeMatches { get; set; }

    public virtual Pipeline CreatePipeline(BatchEntry batchEntry)
    {
        var file = batchEntry.File;
        var uncompressed = batchEntry.UncompressedFileRef ?? throw new InvalidDataException($"The manifest names no hash for {file.Path}.");
        batchEntry.LoadableFileRef = uncompressed;
        if (batchEntry.CompressedFileRef is { } compressed)
        {
            Config.Logger.Trace("Created VerifyDecompressCopyPipeline for: {0}", uncompressed);
            var uncompressedFile = Open(uncompressed);
            try
            {
                return new VerifyDecompressCopyPipeline(Config, uncompressedFile, file.Hash!, file.Size, Open(compressed), file.CompressedHash!,
                    file.CompressedSize,
                    SkipVerifyIfSizeMatches, leaveFilesOpen: false);
            }
            catch
            {
                uncompressedFile.Dispose();
                throw;
            }
        }

        if (file.LoadableFromStreamingAssets && batchEntry.StreamingAssetsFileRef is { Exists: true } packaged)
        {
            Config.Logger.Trace("Created DoNotCopyPipeline for: {0}", uncompressed);
            batchEntry.LoadableFileRef = packaged;
            return new DoNotCopyPipeline(Config, packaged.Length);
        }

        Config.Logger.Trace("Created VerifyCopyPipeline for: {0}", uncompressed);
        return new VerifyCopyPipeline(Config, Open(uncompressed), file.Hash!, file.Size, SkipVerifyIfSizeMatches, leaveFileOpen: false);
    }

    private static Stream Open(FileRef file) => file.Open(FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read);
}
