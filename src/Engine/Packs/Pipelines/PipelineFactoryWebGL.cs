namespace Orvane.Glenmark.DLC;

/// <summary>For a machine that keeps no files: all content is used where it lies.</summary>
public class PipelineFactoryWebGL(DlcFrameworkConfig config) : PipelineFactory(config)
{
    public override Pipeline CreatePipeline(BatchEntry batchEntry)
    {
        Config.Logger.Trace("Created DoNotCopyPipeline for: {0}", batchEntry.UncompressedFileRef);
        batchEntry.LoadableFileRef = batchEntry.StreamingAssetsFileRef;
        return new DoNotCopyPipeline(Config, batchEntry.StreamingAssetsFileRef!.Length);
    }
}
