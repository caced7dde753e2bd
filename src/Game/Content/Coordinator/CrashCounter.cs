using System.Buffers.Binary;
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC;

/// <summary>Counts the starts since the last one that went well. The count stands in a file, since a crash leaves nothing else.</summary>
public class CrashCounter
{
    public CrashCounter(FileRef fileRef)
    {
        ArgumentNullException.ThrowIfNull(fileRef);
        if (!fileRef.FileSystem.CanCreateFiles) throw new ArgumentException("fileRef's FileSystem must support creating files.");
        if (!fileRef.FileSystem.CanDeleteFiles) throw new ArgumentException("fileRef's FileSystem must support deleting files.");
        FileRef = fileRef;
    }

    public FileRef FileRef { get; }

    /// <summary>The new count, also when it couldn't be written.</summary>
    public int Increment() => Change(1);

    /// <summary>A start that the player ended himself is no crash.</summary>
    public void TakeBack()
    {
        if (FileRef.Exists && Change(-1) <= 0) Clear();
    }

    public void Clear()
    {
        if (FileRef.Exists) FileRef.Delete();
    }

    private int Change(int by)
    {
        using var stream = FileRef.Open(FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        Span<byte> number = stackalloc byte[sizeof(int)];
        if (stream.Length > 0) stream.ReadExactly(number);
        var count = BinaryPrimitives.ReadInt32LittleEndian(number) + by;
        stream.Position = 0;
        BinaryPrimitives.WriteInt32LittleEndian(number, count);
        try
        {
            stream.Write(number);
            stream.Flush();
        }
        catch (IOException)
        {
            // the next start counts one too few
        }

        return count;
    }
}
