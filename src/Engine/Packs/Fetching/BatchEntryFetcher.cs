/*
 * Runs one fetch attempt for one batch entry and leaves the outcome in the entry's State and
 * FetchException. Fetch skips obsolete files and hands the others to RunPipeline, which first lets
 * the pipeline check what already lies on disk. Only if something is missing does a source get
 * opened and copied through RateLimiter into the pipeline, and what was written is then read again
 * by a second pipeline. CleanUp comes last and decides which partial files stay for the next
 * attempt. Fetch may be called repeatedly on the same object until it is disposed.
 */
using Orvane.Core.Tasks;

namespace Orvane.Glenmark.DLC;

/// <summary>Brings one file: from beside the program if it is there, else from the content network, and only what is missing of it.</summary>
public class BatchEntryFetcher : Disposable
{
    private bool disposedValue;

    public BatchEntryFetcher(DlcFrameworkConfig config, BatchEntry entry)
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(entry);
        (Config, Entry) = (config, entry);
    }

    public DlcFrameworkConfig Config { get; }
    public BatchEntry Entry { get; }
    /// <summary>
    /// Lives as long as the fetcher, so its byte count and clock run on over repeated attempts;
    /// only its target changes with each pipeline.
    /// </summary>
    public RateLimiterStream RateLimiter { get; } = new();

    /// <summary>Afterwards the entry says whether the file is there. One that came damaged is no error here.</summary>
    public virtual void Fetch(StreamCopyArgs streamCopyArgs)
    {
        // Checked before the entry is touched, so a call after disposal leaves State and
        // FetchException as they were.
        if (disposedValue) throw new ObjectDisposedException(nameof(BatchEntryFetcher));
        Config.Logger.Trace("BatchEntryFetcher.Fetch({0})", Entry.File.Path);
        (Entry.FetchException, Entry.State) = (null, BatchEntryState.Pending);
        try
        {
            if (Entry.File.IsObsolete)
            {
                Config.Logger.Trace("BatchEntryFetcher.Fetch ignored obsolete file: {0}", Entry.File.Path);
                Entry.State = BatchEntryState.Obsolete;
            }
            else RunPipeline(streamCopyArgs);
        }
        catch (Exception error)
        {
            (Entry.FetchException, Entry.State) = (error, BatchEntryState.FailedToFetch);
            throw;
        }
        finally
        {
            // By now the pipeline it pointed to is closed; a write before the next pipeline is set
            // throws instead of reaching a closed stream.
            RateLimiter.Stream = null;
        }
    }

    /// <summary>
    /// A file that doesn't exist counts as deleted. A failed delete is logged and thrown on, so it
    /// also ends the CleanUp or RunPipeline that asked for it.
    /// </summary>
    protected virtual void DeleteFile(FileRef fileRef, string reason)
    {
        if (!fileRef.Exists) return;
        try
        {
            fileRef.Delete();
            Config.Logger.Trace("{0} deleted (reason: {1})", fileRef, reason);
        }
        catch (Exception error)
        {
            Config.Logger.Error("Failed to delete file: {0} (reason for attempted delete: {1}); {2}", fileRef, reason, error);
            throw;
        }
    }

    protected virtual void RunPipeline(StreamCopyArgs streamCopyArgs)
    {
        Config.Logger.Trace("BatchEntryFetcher.RunPipeline for: {0}", Entry.File.Path);
        // Stands before the try, so CleanUp doesn't run for it; Fetch still records the error in
        // the entry.
        if (Config.PipelineFactory == null) throw new InvalidOperationException("DlcFrameworkConfig.PipelineFactory needs to be initialized!");
        try
        {
            bool isTransferred;
            using (var pipeline = Config.PipelineFactory.CreatePipeline(Entry)) // closed on every way, or the next attempt would meet its own open file
            {
                Entry.Pipeline = pipeline;
                RateLimiter.Stream = pipeline;
                // True from the check means that the local files suffice and nothing is
                // transferred. Otherwise resumePosition says how far the source may be skipped.
                isTransferred = !pipeline.CheckLocalFilesAndPrepareToResume(out var resumePosition, streamCopyArgs);
                if (isTransferred) GetFileFromStreamingAssetsOrCDN(resumePosition, streamCopyArgs);
            }

            // Comes after the using block because the files are opened anew here, and the first
            // pipeline must have let go of them.
            if (isTransferred) ReverifyIfApplicable(streamCopyArgs);
            if (Entry.HasValidHash)
            {
                Config.Logger.Trace("{0}: Pipeline complete with valid hash.", Entry);
                Entry.State = BatchEntryState.Present;
            }
            else
            {
                Config.Logger.Error("{0}: Pipeline complete with INVALID HASH!", Entry);
                Entry.State = BatchEntryState.FailedToFetch;
            }
        }
        catch (Exception error) when (error is not AsyncControlException)
        {
            Config.Logger.Error("{0}: RunPipeline encountered an exception; {1}", Entry, error);
            Entry.State = BatchEntryState.FailedToFetch;
            // Without a file system that can tell its free space, the error goes on unchanged.
            if (Entry.UncompressedFileRef is not { FileSystem.CanGetFreeDiskSpace: true } file) throw;
            // Room is counted for both forms of the file. With Size 700 and CompressedSize 300,
            // required is 1000: at 900 free both parts are deleted and OutOfDiskSpaceException is
            // thrown, at 1000 free the first error goes on as it is.
            var required = Entry.File.Size + Entry.File.CompressedSize;
            var free = file.FileSystem.GetFreeDiskSpace();
            if (free >= required) throw;
            // A part would take the last room from the player's own game.
            foreach (var part in (FileRef?[])[file, Entry.CompressedFileRef])
                if (part != null) DeleteFile(part, "There is no room for the rest");
            throw new OutOfDiskSpaceException(required, free, $"Out of disk space while fetching {file}: {required} bytes required, {free} available.", error);
        }
        finally
        {
            CleanUp();
        }
    }

    protected virtual void ReverifyIfApplicable(StreamCopyArgs streamCopyArgs)
    {
        // Only a pipeline that found the hash valid and can read its files back is worth a second
        // look; a failed one goes straight to the hash check in RunPipeline.
        if (Entry.Pipeline is not { HasValidHash: true, CanCheckLocalFiles: true }) return;
        using var pipeline = Config.PipelineFactory.CreatePipeline(Entry);
        // The new pipeline takes the place of the first in the entry, so CleanUp goes by its
        // HasValidHash when it decides about the compressed file.
        Entry.Pipeline = pipeline;
        RateLimiter.Stream = pipeline;
        if (!pipeline.CanCheckLocalFiles) return;
        Config.Logger.Trace("Reverifying written data for: {0}", Entry.File.Path);
        // forceVerify demands a real check of the data just written. The result is only logged
        // here; RunPipeline goes by Entry.HasValidHash.
        var isGood = pipeline.CheckLocalFiles(streamCopyArgs, forceVerify: true);
        Config.Logger.Trace(isGood ? "Written data verified successfully for: {0}" : "Written data failed verification for: {0}", Entry.File.Path);
    }

    protected virtual void GetFileFromStreamingAssetsOrCDN(long resumePosition, StreamCopyArgs streamCopyArgs)
    {
        Config.Logger.Trace("BatchEntryFetcher.GetFileFromStreamingAssetsOrCDN for: {0}, resumePosition: {1}", Entry.File.Path, resumePosition);
        using var source = ChooseSource().Open(FileMode.Open, FileAccess.Read, FileShare.None);
        if (source.CanSeek)
        {
            Config.Logger.Trace("Stream may support seeking; attempting to seek to resumePosition ({0}).", resumePosition);
            try
            {
                // Source and pipeline must stand at the same byte. If the seek fails, the pipeline
                // is reset so that both begin at zero; otherwise the start of the file would be
                // appended to the part already there.
                source.Position = resumePosition;
                Config.Logger.Trace("Seeking succeeded.");
            }
            catch (SeekFailedException)
            {
                Config.Logger.Trace("Seeking to resumePosition failed; starting at the beginning of the file instead of resuming.");
                Entry.Pipeline!.Reset();
            }
        }
        else
        {
            Config.Logger.Trace("Stream does not support seeking; starting at the beginning of the file instead of resuming.");
            Entry.Pipeline!.Reset();
        }

        Config.Logger.Trace("Transferring data...");
        // The bytes go through the limiter and not straight into the pipeline, which is where the
        // speed is measured and held back.
        StreamUtil.Copy(source, RateLimiter, streamCopyArgs);
        Config.Logger.Trace("Done.");
    }

    protected override void Dispose(bool disposing)
    {
        if (disposedValue) return;
        disposedValue = true;
        if (disposing) RateLimiter.Dispose();
    }

    private FileRef ChooseSource()
    {
        // The packaged file wins whenever it exists, even if a CDN reference is there too. With
        // neither, NoDataSourceException tells FetchThread that trying again is pointless.
        if (Entry.StreamingAssetsFileRef is { Exists: true } packaged)
        {
            Config.Logger.Trace("Using StreamingAssets: {0}", packaged);
            return packaged;
        }

        if (Entry.CdnFileRef is not { } published) throw new NoDataSourceException($"No data source available for: {Entry.File.Path}");
        Config.Logger.Trace("Using CDN: {0}", published);
        return published;
    }

    /// <summary>A part of a file stays: the next attempt goes on from there.</summary>
    private void CleanUp()
    {
        if (Entry is { CompressedFileRef: { } compressed, Pipeline: { } pipeline })
        {
            // A compressed part with some bytes in it and no valid hash is kept, as it is what the
            // next attempt resumes from.
            if (pipeline.HasValidHash) DeleteFile(compressed, "Fetch succeeded; no longer need compressed file");
            else if (compressed is { Exists: true, Length: 0 }) DeleteFile(compressed, "Fetch failed and compressed file is zero-length");
        }

        // After success, or when the work was stopped, the uncompressed file isn't touched.
        if (Entry is not { State: BatchEntryState.FailedToFetch, UncompressedFileRef: { Exists: true } uncompressed }) return;
        // For a Size of 500, a failed file of 0 or 500 bytes is deleted, while one of 200 bytes
        // stays to be resumed.
        if (uncompressed.Length == 0) DeleteFile(uncompressed, "Fetch failed and uncompressed file is zero-length");
        else if (uncompressed.Length == Entry.File.Size) DeleteFile(uncompressed, "Fetch failed; by its length the file would be taken for the right one");
    }
}
