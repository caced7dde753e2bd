/*
 * Runs one background thread that decodes short files whole and keeps the streams of long ones
 * filled. Load and Open only queue the work and wake the thread; the results show up later in
 * SoundFile.Samples and SoundStream.Ready. The list _streams is touched by Work alone and so needs
 * no lock.
 */
using System.Collections.Concurrent;

namespace Stage;

/// <summary>The thread that turns files into samples, so that neither the game nor the loudspeaker waits for it.</summary>
internal sealed class SoundReader
{
    private const int Pause = 100; // milliseconds; a stream holds more than ten times that

    private readonly ConcurrentQueue<SoundFile> _files = [];
    private readonly ConcurrentQueue<SoundStream> _newStreams = [];
    private readonly List<SoundStream> _streams = [];
    private readonly AutoResetEvent _hasWork = new(false);

    public SoundReader() => new Thread(Work) { IsBackground = true, Name = "Sound files" }.Start();

    public void Load(SoundFile file)
    {
        if (!file.Ask()) return;
        _files.Enqueue(file);
        _hasWork.Set();
    }

    public SoundStream Open(SoundFile file, int start)
    {
        var stream = new SoundStream(file, start);
        _newStreams.Enqueue(stream);
        _hasWork.Set();
        return stream;
    }

    private void Work()
    {
        while (true)
        {
            while (_newStreams.TryDequeue(out var stream)) _streams.Add(stream);
            for (var i = _streams.Count - 1; i >= 0; i--)
            {
                var stream = _streams[i];
                // A stream that failed or isn't wanted any more is closed on the same thread that
                // fills it, so its reader can't be in use.
                if (Try(stream.Fill) && !stream.IsClosed) continue;
                stream.Close();
                _streams.RemoveAt(i);
            }

            // One file each time round, so that the streams are topped up between two decodings.
            // With none waiting it sleeps until Set, or for Pause at most.
            if (_files.TryDequeue(out var file)) Try(file.Decode);
            else _hasWork.WaitOne(Pause);
        }
    }

    private static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error)
        {
            StageLog.Error("A sound can't be read and stays silent: install the game again", error);
            return false;
        }
    }
}
