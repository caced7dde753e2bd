/*
 * Keeps files in memory and imitates the sharing rules of a disk. The dictionary maps paths to
 * entries; an Entry owns one stream with the contents and knows the open handles, and a
 * RamFileStream is such a handle, with its own position. Calls on the file system take its lock
 * and then, where needed, the entry's; handles take only the entry's, so work on one file doesn't
 * hold up another. Keep that order in new code, or two threads can block each other.
 */
namespace Orvane.Glenmark.DLC;

/// <summary>Files that are only in memory. Whoever opens one may keep others from it, as on a disk.</summary>
public class RamFileSystem(DlcFrameworkConfig config, string name) : FileSystem(config)
{
    private readonly Lock _lock = new();
    /// <summary>
    /// Case doesn't count: "A.pak" and "a.pak" are one file.
    /// </summary>
    private readonly Dictionary<string, Entry> entries = new(StringComparer.OrdinalIgnoreCase);

    public string Name { get; } = name;
    /// <summary>
    /// A figure for callers to set; writing and deleting don't change it.
    /// </summary>
    public long FreeDiskSpace { get; set; } = long.MaxValue;
    public bool AllowCreateFiles { get; set; } = true;
    /// <summary>
    /// A handle takes this over when it is opened, so a change holds for handles opened afterwards.
    /// </summary>
    public bool AllowSeeking { get; set; } = true;

    /// <summary>Makes the stream behind a new file.</summary>
    public Func<string, Stream> CreateStreamHandler { get; set; } = static _ => new MemoryStream();

    public override bool CanCreateFiles => AllowCreateFiles;
    public override bool CanDeleteFiles => true;
    public override bool CanListAllFiles => true;
    public override bool CanGetFreeDiskSpace => true;
    public override bool CanSeek => AllowSeeking;

    public override string GetFullPath(string relativePath) => $"ramfs://{Name}/{relativePath}";
    public override long GetFreeDiskSpace() => FreeDiskSpace;

    public override bool FileExists(string relativePath) => Locked(() => entries.ContainsKey(relativePath));
    /// <summary>
    /// The list is built before the lock is released, so callers can delete files while they go
    /// through it without disturbing the dictionary.
    /// </summary>
    public override List<FileRef> ListAllFiles() => Locked(() => entries.Keys.Select(path => new FileRef(this, path)).ToList());
    public override long GetFileLength(string relativePath) =>
        Locked(() => entries.TryGetValue(relativePath, out var entry) ? entry.Length : throw new IOException("File does not exist."));
    public int GetOpenFileHandleCount() => Locked(() => entries.Values.Sum(static entry => entry.HandleCount));

    public override void DeleteFile(string relativePath) => Locked(() =>
    {
        if (!entries.TryGetValue(relativePath, out var entry)) throw new IOException("Cannot delete file; it does not exist.");
        // Handles that share FileShare.Delete don't prevent this; their next read or write throws
        // ObjectDisposedException, as the entry is gone.
        if (!entry.MayDelete) throw new IOException($"Cannot delete file '{GetFullPath(relativePath)}'; it is currently open.");
        entry.Dispose();
        return entries.Remove(relativePath);
    });

    /// <summary>
    /// The entry takes the stream over, and disposes of it when the file is deleted or the file
    /// system is disposed.
    /// </summary>
    public void AddCustomStream(string relativePath, Stream stream) => Locked(() =>
        entries.TryAdd(relativePath, new Entry(GetFullPath(relativePath), stream))
            ? true
            : throw new IOException("Cannot add custom stream; a file already exists at that path."));

    public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare) => Locked(() =>
    {
        var path = GetFullPath(relativePath);
        if (fileMode == FileMode.Append) throw new NotSupportedException("RamFileSystem does not support FileMode.Append.");
        if (!entries.TryGetValue(relativePath, out var entry))
        {
            // CreateNew, Create and OpenOrCreate go on from here to make the file; these two need
            // one that exists.
            if (fileMode is FileMode.Open or FileMode.Truncate)
                throw new FileNotFoundException($"Cannot {fileMode} file: {path}; it does not exist.", relativePath);
            if (!AllowCreateFiles) throw new IOException("AllowCreateFiles is false.");
            entries[relativePath] = entry = new Entry(path, CreateStreamHandler(relativePath));
        }
        else if (fileMode == FileMode.CreateNew) throw new IOException($"Cannot CreateNew file: {path}; it already exists.");

        // The sharing check comes before the emptying: a Create that is refused because someone
        // else has the file open must leave its contents alone.
        var handle = entry.Open(fileAccess, fileShare, AllowSeeking);
        if (fileMode is FileMode.Create or FileMode.Truncate) entry.Clear();
        return handle;
    });

    protected override void Dispose(bool disposing)
    {
        if (disposing && !IsDisposed)
            lock (_lock)
            {
                foreach (var entry in entries.Values) entry.Dispose();
                entries.Clear();
            }

        base.Dispose(disposing);
    }

    private T Locked<T>(Func<T> work)
    {
        lock (_lock)
        {
            // Checked under the lock, so that work doesn't start on entries that Dispose has
            // already cleared.
            if (IsDisposed) throw new ObjectDisposedException(nameof(RamFileSystem));
            return work();
        }
    }

    /// <summary>
    /// One file's contents and its open handles. The stream object doubles as the lock for both, so
    /// members that touch either go through With or lock it themselves.
    /// </summary>
    private sealed class Entry(string path, Stream stream) : IDisposable
    {
        /// <summary>
        /// The starting value for combining what the handles share: with no handle open, everything
        /// is allowed, deleting included.
        /// </summary>
        private const FileShare ShareAll = FileShare.ReadWrite | FileShare.Delete | FileShare.Inheritable;

        private readonly List<RamFileStream> _handles = [];
        private bool _isDisposed;

        public int HandleCount => With(() => _handles.Count);
        public bool MayDelete => With(() => Shared.HasFlag(FileShare.Delete));
        public long Length => With(() => stream.Length);

        /// <summary>What all who have it open allow others.</summary>
        private FileShare Shared => _handles.Aggregate(ShareAll, static (all, handle) => all & handle.Share);

        /// <summary>
        /// What the open handles do between them: a reader and a writer together give ReadWrite, no
        /// handle gives 0.
        /// </summary>
        private FileAccess Used => _handles.Aggregate((FileAccess)0, static (all, handle) => all | handle.Access);

        public RamFileStream Open(FileAccess access, FileShare share, bool canSeek) => With(() =>
        {
            // Read is 1 and Write is 2 in both FileAccess and FileShare, so the bits can be
            // compared. If the others share only Read, opening for Write leaves 2 & ~1 = 2 and is
            // refused.
            if (((int)access & ~(int)Shared) != 0)
                throw new IOException($"Cannot open the file '{path}' with FileAccess.{access} because is it currently open with FileShare.{Shared}");
            // The same the other way round: with a reader already open, asking for FileShare.None
            // leaves 1 & ~0 = 1 and is refused. Two readers that both share Read pass both checks.
            if (((int)Used & ~(int)share) != 0)
                throw new IOException($"Cannot open the file '{path}' with Fileshare.{share} because is it currently open with FileAccess.{Used}");
            var handle = new RamFileStream(this, access, share, canSeek);
            _handles.Add(handle);
            return handle;
        });

        public void Clear() => With(() => SetLength(0));

        /// <summary>
        /// Takes no lock itself; call it inside With, as Clear and RamFileStream.SetLength do. The
        /// result is there only because With needs a value.
        /// </summary>
        public bool SetLength(long length)
        {
            stream.SetLength(length);
            return true;
        }

        public void Close(RamFileStream handle)
        {
            // Doesn't go through With, which throws once the entry is disposed: closing a handle
            // after its file was deleted has to work. Removing a handle twice does nothing.
            lock (stream) _handles.Remove(handle);
        }

        public T With<T>(Func<T> work)
        {
            lock (stream)
            {
                if (_isDisposed) throw new ObjectDisposedException("RamFileSystem.Entry");
                return work();
            }
        }

        /// <summary>Does something at a place of the file, and says where that ended.</summary>
        public long At(long position, Action<Stream> work) => With(() =>
        {
            // The handles share this one stream, and it stands wherever the last of them left it.
            // Setting the place and working there under one lock keeps handles from reading or
            // writing at each other's place.
            stream.Position = position;
            work(stream);
            return stream.Position;
        });

        public void Dispose()
        {
            lock (stream)
            {
                _isDisposed = true;
                _handles.Clear();
                stream.Dispose();
            }
        }
    }

    /// <summary>
    /// One opening of a file. Access and sharing are fixed for its life, and the entry reads them
    /// to judge later openings, so a handle that isn't disposed keeps its restrictions in force.
    /// </summary>
    private sealed class RamFileStream(Entry entry, FileAccess access, FileShare share, bool canSeek) : Stream
    {
        private long _position;

        public FileAccess Access => access;
        public FileShare Share => share;
        public override bool CanRead => access.HasFlag(FileAccess.Read);
        public override bool CanWrite => access.HasFlag(FileAccess.Write);
        public override bool CanSeek => canSeek;
        public override long Length => entry.Length;

        public override long Position
        {
            get => _position;
            set => Seek(value, SeekOrigin.Begin);
        }

        public override int Read(byte[] buffer, int offset, int count)
        {
            if (!CanRead) throw new NotSupportedException("This stream does not support reading.");
            var read = 0;
            // Moves on by what was really read: at 8 in a file of 10 bytes, asking for 5 gives 2
            // and leaves the position at 10. At the end it gives 0.
            _position = entry.At(_position, stream => read = stream.Read(buffer, offset, count));
            return read;
        }

        public override void Write(byte[] buffer, int offset, int count)
        {
            CheckWriting();
            _position = entry.At(_position, stream => stream.Write(buffer, offset, count));
        }

        public override long Seek(long offset, SeekOrigin origin)
        {
            if (!canSeek) throw new NotSupportedException();
            // The switch binds before the plus, so Seek(-10, SeekOrigin.End) in a file of 100
            // bytes gives 90. Only this handle's number changes; the shared stream moves at the
            // next read or write.
            return _position = offset + origin switch { SeekOrigin.Begin => 0, SeekOrigin.Current => _position, _ => Length };
        }

        public override void SetLength(long value)
        {
            CheckWriting();
            // Changes the file for all its handles, but leaves their positions where they are.
            entry.With(() => entry.SetLength(value));
        }

        /// <summary>
        /// Writes go straight to the entry's stream, so the handle holds nothing back.
        /// </summary>
        public override void Flush() { }

        protected override void Dispose(bool disposing)
        {
            // Ends what this handle kept from others. The entry's stream stays open, so the
            // contents are there for the next Open.
            if (disposing) entry.Close(this);
            base.Dispose(disposing);
        }

        private void CheckWriting()
        {
            if (!CanWrite) throw new NotSupportedException("This stream does not support writing.");
        }
    }
}
