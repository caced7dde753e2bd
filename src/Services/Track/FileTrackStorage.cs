using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Track;

/// <summary>Keeps unsent calls in files.</summary>
public class FileTrackStorage(ThreadDispatcherBase mainThreadDispatcher, JsonTrackCallFactory trackCallFactory, string path, BatcherSettings batcherSettings)
    : FileJobStorage<TrackEventBase>(mainThreadDispatcher, "trackCalls", path, "TrackCalls", batcherSettings, new TrackJobSerializer(trackCallFactory));

public sealed class NormalPriorityFileTrackStorage(
    ThreadDispatcherBase mainThreadDispatcher, JsonTrackCallFactory trackCallFactory, string path, BatchedTrackSettings settings)
    : FileTrackStorage(mainThreadDispatcher, trackCallFactory, Path.Combine(path, "trackCallsNormal"), settings.NormalPrioritySettings);

public sealed class HighPriorityFileTrackStorage(
    ThreadDispatcherBase mainThreadDispatcher, JsonTrackCallFactory trackCallFactory, string path, BatchedTrackSettings settings)
    : FileTrackStorage(mainThreadDispatcher, trackCallFactory, Path.Combine(path, "trackCallsHigh"), settings.HighPrioritySettings);
