using Orvane.Core.JsonUtil;

namespace Orvane.Qkit;

/// <summary>What outlives a time without a network, and the game itself. A record leaves its file when its call was answered, not before.</summary>
public sealed partial class TolmClientV2
{
    private readonly TolmFile[] _files;

    /// <summary>There were too many to keep: what they counted, and how many.</summary>
    public event Action<string, int>? CallsLost;

    internal void Forget(TolmCallV2 call)
    {
        foreach (var file in _files) file.Remove(call);
    }

    private void SaveQueuedStatsToNonvolatileStorage()
    {
        var waiting = _batchedTolmCalls;
        _batchedTolmCalls = [];
        foreach (var call in waiting)
            if (!_files.Any(file => file.Category == call.Category))
                call.Callback.Tell(new TolmResponse("No internet connection found.", "Internet connection error"));
        foreach (var file in _files)
        {
            if (file.Save(waiting) is var lost and > 0) CallsLost.Tell(file.Milestone, lost);
        }
    }

    private void AddQueuedStatsToBatchedCalls()
    {
        foreach (var file in _files) _batchedTolmCalls.AddRange(file.Load());
    }
}
